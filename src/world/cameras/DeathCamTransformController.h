#pragma once
#include "engine/core/Component.h"

namespace game {

class DeathCamTransformGroup;

/// All ways to stage the photo of a flight's end. A group that does not exist has no spots.
class DeathCamTransformController : public Component {
public:
    std::vector<Ref<DeathCamTransformGroup>> transformGroup;

    void Purge();
    int GetRandomTransformGroupIndex() const;
    Ref<SceneObject> GetCamPosition(int index) const;
    Ref<SceneObject> GetRandomHead(int index) const;
    Ref<SceneObject> GetRandomLogo(int index) const;
    Ref<SceneObject> GetRandomEnemy(int index) const;

private:
    Ref<DeathCamTransformGroup> group(int index) const;
};

}  // namespace game
