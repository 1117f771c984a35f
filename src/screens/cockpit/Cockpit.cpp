/*
 * Drives the instruments beside the play area. `created` decides whether there is a cockpit in
 * this run, `bootstrap` subscribes to the game's notifications and starts the radar, the weapon
 * lamps and the mission display, and `update` moves the needles and follows the window's shape.
 * Notifications keep the counters going while the view is hidden, so it can appear in mid-flight
 * with the right numbers. `visible` is shared state: `CockpitGunBattery::shown` reads it too.
 */
#include "screens/cockpit/Cockpit.h"

#include <algorithm>
#include <cmath>

#include "devtools/debug/DebugSettings.h"
#include "engine/core/Text.h"
#include "engine/draw/Screen.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "foundation/NotificationServer.h"
#include "gameflow/DifficultyController.h"
#include "gameflow/GameController.h"
#include "player/PlaneRollController.h"
#include "player/PlayerController.h"
#include "player/battery/GunBattery.h"
#include "screens/cockpit/CockpitMissionDisplay.h"
#include "screens/cockpit/CockpitRadar.h"
#include "screens/cockpit/CockpitReactionPortrait.h"
#include "screens/cockpit/CockpitSpecialWeapons.h"
#include "screens/cockpit/CockpitWindow.h"
#include "screens/hud/QuestProgressBanner.h"
#include "store/EconomyController.h"
#include "ui/language/LocalizationController.h"
#include "ui/panels/PanelHelper.h"
#include "world/sound/SoundLibrary.h"

namespace game {

COMPONENT(Cockpit) {
    FIELD(view);
    FIELD(shutters);
    FIELD(killCountText);
    FIELD(flightTimeText);
    FIELD(bossKillCountText);
    FIELD(pilotNameText);
    FIELD(sessionCoinsText);
    FIELD(highScoreText);
    FIELD(questProgressThermometer);
    FIELD(onFireIndicator);
    FIELD(onFireMinPosition);
    FIELD(onFireMaxPosition);
    FIELD(onFireMovementScale);
    FIELD(onFireMovementDamping);
    FIELD(bankIndicator);
    FIELD(intensityIndicators);
    FIELD(radar);
    FIELD(specialWeapons);
    FIELD(missionDisplay);
    MESSAGE(bootstrap);
}

void Cockpit::created() {
    // Read once per run. Everything later asks `isChosen_` and not the setting, so a change in
    // mid-run cannot leave a cockpit that was never subscribed.
    isChosen_ = !DebugSettings::fullWidescreenSafeCheck();
    visible = fitsWindow();
    view->setActive(*visible);
}

void Cockpit::bootstrap() {
    // Without a cockpit nothing subscribes, so no handler touches the labels and the radar, lamps
    // and mission display are not started.
    if (!isChosen_) return;
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "LanguageDidChange", &Cockpit::languageDidChange);
    server.addObserver(*this, "FirstPlayerInputNotification", &Cockpit::runBegins);
    server.addObserver(*this, "TutorialWillStartNotification", &Cockpit::runBegins);
    server.addObserver(*this, "ShowFitoutDidCompleteNotification", &Cockpit::runIsOver);
    server.addObserver(*this, "GameShouldLoadNotification", &Cockpit::runIsOver);
    server.addObserver(*this, "EnemyDidDieNotification", &Cockpit::killEnemy);
    server.addObserver(*this, "BossWasKilled", &Cockpit::killBoss);
    server.addObserver(*this, "CoinWasPickedUpNotification", &Cockpit::collectCoin);
    server.addObserver(*this, "PlayerHeadWillChangeNotification", &Cockpit::updatePilotName);
    server.addObserver(*this, "PlayerScoreDidChange", &Cockpit::updateHighScore);
    server.addObserver(*this, "QuestProgressDidUpdateNotification", &Cockpit::updateQuestBar);
    if (radar) radar->bootstrap();
    if (specialWeapons) specialWeapons->bootstrap();
    if (missionDisplay) missionDisplay->bootstrap();
}

// --- The window

bool Cockpit::fitsWindow() const { return isChosen_ && Screen::width() > Screen::height(); }

/// In the middle of a flight, too: the counters have gone on, and all else is asked for anew.
void Cockpit::comeOrGo() {
    // Set before the calls below, because `CockpitGunBattery::shown` returns nothing while this is
    // false.
    visible = fitsWindow();
    if (!*visible) view->component<CockpitWindow>()->giveBack();
    view->setActive(*visible);
    const Ref<GameController> game = GameController::instance();
    if (*visible) {
        CockpitReactionPortrait::instance()->refresh();
        game->player->guns->showInCockpit();
    }
    post("CockpitCameOrWentNotification");
    // Quest progress is seen either on the thermometer here or on the banner, so the two swap
    // places. The banner comes back only during a flight that has a progress bar, and not while
    // the boss health banner is showing.
    if (*visible)
        game->hidePanelWithName("QuestProgressBanner");  // also before a flight is continued
    else if (game->playerIsActive && game->progressBarEnabled &&
             !game->interfacePanels->panelIsShowing("BossHealthBanner"))
        game->showPanelWithName("QuestProgressBanner");
}

void Cockpit::languageDidChange() {
    // The name is translated again from the stored key, since the label holds only the finished
    // text.
    updatePilotName(pilotId_);
    GameController::instance()->player->guns->showInCockpit();
}

// Both the start and the end of a run clear the counters. They differ only in what is written:
// zeros in a flight, dashes outside one.
void Cockpit::Reset(bool inGame) {
    killCount = bossKillCount = sessionCoinsCount = elapsedSeconds = 0;
    elapsedGameTime = targetOnFirePos = 0;
    killCountText->text = bossKillCountText->text = sessionCoinsText->text = inGame ? "0" : "--";
    flightTimeText->text = inGame ? "00:00" : "--:--";
    questProgressThermometer->fillAmount = 0;
    const auto level = std::size_t(DifficultyController::instance()->currentDifficulty);
    // Exactly one lamp is lit, the one whose index equals the difficulty's number. With difficulty
    // 1 the second lamp is on and all others are off. A number beyond the list lights none.
    for (std::size_t i = 0; i < intensityIndicators.size(); ++i) intensityIndicators[i]->setActive(i == level);
    updatePilotName(GameController::instance()->currentCharacterKey);
    updateHighScore();
}

// --- Counters

void Cockpit::killEnemy() { killCountText->text = std::to_string(++killCount); }
void Cockpit::killBoss() { bossKillCountText->text = std::to_string(++bossKillCount); }
void Cockpit::collectCoin() { sessionCoinsText->text = std::to_string(++sessionCoinsCount); }
void Cockpit::updateHighScore() {
    // The stored record may lag behind the running score, so the larger one is shown. With a
    // record of 1000 and a score of 1200 the label reads 1200.
    const int best = std::max(EconomyController::playerScore(), EconomyController::playerHighScore());
    highScoreText->text = std::to_string(best);
}
void Cockpit::updateQuestBar() { questProgressThermometer->fillAmount = QuestProgressBanner::progress(); }

void Cockpit::updatePilotName(const std::string& pilotId) {
    pilotId_ = pilotId;
    // A key ending in "_gold" uses the same name as the plain pilot, so the suffix is dropped
    // before the lookup. `pilotId_` keeps the full key. An empty key gives an empty label.
    pilotNameText->text = pilotId.empty() ? "" : LocalizationController::stringForKey(replaced(pilotId, "_gold", ""));
}

// --- Needles

void Cockpit::update() {
    // Compared on each frame, so a resized or turned window is noticed without a notification. A
    // square window does not count as wide. When the cockpit is not chosen both sides are false
    // and `comeOrGo` never runs.
    if (*visible != fitsWindow()) comeOrGo();
    if (!isChosen_) return;
    const Ref<GameController> game = GameController::instance();
    const bool isPlayed = game->playerIsActive && !game->gameIsPaused;
    // Has to stay above the check of `visible`: the clock must go on while the view is hidden, or
    // it would be behind when the cockpit returns.
    if (isPlayed) countTime();
    if (!*visible) return;
    // The shutters stay open after a death, so the final readings can still be seen until the
    // player is no longer marked dead.
    for (const Ref<SceneObject>& shutter : shutters) shutter->setActive(!game->playerIsActive && !game->player->isDead);
    // A pilot's page fills the screen, and he stands where the left console would be.
    view->component<Canvas>()->setEnabled(game->playerIsActive ||
                                          !game->interfacePanels->panelIsShowing("CharacterDetailButtons"));
    // Each sound raises the pitch of the hits a little, so that tells how hot the fight is.
    targetOnFirePos = isPlayed ? 1 - std::exp2(-(*SoundLibrary::pitchAdd - 1) * onFireMovementScale) : 0;
    // Called outside flights as well. The target is then 0, so the needle sinks back smoothly and
    // does not stop where it was.
    moveNeedle();
    // Each plane has its own, and the pilot may have changed planes.
    if (!rollController || !rollController->isActive())
        rollController = game->player->object().componentBelow<PlaneRollController>();
    // The lookup may find no roll controller on the plane. The indicator then keeps its last
    // angle.
    if (rollController) bankIndicator->setLocalEulerAngles({0, 0, rollController->currentRoll()});
}

// Time is summed as a fraction, but the label is written only when a new whole second is reached.
// At 75.3 seconds it shows "01:15". Minutes are not cut at two digits, so 6000 seconds give
// "100:00".
void Cockpit::countTime() {
    elapsedGameTime += Time::delta;
    if (int(elapsedGameTime) <= elapsedSeconds) return;
    elapsedSeconds = int(elapsedGameTime);
    const auto twoDigits = [](int number) { return (number < 10 ? "0" : "") + std::to_string(number); };
    flightTimeText->text = twoDigits(elapsedSeconds / 60) + ":" + twoDigits(elapsedSeconds % 60);
}

void Cockpit::moveNeedle() {
    // The target is 1 - 2^(-(pitch - 1) * scale). With a scale of 10, a pitch of 1 gives 0, 1.1
    // gives 0.5 and 1.2 gives 0.75, so it nears 1 but does not pass it. A pitch below 1 would make
    // it negative, which the clamp turns into 0.
    const Vector3 goal =
        lerp(onFireMinPosition->localPosition(), onFireMaxPosition->localPosition(), clamp01(targetOnFirePos));
    // Each frame covers a share of the remaining way: with a damping of 3 and a frame of 1/60
    // second that is 5 percent. The clamp keeps a frame longer than 1/3 second from carrying the
    // needle past its goal.
    onFireIndicator->setLocalPosition(
        lerp(onFireIndicator->localPosition(), goal, clamp01(onFireMovementDamping * Time::delta)));
}

}  // namespace game
