#pragma once
#include <string>

#include "engine/core/Component.h"

namespace game {

class FakeLightSetter;

/// All that a FakeLightSetter can be told.
struct LightSettings {
    Vector3 keyForward{0, 0, 1};
    float keyScale = 1;
    Color keyColor = Color::white;
    Vector3 fillForward{1, 0, 0};
    float fillScale = 1;
    Color fillColor = Color::grey;
    float saturation = 1, brightness = 1;

    void setFrom(const FakeLightSetter& rig);
    void applyTo(FakeLightSetter& rig) const;
    /// Works the two scales into the colours; nothing else heeds them.
    void transformData();
};

/// The light of a landscape, or of a screen.
struct LightCollection {
    std::string name;
    LightSettings terrainRig, extraRig;

    void transformData();
};

}  // namespace game
