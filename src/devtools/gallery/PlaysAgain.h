#pragma once
#include "engine/core/Component.h"

namespace game {

/// Plays the effects below it again and again.
class PlaysAgain : public Component {
public:
    float interval = 2.5f;  // seconds

    void enabled() override { run(play()); }

private:
    Routine play();
};

}  // namespace game
