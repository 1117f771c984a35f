#pragma once
#include <vector>

#include "foundation/SingletonNode.h"
#include "gameflow/DifficultyController.h"

namespace engine {
class Button;
class Label;
}  // namespace engine

namespace game {

/// Leafs through the levels without choosing one, until its large button is pressed.
class DifficultyDetailPanel : public SingletonNode<DifficultyDetailPanel> {
public:
    Ref<Button> prevButton, nextButton, setButton;
    std::vector<Ref<SceneObject>> icons;  // in the order of the levels
    Ref<Label> difficultyNameLabel, description;

    void ShowLevelDetails(DifficultyLevel level);
    void showPrevDifficulty() { ShowLevelDetails(DifficultyLevel(int(displayedLevel) - 1)); }
    void showNextDifficulty() { ShowLevelDetails(DifficultyLevel(int(displayedLevel) + 1)); }
    void setDifficulty();
    void ShowInfo();

private:
    DifficultyLevel displayedLevel = DifficultyLevel::Easy;
};

}  // namespace game
