#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace game {

class BackButton;

/// Its widget stands in the corner of the back buttons, and steps aside while one of them is there.
class BesideBackButton : public Component {
public:
    float step = 108;  // units to the right

    void start() override;
    void update() override;

private:
    std::vector<Ref<BackButton>> backButtons_;
    float aside_ = 0;  // from 0 to 1
};

}  // namespace game
