#pragma once
#include "engine/core/Component.h"

namespace game {

/// One way to stage the photo of a flight's end.
class DeathCamTransformGroup : public Component {
public:
    std::vector<Ref<SceneObject>> heads, enemies;  // a model on such a spot is as large as one of the spot's units
    Ref<SceneObject> deathCam, logos;

    /// Takes away whatever stands on the spots.
    void Purge();
    Ref<SceneObject> GetCamPosition() const { return deathCam; }
    Ref<SceneObject> GetRandomHead() const { return anyOf(heads); }
    Ref<SceneObject> GetRandomLogo() const { return logos; }
    Ref<SceneObject> GetRandomEnemy() const { return anyOf(enemies); }

    static void clear(const Ref<SceneObject>& spot);

private:
    static Ref<SceneObject> anyOf(const std::vector<Ref<SceneObject>>& spots);
};

}  // namespace game
