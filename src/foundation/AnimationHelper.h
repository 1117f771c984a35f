#pragma once
#include <functional>

#include "engine/core/Curve.h"
#include "foundation/SingletonActor.h"

namespace engine {
class ParticleSystem;
}

namespace game {

ENUM(AnimationCurveType, linear, easeInEaseOut, easeIn, easeOut, ring, bounce, overshoot);

/// Calls that come later, and tweens. Each runs as a routine of the host that the caller names, and ends with it.
class AnimationHelper : public SingletonActor<AnimationHelper> {
public:
    using Completion = std::function<void()>;
    using Action = std::function<void(float)>;

    // Each leads from 0 to 1 in its own way.
    Curve linear = Curve::linear(0, 0, 1, 1);
    Curve easeInEaseOut = Curve::easeInOut(0, 0, 1, 1);
    Curve easeIn{{{0, 0, 0, 0}, {1, 1, 2, 2}}};
    Curve easeOut{{{0, 0, 2, 2}, {1, 1, 0, 0}}};
    Curve bounce{{{0, 0, 0, 0}, {0.5f, 1, 4, -3}, {0.75f, 0.75f, 0, 0}, {0.9f, 1, 2.5f, -1.5f}, {1, 1, 1.5f, 0}}};
    Curve overshoot{{{0, 0, 0, 3}, {0.65f, 1.12f, 0, 0}, {1, 1, 0, 0}}};
    Curve ring{{{0, 0, 0, 5}, {0.35f, 1.25f, 0, 0}, {0.6f, 0.9f, 0, 0}, {0.8f, 1.05f, 0, 0}, {1, 1, 0, 0}}};

    static RoutineHandle playOnNextFrame(Component* host, Completion completion);
    static RoutineHandle playAfterFrames(Component* host, int frames, Completion completion);
    /// In game time; up to a thousandth of a second is now.
    static RoutineHandle playAfterDelay(Component* host, float delay, Completion completion);
    /// Switches the effect's object on, plays it, and switches it off when it is done.
    static void playThenDeactivate(ParticleSystem& system, float extraDelay = 0);

    /// Calls the action each frame with the curve's value for the part of the duration that has passed, then the
    /// completion. A host that is missing or hidden leaves the tween to the AnimationHelper, so that it ends in any
    /// case.
    static RoutineHandle lerpMe(Component* host, float duration, Action action, Completion completion,
                                const Curve& curve);
    static RoutineHandle lerpMe(Component* host, float duration, const Curve& curve, Action action,
                                Completion completion = {});
    static RoutineHandle lerpMe(Component* host, float duration, Action action,
                                Completion completion);                                      // easeInEaseOut
    static RoutineHandle lerpMe(Component* host, float duration, Action action);             // linear
    static RoutineHandle lerpMe(float duration, Action action, Completion completion = {});  // easeInEaseOut

    static const Curve& curveWithType(AnimationCurveType type);
    static float lerpNoClamp(float start, float end, float fraction) { return start + (end - start) * fraction; }
    static Vector3 lerpNoClamp(const Vector3& start, const Vector3& end, float fraction) {
        return start + (end - start) * fraction;
    }
};

}  // namespace game
