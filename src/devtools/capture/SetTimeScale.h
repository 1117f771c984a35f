#pragma once
#include "engine/core/Component.h"

namespace game {

/// Slows the whole game down, for filming.
class SetTimeScale : public Component {
public:
    float timeScaleForCapture = 0.1f;

    void start() override { Time::scale = timeScaleForCapture; }
};

}  // namespace game
