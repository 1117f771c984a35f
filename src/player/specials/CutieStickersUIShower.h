#pragma once
#include <string>

#include "player/specials/RecurringSpecial.h"

namespace game {

/// The pilot sticks stickers on the screen.
class CutieStickersUIShower : public RecurringSpecial {
public:
    float initialStickerDelay = 5, stickerInterval = 5, stickerIntervalRandomness = 3;  // seconds
    std::string stickerPanel = "PuffRiot_stickers";

    void specialShouldStart() { begin(initialStickerDelay, stickerInterval, stickerIntervalRandomness); }

private:
    void perform() override { showForAWhile(stickerPanel); }
};

}  // namespace game
