#include "gameflow/Newcomers.h"

#include <algorithm>

#include "config/Command.h"
#include "config/CommandDispatch.h"
#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "enemies/EnemyController.h"
#include "enemies/EnemyInfoController.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "gameflow/PlayTime.h"
#include "gameflow/daily/DailyMissionController.h"
#include "player/pickups/PowerupController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "store/EconomyController.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(Newcomers) { MESSAGE(bootstrap); }

namespace {

constexpr const char* kComeStepByStep = "newcomersComeStepByStep";
constexpr float kSecondsOfNews = 4;
constexpr int kMostDraws = 50;  // a table may hold nothing that has come yet

// True when the steps do not apply: at an exhibition, in a daily mission, or for a player whose
// flag is off.
bool everythingIsThere() {
    const Ref<DailyMissionController> missions = DailyMissionController::instance();
    return ConfigurationController::KioMode() || (missions && missions->currentDailyMission) ||
           !EconomyController::playerFlagForKey(kComeStepByStep);
}

bool bossIsThere() {
    return std::ranges::any_of(EnemyInfoController::instance()->currentlyActiveEnemies(),
                               [](const Ref<EnemyController>& enemy) { return enemy && enemy->isBoss; });
}

// The deed "quests_forest" is stored as "newcomers_quests_forest".
std::string counterOf(const std::string& deed) { return "newcomers_" + deed; }
std::string announcedKey(const std::string& id) { return "newcomers_has_" + id; }

}  // namespace

// One deed done often enough will do: with 5 flights or 3 pilots asked for, 2 flights and 3 pilots
// are enough. Pilots have no counter here, as their number is known elsewhere. Without any deed it
// is never due.
bool Newcomers::Newcomer::isDue() const {
    return std::ranges::any_of(deeds, [](const auto& each) {
        const auto& [deed, times] = each;
        const int done = deed == "pilots" ? SpecialCharacterController::instance()->totalNormalCharactersUnlocked()
                                          : EconomyController::playerIntForKey(counterOf(deed));
        return done >= times;
    });
}

bool Newcomers::hasCome(const std::string& id) {
    // Whoever rehearses a wave sees those whom it names.
    if (!EnvironmentController::stringForKey("firstQuest").empty()) return true;
    // Before the component is created there is no list, and everything counts as come; so does any
    // id that no line names.
    const Ref<Newcomers> all = *inScene_;
    const Newcomer* newcomer = all ? all->newcomers_.find(id) : nullptr;
    // This must stand before the next test, or a daily mission would open what has to be earned by
    // victories.
    if (newcomer && newcomer->isHard()) return !ConfigurationController::KioMode() && newcomer->isDue();
    if (!newcomer || everythingIsThere()) return true;
    // With news, being due is not enough: the player has to have read it. Without news the deed
    // alone decides.
    return newcomer->news.empty() ? newcomer->isDue() : EconomyController::playerFlagForKey(announcedKey(id));
}

// The result may refer to `id` itself, so it must not outlive the string that was passed in.
const std::string& Newcomers::standInFor(const std::string& id) {
    const Newcomer* newcomer = *inScene_ ? (*inScene_)->newcomers_.find(id) : nullptr;
    return !newcomer || newcomer->standIn.empty() || hasCome(id) ? id : newcomer->standIn;
}

// Makes at most 50 draws and returns the last one even if it is still to come, so callers cannot
// take the result as proof that it has.
std::string Newcomers::drawOne(const std::function<std::string()>& draw) {
    std::string id = draw();
    for (int draws = 1; draws < kMostDraws && !hasCome(id); ++draws) id = draw();
    return id;
}

// The argument names a setting, and the setting names the table. The number of collected powerups
// picks the chunk.
std::string Newcomers::drawFromPresent(std::string_view tableSetting) {
    const std::string table = EnvironmentController::stringForKey(tableSetting);
    return drawOne([&] {
        return LootDropTableController::instance().dropChunkedLoot(table, PowerupController::powerupsCollected());
    });
}

void Newcomers::created() {
    inScene_ = Ref(*this);
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "BootstrapDidCompleteNotification", &Newcomers::learnWhoPlays);
    server.addObserver(*this, "CloudSaveWasMergedNotification", &Newcomers::cloudWasMerged);
    server.addObserver(*this, "GameOverNotification", &Newcomers::countFlight);
    server.addObserver(*this, "BossDidDieNotification", &Newcomers::countBoss);
    server.addObserver(*this, "EnemyDidDieNotification", &Newcomers::countVictory);
    server.addObserver(*this, "QuestCompleted", &Newcomers::countQuest);
    server.addObserver(*this, "FirstPlayerInputNotification", &Newcomers::announceSoon);
    server.addObserver(*this, "NewsWereReadNotification", &Newcomers::newsWereRead);
}

void Newcomers::bootstrap() { CommandDispatch::dispatcher().registerFunction("newcomer", *this, &Newcomers::define); }

void Newcomers::define(Command& command) {
    Newcomer& newcomer = newcomers_[command[1]];
    newcomer.deeds[command[2]] = command.intForArg(3);
    int place = 4;
    for (std::string* text : {&newcomer.news, &newcomer.name, &newcomer.standIn})
        if (const std::string& word = command[place++]; !word.empty() && word != "--") *text = word;
}

void Newcomers::learnWhoPlays() {
    // Once flights brought missions, not quests: players who had missions then keep them.
    const std::string before = counterOf("flights_before_quests");
    // Stored once only, so that later flights do not raise the number.
    if (!EconomyController::playerHasKey(before))
        EconomyController::setPlayerIntForKey(before, EconomyController::playerIntForKey(counterOf("flights")));
    // Decided once and then kept, for old players as well. A later start would find a load count
    // or a score and take a newcomer for an old player.
    if (EconomyController::playerHasKey(kComeStepByStep)) return;
    const bool isNew =
        EconomyController::playerIntForKey("playerGameLoadCount") == 0 && EconomyController::playerHighScore() == 0;
    EconomyController::setPlayerFlagForKey(kComeStepByStep, isNew);
}

/// That score was flown on another device, so this is no new player.
void Newcomers::cloudWasMerged(bool broughtBetterScore) {
    // This can only switch the steps off; a merge without a better score changes nothing.
    if (broughtBetterScore) EconomyController::setPlayerFlagForKey(kComeStepByStep, false);
}

void Newcomers::countVictory(const Ref<EnemyController>& enemy) {
    if (enemy && enemy->isBoss) count("victories");
}

// A boss in the forest raises both "bosses" and "bosses_forest", so a line may ask for either.
void Newcomers::count(const std::string& deed) {
    const std::string here = deed + "_" + GameController::instance()->currentTerrainTag();
    for (const std::string& each : {deed, here}) EconomyController::incrementPlayerIntForKey(counterOf(each), 1);
    announceSoon();
}

void Newcomers::announceSoon() {
    // The exchange sets the flag and tells whether it was set before, so only one announcement
    // waits at a time however many deeds are counted.
    if (everythingIsThere() || std::exchange(willAnnounce_, true)) return;
    afterPlay(*this, kSecondsOfNews, [this] {
        // Cleared first, since `announceSoon` below would otherwise take this wait for one still
        // running and do nothing.
        willAnnounce_ = false;
        // Both may have changed during the wait. Without an active player the chain ends here, and
        // the next deed or first input starts it again.
        if (everythingIsThere() || !GameController::instance()->playerIsActive) return;
        bossIsThere() ? announceSoon() : announceNext();  // no news covers a boss
    });
}

// Takes the first in the order of the list that is due but not in yet. Until its news is read
// `hasCome` stays false, so the next round shows the same one again.
void Newcomers::announceNext() {
    for (const auto& [id, newcomer] : newcomers_) {
        if (newcomer.news.empty() || hasCome(id) || !newcomer.isDue()) continue;
        announced_ = id;
        const std::string name = LocalizationController::stringForKey(newcomer.name);
        post("ShowNewsNotification", LocalizationController::stringForKey(newcomer.news, name));
        return announceSoon();
    }
}

// From here on `hasCome` lets the newcomer in, and the next round passes on to another.
void Newcomers::newsWereRead() { EconomyController::setPlayerFlagForKey(announcedKey(announced_), true); }

}  // namespace game
