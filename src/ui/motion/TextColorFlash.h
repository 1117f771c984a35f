#pragma once
#include <vector>

#include "engine/interface/Label.h"

namespace game {

/// A text that takes its colours in turn.
class TextColorFlash : public Component {
public:
    Ref<Label> theText;
    std::vector<Color> colors;
    float colorTimeInterval = 0.5f;  // seconds

    void update() override;
    void changeColor(const Color& color);

private:
    void nextColor();

    float countdown = 0.1f;
    std::size_t colorIndex = 0;
};

}  // namespace game
