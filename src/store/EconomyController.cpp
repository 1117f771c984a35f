/*
 * Loads the player store, keeps the numbers used most in fields beside it and brings them back
 * before a save. From loadEconomicState on the fields lead for their keys, and storeNumbers
 * overwrites what the store holds there. Coins change only the fields, while tickets go through a
 * ledger whose text is stored with each change. The static calls look up the controller in the
 * scene; without one, changes to coins and tickets are dropped. Saving is handed to SaveOfTheFrame
 * as a callback, which writes the disk first and then turns to the cloud.
 */
#include "store/EconomyController.h"

#include <algorithm>

#include "config/CommandDispatch.h"
#include "config/EnvironmentController.h"
#include "engine/core/Text.h"
#include "foundation/NotificationServer.h"
#include "foundation/OnlyOne.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/device/AndroidUtils.h"
#include "foundation/device/SystemHelper.h"
#include "foundation/extensions/MathfExtensions.h"
#include "gameflow/GameController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "progression/rewards/BonusCoinExploder.h"
#include "services/adverts/PambaSDKLauncher.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "services/cloud/PlatformSpecificCloudSave.h"
#include "services/leaderboards/LeaderboardController.h"
#include "store/SaturatedSum.h"
#include "store/SaveOfTheFrame.h"
#include "ui/menus/MenuController.h"

namespace game {

COMPONENT(EconomyController) {
    MESSAGE(bootstrap);
    MESSAGE(bootstrapDidComplete);
}

namespace {

// Part of the players' saved data: under another key the tickets already stored would not be
// found.
constexpr std::string_view kLedgerKey = "playerGoldenTicketVorlanCurrency";
constexpr std::string_view kConvertedKey = "goldenTicketsConverted";

}  // namespace

Ref<EconomyController> EconomyController::instance() { return onlyOne<EconomyController>(); }

// --- Start-up and saving

void EconomyController::bootstrap() {
    const std::string path = SystemHelper::documentFilePath("core.dmp");
    ZDebug::LogGreen("[STORAGE BOOT] look for: ", path);
    stateHolder = std::make_unique<PersistentStorage>(path);
    World::current().get<SaveOfTheFrame>();  // made by a purchase, it would take that frame for one that has ended
    // Must precede the loading, because it changes only the store: fields filled earlier would
    // miss the merged numbers and overwrite them at the next save.
    mergeSecondarySavePosition();
    loadEconomicState();
    // Its constructor sets today's flag through this controller, so the store has to exist by now.
    daysInARowCalendar = std::make_unique<CalendarController>();
    CommandDispatch::dispatcher().registerFunction("dailyReward", *this, &EconomyController::defineDailyReward);
    NotificationServer& notifications = NotificationServer::instance();
    notifications.addObserver(*this, "GameShouldClearNotification", &EconomyController::gameClearNotification);
    if (EnvironmentController::boolForKey("useTestPrefs")) useTestPrefs();
    notifications.addObserver(*this, "CheckForTicketConversion", &EconomyController::checkForTicketConversion);
    PlatformSpecificCloudSave& cloud = PlatformSpecificCloudSave::instance();
    // Both actions are in place before the cloud boots, so that none of its calls can miss them.
    cloud.cloudDidUpdateAction = [economy = Ref(this)] { economy->cloudSaveDidChange(); };
    cloud.cloudWillSaveAction = [economy = Ref(this)] {
        // Without this the store would still hold the numbers of the last save, not those in the
        // fields.
        economy->storeNumbers();
        economy->saveToCloudStore(true);
    };
    cloud.bootstrap();
    ZoomlyWelkinAnalyticsController::logEventAppOpened();
}

/// Android devices may hold a second store, in the place where the first version kept it.
void EconomyController::mergeSecondarySavePosition() {
    const std::string path = AndroidUtils::GetInternalDataPath() + "/core.dmp";
    // Both paths name the same file, so there is nothing to merge.
    if (engine::lowered(path) == engine::lowered(SystemHelper::documentFilePath("core.dmp"))) return;
    const PersistentStorage secondary(path);
    for (const std::string& key : secondary.allKeys()) {
        const std::string theirs = secondary.stringForKey(key);
        const int number = MathfExtensions::parseInt(theirs);
        // The larger number wins and the two are not added: 50 here and 80 there give 80. A "yes"
        // there wins over whatever is here, and other text stays as it is here.
        const bool isMore = number != 0 ? stateHolder->intForKey(key) < number : engine::lowered(theirs) == "yes";
        if (!stateHolder->hasKey(key))
            stateHolder->setString(key, theirs);
        else if (isMore)
            stateHolder->setString(key, number != 0 ? std::to_string(number) : "YES");
    }
}

// Loading and storing both walk this one table, so a number cannot be read under one key and
// written under another. A new entry also needs the array size in the header raised. The pointers
// lead into this object and are valid only as long as it lives.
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
    // The stored ledger has to be merged before old tickets are credited, since crediting writes
    // the whole ledger back and would otherwise lose its earlier entries.
    playerGoldenTicket.MergeString(stateHolder->stringForKey(kLedgerKey));
    // Leaves the field at 0, so that storeNumbers does not write the old count into the store
    // again.
    creditOldTickets(std::exchange(playerGoldenTicketAmount, 0));
    totalPlayTime = stateHolder->floatForKey("totalPlayTime");
    EnvironmentController::addEnvironmentValueForKey(std::to_string(playerWalletAmount), "playerwallet");
    post("PlayerWalletDidChange");
    post("PlayerGoldenTicketsDidChange");
}

void EconomyController::storeNumbers() {
    for (const auto& [key, value] : storedInts()) stateHolder->setInt(key, *value);
    // Replaces the plain balance that the loop has just written, so it must stay below it. With
    // 100 in the wallet and 50 promised the store gets 150 while the field stays at 100; after a
    // restart the 150 are loaded and no promise is left.
    stateHolder->setInt("playerWallet", saturatedSum(playerWalletAmount, promisedCoins));
    stateHolder->setFloat("totalPlayTime", totalPlayTime);
    stateHolder->setString(kLedgerKey, playerGoldenTicket.SaveToString());
}

bool EconomyController::saveLocalEconomicState() {
    // Before the boot there is nothing to write, which does not count as a failure.
    if (!stateHolder) return true;
    storeNumbers();
    return stateHolder->save();
}

void EconomyController::save() {
    if (const auto economy = instance())
        World::current().get<SaveOfTheFrame>().write([economy] {
            // The callback may run later than this call, so the reference is tested again.
            if (economy) economy->saveEconomicState();
        });
}

void EconomyController::saveEconomicState() {
    const auto complain = [] { GameController::instance()->menuController->showNoSaveSpaceFailPanel(0); };
    // Without free space the save ends here, before the disk and the cloud.
    if (!EnvironmentController::FreeSpaceAvailable()) return complain();
    if (!saveLocalEconomicState()) complain();  // then the cloud is the only place that keeps it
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
    // Hands over the bests that loadEconomicState has read, so this has to run after bootstrap.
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
    // The field changes first, because the environment value and whoever hears the message read
    // the new balance.
    economy->cheat(amount);
    EnvironmentController::addEnvironmentValueForKey(std::to_string(economy->playerWalletAmount), "playerwallet");
    post("PlayerWalletDidChange");
    PambaSDKLauncher::SetUserProfile();
}

void EconomyController::promiseCoins(int amount) {
    if (const auto economy = instance())
        economy->promisedCoins = std::max(0, saturatedSum(economy->promisedCoins, amount));
    save();
}

void EconomyController::deliverCoins(int amount) {
    // The promise shrinks by what the wallet gains, so a save in between stores the same sum: 100
    // and 50 promised become 120 and 30 after 20 coins. If more arrives than was promised, the
    // promise stops at 0 and the wallet still gets everything.
    if (const auto economy = instance()) economy->promisedCoins = std::max(0, economy->promisedCoins - amount);
    incrementWallet(amount);
}

// Changes the field alone; the message, the environment value and the profile are left to
// incrementWallet.
void EconomyController::cheat(int amount) { playerWalletAmount = saturatedSum(playerWalletAmount, amount); }

// This count is not among storedInts, so it is not saved with them and begins at 0 after a
// restart.
void EconomyController::incrementRoundWallet(int amount) {
    if (const auto economy = instance())
        economy->playerWalletRoundAmount = saturatedSum(economy->playerWalletRoundAmount, amount);
}

void EconomyController::resetRoundWallet() {
    if (const auto economy = instance()) economy->playerWalletRoundAmount = 0;
}

// --- Golden tickets

int EconomyController::playerGoldenTickets() {
    // The ledger's total is the balance; playerGoldenTicketAmount only carries the old count
    // during loading.
    const auto economy = instance();
    return economy ? economy->playerGoldenTicket.Total() : 0;
}

void EconomyController::incrementGoldenTickets(int amount, std::string_view source, bool show) {
    const auto economy = instance();
    if (!economy) return;
    economy->playerGoldenTicket.AddTransaction(amount);
    // The ledger and the flag below are both in the store before save is called, so one save takes
    // them together.
    setPlayerStringForKey(kLedgerKey, economy->playerGoldenTicket.SaveToString());
    // Only the message depends on show; the tickets are booked either way.
    if (show) post("PlayerGoldenTicketsDidChange", amount);
    setPlayerFlagForKey("TicketWalletHasChangedForFirstTime", true);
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
    // With 30 credited so far, an old count of 50 adds 20 and raises the mark to 50. If the 50
    // turns up again, nothing happens.
    if (amount <= credited) return;
    playerGoldenTicket.AddTransaction(amount - credited);
    // The mark, the cleared count and the ledger change together in memory, so no save can hold
    // the new tickets without the mark that stops a second credit.
    stateHolder->setInt(creditedKey, amount);
    stateHolder->setInt("playerGoldenTickets", 0);
    stateHolder->setString(kLedgerKey, playerGoldenTicket.SaveToString());
}

void EconomyController::checkForTicketConversion() {
    ZDebug::Log("[ECONOMY] Bootstrap done; checking to see if player needs converting to new ticket economy...");
    if (!playerFlagForKey("hasReceivedFirstTimeTicketsGift") || playerFlagForKey(kConvertedKey)) return;
    // Adding 99 times the balance makes it a hundredfold: 5 tickets get 495 and become 500. The
    // product is formed in 64 bits because 30 million tickets would give 2.97 billion, more than
    // an int holds; the next line cuts that to the largest int.
    const int64_t due = int64_t(playerGoldenTickets()) * 99;
    const int amount = int(std::min<int64_t>(due, std::numeric_limits<int>::max()));
    setPlayerStringForKey(kConvertedKey, "true");  // first: the tickets are saved together with it
    incrementGoldenTickets(amount, "goldenTicketsConversion", false);
    showTicketExplosion(amount);
}

void EconomyController::showTicketExplosion(int tickets) { BonusCoinExploder::showTickets(tickets, {}, true); }

}  // namespace game
