#pragma once
#include <vector>

#include "engine/interface/Image.h"

namespace game {

/// Blends an image from one colour to the next while its panel is in.
class PulsatingColors : public Component {
public:
    std::vector<Color> colors;
    Ref<Image> myImage;
    float pulseTime = 1;  // seconds from one to the next

    void panelWillMoveIn();
    void panelWillMoveOut() { stopAll(); }

private:
    void pulseToNextColor();

    std::size_t index = 0;
};

}  // namespace game
