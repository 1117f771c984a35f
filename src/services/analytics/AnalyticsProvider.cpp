/*
 * Adapts the common event call to each analytics service. The engine's provider turns away
 * reserved names, the Firebase one waits for its service and converts values, and the studio's one
 * passes everything straight to VorlanAnalytics. Refusals and errors end in the debug log and are
 * not returned to the caller.
 */
#include "services/analytics/AnalyticsProvider.h"

#include "config/EnvironmentController.h"
#include "engine/data/PlatformFacts.h"
#include "foundation/debug/ZDebug.h"
#include "services/adverts/GameAdTracker.h"
#include "services/analytics/VorlanAnalytics.h"

namespace game {

void EngineAnalyticsProvider::logEvent(const std::string& eventType, const Data& eventData) {
    const auto refuse = [](const std::string& what) {
        ZDebug::LogError("[EngineAnalyticsProvider] Unable to log event ", what, ": engine is a reserved prefix. ",
                         EnvironmentController::stringForKey("engineAnalyticsHelpURL"));
    };
    // The test heeds case: "engineStart" is refused, "EngineStart" is not.
    if (eventType.starts_with("engine")) return refuse(eventType);
    // One reserved key stops the whole event, not just that field, and this is settled before
    // anything is sent.
    for (const auto& [key, value] : eventData)
        if (key.starts_with("engine")) return refuse("data key " + eventType + " " + key);
    if (const std::string error = analytics("zoomly").log(eventType, eventData); !error.empty())
        ZDebug::Log("[EngineAnalyticsProvider] Engine Analytics error: ", error);
}

void FirebaseAnalyticsProvider::bootstrap() {
    // The answer may come later, so it holds its own share of the flag and not this; the flag then
    // lives on even if the provider is gone.
    analytics("firebase").start("", [isUsable = isUsable_](const std::string& error) {
        if (!error.empty()) return ZDebug::Log("Could not resolve all Firebase dependencies: ", error);
        analytics("firebase").allowCollection(true);
        analytics("firebase").setUser(platformFacts().deviceId);
        ZDebug::Log("FirebaseAnalytics.SetAnalyticsCollectionEnabled(true)");
        *isUsable = true;
        // Comes after the flag is set, because logEvent drops everything while it is false, and
        // the start event would be lost.
        GameAdTracker::TrackAppStart();
    });
}

void FirebaseAnalyticsProvider::logEvent(const std::string& eventType, const Data& eventData) {
    // Events that come before the answer are dropped, not kept for later.
    if (!*isUsable_ || !(eventType.starts_with("ad_") || eventType == "app_start")) return;
    Data parameters;  // it knows only texts and wide numbers
    for (const auto& [key, value] : eventData) {
        // An int 5 becomes a 64-bit 5, and a float a double. A bool or a Choice is left out with a
        // warning, while the rest of the event still goes. Texts and values already wide pass
        // unchanged.
        if (const int* whole = std::get_if<int>(&value))
            parameters.emplace_back(key, std::int64_t(*whole));
        else if (const float* real = std::get_if<float>(&value))
            parameters.emplace_back(key, double(*real));
        else if (std::holds_alternative<bool>(value) || std::holds_alternative<Analytics::Choice>(value))
            ZDebug::LogWarning("Unsupported type for key: ", key, ", skipping.");
        else
            parameters.emplace_back(key, value);
    }
    analytics("firebase").log(eventType, parameters);
}

void VorlanAnalyticsProvider::bootstrap() { VorlanAnalytics::bootstrap(); }

void VorlanAnalyticsProvider::logEvent(const std::string& eventType, const Data& eventData) {
    VorlanAnalytics::CustomEvent(eventType, eventData);
}

}  // namespace game
