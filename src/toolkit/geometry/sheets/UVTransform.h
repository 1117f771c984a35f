#pragma once
#include "engine/core/Component.h"

namespace engine {
class Camera;
}

namespace Tessera {

/// Where a camera sees its object, and whether that has changed.
class UVTransform : public Component {
public:
    Ref<Camera> uvWithinCamera;

    bool dirty = true;

    Vector2 UV() const;
    void lateUpdate() override;

private:
    Vector2 uv;
};

}  // namespace Tessera
