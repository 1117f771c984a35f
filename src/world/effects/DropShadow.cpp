/*
 * Draws a flat mesh below the models of its object that are not see-through, sized from their
 * bounds. findModels gathers them by falling footprint, and show walks that order, so the first
 * model that qualifies becomes the body. The list is gathered at start and again once one of its
 * references has died.
 */
#include "world/effects/DropShadow.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "engine/core/PerRun.h"
#include "engine/draw/CameraView.h"
#include "engine/draw/models/MeshRenderer.h"

namespace game {

COMPONENT(DropShadow) {
    BASE(Renderer);
    FIELD(mesh);
    FIELD(offset);
    FIELD(size);
}

namespace {

PerRun<bool> shadowsAreOff;
constexpr float kHighestWithShadow = 6;  // the plane in the hangar is far above it

float footprint(const Ref<MeshRenderer>& model) {
    const Vector3 extents = model->bounds().extents;
    return extents.x * extents.z;
}

bool liesOver(const Vector3& point, const Bounds& bounds) {
    return std::fabs(point.x - bounds.center.x) <= bounds.extents.x &&
           std::fabs(point.z - bounds.center.z) <= bounds.extents.z;
}

}  // namespace

void DropShadow::switchAllOff() { shadowsAreOff = true; }

void DropShadow::findModels() {
    models_.clear();
    for (MeshRenderer* model : object().componentsBelow<MeshRenderer>(true))
        if (!model->material() || !model->material()->isSeeThrough()) models_.emplace_back(*model);
    std::ranges::stable_sort(models_, std::greater{}, footprint);
}

void DropShadow::show(CameraView& view) {
    if (!mesh || *shadowsAreOff) return;
    if (std::ranges::any_of(models_, [](const auto& model) { return !model; }))
        findModels();  // a boss changed its looks
    std::optional<Bounds> body;
    for (const Ref<MeshRenderer>& model : models_) {
        if (!model->isActive()) continue;
        const Bounds part = model->bounds();
        // Only the centre counts: a part centred over the body adds no patch, while a wing centred
        // beside it throws its own.
        if (part.center.y > kHighestWithShadow || (body && liesOver(part.center, *body))) continue;
        if (!body) body = part;
        // Extents of 2 by 3 at size 1.15 give a patch that reaches 2.3 by 3.45 from its middle.
        const Vector3 reach{part.extents.x * size, 1, part.extents.z * size};
        view.add(*mesh, materials, Matrix4::pose(part.center + offset, {}, reach), Color::white);
    }
}

}  // namespace game
