#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/data/Enum.h"
#include "services/analytics/AnalyticsProvider.h"

namespace game {

/// For trying something on a part of the players. The number is what the player store keeps.
ENUM(AnalyticsGroup, UNDEFINED, A = 10, B = 20, C = 30, D = 40, E = 50, F = 60);

/// Hands each event to all providers, in their order. One that fails costs the others nothing.
class AnalyticsController : public Component {
public:
    using Data = Analytics::Data;
    using Group = AnalyticsGroup;

    /// What the settings say now holds for the whole launch.
    virtual void bootstrap();
    bool ready() const { return sendAnalytics && bootstrapCompleted && !providers.empty(); }
    void logEvent(const std::string& eventName, const Data& eventData);
    void setUserID(const std::string& newUserID);

    /// Drawn once for a player, not for a device.
    Group getGroupID();
    static Group GenerateGroup();
    static int groupIntToIncrement(float value);

    std::vector<std::shared_ptr<AnalyticsProvider>> providers;

protected:
    /// What each of the game's own events begins with.
    Data initialiseAnalyticsDict();

    bool bootstrapCompleted = false;

private:
    bool sendAnalytics = false;
    Group abGroup = Group::UNDEFINED;
};

}  // namespace game
