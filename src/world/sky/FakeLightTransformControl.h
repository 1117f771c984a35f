#pragma once
#include "engine/core/Component.h"
#include "engine/data/Enum.h"

namespace game {

class FakeLightSetter;

ENUM(FakeLightType, Key, Fill);

/// One of the two lights of a FakeLightSetter. It shines where its object looks.
class FakeLightTransformControl : public Component {
public:
    FakeLightType lightType = FakeLightType::Key;
    Color color = Color::white;

    void SetForward(const Vector3& forward);
    /// After it was turned or coloured by hand.
    void UpdateValuesInParent();
    bool ShouldSetLights();

private:
    Ref<FakeLightSetter> rig();

    Ref<FakeLightSetter> fakeLightSetter;
};

}  // namespace game
