/*
 * Switches the blocks of a grid on or off at random at each reset, row by row.
 */
#include "enemies/variants/RandomInvader.h"

#include <algorithm>

#include "engine/core/Random.h"

namespace game {

COMPONENT(RandomInvader) {
    FIELD(blockParent);
    FIELD(columns);
    FIELD(rows);
    MESSAGE(enemyDidReset);
}

void RandomInvader::enemyDidReset() {
    for (int y = 0; y < rows; ++y) randomizeRow(y);
    object().send("disableRandomTweakage");  // invaders march in step
}

void RandomInvader::randomizeRow(int y) {
    // An empty row gets just one more draw, so it can still come out empty.
    if (!drawRow(y)) drawRow(y);
}

bool RandomInvader::drawRow(int y) {
    stateList.clear();
    for (int x = 0; x < (columns + 1) / 2; ++x) stateList.push_back(coinFlip());
    // With five columns, three draws a, b, c become a, b, c, b, a.
    for (int x = 0; x < columns; ++x) setStateAtXY(x, y, stateList[std::size_t(std::min(x, columns - 1 - x))]);
    return std::find(stateList.begin(), stateList.end(), true) != stateList.end();
}

void RandomInvader::setStateAtXY(int x, int y, bool isOn) {
    // Row by row: with five columns, x 2 in row 1 is child 7.
    const auto index = std::size_t(x + y * columns);
    if (index < blockParent->children().size()) blockParent->children()[index]->setActive(isOn);
}

bool RandomInvader::coinFlip() { return Random::value() > 0.5f; }

}  // namespace game
