#pragma once
#include <string_view>

namespace game {

class Command;

/// Dice and random numbers for the scripts. They are for variety only: no stream repeats them.
class Randomness {
public:
    /// "roll", dice, variable: 2d6+3 into damage sets damage, damage_0 and damage_1.
    static void roll(Command& command);
    /// "randomRange", minimum, maximum, variable.
    static void random(Command& command);

    static int rollWithDice(std::string_view diceString, std::string_view envKey);

private:
    static int numberOfRolls(std::string_view dice);
    static int diceSides(std::string_view dice);
    static int bonus(std::string_view dice);
};

}  // namespace game
