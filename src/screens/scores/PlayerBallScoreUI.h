#pragma once
#include "screens/scores/GenericScoreUI.h"

namespace game {

/// The score of the ball in play, or the best one of this player.
class PlayerBallScoreUI : public GenericScoreUI {
public:
    Ref<SceneObject> words;  // after the flight they say what the number is

    void updateScoreLabel(const Value& note) override;
    void setupObservers() override;

protected:
    int score() const override;
};

}  // namespace game
