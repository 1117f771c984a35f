/*
 * Answers questions about an enemy type from its stored tags and flip-book frames. Tags are
 * trimmed on the way in, and the queries then compare them exactly, case included.
 */
#include "enemies/EnemyInfo.h"

#include <algorithm>

#include "engine/core/Text.h"
#include "foundation/device/SystemHelper.h"

namespace game {

// An index below zero or past the end gives frame 0; with no frames at all, `at` throws.
const std::string& AnimationInfo::frame(int index) const {
    return frames.at(index >= 0 && index < int(frames.size()) ? std::size_t(index) : 0);
}

std::string AnimationInfo::ToString() const {
    return "{fps:" + engine::toText(fps) + "} " + SystemHelper::listToString(frames);
}

void EnemyInfo::addTag(const std::string& tag) {
    tags.push_back(engine::trimmed(tag));
    isBoss = matchesTag("boss");
}

bool EnemyInfo::matchesTag(const std::string& tag) const { return std::ranges::find(tags, tag) != tags.end(); }

// An empty list matches every enemy.
bool EnemyInfo::matchesTags(const std::vector<std::string>& wanted) const {
    return std::ranges::all_of(wanted, [this](const std::string& tag) { return matchesTag(tag); });
}

// Take the terrain tags ice and lava while playing on lava: an enemy tagged ice is refused, one
// tagged lava or neither passes if it has the wanted tags, and one tagged -lava is refused.
bool EnemyInfo::matchesTags(const std::vector<std::string>& wanted, const std::string& terrainTag,
                            const std::vector<std::string>& terrainTags) const {
    const bool boundToTerrains =
        std::ranges::any_of(terrainTags, [this](const std::string& tag) { return matchesTag(tag); });
    return matchesTags(wanted) && (!boundToTerrains || matchesTag(terrainTag)) && !matchesTag("-" + terrainTag);
}

std::string EnemyInfo::ToString() const {
    return "{" + enemyID + "} " + engine::toText(health) + " " + std::to_string(score) +
           (myAnimation ? "anim: " + myAnimation->ToString() : "[" + defaultGeometry + "]");
}

}  // namespace game
