#pragma once
#include <vector>

#include "engine/core/Curve.h"
#include "foundation/pools/ActorThatPools.h"

namespace engine {
class Mesh;
class MeshRenderer;
}  // namespace engine

namespace game {

class Movement;
class SecondaryMovement;

/// The looks of one kind of critter.
struct CritterSet {
    std::vector<Ref<Mesh>> frame;  // one for each of `Critter::myFrames`
};

/// The harmless creature that a magic missile makes of an enemy. It pops up and makes off.
class Critter : public ActorThatPools {
public:
    Ref<SceneObject> scaleTransform;
    Curve scaleCurve = Curve::constant(1);
    float scaleTime = 1;  // seconds
    bool randomTweakage = false;
    std::vector<Ref<MeshRenderer>> myFrames;
    std::vector<CritterSet> critterSets;

    void OnExitPool(ActorObjectPool& pool) override;
    void update() override;

    void AssignCritterMesh();
    void Scale(float seconds);

private:
    Ref<Movement> mover;
    Ref<SecondaryMovement> secondaryMover;
};

}  // namespace game
