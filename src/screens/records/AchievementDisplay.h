#pragma once
#include <optional>
#include <vector>

#include "engine/core/PerRun.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "engine/interface/WidgetRect.h"
#include "progression/achievements/AchievementGroup.h"

namespace game {

/// The banner that says that a level of an achievement is reached.
class AchievementDisplay : public Component {
public:
    Ref<WidgetRect> card;
    Ref<Label> nameText;
    Ref<Image> icon;
    std::vector<Ref<SceneObject>> starParents, unlockedStars;

    static inline PerRun<std::optional<AchievementDisplayData>> achievementToShow;  // until the display comes in
    static inline PerRun<bool> isShowing;

    /// Whether it would lie over nothing that shows behind it, but for what it hides whole.
    bool hasRoom() const;
    void panelWillMoveIn();
    void panelDidMoveIn() { unseen_.reset(); }
    /// Gives back what was sent away on its way in.
    void panelDidMoveOut();
    void UpdateDots(int level, int count);

private:
    std::optional<AchievementDisplayData> unseen_;
};

}  // namespace game
