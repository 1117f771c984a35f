#pragma once
#include <string>
#include <vector>

#include "engine/interface/Label.h"

namespace game {

class PanelMover;

/// News during a flight: a line with what the present held or what the quest says, and a ribbon with the name of a
/// boss. Nothing cuts a boss short: what comes meanwhile follows him, and before it the line that he has cut short.
class StatusBanner : public Component {
public:
    Ref<Label> myText, bossText;
    Ref<PanelMover> firstBanner, bossBanner;
    float statusTimeToShow = 3, bossTimeToShow = 3;  // seconds

    void start() override;

private:
    void showStatus(const std::string& text);
    void showLocalizedStatus(const std::string& key);
    void showNews(const std::string& text);
    void showLine(const std::string& text);
    void announceBoss(const std::string& name);
    Routine letHimPass();
    Routine showLines();
    void clear();

    RoutineHandle boss_;
    std::vector<std::string> lines_;  // each stays until it was shown in full
};

}  // namespace game
