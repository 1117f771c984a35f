#pragma once
#include <chrono>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "foundation/SingletonNode.h"

namespace engine {
class Button;
class Label;
class RawImage;
}  // namespace engine

namespace game {

struct DailyMission;
class ModifierListing;

/// One day's mission, over the calendar: who flies, what is asked, by which rules. Here it is played, or bought.
class DailyMissionDetailPanel : public SingletonNode<DailyMissionDetailPanel> {
public:
    using Date = std::chrono::year_month_day;
    using Mission = std::shared_ptr<DailyMission>;

    Ref<Button> prevDayButton, nextDayButton;
    Ref<Button> unlockButton, playButton;  // each is shown and hidden with its parent
    Ref<Label> unlockLabel;
    Ref<RawImage> pilotIcon;
    std::vector<Ref<ModifierListing>> modifierListings;
    Ref<Label> dateLabel, objectiveName, objectiveHint;
    std::vector<Ref<SceneObject>> objectiveIcons;
    Color modifierColorPositive, modifierColorNegative, modifierColorNeutral;
    // Heads that need a place of their own to fit the picture, and those places
    std::vector<std::string> oversizePilotKeys;
    std::vector<Vector3> oversizePilotMountPoints;
    int testHeadDisplayIndex = -1;

    static inline PerRun<std::optional<Date>> lastDisplayedMissionDate;

    /// Fills the panel and moves it in.
    void open(const Mission& mission, Date today);
    void ShowMissionDetails(const Mission& mission, Date today);
    void showPrevDay();
    void showNextDay();
    void playMission();
    void unlockMission();
    void ShowInfo();
    void panelDidMoveOut();

    std::optional<Vector3> HeadDisplayMountPointForPilot(const std::string& pilotKey) const;
    /// For other panels that show a head; none without this one.
    static std::optional<Vector3> placeOfLargeHead(const std::string& pilotKey);
    /// Through the scene's one head display.
    void showHead(const std::string& pilotKey, bool blackIfSecret, RawImage& picture) const;
    /// For a developer who looks for a head's place.
    void updateTestHeadDisplay();

private:
    void showPlayOrUnlock();
    /// The nearest mission that way that is not won and not in the future.
    Mission openMissionBeside(int step) const;

    Mission displayedMission;
    Date today_{};
};

}  // namespace game
