#pragma once
#include <memory>
#include <string>
#include <vector>

#include "foundation/SingletonNode.h"
#include "store/TimeText.h"

namespace game {

/// A special rule of a daily mission, known by its name.
class GameModifier : public Asset {};

/// The mission of one day.
struct DailyMission {
    std::vector<Ref<GameModifier>> modifiers;
    std::string quest = {};
    LocalTime date = {};

    /// As analytics knows it: "dd/MM/yy".
    std::string dateID() const;
};

/// Knows the daily mission that is being played.
class DailyMissionController : public SingletonNode<DailyMissionController> {
public:
    std::shared_ptr<DailyMission> currentDailyMission;

    /// Whether a mission with that rule is being played. Letter case counts.
    bool ModifierIsActive(const std::string& name) const;
    /// With its objective.
    void EndCurrentDailyMission();
};

}  // namespace game
