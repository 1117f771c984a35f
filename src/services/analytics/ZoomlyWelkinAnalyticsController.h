#pragma once
#include <string>
#include <string_view>

#include "engine/services/Analytics.h"

namespace game {

/// Tells the analytics services what happens in the game.
class ZoomlyWelkinAnalyticsController {
public:
    /// Once a launch.
    static void logEventAppOpened();
    static void logEventTicketAcquired(int tickets, std::string_view source);
    static void logEventTicketSpent(int ticketCost, std::string_view itemPurchased);
    static void logEventMissionContinueOffered(const std::string& missionID, const std::string& dateID);
    /// With a "coin" or an "ad".
    static void logEventMissionContinueAccepted(const std::string& missionID, const std::string& dateID,
                                                const std::string& continuedWith);
    /// How far players get and what they look at.
    static void logEventPamba(const std::string& event, const engine::Analytics::Data& data = {}) { log(event, data); }
    /// Once on each device.
    static void logTutorialPamba(const std::string& event);

private:
    static void log(const std::string& event, const engine::Analytics::Data& data);
    static engine::Analytics::Data missionData(const std::string& missionID, const std::string& dateID);
};

}  // namespace game
