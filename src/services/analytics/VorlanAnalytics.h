#pragma once
#include <chrono>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/services/Analytics.h"
#include "services/analytics/EventBacklog.h"

namespace engine {
struct WebRequest;
}

namespace game {

/// The studio's own analytics. Each event becomes a JSON object; they wait on the device until the server has taken
/// them, in batches. One whose answer is lost comes twice, with the same number "ic".
class VorlanAnalytics : public Component {
public:
    /// Throws when the scene has none.
    static VorlanAnalytics& instance();
    static void bootstrap() { instance().begin(); }
    static void CustomEvent(const std::string& eventName, const Analytics::Data& eventData) {
        instance().queueCustomEvent(eventName, eventData);
    }

    void queueCustomEvent(const std::string& eventName, const Analytics::Data& eventData);
    void applicationPaused(bool paused);
    void destroyed() override { storeQueue(); }

private:
    void begin();
    void readRemoteSettings();
    /// Earlier versions kept what waits among the preferences.
    void takeOverOldBacklog();
    void startSession();
    void identify();
    void queueInstallEvent();

    Routine EventUploadLoop();
    Routine upload();
    bool shouldSend() const;
    bool shouldSendIfOnWifi() const { return batchIsDue(wifiBatchCount, wifiBatchTimer); }
    bool shouldSendIfOnMobileData() const { return batchIsDue(carrierBatchCount, carrierBatchTimer); }
    bool batchIsDue(int batchCount, float batchTimer) const;
    WebRequest GetEventWebRequest(const std::string& payload) const;
    static std::string wrapedPayload(const std::string& events) { return "{\"event\":[" + events + "]}"; }

    /// Moves the queue to the end of the backlog.
    void storeQueue();

    // From the remote settings
    std::string analyticsAddress, publicCredsKey;
    int wifiBatchCount = 0, carrierBatchCount = 0, priorityEventCount = 0, maxCooldownTimer = 0;
    float wifiBatchTimer = 0, carrierBatchTimer = 0;  // seconds
    float sessionTimeInMinutes = 0;                   // an absence that is longer ends the session
    std::shared_ptr<void> listening_;

    std::vector<std::string> eventQueue;
    std::optional<EventBacklog> backlog_;  // from the start on
    std::string installID, advertiserID, deviceID;
    std::int32_t sessionID = 0;
    std::chrono::milliseconds nextSessionThreshold{};
    int sessionEventCount = 1, installEventCount = 1;  // of the next event
    double lastUploadCheck = 0;
    int fibonacciNumber1 = 1, fibonacciNumber2 = 1;  // the next two pauses, in seconds
    bool lastPostFailed_ = false;
};

}  // namespace game
