#pragma once
#include <string>

#include "engine/interface/Label.h"

namespace game {

class PanelMover;

/// A line of news during a flight: what the present held, what the quest says.
class StatusBanner : public Component {
public:
    Ref<Label> myText;
    Ref<PanelMover> firstBanner;
    float statusTimeToShow = 3;  // seconds

    void start() override;

private:
    void showStatus(const std::string& text);
    void showLocalizedStatus(const std::string& key);
};

}  // namespace game
