#pragma once
#include "screens/scores/GenericScoreUI.h"

namespace game {

/// The score of the ball game, or the best one within a game.
class PlayerBallScoreUI : public GenericScoreUI {
public:
    void updateScoreLabel(const Value& note) override;
    void setupObservers() override;
    void resetHighScore();

protected:
    int score() const override;

private:
    void showNewBest();
};

}  // namespace game
