/*
 * Starts the analytics providers and passes each event on to all of them. Until bootstrap has
 * finished, or when the sendAnalytics setting is off, events and user IDs are refused with an
 * error in the log. It also gives the player a lasting test group, kept in the player store, and
 * builds the opening fields that go with the game's own events.
 */
#include "services/analytics/AnalyticsController.h"

#include <cmath>
#include <random>

#include "config/EnvironmentController.h"
#include "engine/data/Preferences.h"
#include "engine/services/RemoteSettings.h"
#include "foundation/debug/ZDebug.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(AnalyticsController) { MESSAGE(bootstrap); }

void AnalyticsController::bootstrap() {
    sendAnalytics = EnvironmentController::boolForKey("sendAnalytics");
    ZDebug::Log("sendAnalytics ", trueOrFalse(sendAnalytics));
    providers = {std::make_shared<EngineAnalyticsProvider>(), std::make_shared<PambaAnalyticsProvider>(),
                 std::make_shared<FirebaseAnalyticsProvider>()};
    // The own client sends an event of its own when it starts, which must not pass a switch that is off.
    const char* const ownClient = "vorlan_analytics_on";
    // The remote setting decides, with the bundled one given as its default. Only the value 1
    // turns the client on.
    if (sendAnalytics && remoteSettings().getInt(ownClient, EnvironmentController::intForKey(ownClient)) == 1)
        providers.push_back(std::make_shared<VorlanAnalyticsProvider>());
    for (const auto& provider : providers) {
        // Caught for each provider, so one that throws while booting does not keep the later ones
        // from starting. It stays in the list and is still offered events.
        try {
            provider->bootstrap();
        } catch (const std::exception& error) {
            ZDebug::LogError("[AnalyticsController] Error booting ", provider->name(), ": ", error.what());
        }
    }
    bootstrapCompleted = true;
}

// An event that comes too early is dropped, not queued.
void AnalyticsController::logEvent(const std::string& eventName, const Data& eventData) {
    if (!ready())
        return ZDebug::LogError("[AnalyticsController] Unable to log event '", eventName,
                                "' - The analytics controller is not ready yet");
    for (const auto& provider : providers) {
        ZDebug::Log("[AnalyticsController] ", provider->name(), " Logging ", eventName);
        try {
            provider->logEvent(eventName, eventData);
        } catch (const std::exception& error) {
            ZDebug::LogError("[AnalyticsController] Error logging ", eventName, " ", provider->name(), ": ",
                             error.what());
        }
    }
}

void AnalyticsController::setUserID(const std::string& newUserID) {
    if (!ready())
        return ZDebug::LogError("[AnalyticsController] Unable to set user ID '", newUserID,
                                "' - The analytics controller is not ready yet");
    for (const auto& provider : providers) provider->setUserID(newUserID);
}

// Looks in memory first, then in the player store, and draws only if neither holds a valid group.
// The result is written back, so the next launch finds the same one.
AnalyticsController::Group AnalyticsController::getGroupID() {
    constexpr const char* AB_GROUP_SAVE_STRING = "aabg";
    if (abGroup != Group::UNDEFINED) return abGroup;
    const int stored = EconomyController::playerIntForKey(AB_GROUP_SAVE_STRING);
    // Guards the cast against numbers that name no group. A stored 30 is C; 0, 35 and 70 are no
    // group and lead to a new draw.
    const bool isGroup = stored >= int(Group::A) && stored <= int(Group::F) && stored % 10 == 0;
    abGroup = isGroup ? Group(stored) : GenerateGroup();
    EconomyController::setPlayerIntForKey(AB_GROUP_SAVE_STRING, int(abGroup));
    return abGroup;
}

/// Not from the game's own chance: a run with a given seed is the same with and without analytics.
AnalyticsController::Group AnalyticsController::GenerateGroup() {
    // The remainder is 0 to 5, so the result is 10 to 60 in tens, matching A to F. A 2 gives 30,
    // which is C. UNDEFINED cannot come out.
    return Group(10 * (1 + int(std::random_device()() % 6)));
}

// Takes the whole part of the square root, so that large counts fall into ever wider steps: 10
// gives 3, 50 gives 7. Zero, negative numbers and NaN give 0, which keeps them away from the root.
int AnalyticsController::groupIntToIncrement(float value) { return value > 0 ? int(std::sqrt(value)) : 0; }

// The first call may draw and store the player's group. The group goes out as a Choice, a type
// that FirebaseAnalyticsProvider leaves out.
AnalyticsController::Data AnalyticsController::initialiseAnalyticsDict() {
    return {{"group", Analytics::Choice{nameOf(getGroupID())}},
            {"bootCounterIncrement", groupIntToIncrement(float(preferences().getInt("bootCounter")))}};
}

}  // namespace game
