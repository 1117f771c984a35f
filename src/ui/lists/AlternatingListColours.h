#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace game {

/// Stripes the rows of a list.
class AlternatingListColours : public Component {
public:
    std::vector<Color> colors;

    void panelWillMoveIn();
};

}  // namespace game
