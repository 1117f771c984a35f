#pragma once

namespace engine {

/// Every object hears whether the player is there: a game saves when he leaves, and counts down before it goes on.
void tellAllThatPlayerIs(bool elsewhere);

/// When its terminal is closed the game ends as by its window; when the display is lost it saves before it ends.
void heedSuddenEnds();

}  // namespace engine
