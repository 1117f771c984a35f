#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace Tessera {

class UVTransform;

/// Texture coordinates for the corners of a sheet, by their names.
class InjectUvs : public Component {
public:
    std::vector<Ref<UVTransform>> uvSources;  // none takes all that are below it

    bool dirty() const;
    Vector2 GetUvForTransform(const SceneObject& transform);
};

}  // namespace Tessera
