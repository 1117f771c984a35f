#pragma once
#include "screens/scores/GenericScoreUI.h"

namespace game {

/// The score of the run, or the best of all runs as soon as there is one worth showing.
class PlayerScoreUI : public GenericScoreUI {
public:
    void updateScoreLabel(const Value& note) override;
    void setupObservers() override;

protected:
    int score() const override;
};

}  // namespace game
