#pragma once

namespace game {

/// Reports each enemy, spawn point, wave, mission, quest, loot table and panel that content names and that does not
/// exist, with the file and line that asked. In play a default would take its place without a word. For the end of the
/// boot, when all of these are known.
void reportUnknownNames();

}  // namespace game
