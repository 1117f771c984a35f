#include "progression/pilots/SpecialCharacterInformation.h"

namespace game {

COMPONENT(SpecialCharacterInformation) {
    FIELD(secretInfoKey);
    FIELD(unlockedInfoKey);
    FIELD(externalURLKey);
}

}  // namespace game
