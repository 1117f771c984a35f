/*
 * Follows touches that begin over a collider and reports a tap when one ends there as the top
 * receiver. update() picks up new touches and works out the hover state; watch() subscribes to a
 * touch and enters this as a receiver of it, and TouchUpdated() judges its end before forget()
 * undoes both.
 */
#include "toolkit/io/touch/WatchForTaps.h"

#include <algorithm>

#include "engine/core/World.h"
#include "toolkit/io/touch/QZInput.h"

namespace Tessera {

COMPONENT(WatchForTaps) {
    FIELD(guiDepth);
    FIELD(touchCollider);
    FIELD(touchCamera);
    FIELD(inputEnabled);
}

void WatchForTaps::update() {
    const bool wasHovering = std::exchange(isHovering_, false);
    if (!InputEnabled()) return;
    for (const std::shared_ptr<QZTouch>& touch : QZInput::NewTouches()) {
        if (!touch->IsAlive() || !isUnder(*touch)) continue;  // one that is over would never be told of again
        watch(touch);
        isHovering_ = true;
    }
    // A touch followed from before counts only while it is over the collider and this is its top
    // receiver; a new one counts at once.
    isHovering_ =
        isHovering_ || std::ranges::any_of(watchingTouches, [&](const Watched& each) { return holds(*each.touch); });
    if (isHovering_ && !wasHovering) BeganHovering();
    if (wasHovering && !isHovering_) StoppedHovering();
}

void WatchForTaps::watch(const std::shared_ptr<QZTouch>& touch) {
    const int subscription = touch->TouchUpdated.add([self = Ref(this)](QZTouch& updated) {
        if (self) self->TouchUpdated(updated);
    });
    touch->GUITouch().Add(*this);
    watchingTouches.push_back({touch, subscription});
}

void WatchForTaps::TouchUpdated(QZTouch& touch) {
    if (touch.IsAlive()) return;
    // hasTapped is set last, so only a touch that ended here as top receiver uses it up. A second
    // watcher finds it true and gets no tap.
    const bool isTap =
        touch.Phase == InputPhase::Ended && holds(touch) && !std::exchange(touch.GUITouch().hasTapped, true);
    if (isTap) World::guarded(this, "a tap", [this] { Clicked(); });  // all others must still hear of the touch's end
    forget(touch);
}

void WatchForTaps::forget(QZTouch& touch) {
    const auto found = std::ranges::find(watchingTouches, &touch, [](const Watched& each) { return each.touch.get(); });
    // Clicked() may have let go of the touch already, for example through setInputEnabled(false).
    if (found == watchingTouches.end()) return;
    touch.TouchUpdated.remove(found->subscription);
    touch.GUITouch().Remove(*this);
    // Comes last, because it may drop the final reference to touch.
    watchingTouches.erase(found);
}

void WatchForTaps::ResetTouches() {
    while (!watchingTouches.empty()) forget(*watchingTouches.back().touch);
}

Ref<Collider> WatchForTaps::TouchCollider() {
    if (!touchCollider) touchCollider = object().component<Collider>();
    return touchCollider;
}

Ref<Camera> WatchForTaps::TouchCamera() {
    if (!touchCamera) touchCamera = Camera::main();
    return touchCamera;
}

void WatchForTaps::setInputEnabled(bool value) {
    if (value != inputEnabled) ResetTouches();
    inputEnabled = value;
}

}  // namespace Tessera
