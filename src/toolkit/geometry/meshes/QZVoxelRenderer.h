#pragma once
#include <vector>

#include "engine/draw/effects/ParticleSystem.h"

namespace Tessera {

class QZVoxelDataHolder;

/// Shows either a voxel model, with a particle for each voxel, or an ordinary model in its place.
class QZVoxelRenderer : public Component {
public:
    Ref<SceneObject> model;
    Ref<QZVoxelDataHolder> data;
    Ref<ParticleSystem> voxelParticleSystem;
    bool drawVoxel = false;

    void start() override;
    void update() override;

private:
    void showVoxels();

    Ref<Renderer> modelRender;
    std::vector<Particle> voxelcache;
};

}  // namespace Tessera
