/*
 * Swaps the blueprint that the player's missile launcher fires while the special lasts, and then
 * goes back to the launcher's own defaultMissile.
 */
#include "player/specials/SpecialCharacterChangeMissile.h"

#include "gameflow/GameController.h"
#include "player/PlayerController.h"
#include "player/bullets/Bullet.h"
#include "player/guns/SaturnMissiles.h"

namespace game {

COMPONENT(SpecialCharacterChangeMissile) {
    FIELD(newMissile);
    FIELD(thePlayer);
    MESSAGE(specialShouldStart);
    MESSAGE(specialShouldEnd);
}

void SpecialCharacterChangeMissile::specialShouldStart() { launcher().bulletBlueprint = newMissile; }
void SpecialCharacterChangeMissile::specialShouldEnd() { launcher().bulletBlueprint = launcher().defaultMissile; }

SaturnMissiles& SpecialCharacterChangeMissile::launcher() {
    // An unset player is looked up once and kept. Whichever player is used must have
    // saturnMissiles.
    if (!thePlayer) thePlayer = GameController::instance()->player;
    return *thePlayer->saturnMissiles;
}

}  // namespace game
