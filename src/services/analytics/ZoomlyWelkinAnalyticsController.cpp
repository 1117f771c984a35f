/*
 * Turns moments of the game into analytics events and keeps counts of launches, games and missions
 * on the device. The game's own events gather their data and go through report, which finds the
 * controller, moves a counter, joins common data, own data and counts in that order, and hands the
 * result to logEvent. Finding the controller through instance also bootstraps it, so no caller has
 * to start it first. The counts lie in the preferences and outlast a launch; sentAppOpened lives
 * only in the component.
 */
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"

#include <utility>

#include "engine/core/World.h"
#include "engine/data/DeviceClock.h"
#include "engine/data/Preferences.h"
#include "foundation/debug/ZDebug.h"
#include "store/EconomyController.h"
#include "store/SaturatedSum.h"

namespace game {

COMPONENT(ZoomlyWelkinAnalyticsController) { BASE(AnalyticsController); }

namespace {

// The counters lie in the preferences under these names. Under another name a count would start
// anew on devices that already have one.
constexpr const char *OPEN_COUNT_KEY = "ALYT_OC", *GAMES_PLAYED_KEY = "ALYT_GP", *MISSIONS_PLAYED_KEY = "ALYT_MP",
                     *MISSIONS_WON_KEY = "ALYT_MW", *MISSIONS_FAILED_KEY = "ALYT_MF";

int countOnDevice(const char* key) {
    preferences().setInt(key, saturatedSum(preferences().getInt(key), 1));
    return preferences().getInt(key);
}

}  // namespace

Ref<ZoomlyWelkinAnalyticsController> ZoomlyWelkinAnalyticsController::instance() {
    static PerRun<Ref<ZoomlyWelkinAnalyticsController>> sharedInstance;
    if (!*sharedInstance) sharedInstance = findComponent<ZoomlyWelkinAnalyticsController>();
    if (*sharedInstance)
        (*sharedInstance)->bootstrap();
    else  // no error: scenes that try out a part of the game have none
        ZDebug::LogWarning(
            "[ZoomlyWelkinAnalyticsController] Could not locate an AnalyticsController object. You have to have "
            "exactly one ZoomlyWelkinAnalyticsController in the scene.");
    return *sharedInstance;
}

void ZoomlyWelkinAnalyticsController::bootstrap() {
    if (bootstrapCompleted) return;
    ZDebug::Log("Bootstrapping Zoomly Analytics!!");
    AnalyticsController::bootstrap();
}

Ref<ZoomlyWelkinAnalyticsController> ZoomlyWelkinAnalyticsController::ifReady() {
    const auto controller = instance();
    return controller && controller->ready() ? controller : nullptr;
}

void ZoomlyWelkinAnalyticsController::report(const char* eventName, const Data& own, Counts counts,
                                             const char* countKey) {
    const auto controller = ifReady();
    if (!controller) return;
    // The counter moves before the counts are read below, so an event includes itself: after 4
    // missions played, the start of the next one reports missionsPlayed as 5.
    if (countKey) countOnDevice(countKey);
    Data data = controller->initialiseAnalyticsDict();
    data.insert(data.end(), own.begin(), own.end());
    const auto add = [&](const char* name, const char* key) { data.emplace_back(name, preferences().getInt(key)); };
    if (counts == Counts::gamesAndMissions) add("gamesPlayed", GAMES_PLAYED_KEY);
    if (counts != Counts::none) {
        add("missionsPlayed", MISSIONS_PLAYED_KEY);
        add("missionsWon", MISSIONS_WON_KEY);
        add("missionsFailed", MISSIONS_FAILED_KEY);
    }
    controller->logEvent(eventName, data);
}

// --- The game's own events

void ZoomlyWelkinAnalyticsController::logEventAppOpened() {
    const auto controller = ifReady();
    // The order of the two tests matters. While no controller is ready the exchange is not reached
    // and the flag stays false, so a later call in the same launch can still send the event.
    if (!controller || std::exchange(controller->sentAppOpened, true)) return;
    // openCount goes up while this list is built, before report makes its own check. Only the test
    // above keeps it still while analytics is off.
    report(Event::APP_OPEN, {{"deviceUTC", int(std::chrono::system_clock::to_time_t(deviceClock().now()))},
                             {"openCount", countOnDevice(OPEN_COUNT_KEY)},
                             {"coinBalance", EconomyController::playerWallet()},
                             {"ticketBalance", EconomyController::playerGoldenTickets()}});
}

void ZoomlyWelkinAnalyticsController::logEventGameStarted() {
    report(Event::GAME_STARTED, {}, Counts::gamesAndMissions, GAMES_PLAYED_KEY);
}

void ZoomlyWelkinAnalyticsController::logEventTicketAcquired(int tickets, std::string_view source) {
    // The balance is read during this call. It includes the new tickets only if the caller has
    // credited them before.
    report(Event::TICKET_ACQUIRED, {{"ticketsAcquired", tickets},
                                    {"source", std::string(source)},
                                    {"ticketBalance", EconomyController::playerGoldenTickets()}});
}

void ZoomlyWelkinAnalyticsController::logEventTicketSpent(int ticketCost, std::string_view itemPurchased) {
    report(Event::TICKET_SPENT, {{"ticketCost", ticketCost},
                                 {"itemPurchased", std::string(itemPurchased)},
                                 {"ticketBalance", EconomyController::playerGoldenTickets()}});
}

void ZoomlyWelkinAnalyticsController::logEventUnlockedMission(int coinCost) {
    report(Event::UNLOCK_MISSION, {{"coinCost", coinCost}, {"coinBalance", EconomyController::playerWallet()}},
           Counts::missions);
}

void ZoomlyWelkinAnalyticsController::logEventMissionStarted(const std::string& missionID, const std::string& dateID) {
    report(Event::MISSION_STARTED, {{"missionID", missionID}, {"dateID", dateID}}, Counts::gamesAndMissions,
           MISSIONS_PLAYED_KEY);
}

// Moves one of two counters and leaves missionsPlayed alone, which went up at the start. With 3
// played, 1 won and 1 failed, a loss reports 3, 1 and 2. A mission that is started and never
// completed counts as played only.
void ZoomlyWelkinAnalyticsController::logEventMissionCompleted(const std::string& missionID, const std::string& dateID,
                                                               bool wonMission) {
    report(Event::MISSION_COMPLETED, {{"missionID", missionID}, {"dateID", dateID}, {"wonMission", wonMission}},
           Counts::gamesAndMissions, wonMission ? MISSIONS_WON_KEY : MISSIONS_FAILED_KEY);
}

void ZoomlyWelkinAnalyticsController::logEventMissionContinueOffered(const std::string& missionID,
                                                                     const std::string& dateID) {
    report(Event::MISSION_CONTINUE_OFFERED, {{"missionID", missionID}, {"dateID", dateID}}, Counts::missions);
}

void ZoomlyWelkinAnalyticsController::logEventMissionContinueAccepted(const std::string& missionID,
                                                                      const std::string& dateID,
                                                                      const std::string& continuedWith) {
    report(Event::MISSION_CONTINUE_ACCEPTED,
           {{"missionID", missionID}, {"dateID", dateID}, {"continuedWith", continuedWith}}, Counts::missions);
}

// --- The publisher's

void ZoomlyWelkinAnalyticsController::logEventPamba(const std::string& eventName, const Data& eventParams) {
    // Skips report: here neither ready() is asked nor the common data or the counts added. The
    // event goes on as the caller gave it.
    if (const auto controller = instance()) controller->logEvent(eventName, eventParams);
}

// The event name is also the preference key that marks it as sent. A renamed event goes out once
// more, and a name must not equal a key used for something else.
void ZoomlyWelkinAnalyticsController::logTutorialPamba(const std::string& eventName) {
    if (preferences().getInt(eventName) == 1) return;
    logEventPamba(eventName);
    preferences().setInt(eventName, 1);
}

}  // namespace game
