/*
 * Keeps a pilot's xp and level in the player store, under his id plus "_xp" and "_level", and
 * checks them against the level ladder.
 */
#include "progression/pilots/StoredExperience.h"

#include "progression/pilots/CharacterMeta.h"
#include "progression/pilots/VerticalProgressionController.h"
#include "store/EconomyController.h"

namespace game {

namespace {

void storeStanding(const std::string& pilotId, int xp, int level) {
    EconomyController::setPlayerIntForKey(pilotId + "_xp", xp);
    EconomyController::setPlayerIntForKey(pilotId + "_level", level);
}

}  // namespace

bool reachesNextLevel(int xp, int level) {
    const std::vector<int>& ladder = VerticalProgressionController::instance()->levelConfig;
    // Only rungs above the current level count, so the top level and an empty ladder give false.
    // With rungs 0, 100, 250, level 0 and xp 120, rung 1 gives true.
    for (int next = int(ladder.size()) - 1; next > level && next >= 0; --next)
        if (xp >= ladder[std::size_t(next)]) return true;
    return false;
}

void storeExperience(const CharacterMeta& pilot) { storeStanding(pilot.characterID, pilot.xp, pilot.level); }

void storeAward(const CharacterMeta& pilot, int amount) {
    // Starts from the stored numbers, not from the pilot's own, so that awards he has not caught
    // up with add up.
    const int xp = EconomyController::playerIntForKey(pilot.characterID + "_xp") + amount;
    const int level = EconomyController::playerIntForKey(pilot.characterID + "_level");
    const bool rises = reachesNextLevel(xp, level);
    // A rise is one level and xp starts again at 0: 90 stored plus 30 reaches a rung of 100 and
    // leaves xp 0.
    storeStanding(pilot.characterID, rises ? 0 : xp, rises ? level + 1 : level);
}

}  // namespace game
