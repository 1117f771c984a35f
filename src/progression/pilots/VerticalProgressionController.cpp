/*
 * Turns events of a run into experience for the current pilot and shows the player what was
 * earned. `bootstrap` subscribes the handlers; an award finds its pilot, reads its amount from the
 * environment settings and hands it to `addXP`, whose result is the number that floats up. The
 * level table is filled only when bootstrapping has completed, and until then every level looks
 * like the top one. A best score takes two paths: a stored promise at game over, and the award
 * itself when the high score is announced. Duplicates from the prize machine go to a named pilot,
 * so the banner remembers whose progress it shows.
 */
#include "progression/pilots/VerticalProgressionController.h"

#include <cmath>

#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "enemies/EnemyController.h"
#include "enemies/EnemyInfoController.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/extensions/MathfExtensions.h"
#include "gameflow/DifficultyController.h"
#include "gameflow/GameController.h"
#include "gameflow/daily/DailyMissionController.h"
#include "progression/pilots/PilotOutfit.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "progression/pilots/StoredExperience.h"
#include "screens/scores/FloatyUITextConfig.h"
#include "screens/scores/GenericFloatyScoreUI.h"
#include "store/EconomyController.h"
#include "ui/language/LocalizationController.h"
#include "ui/panels/PanelHelper.h"

namespace game {

COMPONENT(VerticalProgressionController) {
    FIELD(abilities);
    FIELD(TurnVerticalProgressionOn);
    FIELD(abilityKeys);
    FIELD(pilotSpecificAbilityKeys);
    FIELD(activeAbilities);
    FIELD(bannerDisplayTime);
    MESSAGE(bootstrap);
    MESSAGE(bootstrapDidComplete);
}

namespace {

// The setting is a percentage of the score: with 10 and a score of 1234 this gives 123.4, rounded
// to 123. Exact halves go to the even number in the default rounding mode. A score below the
// minimum gives 0, which addXPHighScore takes as no award.
int xpForHighScore() {
    const int score = EconomyController::playerScore();
    if (score < EnvironmentController::intForKey("minHighScoreForUINotification")) return 0;
    return int(std::nearbyint(float(EnvironmentController::intForKey("xpGetHighScore")) / 100 * float(score)));
}

/// A best score is celebrated when nobody goes on any more; a player who leaves before has its experience all the same.
void promiseXPForHighScore(const CharacterMeta& pilot) {
    const Ref<DailyMissionController> missions = findComponent<DailyMissionController>();
    const bool isMission = missions && missions->currentDailyMission;
    // A daily mission promises nothing, and neither does a run that is no record.
    if (isMission || !GameController::instance()->isRecord()) return;
    if (!pilot.awaitsXP()) storeExperience(pilot);  // without what was promised before a continue
    // The product is cut, not rounded: 123 at a multiplier of 1.5 is 184.5 and is stored as 184.
    storeAward(pilot, int(DifficultyController::instance()->experienceMultiplier() * float(xpForHighScore())));
}

}  // namespace

void VerticalProgressionController::bootstrap() {
    // With progression off no handler is registered, so the level table stays empty as well and
    // xpRequirement answers 0.
    if (!TurnVerticalProgressionOn) return;
    using Self = VerticalProgressionController;
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "BossWasKilled", &Self::addXPBossKilled);
    server.addObserver(*this, "EnemyDidDieNotification", &Self::addXPRareEnemyKilled);
    server.addObserver(&object(), "GameOverNotification", [this] {
        if (const CharacterMeta* pilot = currentPilot()) promiseXPForHighScore(*pilot);
    });
    server.addObserver(*this, "PlayerDidGetHighScoreNotification", &Self::addXPHighScore);
    // This only chooses the abilities. Their effects wait for the first input of the player,
    // further down.
    server.addObserver(*this, "GameShouldRestartNotification", &Self::setupAbilities);
    // The random pilot is another one each time that the hangar shows, also when nothing restarts.
    server.addObserver(*this, "CharacterDidChangeNotification", &Self::setupAbilities);
    server.addObserver(*this, "FirstPlayerInputNotification", &Self::activateAbilities);
    server.addObserver(&object(), "FirstPlayerInputNotification", [this] {
        CharacterMeta* pilot = currentPilot();
        if (!pilot) return;
        pilot->clearRoundXP();  // with what he has earned since the last run, in the prize machine
        pilot->levelledUpThisRound = false;
    });
    // Sidekicks are called at the first input and again at each of these moments, so
    // activateWingcats can run several times in one run.
    for (const char* chance : {"AvailableWingcatSlotNotification", "ContinueWillStartNotification"})
        server.addObserver(*this, chance, &Self::activateWingcats);
    server.addObserver(*this, "BootstrapDidCompleteNotification", &Self::setupLevelConfig);
}

bool VerticalProgressionController::showVerticalProgressionThisRelease() {
    // Versions are compared as decimal numbers: a setting of 3.1 shows the feature in release 3.2,
    // a setting of 3.5 does not.
    return EnvironmentController::floatForKey(releaseKey) <=
           MathfExtensions::parseFloat(ConfigurationController::majorReleaseVersion());
}

void VerticalProgressionController::bootstrapDidComplete() {
    if (!TurnVerticalProgressionOn) return;
    for (const auto& pilot : SpecialCharacterController::instance()->orderedCharacters) PilotOutfit(*pilot).complete();
}

// --- The ladder

void VerticalProgressionController::setupLevelConfig() {
    // Emptied first, so that a repeated notification does not append a second ladder. Levels 0 to
    // 5 give six entries, and the index is the level.
    levelConfig.clear();
    for (int level = 0; level <= numberLevels; ++level)
        levelConfig.push_back(EnvironmentController::intForKey("levelRequirement_" + std::to_string(level)));
}

// Looks one entry ahead. With six entries, level 4 reads entry 5, level 5 has no next entry and
// gives 0, and level -1 reads entry 0. The size is cast before 1 is taken off, because an unsigned
// size of 0 would wrap round to a huge number.
int VerticalProgressionController::xpRequirement(int currentLevel) const {
    const bool hasNext = currentLevel >= -1 && currentLevel < int(levelConfig.size()) - 1;
    return hasNext ? levelConfig[std::size_t(currentLevel + 1)] : 0;
}

// Callers must expect null, both when there is no roster and when the roster has no entry for the
// current key.
CharacterMeta* VerticalProgressionController::currentPilot() {
    const Ref<SpecialCharacterController> roster = SpecialCharacterController::instance();
    return roster ? roster->getCharacterInfo(GameController::instance()->currentCharacterKey) : nullptr;
}

bool VerticalProgressionController::shouldLevelUp() {
    CharacterMeta* pilot = currentPilot();
    return pilot && (pilot->shouldLevelUp() || pilot->recentlyLevelledUp());
}

bool VerticalProgressionController::currentPilotWillLevelUp() const {
    const CharacterMeta* pilot = currentPilot();
    return pilot && pilot->willLevelUp();
}

// --- Awards

bool VerticalProgressionController::canEarn(const CharacterMeta* pilot, const char* award) {
    // The award's name serves the warning only; it does not affect the answer.
    if (!pilot)
        ZDebug::LogWarning("[VerticalProgressionController] Tried to add ", award,
                           " to the current pilot but it was null");
    return pilot;
}

void VerticalProgressionController::addXPBossKilled() {
    CharacterMeta* pilot = currentPilot();
    if (!canEarn(pilot, "xpDefeatBoss")) return;
    const int number = EconomyController::instance()->bossesKilledThisRound + 1;  // this one is counted afterwards
    const float multiplier = EnvironmentController::floatForKey("multiplierBossesKilled_" + std::to_string(number));
    // A kill without a positive multiplier of its own reuses the last one. If the settings give 1
    // for the first boss, 1.5 for the second and 0 for the third, the third still counts 1.5
    // times. The amount below is then cut to a whole number: 1.5 times 25 gives 37.
    if (multiplier > 0) previousBossKillMultiplier = multiplier;
    const int amount = int(previousBossKillMultiplier * float(EnvironmentController::intForKey("xpDefeatBoss")));
    showLevelProgress();
    // What floats is the amount that addXP returns, which need not be the one that was asked for.
    floatAmount(*pilot, pilot->addXP(amount, true));
}

void VerticalProgressionController::addXPHighScore() {
    const int amount = xpForHighScore();
    // Checked before the pilot, so that a low score does not log a warning about a missing one.
    if (amount == 0) return;
    CharacterMeta* pilot = currentPilot();
    if (!canEarn(pilot, "xpGetHighScore")) return;
    showLevelProgress();
    pilot->addXP(amount, true);
}

void VerticalProgressionController::addXPRareEnemyKilled(const Value& enemy) {
    const Ref<EnemyController> killed = enemy.as<EnemyController>();
    const auto info = killed ? EnemyInfoController::instance()->infoForEnemy(killed->enemyID) : nullptr;
    // Ordinary enemies leave here silently, so the warning about a missing pilot comes only for
    // rare ones. Unlike a boss, a rare enemy floats its number without opening the progress bar.
    if (!info || !info->matchesTag("rare")) return;
    CharacterMeta* pilot = currentPilot();
    if (!canEarn(pilot, "xpDefeatRareEnemy")) return;
    floatAmount(*pilot, pilot->addXP(EnvironmentController::intForKey("xpDefeatRareEnemy"), true));
}

// The experience goes to the pilot who was drawn, not to the one who is flying, so the banner is
// told his key. The last argument of addXP is false here, unlike for the awards earned in flight.
void VerticalProgressionController::addXPDuplicatePrize(const std::string& characterID) {
    CharacterMeta* pilot = SpecialCharacterController::instance()->getCharacterInfo(characterID);
    if (!canEarn(pilot, "xpPrizeMachineDuplicate")) return;
    showLevelProgress(characterID);
    floatAmount(*pilot, pilot->addXP(EnvironmentController::intForKey("xpPrizeMachineDuplicate"), false));
}

// --- What the player sees of them

/// Nothing is left to earn at the top level.
void VerticalProgressionController::floatAmount(const CharacterMeta& pilot, int amount) const {
    if (xpRequirement(pilot.level) == 0) return;
    // Without a text configuration on this object the number is white.
    const Ref<FloatyUITextConfig> look = object().component<FloatyUITextConfig>();
    post("FloatSomeNumbers",
         Value::of(FloatyUIText{look ? look->floatyTextColour : Color::white,
                                "+" + std::to_string(amount) + LocalizationController::stringForKey(xpShorthandKey)}));
}

void VerticalProgressionController::showLevelProgress(const std::string& pilotId) {
    // Set before the banner opens, so that a panel which asks pilotOfBanner on opening gets the
    // right pilot. An empty key switches back to the current one.
    pilotOfBanner_ = pilotId;
    showBanner("LevelProgressBanner", bannerDisplayTime);
}

void VerticalProgressionController::showLevelUp() {
    // From the photo of a good flight the way leads to the card with all that the level brings.
    const Ref<PanelHelper> panels = GameController::instance()->interfacePanels;
    // Without any panels to ask, the banner is requested all the same.
    if (!panels || !panels->panelIsShowing("SkipDeathPhotoHighScore")) showBanner("LevelUpLozenge", 2.5f);
}

// The result refers to a stored key, so copy it if it has to outlast the next banner or change of
// pilot.
const std::string& VerticalProgressionController::pilotOfBanner() const {
    return pilotOfBanner_.empty() ? GameController::instance()->currentCharacterKey : pilotOfBanner_;
}

void VerticalProgressionController::showBanner(const std::string& panel, float until) {
    GameController::instance()->showPanelWithName(panel, 0.5f);
    // The time runs from the call, so it includes the panel's way in. The panel's name is copied,
    // since the caller's string may be gone by then.
    AnimationHelper::playAfterDelay(this, until, [panel] { GameController::instance()->hidePanelWithName(panel); });
}

}  // namespace game
