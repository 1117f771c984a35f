#pragma once
#include "engine/core/Component.h"
#include "engine/interface/Label.h"

namespace game {

class UnlockDisplayController;

/// The name and the buttons below a pilot who has just been revealed.
class UnlockDisplayButtons : public Component {
public:
    Ref<Label> progressIndicator, characterName;
    Ref<SceneObject> progressBanner, levelBanner;  // show when the player already had the pilot
    Ref<UnlockDisplayController> controller;       // none is the one in the scene

    void panelWillMoveIn();
    void characterNameButtonWasPressed();
    void playButtonWasPressed();
    void showAnotherPrizeWasPressed();
    void showGoldPrizeWasPressed();
};

}  // namespace game
