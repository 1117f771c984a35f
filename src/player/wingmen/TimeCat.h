#pragma once
#include "engine/core/Component.h"
#include "engine/core/PerRun.h"

namespace game {

/// The wingman that slows time down. Two of them slow it no further than one.
class TimeCat : public Component {
public:
    float transitionTime = 2;  // seconds
    float timeFactor = 0.7f;

    void startWingman() { setSlows(true); }
    void endWingman() { setSlows(false); }

    /// How much of its speed the game has left.
    static inline PerRun<float> currentTimeFactor{1.0f};

private:
    void setSlows(bool slows);
    static Routine headFor(float factor, float speed);

    bool slows_ = false;
    static inline PerRun<RoutineHandle> change_;
};

}  // namespace game
