#pragma once
#include "screens/scores/GenericScoreUI.h"

namespace game {

/// How far a daily mission is: "3/10", with a sign for what is counted.
class ObjectiveScoreUI : public GenericScoreUI {
public:
    std::vector<Ref<SceneObject>> icons;  // named like the objectives' icons

    void updateScoreLabel(const Value& note) override;
    void setupObservers() override;
    void updateScoreNumber();
    void UpdateIcon();

protected:
    int score() const override;

private:
    bool haveSetupObservers = false;
    int announcedScore = 0;
};

}  // namespace game
