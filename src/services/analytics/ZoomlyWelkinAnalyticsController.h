#pragma once
#include <string>
#include <string_view>

#include "services/analytics/AnalyticsController.h"
#include "services/analytics/AnalyticsEvent.h"

namespace game {

/// Tells the analytics services what happens in the game. The first event starts them. While analytics is off no
/// counter moves.
class ZoomlyWelkinAnalyticsController : public AnalyticsController {
public:
    using Event = AnalyticsEvent;

    static Ref<ZoomlyWelkinAnalyticsController> instance();
    void bootstrap() override;

    /// Once a launch.
    static void logEventAppOpened();
    static void logEventGameStarted();
    static void logEventTicketAcquired(int tickets, std::string_view source);
    static void logEventTicketSpent(int ticketCost, std::string_view itemPurchased);

    static void logEventUnlockedMission(int coinCost);
    static void logEventMissionStarted(const std::string& missionID, const std::string& dateID);
    static void logEventMissionCompleted(const std::string& missionID, const std::string& dateID, bool wonMission);
    static void logEventMissionContinueOffered(const std::string& missionID, const std::string& dateID);
    /// With a "coin" or an "ad".
    static void logEventMissionContinueAccepted(const std::string& missionID, const std::string& dateID,
                                                const std::string& continuedWith);

    /// How far players get and what they look at.
    static void logEventPamba(const std::string& eventName, const Data& eventParams = {});
    /// Once on each device. It counts as sent even while analytics is off.
    static void logTutorialPamba(const std::string& eventName);

private:
    enum class Counts { none, missions, gamesAndMissions };

    /// None while analytics is off.
    static Ref<ZoomlyWelkinAnalyticsController> ifReady();
    /// Adds one to the device's counter `countKey`, if there is one, before `counts` are put behind the data.
    static void report(const char* eventName, const Data& own, Counts counts = Counts::none,
                       const char* countKey = nullptr);

    bool sentAppOpened = false;
};

}  // namespace game
