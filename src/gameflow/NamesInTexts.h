#pragma once

namespace game {

/// Hands the names in the lines of the configuration and of the daily missions to `Assets::mention`, each with its
/// line, and reports settings that the game cannot do without.
void mentionNamesInTexts();

}  // namespace game
