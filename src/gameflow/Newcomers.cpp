#include "gameflow/Newcomers.h"

#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "engine/core/Text.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/extensions/MathfExtensions.h"
#include "gameflow/GameController.h"
#include "gameflow/daily/DailyMissionController.h"
#include "player/pickups/PowerupController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "store/EconomyController.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(Newcomers) {}

namespace {

constexpr const char* kPresents[] = {"powerup weapons loot table", "powerup wingcats loot table"};
constexpr const char* kIsNewPlayer = "meetsNewcomersStepByStep";
constexpr float kSecondsOfNews = 4;
constexpr int kMostDraws = 50;  // a table may hold nothing that has come yet

bool everythingIsThere() {
    const Ref<DailyMissionController> missions = DailyMissionController::instance();
    return ConfigurationController::KioMode() || (missions && missions->currentDailyMission) ||
           !EconomyController::playerFlagForKey(kIsNewPlayer);
}

std::string counterOf(const std::string& deed) { return "newcomers_" + deed; }
std::string announcedKey(const std::string& id) { return "newcomers_has_" + id; }

struct Condition {
    std::string deed, nameKey;
    int times = 0;

    explicit Condition(const std::string& id) {
        const auto words = split(EnvironmentController::stringForKey(id + " comes after"), ' ');
        if (words.size() < 2) return;
        deed = words[0];
        times = MathfExtensions::parseInt(words[1]);
        if (words.size() > 2) nameKey = words[2];
    }
    bool isMet() const {
        if (deed.empty()) return true;
        const int done = deed == "pilots" ? SpecialCharacterController::instance()->totalNormalCharactersUnlocked()
                                          : EconomyController::playerIntForKey(counterOf(deed));
        return done >= times;
    }
};

}  // namespace

bool Newcomers::hasCome(const std::string& id) {
    const Condition condition(id);
    if (condition.deed.empty() || everythingIsThere()) return true;
    return condition.nameKey.empty() ? condition.isMet() : EconomyController::playerFlagForKey(announcedKey(id));
}

std::string Newcomers::drawFromPresent(std::string_view tableSetting) {
    const std::string table = EnvironmentController::stringForKey(tableSetting);
    const int collected = PowerupController::powerupsCollected();
    std::string id;
    for (int draw = 0; draw < kMostDraws && (draw == 0 || !hasCome(id)); ++draw)
        id = LootDropTableController::instance().dropChunkedLoot(table, collected);
    return id;
}

void Newcomers::created() {
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "BootstrapDidCompleteNotification", &Newcomers::learnWhoPlays);
    server.addObserver(*this, "BossDidDieNotification", &Newcomers::countBoss);
    server.addObserver(*this, "QuestCompleted", &Newcomers::countQuest);
    server.addObserver(*this, "FirstPlayerInputNotification", &Newcomers::announceSoon);
}

void Newcomers::learnWhoPlays() {
    if (EconomyController::playerHasKey(kIsNewPlayer)) return;
    const bool isNew =
        EconomyController::playerIntForKey("playerGameLoadCount") == 0 && EconomyController::playerHighScore() == 0;
    EconomyController::setPlayerFlagForKey(kIsNewPlayer, isNew);
}

void Newcomers::count(const char* deed) {
    EconomyController::incrementPlayerIntForKey(counterOf(deed), 1);
    announceSoon();
}

void Newcomers::announceSoon() {
    if (everythingIsThere() || std::exchange(willAnnounce_, true)) return;
    AnimationHelper::playAfterDelay(this, kSecondsOfNews, [this] {
        willAnnounce_ = false;
        if (!everythingIsThere() && GameController::instance()->playerIsActive) announceNext();
    });
}

void Newcomers::announceNext() {
    for (const char* table : kPresents) {
        const std::string name = EnvironmentController::stringForKey(table);
        for (const std::string& id : LootDropTableController::instance().allLootEntriesInChunkedTables(name)) {
            const Condition condition(id);
            if (condition.nameKey.empty() || hasCome(id) || !condition.isMet()) continue;
            EconomyController::setPlayerFlagForKey(announcedKey(id), true);
            post("ShowStatusBannerNotification",
                 LocalizationController::stringForKey("PRESENTS_NEWS",
                                                      LocalizationController::stringForKey(condition.nameKey)));
            return announceSoon();
        }
    }
}

}  // namespace game
