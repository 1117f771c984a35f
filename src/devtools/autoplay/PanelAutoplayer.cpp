/*
 * Decides for single panels what the autoplayer presses there. Each handler passes one press to
 * the shared GameAutoplayer, which goes on to its next check by itself, and returns true to say
 * that the panel is dealt with. Two of them first move something at random: the pilots' carousel
 * or the difficulty.
 */
#include "devtools/autoplay/PanelAutoplayer.h"

#include "config/ConfigurationController.h"
#include "devtools/autoplay/GameAutoplayer.h"
#include "engine/core/Random.h"
#include "foundation/debug/ZDebug.h"
#include "screens/carousel/CharacterSelectionController.h"
#include "screens/options/DifficultyPanel.h"

namespace game {

COMPONENT(PanelAutoplayer) {}
COMPONENT(AutoPlayerPressButton) {
    BASE(PanelAutoplayer);
    FIELD(pressRandom);
    FIELD(buttonName);
}
COMPONENT(AutoPlayerCharacterSelect) { BASE(PanelAutoplayer); }
COMPONENT(AutoPlayerDifficultySelect) { BASE(PanelAutoplayer); }
COMPONENT(UpsellAutoPlayer) { BASE(PanelAutoplayer); }

bool AutoPlayerPressButton::handleAutoPlayer() {
    ZDebug::LogBlue("[AUTOPLAYER] AutoPlayerPressButton");
    ZDebug::LogBlue("[AUTOPLAYER] Panel: ", object().name, " press button: ", (pressRandom ? "random" : buttonName));
    if (pressRandom)
        GameAutoplayer::instance()->pressRandomButton();
    else
        GameAutoplayer::instance()->pressButtonWithName(buttonName);
    return true;
}

bool AutoPlayerCharacterSelect::handleAutoPlayer() {
    const Ref<CharacterSelectionController> carousel = findComponent<CharacterSelectionController>();
    ZDebug::LogGreen("[AUTOPLAYER] Found characters... ");
    const bool isKiosk = ConfigurationController::KioMode();
    // The second draw is made only at a kiosk after the first has failed, so the carousel turns in
    // about 0.2 + 0.8 * 0.4 = 52 percent of cases there and 20 percent elsewhere.
    const bool turns = Random::value() < 0.2f || (isKiosk && Random::value() < 0.4f);
    if (turns && carousel) carousel->moveToRandomItem();
    const float draw = Random::value();
    const char* button = "PlayButton";
    // Away from a kiosk a draw of 0.1 goes back, 0.2 shares and 0.5 plays.
    if (!isKiosk && draw < 0.3f) button = draw < 0.15f ? "CharacterBackButton" : "CharacterShareButton";
    GameAutoplayer::instance()->pressButtonWithName(button);
    return true;
}

bool AutoPlayerDifficultySelect::handleAutoPlayer() {
    // The press comes even without a panel to set, since it keeps the autoplayer going.
    if (const Ref<DifficultyPanel> panel = findComponent<DifficultyPanel>()) panel->MoveToRandomDifficulty();
    GameAutoplayer::instance()->pressButtonWithName("Play");
    return true;
}

bool UpsellAutoPlayer::handleAutoPlayer() {
    GameAutoplayer::instance()->pressButtonWithName("Skip");
    return true;
}

}  // namespace game
