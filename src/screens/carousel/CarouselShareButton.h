#pragma once
#include "engine/core/Component.h"

namespace game {

class CarouselItemSlot;

/// Chooses the pilot, and offers a photo of him once the hangar is there.
class CarouselShareButton : public Component {
public:
    Ref<SceneObject> shareButtonObject;
    bool alwaysActivate = false;  // shows it for every pilot that the player has

    void start() override;
    void panelWillMoveIn();
    void shareButtonWasPressed();
    void shareButtonWasPressedFromDetailPage();
    void shareButtonWasPressedFromUnlockPage() { shareButtonWasPressedFromDetailPage(); }

private:
    void selectionChanged(const Value& slot);
    void shareStart();
    void takePhoto();

    Ref<CarouselItemSlot> theItem;
    bool oneShot = false;
};

}  // namespace game
