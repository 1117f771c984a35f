#pragma once
#include "engine/core/Component.h"

namespace game {

class Movement;

/// Lets the mover on its own object run.
class Treadmill : public Component {
public:
    void start() override;
    void update() override;

private:
    Ref<Movement> myMover;
};

}  // namespace game
