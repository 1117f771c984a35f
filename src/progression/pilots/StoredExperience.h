#pragma once

namespace game {

class CharacterMeta;

// The player store runs ahead of a pilot: an award is there at once, and counts for him when a banner has shown it. So
// nobody loses it by leaving in between.

bool reachesNextLevel(int xp, int level);
void storeExperience(const CharacterMeta& pilot);
/// Adds the award to what is stored.
void storeAward(const CharacterMeta& pilot, int amount);

}  // namespace game
