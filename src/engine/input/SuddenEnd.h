#pragma once

namespace engine {

/// Every object hears whether the player is there: a game saves when he leaves, and counts down before it goes on.
void tellAllThatPlayerIs(bool elsewhere);

/// Who closes the terminal of the game leaves it as by its window, and who loses the display has it saved.
void heedSuddenEnds();

}  // namespace engine
