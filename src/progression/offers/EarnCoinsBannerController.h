#pragma once
#include <string>

#include "engine/interface/Label.h"

namespace game {

/// The banner that offers coins for a video. Once they are earned it says so instead, until the next death.
class EarnCoinsBannerController : public Component {
public:
    Ref<SceneObject> startPanel, endPanel;  // its two faces
    Ref<Label> coinAmountText, label;       // on them

    void start() override;
    void panelWillMoveIn();
    void earnCoinsButtonWasPressed();

private:
    void showEarned(const Value& text);

    bool alreadyShown = false;  // the player has taken the offer since his last death
    std::string bannerContent;  // what the last coins outside a flight were
    int deathCountCache = -1;
};

}  // namespace game
