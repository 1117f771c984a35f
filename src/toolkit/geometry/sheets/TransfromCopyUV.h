#pragma once
#include "engine/core/Component.h"

namespace Tessera {

class UVSource;

/// Gives the corner of a sheet the texture coordinate of its namesake elsewhere.
class TransfromCopyUV : public Component {
public:
    Ref<SceneObject> findInParent;  // of the namesake, which has a UVSource

    void created() override;
    Vector2 GetUv() const;

private:
    Ref<UVSource> getUv;
};

}  // namespace Tessera
