#pragma once
#include "engine/core/Component.h"

namespace game {

/// In an upright picture the counters stand above what its camera shows, not beside it: there it shows more.
class RoomForCounters : public Component {
public:
    float height = 1.1f;  // of what it shows, against that in a wide picture

    void start() override;
    void update() override;

private:
    float usualAspect_ = 0;
};

}  // namespace game
