#pragma once
#include "engine/core/Component.h"

namespace game {

/// The machine that counts up the score of a run.
class MysteryBoxController : public Component {
public:
    /// It has nothing to count yet: the offers follow at once.
    void startMachine();
};

}  // namespace game
