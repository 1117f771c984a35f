/*
 * Runs callbacks later or frame by frame, as routines on a component. The entry points hand one of
 * the routines below to a host's run and return its handle, while a delay or tween duration of 0
 * is served before the call returns. The lerpMe overloads fill in a host or a curve and meet in
 * the one that ends with the curve. The curves belong to the single helper instance, which also
 * runs tweens that have no active host, so those paths need that instance to exist.
 */
#include "foundation/AnimationHelper.h"

#include "engine/draw/effects/ParticleSystem.h"
#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(AnimationHelper) {
    FIELD(linear);
    FIELD(easeInEaseOut);
    FIELD(easeIn);
    FIELD(easeOut);
    FIELD(bounce);
    FIELD(overshoot);
    FIELD(ring);
}

namespace {

// With 0 or fewer frames the loop is skipped and nothing is waited for. The completion is called
// without a test, so it must hold a function.
Routine completeAfterFrames(int frames, AnimationHelper::Completion completion) {
    for (; frames > 0; --frames) co_await nextFrame();
    completion();
}

Routine completeAfterDelay(float delay, AnimationHelper::Completion completion) {
    co_await seconds(delay);
    completion();
}

/// `owner` is whose callbacks these are: when it is gone, there is nothing left to animate.
Routine tween(Ref<Component> owner, bool hasOwner, float duration, AnimationHelper::Action action,
              AnimationHelper::Completion completion, Curve curve) {
    // Progress comes from the clock and not from counted frames: 0.5 s into a tween of 2 s gives
    // 0.25 at any frame rate.
    const double start = Time::now;
    float fraction = 0;
    while (fraction <= 1) {  // the last call gets a little more than 1
        fraction = float((Time::now - start) / duration);
        action(curve(fraction));
        co_await nextFrame();
        // The owner can go during the wait, so it is tested before the next action. `hasOwner`
        // tells a tween that never had an owner, and runs to its end, from one whose owner is
        // gone, which stops without its completion.
        if (hasOwner && !owner) co_return;
    }
    if (completion) completion();
}

}  // namespace

RoutineHandle AnimationHelper::playOnNextFrame(Component* host, Completion completion) {
    if (host->object().isActive()) return host->run(completeAfterFrames(1, std::move(completion)));
    // The completion is dropped here, and the caller gets an empty handle.
    ZDebug::LogRed("playOnNextFrame OBJECT NOT ACTIVE: ", host->object().name);
    return {};
}

RoutineHandle AnimationHelper::playAfterFrames(Component* host, int frames, Completion completion) {
    if (frames <= 0 && host->object().isActive()) {
        completion();
        return {};
    }
    return host->run(completeAfterFrames(frames, std::move(completion)));
}

RoutineHandle AnimationHelper::playAfterDelay(Component* host, float delay, Completion completion) {
    if (delay > 0.001f) return Ref(host)->run(completeAfterDelay(delay, std::move(completion)));
    completion();
    return {};
}

void AnimationHelper::playThenDeactivate(ParticleSystem& system, float extraDelay) {
    system.object().setActive(true);
    system.play();
    // The wait runs on the helper and not on the effect's own object. That object may be destroyed
    // meanwhile, hence the Ref. A duration of 2 with 0.5 extra switches it off after 2.5 s.
    playAfterDelay(*instance, system.duration + extraDelay, [object = Ref(system.object())] {
        if (object) object->setActive(false);
    });
}

RoutineHandle AnimationHelper::lerpMe(Component* host, float duration, Action action, Completion completion,
                                      const Curve& curve) {
    // The tween divides by the duration, so 0 must not reach it. The action gets the curve's end
    // value once.
    if (duration <= 0) {
        action(curve(1));
        if (completion) completion();
        return {};
    }
    // Even when the helper runs the routine, the host goes in as owner, so destroying a hidden
    // host still stops its tween. The routine takes the curve by value and does not depend on the
    // caller's.
    Component& runner = host && host->isActive() ? *host : static_cast<Component&>(**instance);
    return runner.run(tween(host, host, duration, std::move(action), std::move(completion), curve));
}

RoutineHandle AnimationHelper::lerpMe(Component* host, float duration, const Curve& curve, Action action,
                                      Completion completion) {
    return lerpMe(host, duration, std::move(action), std::move(completion), curve);
}

RoutineHandle AnimationHelper::lerpMe(Component* host, float duration, Action action, Completion completion) {
    return lerpMe(host, duration, std::move(action), std::move(completion), (*instance)->easeInEaseOut);
}

RoutineHandle AnimationHelper::lerpMe(Component* host, float duration, Action action) {
    return lerpMe(host, duration, std::move(action), {}, (*instance)->linear);
}

RoutineHandle AnimationHelper::lerpMe(float duration, Action action, Completion completion) {
    return lerpMe(nullptr, duration, std::move(action), std::move(completion), (*instance)->easeInEaseOut);
}

// The reference points into the helper and must not outlive it.
const Curve& AnimationHelper::curveWithType(AnimationCurveType type) {
    const AnimationHelper& helper = **instance;
    switch (type) {
        case AnimationCurveType::linear:
            return helper.linear;
        case AnimationCurveType::easeIn:
            return helper.easeIn;
        case AnimationCurveType::easeOut:
            return helper.easeOut;
        case AnimationCurveType::ring:
            return helper.ring;
        case AnimationCurveType::bounce:
            return helper.bounce;
        case AnimationCurveType::overshoot:
            return helper.overshoot;
        default:
            return helper.easeInEaseOut;
    }
}

}  // namespace game
