/*
 * Changes single bits of a number and, if there is a key, writes the whole number to the player
 * store after each change.
 */
#include "services/analytics/GameStateFlags.h"

#include "store/EconomyController.h"

namespace game {

// stateKey is declared before flagInt, so it is already filled when the store is read with it.
GameStateFlags::GameStateFlags(std::string key)
    : stateKey(std::move(key)), flagInt(EconomyController::playerIntForKey(stateKey)) {}

void GameStateFlags::setFlag(int index, bool value) {
    const auto bits = std::uint32_t(flagInt);
    // Setting flag 2 in the number 1 gives 1 | 4 = 5. An index outside 0 to 31 has the mask 0 and
    // changes no bit.
    clear(std::int32_t(value ? bits | mask(index) : bits & ~mask(index)));
}

void GameStateFlags::clear(std::int32_t value) {
    flagInt = value;
    save();
}

void GameStateFlags::save() const {
    if (!stateKey.empty()) EconomyController::setPlayerIntForKey(stateKey, flagInt);
}

void GameStateFlags::removeFromState() const {
    if (!stateKey.empty()) EconomyController::removeKey(stateKey);
}

}  // namespace game
