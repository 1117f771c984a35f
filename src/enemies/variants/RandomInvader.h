#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace game {

/// Gives an enemy of blocks another shape for each life, its left side the mirror of its right.
class RandomInvader : public Component {
public:
    Ref<SceneObject> blockParent;  // its children are the blocks, row by row
    int columns = 5, rows = 5;

    void enemyDidReset();
    void randomizeRow(int y);
    void setStateAtXY(int x, int y, bool isOn);
    static bool coinFlip();

private:
    /// False when the row came out empty.
    bool drawRow(int y);

    std::vector<bool> stateList;  // of the left half of a row
};

}  // namespace game
