#include "store/EconomyController.h"

#include <algorithm>
#include <limits>

#include "config/Command.h"
#include "config/CommandDispatch.h"
#include "config/EnvironmentController.h"
#include "engine/core/Text.h"
#include "engine/data/Preferences.h"
#include "foundation/AndroidUtils.h"
#include "foundation/MathfExtensions.h"
#include "foundation/NotificationServer.h"
#include "foundation/OnlyOne.h"
#include "foundation/SystemHelper.h"
#include "foundation/ZDebug.h"
#include "gameflow/GameController.h"
#include "progression/BonusCoinExploder.h"
#include "progression/GoldenTicketShop.h"
#include "progression/SpecialCharacterController.h"
#include "services/LeaderboardController.h"
#include "services/PambaSDKLauncher.h"
#include "services/PlatformSpecificCloudSave.h"
#include "services/SegmentController.h"
#include "services/ZoomlyWelkinAnalyticsController.h"
#include "store/CloudTime.h"
#include "store/TimeText.h"
#include "ui/MenuController.h"
#include "world/SoundController.h"

namespace game {

COMPONENT(EconomyController) {
    MESSAGE(bootstrap);
    MESSAGE(bootstrapDidComplete);
}

namespace {

constexpr std::string_view kLedgerKey = "playerGoldenTicketVorlanCurrency";
constexpr std::string_view kConvertedKey = "goldenTicketsConverted";

/// Nobody loses a fortune by earning one coin too many.
int saturatedSum(int a, int b) {
    using Limits = std::numeric_limits<int>;
    return int(std::clamp<int64_t>(int64_t(a) + b, Limits::min(), Limits::max()));
}

void post(std::string_view name, const Value& payload = {}) {
    NotificationServer::instance().postNotification(name, payload);
}

bool flagForKey(std::string_view key) { return MathfExtensions::parseBool(EconomyController::playerStringForKey(key)); }

/// A store for trying things out, which leaves the player's own alone and is gone after the run.
struct TestPrefs {
    bool useTestPrefs = false;
    std::map<std::string, std::string> strings;
    std::map<std::string, int> ints;
    std::map<std::string, float> floats;

    static std::string modifiedKeyForKey(std::string_view key) {
        return engine::lowered("QVR.ZW." + engine::replaced(key, " ", "_"));
    }
    template <class T>
    static T read(const std::map<std::string, T>& values, std::string_view key, T standard) {
        const auto found = values.find(modifiedKeyForKey(key));
        return found == values.end() ? standard : found->second;
    }
};
PerRun<TestPrefs> testPrefs;

PersistentStorage* store() {
    const Ref<EconomyController> economy = EconomyController::instance();
    return economy ? economy->stateHolder.get() : nullptr;
}

}  // namespace

Ref<EconomyController> EconomyController::instance() { return onlyOne<EconomyController>(); }

// --- Values by key

bool EconomyController::playerHasKey(std::string_view key) {
    if (testPrefs->useTestPrefs) return testPrefs->strings.contains(TestPrefs::modifiedKeyForKey(key));
    return store() && store()->hasKey(key);
}

std::string EconomyController::playerStringForKey(std::string_view key, std::string_view standard) {
    if (testPrefs->useTestPrefs) return TestPrefs::read(testPrefs->strings, key, std::string(standard));
    return store() ? store()->stringForKey(key, standard) : std::string(standard);
}

void EconomyController::setPlayerStringForKey(std::string_view key, std::string_view text) {
    if (testPrefs->useTestPrefs)
        testPrefs->strings[TestPrefs::modifiedKeyForKey(key)] = text;
    else if (store())
        store()->setString(key, text);
}

int EconomyController::playerIntForKey(std::string_view key, int standard) {
    if (testPrefs->useTestPrefs) return TestPrefs::read(testPrefs->ints, key, standard);
    return store() ? store()->intForKey(key, standard) : standard;
}

void EconomyController::setPlayerIntForKey(std::string_view key, int value) {
    if (testPrefs->useTestPrefs)
        testPrefs->ints[TestPrefs::modifiedKeyForKey(key)] = value;
    else if (store())
        store()->setInt(key, value);
}

float EconomyController::playerFloatForKey(std::string_view key, float standard) {
    if (testPrefs->useTestPrefs) return TestPrefs::read(testPrefs->floats, key, standard);
    return store() ? store()->floatForKey(key, standard) : standard;
}

void EconomyController::setPlayerFloatForKey(std::string_view key, float value) {
    if (testPrefs->useTestPrefs)
        testPrefs->floats[TestPrefs::modifiedKeyForKey(key)] = value;
    else if (store())
        store()->setFloat(key, value);
}

int EconomyController::incrementPlayerIntForKey(std::string_view key, int amount) {
    const int sum = saturatedSum(playerIntForKey(key), amount);
    setPlayerIntForKey(key, sum);
    return sum;
}

void EconomyController::removeKey(std::string_view key) {
    if (store()) store()->removeKey(key);
}

std::vector<std::string> EconomyController::allStateKeys() const {
    return stateHolder ? stateHolder->allKeys() : std::vector<std::string>();
}

void EconomyController::dumpState(const std::string& filePath) const {
    if (stateHolder) stateHolder->saveToFile(filePath);
}

// --- Start-up and saving

void EconomyController::bootstrap() {
    const std::string path = SystemHelper::documentFilePath("core.dmp");
    ZDebug::LogGreen("[STORAGE BOOT] look for: " + path);
    stateHolder = std::make_unique<PersistentStorage>(path);
    mergeSecondarySavePosition();
    loadEconomicState();
    daysInARowCalendar = std::make_unique<CalendarController>();
    CommandDispatch::dispatcher().registerFunction("dailyReward", *this, &EconomyController::defineDailyReward);
    NotificationServer& notifications = NotificationServer::instance();
    notifications.addObserver(*this, "GameShouldClearNotification", &EconomyController::gameClearNotification);
    testPrefs->useTestPrefs |= EnvironmentController::boolForKey("useTestPrefs");
    notifications.addObserver(*this, "CheckForTicketConversion", &EconomyController::checkForTicketConversion);
    PlatformSpecificCloudSave& cloud = PlatformSpecificCloudSave::instance();
    cloud.cloudDidUpdateAction = [economy = Ref(this)] { economy->cloudSaveDidChange(); };
    cloud.bootstrap();
    ZoomlyWelkinAnalyticsController::logEventAppOpened();
}

/// Android devices may hold a second store, in the place where the first version kept it.
void EconomyController::mergeSecondarySavePosition() {
    const std::string path = AndroidUtils::GetInternalDataPath() + "/core.dmp";
    if (engine::lowered(path) == engine::lowered(SystemHelper::documentFilePath("core.dmp"))) return;
    const PersistentStorage secondary(path);
    for (const std::string& key : secondary.allKeys()) {
        const std::string theirs = secondary.stringForKey(key);
        const int number = MathfExtensions::parseInt(theirs);
        const bool isMore = number != 0 ? stateHolder->intForKey(key) < number : engine::lowered(theirs) == "yes";
        if (!stateHolder->hasKey(key))
            stateHolder->setString(key, theirs);
        else if (isMore)
            stateHolder->setString(key, number != 0 ? std::to_string(number) : "YES");
    }
}

std::array<EconomyController::StoredInt, 9> EconomyController::storedInts() {
    return {{{"playerWallet", &playerWalletAmount},
             {"playerGoldenTickets", &playerGoldenTicketAmount},
             {"playerTopScore", &score.top},
             {"playerTopBallScore", &ballScore.top},
             {"playerTopKills", &topKills},
             {"playerTotalKills", &totalKills},
             {"playerTotalDeaths", &playerTotalDeaths},
             {"playerTotalMysteryBoxesUnlocked", &totalMysteryBoxesUnlocked},
             {"playerTotalFreeGifts", &totalFreeGifts}}};
}

void EconomyController::loadEconomicState() {
    for (const auto& [key, value] : storedInts()) *value = stateHolder->intForKey(key);
    playerGoldenTicket.MergeString(stateHolder->stringForKey(kLedgerKey));
    creditOldTickets(std::exchange(playerGoldenTicketAmount, 0));
    totalPlayTime = stateHolder->floatForKey("totalPlayTime");
    EnvironmentController::addEnvironmentValueForKey(std::to_string(playerWalletAmount), "playerwallet");
    post("PlayerWalletDidChange");
    post("PlayerGoldenTicketsDidChange");
}

bool EconomyController::saveLocalEconomicState() {
    if (!stateHolder) return true;
    for (const auto& [key, value] : storedInts()) stateHolder->setInt(key, *value);
    stateHolder->setFloat("totalPlayTime", totalPlayTime);
    stateHolder->setString(kLedgerKey, playerGoldenTicket.SaveToString());
    return stateHolder->save();
}

void EconomyController::save() {
    if (const auto economy = instance()) economy->saveEconomicState();
}

void EconomyController::saveEconomicState() {
    if (!EnvironmentController::FreeSpaceAvailable() || !saveLocalEconomicState())
        return GameController::instance()->menuController->showNoSaveSpaceFailPanel(0);
    if (isOnNewCloudSaveSystem())
        saveToCloudStore();
    else
        run(mergeOldCloudSystem());
}

void EconomyController::bootstrapDidComplete() {
    if (const auto pilots = SpecialCharacterController::instance())
        for (const auto& pilot : pilots->orderedCharacters) pilot->loadCustomisations();
    ZDebug::LogBlue("[ECONOMY] starting leaderboards..");
    LeaderboardController& leaderboards = LeaderboardController::instance();
    leaderboards.bootstrap();
    leaderboards.setHighScore(score.top);
    leaderboards.setHighBallScore(ballScore.top);
}

bool EconomyController::economyControllerHasFinishedBooting() const {
    return PlatformSpecificCloudSave::instance().cloudHasBooted;
}

// --- Coins

void EconomyController::incrementWallet(int amount) {
    const auto economy = instance();
    if (!economy) return;
    economy->cheat(amount);
    EnvironmentController::addEnvironmentValueForKey(std::to_string(economy->playerWalletAmount), "playerwallet");
    post("PlayerWalletDidChange");
    PambaSDKLauncher::SetUserProfile();
}

void EconomyController::cheat(int amount) { playerWalletAmount = saturatedSum(playerWalletAmount, amount); }

void EconomyController::incrementRoundWallet(int amount) {
    if (const auto economy = instance())
        economy->playerWalletRoundAmount = saturatedSum(economy->playerWalletRoundAmount, amount);
}

void EconomyController::resetRoundWallet() {
    if (const auto economy = instance()) economy->playerWalletRoundAmount = 0;
}

// --- Golden tickets

int EconomyController::playerGoldenTickets() {
    const auto economy = instance();
    return economy ? economy->playerGoldenTicket.Total() : 0;
}

void EconomyController::incrementGoldenTickets(int amount, std::string_view source, bool show) {
    const auto economy = instance();
    if (!economy) return;
    economy->playerGoldenTicket.AddTransaction(amount);
    setPlayerStringForKey(kLedgerKey, economy->playerGoldenTicket.SaveToString());
    if (show) post("PlayerGoldenTicketsDidChange", amount);
    setPlayerStringForKey("TicketWalletHasChangedForFirstTime", "YES");
    save();
    using Analytics = ZoomlyWelkinAnalyticsController;
    amount > 0 ? Analytics::logEventTicketAcquired(amount, source) : Analytics::logEventTicketSpent(amount, source);
    PambaSDKLauncher::SetUserProfile();
}

/// Tickets were once a plain number, kept on the device and mirrored by the cloud. Both copies may come up again after
/// they have been moved to the ledger: only what is more than before is new.
void EconomyController::creditOldTickets(int amount) {
    constexpr auto creditedKey = "oldGoldenTicketsCredited";
    const int credited = stateHolder->intForKey(creditedKey);
    if (amount <= credited) return;
    playerGoldenTicket.AddTransaction(amount - credited);
    stateHolder->setInt(creditedKey, amount);
    stateHolder->setInt("playerGoldenTickets", 0);
    stateHolder->setString(kLedgerKey, playerGoldenTicket.SaveToString());
}

void EconomyController::checkForTicketConversion() {
    ZDebug::Log("[ECONOMY] Bootstrap done; checking to see if player needs converting to new ticket economy...");
    if (!flagForKey("hasReceivedFirstTimeTicketsGift") || flagForKey(kConvertedKey)) return;
    const int64_t due = int64_t(playerGoldenTickets()) * 99;
    const int amount = int(std::min<int64_t>(due, std::numeric_limits<int>::max()));
    setPlayerStringForKey(kConvertedKey, "true");  // first: the tickets are saved together with it
    incrementGoldenTickets(amount, "goldenTicketsConversion", false);
    showTicketExplosion(amount);
}

void EconomyController::showTicketExplosion(int tickets) {
    if (const Ref<BonusCoinExploder> exploder = findComponent<BonusCoinExploder>()) {
        const Ref<RawImage> overlay = GoldenTicketShop::instance()->coinExplodeOverlay;
        overlay->object().setActive(true);
        overlay->catchesPointer = true;
        overlay->texture = exploder->displayTexture;
        exploder->explodeTickets(tickets, [overlay] { overlay->object().setActive(false); });
    } else {
        post("PlayerGoldenTicketsDidChange");
    }
    SoundController::playSoundEvent(SoundEventType::ticketReward);
}

// --- Scores

void EconomyController::Score::increment(int amount) {
    current = saturatedSum(current, amount);
    if (amount > 0) max = current;
}

void EconomyController::Score::set(int amount) {
    current = amount;
    max = std::max(max, current);
}

void EconomyController::incrementCurrentScore(int amount) {
    const auto economy = instance();
    if (!economy) return;
    economy->score.increment(amount);
    post("PlayerScoreDidChange", amount);
}

void EconomyController::setCurrentScore(int amount) {
    const auto economy = instance();
    if (!economy) return;
    economy->score.set(amount);
    post("PlayerScoreDidChange");
}

void EconomyController::syncTopScore() {
    const auto economy = instance();
    if (!economy || economy->score.current <= economy->score.top) return;
    post("PlayerTopScoreDidChange");  // observers still see the score that was beaten
    economy->score.top = economy->score.current;
    SegmentController::achievedNewHighscore(economy->score.top);
}

void EconomyController::resetHighScore() {
    const auto economy = instance();
    if (!economy) return;
    economy->score.top = 0;
    setPlayerIntForKey("playerTopScore", 0);
    post("PlayerTopScoreDidChange");
    SegmentController::achievedNewHighscore(0);
}

void EconomyController::updateLastScore() {
    if (const auto economy = instance()) economy->score.last = economy->score.current;
}

void EconomyController::incrementCurrentBallScore(int amount) {
    const auto economy = instance();
    if (!economy) return;
    economy->ballScore.increment(amount);
    post("PlayerBallScoreDidChange");
}

void EconomyController::setCurrentBallScore(int amount) {
    const auto economy = instance();
    if (!economy) return;
    economy->ballScore.set(amount);
    post("PlayerBallScoreDidChange");
}

void EconomyController::syncTopBallScore() { checkForNewBallHighScore(); }

bool EconomyController::checkForNewBallHighScore() {
    const auto economy = instance();
    if (!economy || economy->ballScore.current <= economy->ballScore.top) return false;
    economy->ballScore.top = economy->ballScore.current;
    post("PlayerTopBallScoreDidChange");
    return true;
}

void EconomyController::resetBallHighScore() {
    if (const auto economy = instance()) economy->ballScore.top = 0;
}

void EconomyController::updateLastBallScore() {
    if (const auto economy = instance()) economy->ballScore.last = economy->ballScore.current;
}

bool EconomyController::ballModeActive() { return playerStringForKey("slot item selected") == "item_mode_ball"; }

// --- Kills, deaths and time played

void EconomyController::enemyDidDie(int scoreValue) {
    incrementTotalKills(1);
    if (GameController::instance()->playerIsActive) incrementCurrentScore(scoreValue);
    syncTopScore();
}

void EconomyController::incrementTotalKills(int amount) {
    const auto economy = instance();
    if (!economy) return;
    economy->runKills = saturatedSum(economy->runKills, amount);
    economy->topKills = std::max(economy->topKills, economy->runKills);
    economy->totalKills = saturatedSum(economy->totalKills, amount);
}

void EconomyController::incrementTotalDeaths(int amount) {
    if (const auto economy = instance()) economy->playerTotalDeaths = saturatedSum(economy->playerTotalDeaths, amount);
}

int EconomyController::getPlayerCharacterDeaths(std::string_view pilot) {
    return playerIntForKey(std::string(pilot) + "_deathcount");
}

void EconomyController::incrementPlayerCharacterDeaths(std::string_view pilot, int amount) {
    incrementPlayerIntForKey(std::string(pilot) + "_deathcount", amount);
}

float EconomyController::incremenTotalPlaySeconds(float seconds) {
    const auto economy = instance();
    return economy ? economy->totalPlayTime += seconds : 0;
}

/// What counts for one run only starts again.
void EconomyController::gameClearNotification() {
    score.current = score.max = 0;
    runKills = 0;
    resetBossesKilled();
    const auto pilots = SpecialCharacterController::instance();
    if (CharacterMeta* pilot =
            pilots ? pilots->getCharacterInfo(GameController::instance()->currentCharacterKey) : nullptr)
        pilot->clearRoundXP();
    else
        ZDebug::LogWarning("[EconomyController] tried to clear the pilot's round XP but the pilot was null");
}

// --- Unlocks

bool EconomyController::itemIsPermanentlyUnlocked(std::string_view id) {
    if (id.empty()) return false;
    const std::string item = engine::lowered(id);
    return read(&EconomyController::unlockOverride) || item == "goodguy_random" || flagForKey(item + "unlocked");
}

bool EconomyController::itemIsUnlocked(std::string_view id) {
    return itemIsPermanentlyUnlocked(id) || itemIsLimitedTimeUnlocked(id);
}

bool EconomyController::itemIsTimeLimited(std::string_view id) {
    if (itemIsPermanentlyUnlocked(id)) return false;
    const std::string start = playerStringForKey(limitedUnlockKey(id));
    return !start.empty() && start != "NO";
}

bool EconomyController::itemIsLimitedTimeUnlocked(std::string_view id) {
    return itemIsTimeLimited(id) && timeToLimitedLock(id) > Span(10);
}

std::string EconomyController::limitedUnlockKey(std::string_view id) {
    return (id.empty() ? "NULL" : engine::lowered(id)) + " tryout start time";
}

EconomyController::Span EconomyController::timeToLimitedLock(std::string_view id) {
    const std::string start = playerStringForKey(limitedUnlockKey(id));
    if (start.empty() || start == "NO") return Span(0);
    const char* const kind = engine::lowered(id).starts_with("goodguy") ? "character" : "item";
    const std::string duration = "limited time " + std::string(kind) + " unlock duration seconds";
    return timeToTimeString(start, EnvironmentController::intForKey(duration));
}

void EconomyController::unlockItem(std::string_view id) {
    const std::string item = engine::lowered(id);
    if (!itemIsUnlocked(id) && item.find("goodguy") != item.npos) incrementCharacterUnlocks();
    ZDebug::LogGreen("UNLOCK: " + std::string(id));
    setPlayerStringForKey(item + "unlocked", "YES");
    post("ItemWasUnlockedNotification");
    save();
    post("checkBoostForMaterialChange");
}

void EconomyController::lockItem(std::string_view id) {
    ZDebug::LogGreen("LOCKED: " + std::string(id));
    setPlayerStringForKey(engine::lowered(id) + "unlocked", "NO");
    setPlayerStringForKey(limitedUnlockKey(id), "NO");
    save();
}

void EconomyController::unlockItemForLimitedTime(std::string_view id) {
    if (itemIsPermanentlyUnlocked(id)) return;
    const std::string key = limitedUnlockKey(id), now = timeText(toLocalTime(CloudTime::UtcTime()));
    setPlayerStringForKey(key, now);
    ZDebug::LogGreen("LIMITED UNLOCK: " + key + " for " + now);
    save();
}

void EconomyController::unlockEverything() {
    if (const auto economy = instance()) economy->unlockOverride = true;
}

bool EconomyController::proModeActive() { return preferences().getInt("ProMode") == 1; }

}  // namespace game
