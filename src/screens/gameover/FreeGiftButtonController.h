#pragma once
#include <string>

#include "engine/interface/Label.h"
#include "world/sound/SoundEventType.h"

namespace game {

/// Offers the free gift, or says how long it is until the next.
class FreeGiftButtonController : public Component {
public:
    Ref<SceneObject> collectButton;
    Ref<Label> timeToGiftLabel, bonusRoundLabel;
    std::string templateKey = "NEXT_FREE_GIFT_TIME";
    SoundEventType freeGiftBannerSound = SoundEventType::none;

    void panelWillMoveIn() { updateButton(); }
    void panelDidMoveIn();
    void panelWillMoveOut() { stopAll(); }
    void applicationPaused(bool paused);
    void updateButton();
};

}  // namespace game
