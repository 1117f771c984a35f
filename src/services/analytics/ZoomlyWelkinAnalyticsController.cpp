#include "services/analytics/ZoomlyWelkinAnalyticsController.h"

#include "engine/core/PerRun.h"
#include "engine/data/DeviceClock.h"
#include "engine/data/Preferences.h"
#include "store/EconomyController.h"

namespace game {

void ZoomlyWelkinAnalyticsController::log(const std::string& event, const engine::Analytics::Data& data) {
    engine::analytics("zoomly").log(event, data);
}

void ZoomlyWelkinAnalyticsController::logEventAppOpened() {
    static engine::PerRun<bool> sentAppOpened;
    if (std::exchange(*sentAppOpened, true)) return;
    engine::Preferences& device = engine::preferences();
    const int openCount = device.getInt("ALYT_OC") + 1;
    device.setInt("ALYT_OC", openCount);
    log("EVENT_APP_OPEN", {{"deviceUTC", int64_t(std::chrono::system_clock::to_time_t(engine::deviceClock().now()))},
                           {"openCount", int64_t(openCount)},
                           {"coinBalance", int64_t(EconomyController::playerWallet())},
                           {"ticketBalance", int64_t(EconomyController::playerGoldenTickets())}});
}

void ZoomlyWelkinAnalyticsController::logEventTicketAcquired(int tickets, std::string_view source) {
    log("EVENT_TICKET_ACQUIRED", {{"ticketsAcquired", int64_t(tickets)},
                                  {"source", std::string(source)},
                                  {"ticketBalance", int64_t(EconomyController::playerGoldenTickets())}});
}

void ZoomlyWelkinAnalyticsController::logEventTicketSpent(int ticketCost, std::string_view itemPurchased) {
    log("EVENT_TICKET_SPENT", {{"ticketCost", int64_t(ticketCost)},
                               {"itemPurchased", std::string(itemPurchased)},
                               {"ticketBalance", int64_t(EconomyController::playerGoldenTickets())}});
}

engine::Analytics::Data ZoomlyWelkinAnalyticsController::missionData(const std::string& missionID,
                                                                     const std::string& dateID) {
    engine::Preferences& device = engine::preferences();
    return {{"missionID", missionID},
            {"dateID", dateID},
            {"missionsPlayed", int64_t(device.getInt("ALYT_MP"))},
            {"missionsWon", int64_t(device.getInt("ALYT_MW"))},
            {"missionsFailed", int64_t(device.getInt("ALYT_MF"))}};
}

void ZoomlyWelkinAnalyticsController::logEventMissionContinueOffered(const std::string& missionID,
                                                                     const std::string& dateID) {
    log("EVENT_MISSION_CONTINUE_OFFERED", missionData(missionID, dateID));
}

void ZoomlyWelkinAnalyticsController::logEventMissionContinueAccepted(const std::string& missionID,
                                                                      const std::string& dateID,
                                                                      const std::string& continuedWith) {
    engine::Analytics::Data data = missionData(missionID, dateID);
    data.emplace_back("continuedWith", continuedWith);
    log("EVENT_MISSION_CONTINUE_ACCEPTED", data);
}

void ZoomlyWelkinAnalyticsController::logTutorialPamba(const std::string& event) {
    engine::Preferences& device = engine::preferences();
    if (device.getInt(event) == 1) return;
    device.setInt(event, 1);
    log(event, {});
}

}  // namespace game
