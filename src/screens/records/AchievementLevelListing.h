#pragma once
#include "engine/interface/Label.h"

namespace game {

/// One level of the achievement in focus, and how far the player is with it.
class AchievementLevelListing : public Component {
public:
    Ref<SceneObject> unlockedStar, inProgressStar, lockedStar;
    Ref<Label> countText, rankText;
    Color unlockedColor = Color::white, inProgressColor = Color::white, lockedColor = Color::grey;

    void SetUnlocked() { show(unlockedStar, unlockedColor); }
    void SetInProgress() { show(inProgressStar, inProgressColor); }
    void SetLocked() { show(lockedStar, lockedColor); }

private:
    void show(const Ref<SceneObject>& star, const Color& color);
};

}  // namespace game
