/*
 * Holds the plain data of an enemy type and its optional flip-book, with the tag and health tests
 * used to choose among types.
 */
#pragma once
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace game {

/// The flip-book of an enemy type.
struct AnimationInfo {
    std::string animID;
    float fps = 8;
    std::vector<std::string> frames;

    // Out-of-range indexes fall back to the first frame.
    const std::string& frame(int index) const;
    std::string ToString() const;
};

/// What is configured of one type of enemy.
struct EnemyInfo {
    std::string enemyID;
    float health = 0;
    int score = 0;
    // Worked out again by each addTag; a tag pushed straight into the list does not change it.
    bool isBoss = false;
    std::vector<std::string> tags;
    std::string defaultGeometry;
    // Null until attachAnimation is called.
    std::shared_ptr<AnimationInfo> myAnimation;

    void attachAnimation(std::shared_ptr<AnimationInfo> animation) { myAnimation = std::move(animation); }
    void addTag(const std::string& tag);
    bool matchesTag(const std::string& tag) const;
    bool matchesTags(const std::vector<std::string>& wanted) const;
    bool matchesTags(const std::vector<std::string>& wanted, const std::string& terrainTag,
                     const std::vector<std::string>& terrainTags) const;
    // Both ends count: health 20 matches 10 to 20.
    bool matchesHealth(float min, float max) const { return min <= health && health <= max; }
    std::string ToString() const;
};

}  // namespace game
