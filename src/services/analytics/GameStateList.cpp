/*
 * Reads and writes a list of values as one text in the player store. load splits the text and sets
 * the reading position to the start; the next methods then take one value after the other, so they
 * must be called in the order in which the values were pushed. Changes reach the store only with
 * save.
 */
#include "services/analytics/GameStateList.h"

#include "engine/core/Text.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/extensions/MathfExtensions.h"
#include "store/EconomyController.h"

namespace game {

void GameStateList::load() {
    reset();
    if (const std::string text = EconomyController::playerStringForKey(stateKey); !text.empty())
        gameState = split(text, ',');
}

void GameStateList::save() const {
    std::string text;
    // The address, not the text, tells the first value, as a later one may be equal to it. Values
    // are joined as they are, so none may contain a comma.
    for (const std::string& value : gameState) text += (&value == &gameState.front() ? "" : ",") + value;
    EconomyController::setPlayerStringForKey(stateKey, text);
}

void GameStateList::reset() {
    gameState.clear();
    readIndex = 0;
}

void GameStateList::removeFromState() const { EconomyController::removeKey(stateKey); }

template <class T, class Parse>
T GameStateList::next(T standard, Parse parse) {
    // The position moves on even past the end, so a list stored with fewer values gives the
    // standard for each one that it lacks.
    const std::size_t index = readIndex++;
    return index < gameState.size() ? parse(gameState[index]) : standard;
}

int GameStateList::nextInt(int standard) { return next(standard, MathfExtensions::parseInt); }
float GameStateList::nextFloat(float standard) { return next(standard, MathfExtensions::parseFloat); }
double GameStateList::nextDouble(double standard) { return next(standard, MathfExtensions::parseDouble); }
bool GameStateList::nextBool(bool standard) { return next(standard, MathfExtensions::parseBool); }

std::string GameStateList::nextString(const std::string& standard) {
    return next(standard, [](const std::string& text) { return text; });
}

LocalTime GameStateList::nextDate(LocalTime standard) {
    return next(standard, [standard](const std::string& text) {
        const auto time = parseLocalTime(text);
        // A date that cannot be read still uses up its place, and the values behind it keep
        // theirs.
        if (!time) ZDebug::LogWarning("Could not parse Time format: ", text);
        return time.value_or(standard);
    });
}

}  // namespace game
