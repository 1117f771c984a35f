#pragma once
#include "engine/core/Component.h"

namespace game {

/// Composes the screens from panels.
class MenuController : public Component {
public:
    Ref<SceneObject> soundIsOffButton, soundIsOnButton, soundIsOffLabel, soundIsOnLabel;

    void runFitOut();
    void swapTopScoreForScore() {}
    void showContinue(bool inTutorial);
    void showHighScore();
    void showGoodScore();
    void showMysteryBoxBanner(bool show);
    void showGameOverWithOffers();
    void showGameHUD(bool daily);
    void showOptions();
    /// Tells the player that nothing can be saved until there is space again.
    void showNoSaveSpaceFailPanel(float delay);

    bool showNewOffers = false;
    bool kioModeShowHighScore = false, kioModeShowGoodScore = false;
};

}  // namespace game
