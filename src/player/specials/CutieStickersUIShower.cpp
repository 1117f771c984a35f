#include "player/specials/CutieStickersUIShower.h"

namespace game {

COMPONENT(CutieStickersUIShower) {
    FIELD(initialStickerDelay);
    FIELD(stickerInterval);
    FIELD(stickerIntervalRandomness);
    FIELD(stickerPanel);
    MESSAGE(specialShouldStart);
    MESSAGE(specialShouldEnd);
}

}  // namespace game
