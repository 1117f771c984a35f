#pragma once
#include "engine/core/Component.h"

namespace game {

/// A wrapping that brings several things into the scene at once: it sets its children down where they are, and goes.
class PlaneDelivery : public Component {
public:
    void start() override;
};

}  // namespace game
