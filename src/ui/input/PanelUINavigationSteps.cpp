// How the focus moves, frame by frame.
#include <algorithm>
#include <cmath>

#include "engine/input/Input.h"
#include "engine/interface/Button.h"
#include "engine/interface/ScrollView.h"
#include "engine/interface/Slider.h"
#include "engine/interface/WidgetEvents.h"
#include "engine/interface/WidgetRect.h"
#include "foundation/debug/ZDebug.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/input/DeviceIsTouched.h"
#include "ui/input/DuplicateKeyComparer.h"
#include "ui/input/PanelUINavigation.h"
#include "ui/lists/IScrollPanel.h"
#include "ui/menus/BackButton.h"
#include "ui/panels/PanelMover.h"

namespace game {

namespace {

// Needs an instance; update() checks for one before it calls the steps that use this.
ControllerSupportManager& hands() { return *ControllerSupportManager::instance(); }
bool canTakeFocus(const Selectable* widget) { return widget && widget->isUsable(); }

}  // namespace

// Keys count only while the panel is fully in and not yet leaving. Scrolling works without a
// default widget, but the steps after it use defaultSelectable unchecked, so the test for it must
// stay before them.
void PanelUINavigation::update() {
    if (!isCurrent() || !panel->panelIsIn || panel->onTheWayOut || !ControllerSupportManager::instance()) return;
    if (scrollPanel) scrollStep();
    if (!defaultSelectable) return;
    if (hands().submitsUnframed()) return submitDefault();
    if (isModalDialog)
        modalStep();
    else
        buttonStep();
}

void PanelUINavigation::submitDefault() {
    const Ref<Selectable> first = firstUsable();
    if (!first) return;
    // The frame is marked before the click, so that code which asks hasActedInThisFrame(), as
    // modalStep() does, does not act on the same press again.
    BackButton::markFrame();
    first->select();
    WidgetEvents::submit(&first->object());
}

// A push below 0.05 counts as rest, so a stick that is slightly off centre, say at 0.03, does not
// scroll. Remembering the last velocity makes EndScroll() run once, in the frame when the stick
// comes to rest, and not in each frame after.
void PanelUINavigation::scrollStep() {
    constexpr float kAtRest = 0.05f;
    const InputModuleActions& actions = *hands().PlayerActions;
    const float push = actions.Scroll.value().y, velocity = std::fabs(push) < kAtRest ? 0 : push;
    if (velocity != 0)
        scrollPanel->Scroll(velocity * scrollSensitivity);
    else if (lastScrollVelocity != 0)
        scrollPanel->EndScroll();
    lastScrollVelocity = velocity;
    if (actions.PrevSection.wasPressed) scrollPanel->ShowPreviousList();
    if (actions.NextSection.wasPressed) scrollPanel->ShowNextList();
}

void PanelUINavigation::modalStep() {
    if (!hands().movesFocus()) return;
    const Ref<Selectable> selected = selectedWidget();
    // A focus that is elsewhere is first brought back to the default, and this frame does nothing
    // more.
    if (!contains(selected)) return defaultSelectable->select();
    const Ref<Button> button = selected->object().component<Button>();
    if (!button) return;
    const InputModuleActions& actions = *hands().PlayerActions;
    if (actions.UISubmit.wasPressed) BackButton::markFrame();
    // Cancel may press the button only if it is the sole widget, since with two there would be a
    // choice to make. The mark set for a submit just above keeps one frame from clicking twice.
    if (!actions.UICancel.wasPressed || selectables_.size() != 1 || BackButton::hasActedInThisFrame()) return;
    ZDebug::Log(prefix(), "Invoking default selectable on modal dialog from back button");
    BackButton::markFrame();
    WidgetEvents::submit(&button->object());
}

void PanelUINavigation::buttonStep() {
    regenerateBanners();
    Ref<Selectable> widget = selectedWidget();
    if (widget != lastSelected) {  // somebody else has changed it
        const Ref<Selectable> before = std::exchange(lastSelected, widget);
        // When a click on "Sound is on" hides it and the selection changes, its partner "Sound is
        // off" takes over here. If the old widget is still usable, the foreign selection is
        // accepted and steps start from it in the next frame.
        widget = before && !before->isUsable() ? standInFor(before) : nullptr;
        if (!widget) return;
    }
    if (hands().movesFocus())
        widget = moveFocus(widget);
    else
        WidgetEvents::select(nullptr);
    if (widget && hands().PlayerActions->UISubmit.wasPressed) redirectSubmit(*widget);
    // Records the result of its own steps, so that the next frame does not mistake it for a change
    // by somebody else.
    lastSelected = selectedWidget();
}

void PanelUINavigation::regenerateBanners() {
    // At most once a second, and each refresh for another reason starts that second anew.
    if (!regenerateBannersUnderParent || Time::now - lastBannerRegenerateTime <= 1) return;
    if (deviceIsTouched()) return;
    std::vector<Button*> buttons = regenerateBannersUnderParent->componentsBelow<Button>();
    // The sorted order is what above() and below() walk through.
    std::ranges::stable_sort(buttons, DuplicateKeyComparer<float>{true},
                             [](const Button* each) { return each->object().position().y; });
    setBannerButtons({buttons.begin(), buttons.end()});
}

/// Gives the widget from which the focus has set out.
Ref<Selectable> PanelUINavigation::moveFocus(Ref<Selectable> widget) {
    if (contains(widget) && !widget->isUsable()) widget = standInFor(widget);
    if (!contains(widget)) {
        if (const Ref<Selectable> first = firstUsable()) focusOn(*first);
        // Null keeps buttonStep() from redirecting a submit in the frame in which the focus was
        // only just placed.
        return nullptr;
    }
    if (!widget->isSelected()) widget->select();

    // Once set, the flag lasts until a frame in which no key is held, so a key pressed for
    // something else cannot move the focus.
    ignoresHeldKeys_ = ignoresHeldKeys_ && Input::anyKeyIsHeld();
    const MoveDirection direction = hands().currentNavDirection();
    if (direction == MoveDirection::none || !hands().navDirectionChanged() || ignoresHeldKeys_) return widget;
    // A slider uses up the directions along its axis, so the focus can leave it only crosswise.
    if (stepSlider(*widget, direction)) return widget;
    if (const Ref<Selectable> next = usableNeighbour(*widget, direction)) focusOn(*next);
    return widget;
}

/// The default, unless that is hidden or too dear: the player must not be left without a focus.
Ref<Selectable> PanelUINavigation::firstUsable() {
    askForDefault();
    if (defaultSelectable->isUsable()) return defaultSelectable;
    if (const Ref<Selectable> standIn = standInFor(defaultSelectable); canTakeFocus(standIn)) return standIn;
    // The top buttons are passed over so that the focus lands in the panel itself; the back button
    // is the last resort.
    for (const Ref<Selectable>& each : selectables_)
        if (canTakeFocus(each) && each != ticketsButton && each != shareButton && each != backButton) return each;
    return canTakeFocus(backButton) ? backButton : nullptr;
}

// Pressing towards the end to which the slider fills adds an increment, and pressing the other way
// takes one off. On a slider that fills from right to left, left turns 0.5 into 0.6 with the
// default increment of 0.1, and right turns it into 0.4.
bool PanelUINavigation::stepSlider(Selectable& widget, MoveDirection direction) const {
    const Ref<Slider> slider = widget.object().component<Slider>();
    const bool isUpOrDown = direction == MoveDirection::up || direction == MoveDirection::down;
    if (!slider || slider->isVertical() != isUpOrDown) return false;
    const bool fillsForwards = slider->way == SliderWay::leftToRight || slider->way == SliderWay::bottomToTop;
    const bool goesForwards = direction == MoveDirection::right || direction == MoveDirection::up;
    slider->setValue(slider->value + (fillsForwards == goesForwards ? sliderIncrements : -sliderIncrements));
    return true;
}

Ref<Selectable> PanelUINavigation::usableNeighbour(Selectable& from, MoveDirection direction) const {
    constexpr int kMostReplacements = 20;  // links may lead round in a circle
    Ref<Selectable> next = nextSelectable(from, direction);
    for (int i = 1; next && !next->isUsable(); ++i) {
        const Ref<Selectable> standIn = standInFor(next, &from);
        next = standIn ? standIn : nextSelectable(*next, direction);
        if (i < kMostReplacements) continue;
        if (next) trace(" found an infinite loop maybe; next: " + next->object().name);
        break;
    }
    return canTakeFocus(next) ? next : nullptr;
}

Ref<Selectable> PanelUINavigation::nextSelectable(Selectable& from, MoveDirection direction) const {
    if (direction == MoveDirection::up) return above(from);
    if (direction == MoveDirection::down) return below(from);
    // Left and right follow the links alone; only up and down know the banner column.
    return from.link(direction);
}

int PanelUINavigation::bannerIndex(const Selectable* widget) const {
    for (std::size_t i = 0; i < bannerButtons_.size(); ++i)
        if (bannerButtons_[i] == widget) return int(i);
    return -1;
}

// A link that was set goes first, then the banner column: banner 2 leads to banner 1, and a widget
// outside the column to the last banner. From banner 0, or without banners, the way leads on to
// the share, back or tickets button, in that order, leaving out the one it starts from.
Ref<Selectable> PanelUINavigation::above(Selectable& from) const {
    Ref<Selectable> next = from.up;
    if (!next && !bannerButtons_.empty() && ticketsButton != &from) {
        const int place = bannerIndex(&from);
        if (place != 0) next = place < 0 ? bannerButtons_.back() : bannerButtons_[std::size_t(place - 1)];
    }
    // A link to a tickets button that is hidden counts as none.
    if (next && (next != ticketsButton || next->object().isActive())) return next;
    if (shareButton && shareButton != &from) return shareButton;
    if (mayLinkBackButton() && backButton != &from) return backButton;
    return ticketsButton != &from ? ticketsButton : nullptr;
}

Ref<Selectable> PanelUINavigation::below(Selectable& from) const {
    if (from.down || bannerButtons_.empty()) return from.down;
    // The back button leads straight to the banners only if no share button lies between them.
    if (ticketsButton == &from || shareButton == &from || (backButton == &from && !shareButton && mayLinkBackButton()))
        return bannerButtons_.front();
    const int place = bannerIndex(&from);
    if (place < 0) return nullptr;
    if (std::size_t(place + 1) < bannerButtons_.size()) return bannerButtons_[std::size_t(place + 1)];
    // Below the last banner comes the default, unless that is itself a banner, which would lead
    // back into the column.
    return bannerIndex(defaultSelectable) < 0 ? defaultSelectable : nullptr;
}

/// What takes the focus for a widget that cannot: another of its toggle set, or the one it redirects to.
Ref<Selectable> PanelUINavigation::standInFor(const Selectable* widget, const Selectable* excluded) const {
    // `excluded` is the widget the focus comes from. It matters only with dontToggleToSameItem,
    // which keeps a set from handing the focus straight back to it.
    const auto fits = [&](const Selectable* each) {
        return canTakeFocus(each) && !(dontToggleToSameItem && each == excluded);
    };
    if (const auto set = toggleSets.find(widget); set != toggleSets.end()) {
        for (const Ref<Selectable>& member : set->second)
            if (fits(member)) return member;
        // A banner with its whole set hidden gives way to the default, which is returned untested;
        // usableNeighbour() and firstUsable() test what they get.
        if (bannerIndex(widget) >= 0) {
            trace("Returning to default since everything in the current banner's toggle set is inactive");
            return defaultSelectable;
        }
    }
    // The backup is tried only after the first redirect has failed, be it absent, null or
    // unusable.
    for (const Redirects* redirects : {&inactiveNavRedirects, &backupInactiveNavRedirects})
        if (const auto found = redirects->find(widget); found != redirects->end() && fits(found->second))
            return found->second;
    return nullptr;
}

void PanelUINavigation::redirectSubmit(const Selectable& widget) const {
    const auto found = submitRedirects.find(&widget);
    if (found == submitRedirects.end()) return;
    const Ref<Selectable> target = canTakeFocus(found->second) ? found->second : standInFor(found->second);
    if (target && target->object().component<Button>()) WidgetEvents::submit(&target->object());
}

void PanelUINavigation::focusOn(Selectable& widget) {
    trace("Selecting " + widget.object().name);
    widget.select();
    const float delta = autoScrollDelta(widget);
    // A delta other than 0 also proves that autoScrollRect is set, which the code below relies on.
    if (delta == 0) return;
    // A scroll still running would fight with the new one over the position. The new one starts
    // from wherever the old one has got to.
    cancelAutoScroll();
    autoScrollRoutine =
        AnimationHelper::lerpMe(this, autoScrollDuration, AnimationHelper::curveWithType(AnimationCurveType::easeOut),
                                [view = autoScrollRect, from = autoScrollRect->verticalPosition(), delta](float part) {
                                    view->setVerticalPosition(from + delta * part);
                                });
}

/// By how much the vertical position must change for the widget's row to be seen whole.
float PanelUINavigation::autoScrollDelta(const Selectable& widget) const {
    WidgetRect* viewport = autoScrollRect ? autoScrollRect->viewport() : nullptr;
    if (!viewport) return 0;
    // Climbs to the direct child of the content, so that the entire row is shown and not just the
    // widget in it. A widget outside the content ends at null and scrolls nothing.
    const SceneObject* row = &widget.object();
    while (row && row->parent() != &autoScrollRect->content->object()) row = row->parent();
    const float hidden = autoScrollRect->content->height() - viewport->height();
    if (!row || hidden <= 0) return 0;
    const auto corners = row->component<WidgetRect>()->worldCorners();
    const float tooHigh = viewport->object().toLocal(corners[1]).y - viewport->rect().top();
    const float tooLow = viewport->object().toLocal(corners[0]).y - viewport->rect().y;
    // The position runs from 0 to 1 over the hidden height, hence the division. With content of
    // 1000 and a viewport of 400, 600 are hidden: a row 60 above the top gives 0.1, one 120 below
    // the bottom gives -0.2, and one in full view gives 0. If a row sticks out at both ends, its
    // top wins.
    return (tooHigh > 0 ? tooHigh : std::min(tooLow, 0.0f)) / hidden;
}

}  // namespace game
