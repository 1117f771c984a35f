#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace game {

/// Clears some panels out of the way of an error, and brings them back.
class ErrorPanelHider : public Component {
public:
    std::vector<std::string> panelsToHide;

    void hidePanel();
    void showPanels();
};

}  // namespace game
