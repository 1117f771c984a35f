#pragma once
#include <string>
#include <vector>

#include "foundation/SingletonNode.h"

namespace game {

struct AchievementGroup {
    std::string id;  // also the player-store key of its progress
};

class AchievementController : public SingletonNode<AchievementController> {
public:
    std::vector<AchievementGroup> achievementGroups;
};

}  // namespace game
