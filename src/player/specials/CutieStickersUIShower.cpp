/*
 * Registers the timing, the panel and the messages of a special whose repetition comes from
 * RecurringSpecial.
 */
#include "player/specials/CutieStickersUIShower.h"

namespace game {

COMPONENT(CutieStickersUIShower) {
    FIELD(initialStickerDelay);
    FIELD(stickerInterval);
    FIELD(stickerIntervalRandomness);
    FIELD_NAMING(stickerPanel, "panel");
    MESSAGE(specialShouldStart);
    MESSAGE(specialShouldEnd);
}

}  // namespace game
