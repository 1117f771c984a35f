#pragma once
#include <vector>

#include "foundation/SingletonNode.h"
#include "gameflow/DifficultyController.h"
#include "ui/input/IVariableDefaultSelectable.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace game {

/// The four levels side by side; a press chooses one at once. Content names levels in words: "Easy".
class DifficultyPanel : public SingletonNode<DifficultyPanel>, public IVariableDefaultSelectable {
public:
    static inline PerRun<bool> isShowing;

    Ref<SceneObject> headerText;
    std::vector<Ref<Selectable>> difficultyButtons;  // both in the order of the levels
    std::vector<Ref<Image>> difficultyIcons;
    Ref<Label> difficultyNameLabel, description;

    Ref<Selectable> defaultSelectable() override;
    void panelWillMoveIn();
    void panelWillMoveOut() { isShowing = false; }

    void SetDetails();
    void SelectNewDifficulty(DifficultyLevel level);
    void showDetailForDifficulty(DifficultyLevel level);
    void showDifficultyOptions();
    void hideDifficultyOptions();
    void ShowInfo();
    void hideInfo();
    /// The autoplayer asks for it, and is not to spoil the player's choice.
    void MoveToRandomDifficulty() {}
};

}  // namespace game
