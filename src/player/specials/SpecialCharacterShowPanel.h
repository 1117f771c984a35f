#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace game {

/// The pilot lays panels of his own over the flight.
class SpecialCharacterShowPanel : public Component {
public:
    std::vector<std::string> panelsToShow;
    bool alwaysShowPanels = false;  // else they make way for the menus that ask for it

    void specialShouldStart();
    void specialShouldEnd();

private:
    void showAll();
    void hideAll();

    bool notificationsHaveBeenSet = false;
};

}  // namespace game
