#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace engine {
class Material;
}

namespace game {

class LightController;

/// What an hour does to the light of a landscape: the colours of its two lights are multiplied.
struct DaytimeHour {
    Color keyColor = Color::white, fillColor = Color::white;
    float brightness = 1;
};

/// The sun moves on with each flight and each quest, so that one landscape looks different from flight to flight. It
/// shines on the ground only: what flies keeps its colours.
class Daytime : public Component {
public:
    std::vector<DaytimeHour> hours;  // round and round, from a player's first flight on
    float secondsToChange = 8;
    Ref<LightController> lights;
    std::vector<Ref<Material>> plainMaterials;  // that no light reaches, but the hour does

    void start() override;

private:
    void beginFlight();
    void moveOn() { turnTo(hour_ + 1); }
    void turnTo(int hour);
    void shine();

    int hour_ = 0;
    DaytimeHour before_, now_;
    RoutineHandle turning_;
};

}  // namespace game
