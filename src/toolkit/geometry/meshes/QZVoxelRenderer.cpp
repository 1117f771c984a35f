/*
 * Builds a particle for each voxel with an open face, once at start, and keeps the list so that it
 * can be handed over again. From then on each update shows either the particles or the ordinary
 * model, as `drawVoxel` says. Voxel data changed after start has no effect.
 */
#include "toolkit/geometry/meshes/QZVoxelRenderer.h"

#include "toolkit/geometry/meshes/QZVoxelDataHolder.h"

namespace Tessera {

COMPONENT(QZVoxelRenderer) {
    FIELD(model);
    FIELD(data);
    FIELD(voxelParticleSystem);
    FIELD(drawVoxel);
    ANSWER(switchView, self.drawVoxel = !self.drawVoxel);
}

void QZVoxelRenderer::start() {
    if (model) modelRender = model->component<Renderer>();
    const QZVoxelData& voxels = data->content;
    const std::vector<Vector3> positions = voxels.Positions();
    const std::vector<Pixel> colors = voxels.Colors();
    for (size_t i = 0; i < positions.size(); ++i) {
        // A mask of 0 means that no face is open, so the voxel could not be seen.
        if (!voxels.visabilityMask.at(i)) continue;
        Particle particle;
        particle.position = positions[i];
        particle.startColor = colors.at(size_t(voxels.colorIndexes.at(i))).color();
        particle.lifetime = particle.remaining = 10000;
        voxelcache.push_back(particle);
    }
    showVoxels();
}

void QZVoxelRenderer::update() {
    if (modelRender) modelRender->setEnabled(!drawVoxel);
    if (!voxelParticleSystem) return;
    voxelParticleSystem->setEnabled(drawVoxel);
    // A system that was switched off has forgotten its particles.
    if (drawVoxel && voxelParticleSystem->particles().size() != voxelcache.size()) showVoxels();
}

void QZVoxelRenderer::showVoxels() {
    voxelParticleSystem->maximum = int(voxelcache.size());
    voxelParticleSystem->setParticles(voxelcache);
    voxelParticleSystem->play();
}

}  // namespace Tessera
