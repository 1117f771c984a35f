#include "screens/daily/ModifierListing.h"

namespace game {

COMPONENT(ModifierListing) {
    FIELD(plusSymbol);
    FIELD(minusSymbol);
    FIELD(modifierName);
}

}  // namespace game
