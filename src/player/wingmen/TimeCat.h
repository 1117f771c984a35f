#pragma once
#include "engine/core/Component.h"
#include "engine/core/PerRun.h"

namespace game {

/// The wingman that slows time down.
class TimeCat : public Component {
public:
    float transitionTime = 2;  // seconds
    float timeFactor = 0.7f;

    void startWingman();
    void endWingman();

    /// Of the speed of the game. Two cats fight over it.
    static inline PerRun<float> currentTimeFactor{1.0f};

private:
    void changeTime(Component* host, float from, float to) const;
};

}  // namespace game
