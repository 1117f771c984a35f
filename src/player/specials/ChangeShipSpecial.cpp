/*
 * Changes the ship by command when the special starts; the end brings back ship_default, whichever
 * ship was flown before.
 */
#include "player/specials/ChangeShipSpecial.h"

#include "config/CommandDispatch.h"

namespace game {

COMPONENT(ChangeShipSpecial) {
    FIELD_NAMING(shipKey, "plane");
    MESSAGE(specialShouldStart);
    MESSAGE(specialShouldEnd);
}

void ChangeShipSpecial::specialShouldStart() { CommandDispatch::execute("changeShip\t" + shipKey); }
void ChangeShipSpecial::specialShouldEnd() { CommandDispatch::execute("changeShip\tship_default"); }

}  // namespace game
