/*
 * Writes the button legend and fades it in and out. SetLabels fills the four entries and hides the
 * unused ones, inputTypeChanged adapts the vertical entry to the device, and lateUpdate decides in
 * each frame whether the legend is wanted. The last two share what SetLabels and the input manager
 * have told them: whether the right stick scrolls, and which device other than mouse or touch came
 * last.
 */
#include "ui/input/ButtonGuide.h"

#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Label.h"
#include "foundation/AnimationHelper.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/input/PanelUINavigation.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(ButtonGuide) {
    FIELD(backParent);
    FIELD(submitParent);
    FIELD(yNavParent);
    FIELD(xNavParent);
    FIELD(rightStickIndicator);
    FIELD(backLabel);
    FIELD(submitLabel);
    FIELD(yNavLabel);
    FIELD(xNavLabel);
    FIELD(lightLabelColor);
    FIELD(darkLabelColor);
    FIELD(defaultIcons);
}

namespace {

void writeLegend(Label& label, ButtonGuideLabel entry) {
    // The entry Scroll, for example, looks up BUTTON_GUIDE_Scroll. If there is no current font,
    // the label keeps its own.
    label.text = LocalizationController::stringForKey("BUTTON_GUIDE_" + std::string(nameOf(entry)));
    if (const Ref<Font> font = LocalizationController::currentFont()) label.font = font;
}

}  // namespace

void ButtonGuide::start() {
    ControllerSupportManager::instance()->observeInputType(*this,
                                                           [this](InputType family) { inputTypeChanged(family); });
}

void ButtonGuide::SetLabels(ButtonGuideLabel back, ButtonGuideLabel submit, ButtonGuideLabel yNav,
                            ButtonGuideLabel xNav, bool dark) {
    const auto set = [&](SceneObject& parent, Label& label, ButtonGuideLabel entry) {
        parent.setActive(entry != ButtonGuideLabel::None);
        // An unused entry keeps its old text and colour, which nobody sees while its parent is
        // hidden.
        if (entry == ButtonGuideLabel::None) return;
        writeLegend(label, entry);
        label.color = dark ? darkLabelColor : lightLabelColor;
    };
    set(*backParent, *backLabel, back);
    set(*submitParent, *submitLabel, submit);
    set(*yNavParent, *yNavLabel, yNav);
    set(*xNavParent, *xNavLabel, xNav);

    // This has to be set before follow runs, because inputTypeChanged returns early without it.
    rightStickCurrentlyScrolls = yNav == ButtonGuideLabel::Scroll;
    if (rightStickIndicator) rightStickIndicator->setActive(rightStickCurrentlyScrolls);
    // Once more, because the family may be changing in this very frame.
    const auto follow = [this] { inputTypeChanged(ControllerSupportManager::family()); };
    follow();
    AnimationHelper::playOnNextFrame(this, follow);
}

void ButtonGuide::inputTypeChanged(InputType family) {
    // Mouse and touch are not remembered, so the words stay those of the last keys or controller
    // while the legend fades out.
    if (family != InputType::MouseOrTouch) lastNonMouseInputType = family;
    if (!rightStickCurrentlyScrolls) return;
    const bool hasStick = lastNonMouseInputType == InputType::Controller;
    // Without a stick the same entry reads Navigate in place of Scroll.
    writeLegend(*yNavLabel, hasStick ? ButtonGuideLabel::Scroll : ButtonGuideLabel::Navigate);
}

void ButtonGuide::lateUpdate() {
    constexpr float kFadeTime = 0.2f;
    const Ref<CanvasGroup> group = object().component<CanvasGroup>();
    if (!group) return;
    const Ref<PanelUINavigation> panel = PanelUINavigation::current();
    const bool shows = panel && panel->currButtonGuideSettings() && ControllerSupportManager::instance()->movesFocus();
    // A full fade takes 0.2 seconds of real time: a frame of 0.05 seconds moves alpha by 0.25, so
    // four frames suffice. The clamp lets this run on at either end.
    group->alpha = clamp01(group->alpha + (shows ? 1 : -1) * Time::realDelta / kFadeTime);
}

}  // namespace game
