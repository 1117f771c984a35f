#pragma once
#include <set>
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

    /// Counts an id once, however often it comes.
    void CountUniqueItem(const std::string& itemId);

private:
    std::set<std::string> countedItems_;
};

}  // namespace game
