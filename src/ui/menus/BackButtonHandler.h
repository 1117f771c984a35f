#pragma once
#include "engine/core/Component.h"

namespace game {

class BackButton;

/// What Escape, the back key of a phone and the start button of a controller do where no button has answered them:
/// pause a run and let it go on, leave a menu, leave the game. A controller that goes away pauses, too.
class BackButtonHandler : public Component {
public:
    // Both give whether they have done something.
    bool backButtonInUI();
    bool backFromFitout();
    /// The backdrop of a menu leads back like the arrow in its corner.
    void tapBesideCard();

    void update() override;

private:
    bool canPauseOrGoOn() const;
    void pauseOrGoOn();
    bool heedLostController();
    Ref<BackButton> frontButton() const;

    bool knowsOfLoss_ = false;
};

}  // namespace game
