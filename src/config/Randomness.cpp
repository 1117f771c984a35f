/*
 * Rolls dice written like "2d6+1" and draws floats for scripts, leaving the results as environment
 * values. The text is first tidied; then numberOfRolls, diceSides and bonus each cut out their own
 * part of it. These three expect tidied text, while rollWithDice takes it raw and tidies it
 * itself.
 */
#include "config/Randomness.h"

#include <algorithm>

#include "config/Command.h"
#include "config/EnvironmentController.h"
#include "engine/core/Random.h"
#include "engine/core/Text.h"
#include "foundation/extensions/MathfExtensions.h"

namespace game {
namespace {

constexpr int kMostDice = 1000;  // each is stored as a setting of its own

// Turns "2D6 + 1" into "2d6+1", as the parsers look for a small d.
std::string tidied(std::string_view text) {
    std::string dice = engine::lowered(text);
    std::erase(dice, ' ');
    return dice;
}

size_t signAt(std::string_view dice) {
    const size_t plus = dice.find('+');
    return plus == dice.npos ? dice.find('-') : plus;
}

}  // namespace

void Randomness::roll(Command& command) {
    if (command.argCount() != 3) return command.setError("syntax error");
    // Refused here with an error before anything is stored. Direct callers of rollWithDice get no
    // error; their count is cut to the limit.
    if (numberOfRolls(tidied(command[1])) > kMostDice)
        return command.setError("too many dice: at most " + std::to_string(kMostDice));
    const int sum = rollWithDice(command[1], command[2]);
    EnvironmentController::addEnvironmentValueForKey(std::to_string(sum), command[2]);
}

void Randomness::random(Command& command) {
    if (command.argCount() < 4) return command.setError("syntax error");
    const float drawn = engine::Random::range(command.floatForArg(1), command.floatForArg(2));
    EnvironmentController::addEnvironmentValueForKey(engine::toText(drawn), command[3]);
}

int Randomness::rollWithDice(std::string_view diceString, std::string_view envKey) {
    const std::string dice = tidied(diceString);
    // With no "d" or a negative count the loop does not run and the bonus alone is the result, so
    // "+5" gives 5 and "5" gives 0.
    const int rolls = std::min(numberOfRolls(dice), kMostDice), sides = std::max(0, diceSides(dice));
    int64_t sum = bonus(dice);
    for (int i = 0; i < rolls; ++i) {
        const int die = engine::Random::range(0, sides) + 1;
        // The dice are numbered from 0: two dice under "hit" are stored as "hit_0" and "hit_1",
        // beside the sum that roll stores under "hit".
        EnvironmentController::addEnvironmentValueForKey(std::to_string(die),
                                                         std::string(envKey) + "_" + std::to_string(i));
        sum += die;
    }
    return int(sum);
}

int Randomness::numberOfRolls(std::string_view dice) {
    const size_t d = dice.find('d');
    return d == dice.npos ? 0 : MathfExtensions::parseInt(dice.substr(0, d));
}

// For "2d6+1" this leaves "6+1" after the d and then "6" before the sign. Without a sign the rest
// of the text is taken.
int Randomness::diceSides(std::string_view dice) {
    const size_t d = dice.find('d');
    if (d == dice.npos) return 0;
    dice.remove_prefix(d + 1);
    return MathfExtensions::parseInt(dice.substr(0, signAt(dice)));
}

// The sign stays in the text that is parsed, so "2d6-1" gives -1.
int Randomness::bonus(std::string_view dice) {
    const size_t sign = signAt(dice);
    return sign == dice.npos ? 0 : MathfExtensions::parseInt(dice.substr(sign));
}

}  // namespace game
