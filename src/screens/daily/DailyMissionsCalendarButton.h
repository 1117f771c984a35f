#pragma once
#include <chrono>
#include <memory>
#include <vector>

#include "engine/core/Component.h"

namespace engine {
class Button;
class Label;
}  // namespace engine

namespace game {

struct DailyMission;

/// A day of the calendar. Only today and past days that are not won can be pressed.
class DailyMissionsCalendarButton : public Component {
public:
    using Images = std::vector<Ref<SceneObject>>;

    Ref<Label> dayNumberText;
    Images lockedImages, unlockedImages, completedImages, todayImages, inFutureImages;
    Ref<SceneObject> highlightImage;  // on all that can be pressed
    Ref<SceneObject> fingerAnchor;    // comes to today, until that is won

    /// `newMission` may be none.
    void setup(std::shared_ptr<DailyMission> newMission, std::chrono::year_month_day today);
    void refresh();
    void ShowInfo();
    Ref<Button> button() const;

private:
    const Images& look() const;

    std::shared_ptr<DailyMission> mission;
    std::chrono::year_month_day today_{};
};

}  // namespace game
