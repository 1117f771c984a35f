#pragma once
#include <string>

#include "engine/interface/Label.h"
#include "engine/interface/RawImage.h"

namespace game {

class HeadDisplayRenderer;
class SlotItemController;

/// Shows the boost that the next flight starts with and, if it is only rented, for how much longer.
class FitoutPanelUpgradeSlot : public Component {
public:
    Ref<SlotItemController> slotItemController;  // none is the game's
    Ref<RawImage> displayImage;
    Ref<SceneObject> emptySign;  // shows in place of the picture when there is no boost
    Ref<Label> timerText;
    Ref<SceneObject> timerContainer;

    void update() override;
    void panelWillMoveIn();
    void panelDidMoveOut();

private:
    void getBoostIcon();
    void showIcon(bool shown);
    void clearSlot();

    std::string currentBoostKey;
    Ref<HeadDisplayRenderer> boostIconDisplay;
};

}  // namespace game
