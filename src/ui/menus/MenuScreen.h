#pragma once
#include "engine/core/Component.h"

namespace game {

/// A screen that buttons open by its name: what comes in when all else has left. `content/interface/screens.content`
/// lists them.
class MenuScreen : public Asset {
public:
    std::string panel;
    std::string backdrop = "PinkBackdrop";
    std::string backButton;
    std::string backButtonToFitout;            // takes the place of `backButton` while the options are the hangar's
    std::string onlyWith;                      // a setting without which the screen stays closed
    float delay = 0.1f, backdropDelay = 0.1f;  // seconds
    bool keepsBackdrop = false;                // through the change, or the landscape would flash through
    bool hidesPilotPanels = false;             // what the pilot lays over the hangar and the flight
    bool showsWallet = false;
};

/// Stands among the panels, and brings in before itself those of the table that nobody has placed: a new screen takes
/// its blueprint and its row.
class ListedScreens : public Component {
public:
    void created() override;
};

}  // namespace game
