#pragma once
#include "engine/core/Component.h"

namespace engine {
class Camera;
}

namespace Tessera {

/// Tells where a camera sees its object, as a place in that camera's picture.
class UVSource : public Component {
public:
    Ref<Camera> withinCamera;

    Vector2 GetUv() const;
};

}  // namespace Tessera
