#pragma once
#include "engine/core/Component.h"

namespace engine {
class Graphic;
class Label;
}  // namespace engine

namespace game {

/// Shows one slot of the firing ring.
class CockpitGunSlot : public Component {
public:
    Ref<Label> label;
    Ref<Graphic> background;
    Ref<SceneObject> cursorPos;  // where the cursor is while it fires
};

}  // namespace game
