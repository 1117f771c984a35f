#pragma once
#include <optional>
#include <vector>

#include "engine/core/PerRun.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "progression/achievements/AchievementGroup.h"

namespace game {

/// The banner that says that a level of an achievement is reached.
class AchievementDisplay : public Component {
public:
    Ref<Label> nameText;
    Ref<Image> icon;
    std::vector<Ref<SceneObject>> starParents, unlockedStars;

    static inline PerRun<std::optional<AchievementDisplayData>> achievementToShow;  // until the display comes in
    static inline PerRun<bool> isShowing;

    void panelWillMoveIn();
    void panelDidMoveOut();
    void UpdateDots(int level, int count);
};

}  // namespace game
