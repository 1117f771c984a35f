#pragma once
#include "engine/interface/Label.h"

namespace game {

/// Shows the frames a second, smoothed over half a second.
class FPSDisplay : public Component {
public:
    Ref<Label> myText;  // none is the one on its object

    void update() override;

private:
    float lowPassFilterValue = 0;
};

}  // namespace game
