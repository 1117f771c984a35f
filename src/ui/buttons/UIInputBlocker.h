#pragma once
#include "engine/core/Component.h"

namespace game {

/// The rays of touches stop at its rectangle.
class UIInputBlocker : public Component {
public:
    void start() override;
};

}  // namespace game
