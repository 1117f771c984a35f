#include "progression/pilots/SpecialCharacter.h"

#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(SpecialCharacter) { FIELD(characterID); }

void SpecialCharacter::startSpecial(const std::string& pilotId) {
    if (pilotId != characterID) return endSpecial();
    if (specialIsActive) return;
    ZDebug::Log("ACTIVATE SPECIAL: ", pilotId);
    object().send("specialShouldStart");
    specialIsActive = true;
}

void SpecialCharacter::endSpecial() {
    if (!specialIsActive) return;
    ZDebug::Log("DEACTIVATE SPECIAL: ", characterID);
    object().send("specialShouldEnd");
    specialIsActive = false;
}

}  // namespace game
