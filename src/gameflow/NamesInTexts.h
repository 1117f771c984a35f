#pragma once

namespace game {

/// Hands the names in the lines of the configuration and of the daily missions to `Assets::mention`, each with its
/// line. Reports unknown commands, and prices and places that are none.
void mentionNamesInTexts();

}  // namespace game
