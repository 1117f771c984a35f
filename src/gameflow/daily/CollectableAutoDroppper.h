#pragma once
#include "engine/core/Component.h"

namespace game {

/// Lets the collectable of the moment come again and again.
class CollectableAutoDroppper : public Component {
public:
    float delayRandomnessAmount = 0.15f;  // a share of the interval
    bool useConfigIntervals = true;       // each collectable has its own interval; the given one is ignored

    void startDropping(float interval, float randomness);
    void stopDropping() { stopAll(); }
    void restart();

    bool autodropperIsActive = false;

private:
    Routine drop();
    float nextDelay() const;

    float dropDelay = 0;
};

}  // namespace game
