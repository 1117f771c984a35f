#pragma once
#include "engine/core/Component.h"

namespace engine {
class Material;
}

namespace Tessera {

class QZBounds;

/// Scatters copies of a blueprint below its object, once.
class SpawnWithinQZBounds : public Component {
public:
    Ref<QZBounds> qzbounds;  // its points in the world are taken as local ones
    Ref<SceneObject> blueprint;
    int numToSpawn = 0;
    Ref<Material> a, b;  // one copy in ten gets the first; without both, all stay as they are

    void start() override;
};

}  // namespace Tessera
