/*
 * Shows the five keys that the player may choose and replaces them one at a time. Rebind() begins
 * a wait: it blinks the label, holds back the panel's back navigation and hands two callbacks to
 * the action set. Both lead to finish(), with the new key or, after a cancel, with the old one.
 * isWaiting_ marks the time in between, and a wait must be cancelled before another begins or the
 * panel leaves.
 */
#include "ui/input/KeyboardControlsPanel.h"

#include "engine/input/KeyboardLayout.h"
#include "engine/interface/Label.h"
#include "foundation/AnimationHelper.h"
#include "foundation/debug/ZDebug.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/input/PanelUINavigation.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(KeyboardControlsPanel) {
    FIELD(panelNav);
    FIELD(upKey);
    FIELD(downKey);
    FIELD(leftKey);
    FIELD(rightKey);
    FIELD(fireKey);
    FIELD(upHighlight);
    FIELD(downHighlight);
    FIELD(leftHighlight);
    FIELD(rightHighlight);
    FIELD(fireHighlight);
    FIELD(blinkInterval);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelWillMoveOut);
    MESSAGE(RebindUp);
    MESSAGE(RebindDown);
    MESSAGE(RebindLeft);
    MESSAGE(RebindRight);
    MESSAGE(RebindFire);
}

InputModuleActions& KeyboardControlsPanel::actions() { return *ControllerSupportManager::instance()->PlayerActions; }

std::string KeyboardControlsPanel::KeyToString(Key key) {
    // A key with a translated name shows that word. For the others the text is empty, and the sign
    // comes from the keyboard layout.
    const std::string word = LocalizationController::stringForKey("KEY_NAME_" + nameOf(key));
    return word.empty() ? KeyboardLayout().signOf(key) : word;
}

void KeyboardControlsPanel::panelWillMoveIn() {
    InputModuleActions& all = actions();
    upKey->text = KeyToString(all.currentKeys.at(&all.FlyUp));
    downKey->text = KeyToString(all.currentKeys.at(&all.FlyDown));
    leftKey->text = KeyToString(all.currentKeys.at(&all.FlyLeft));
    rightKey->text = KeyToString(all.currentKeys.at(&all.FlyRight));
    fireKey->text = KeyToString(all.currentKeys.at(&all.Fire));
}

void KeyboardControlsPanel::panelWillMoveOut() {
    // Without this the action set would go on listening and take a key after the panel has gone.
    if (isWaiting_) actions().CancelRebind();
    if (panelNav) panelNav->suppressBackNavigation = false;
}

void KeyboardControlsPanel::RebindUp() { Rebind(actions().FlyUp, upKey, upHighlight); }
void KeyboardControlsPanel::RebindDown() { Rebind(actions().FlyDown, downKey, downHighlight); }
void KeyboardControlsPanel::RebindLeft() { Rebind(actions().FlyLeft, leftKey, leftHighlight); }
void KeyboardControlsPanel::RebindRight() { Rebind(actions().FlyRight, rightKey, rightHighlight); }
void KeyboardControlsPanel::RebindFire() { Rebind(actions().Fire, fireKey, fireHighlight); }

void KeyboardControlsPanel::Rebind(InputAction& action, Ref<Label> label, Ref<SceneObject> highlight) {
    // The cancel runs finish() for the earlier key, which restores its label and stops its
    // blinking. This has to happen before the new blinking starts, because stopAll() would end
    // that too.
    if (isWaiting_) actions().CancelRebind();
    ZDebug::Log("[KEYBOARD CONTROLS] Rebinding ", action.name);
    isWaiting_ = true;
    label->text = "??";
    highlight->setActive(true);
    if (panelNav) panelNav->suppressBackNavigation = true;  // Escape only ends the waiting
    run(blink(label->object()));
    // The action set keeps this callback and may outlive the panel, hence the check of self before
    // anything is used.
    const auto show = [self = Ref(*this), label, highlight](Key key) {
        if (self) self->finish(key, *label, *highlight);
    };
    actions().RebindKey(action, show, [show, old = actions().currentKeys.at(&action)] { show(old); });
}

void KeyboardControlsPanel::finish(Key key, Label& label, SceneObject& highlight) {
    ZDebug::Log("[KEYBOARD CONTROLS] Release wait on: ", label.object().name, "; set key: ", nameOf(key));
    isWaiting_ = false;
    stopAll();
    label.text = KeyToString(key);
    // The blinking may have stopped while the label was hidden.
    label.object().setActive(true);
    highlight.setActive(false);
    if (!panelNav) return;
    panelNav->ignoreHeldKeys();  // the new key for "down" would move the focus
    // Waits a frame so that the Escape that ended the wait doesn't also leave the panel.
    // isWaiting_ is read only then: if another Rebind() has begun meanwhile, back navigation stays
    // suppressed.
    AnimationHelper::playOnNextFrame(this, [this] { panelNav->suppressBackNavigation = isWaiting_; });
}

// Has no end of its own; finish() stops it.
Routine KeyboardControlsPanel::blink(Ref<SceneObject> label) {
    for (;;) {
        co_await seconds(blinkInterval);
        label->setActive(!label->activeSelf());
    }
}

}  // namespace game
