#include "toolkit/geometry/curves/Curve3DTransform.h"

#include <algorithm>
#include <utility>

#include "engine/core/Text.h"
#include "foundation/debug/GizmoExtensions.h"
#include "foundation/debug/Gizmos.h"
#include "foundation/extensions/TransformExtensions.h"
#include "toolkit/geometry/curves/CurveKeys.h"

namespace Tessera {

COMPONENT(Curve3DTransform) {
    FIELD(positions);
    FIELD(useChildren);
    FIELD(sortAlphabetical);
    FIELD(loop);
    FIELD(tangent);
    FIELD(drawGizmos);
    ANSWER(drawGizmos, if (self.drawGizmos) self.Draw(50));
}

void Curve3DTransform::start() {
    if (useChildren) positions = game::TransformExtensions::GetChildTransforms(object());
    if (sortAlphabetical)
        std::ranges::stable_sort(positions,
                                 [](const auto& a, const auto& b) { return compareTexts(a->name, b->name) < 0; });
    UpdateTransforms(positions);
}

void Curve3DTransform::update() {
    dirty = UpdateCachePositions();
    wasDirty = std::exchange(isNew_, false) || dirty;
    if (dirty) rebuild(x, 0), rebuild(y, 1), rebuild(z, 2);
}

void Curve3DTransform::UpdateTransforms(std::vector<Ref<SceneObject>> p) {
    positions = std::move(p);
    cachePositions.clear();
    dirty = UpdateCachePositions();
    wasDirty = isNew_ = true;
    rebuild(x, 0), rebuild(y, 1), rebuild(z, 2);
}

bool Curve3DTransform::UpdateCachePositions() {
    cachePositions.resize(positions.size());
    bool changed = false;
    for (size_t i = 0; i < positions.size(); ++i)
        if (positions[i])
            changed |= std::exchange(cachePositions[i], positions[i]->position()) != positions[i]->position();
    return changed;
}

void Curve3DTransform::rebuild(Curve& curve, int axis) {
    const int count = int(cachePositions.size());
    const int steps = loop ? count : count - 1;
    const int beyond = loop && count >= 3 ? 1 : 0;  // a key more at each end makes the seam as round as the rest
    keys_.clear();
    for (int i = -beyond; count > 0 && i <= steps + beyond; ++i)
        keys_.push_back({float(i) / float(std::max(steps, 1)), cachePositions[size_t((i + count) % count)][axis]});
    CurveKeys::smoothAll(keys_, tangent);
    CurveKeys::replace(curve, keys_);
}

std::vector<Vector3> Curve3DTransform::GetVector3List(int subdiv) const {
    subdiv = std::max(subdiv, 1);
    std::vector<Vector3> points(size_t(subdiv) + 1);
    for (size_t i = 0; i < points.size(); ++i) points[i] = GetVector3AtTime(float(i) / float(subdiv));
    return points;
}

void Curve3DTransform::Draw(int subdiv) const {
    game::Gizmos::current().color = {1, 0, 1, 1};
    game::GizmoExtensions::DrawLineArray(GetVector3List(subdiv));
}

}  // namespace Tessera
