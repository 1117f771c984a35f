/*
 * Registers the component's three string keys as fields, two of them naming a text.
 */
#include "progression/pilots/SpecialCharacterInformation.h"

namespace game {

COMPONENT(SpecialCharacterInformation) {
    FIELD_NAMING(secretInfoKey, "text");
    FIELD_NAMING(unlockedInfoKey, "text");
    FIELD(externalURLKey);
}

}  // namespace game
