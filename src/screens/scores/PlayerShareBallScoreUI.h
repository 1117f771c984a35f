#pragma once
#include "engine/interface/Label.h"

namespace game {

/// The best score of the ball game, on the photo that players share.
class PlayerShareBallScoreUI : public Component {
public:
    Ref<Label> scoreLabel;

    void start() override { updateScoreLabel(); }
    void updateScoreLabel();
};

}  // namespace game
