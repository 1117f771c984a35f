#include "toolkit/geometry/lines/QZLineRenderer.h"

#include <algorithm>
#include <utility>

#include "engine/core/World.h"
#include "engine/draw/Camera.h"
#include "engine/draw/models/Material.h"
#include "engine/draw/models/MeshRenderer.h"
#include "foundation/debug/GizmoExtensions.h"
#include "foundation/debug/Gizmos.h"
#include "toolkit/geometry/numbers/Vector3Extensions.h"

namespace Tessera {

COMPONENT(QZLineRenderer) {
    FIELD(left);
    FIELD(right);
    FIELD(castShadows);
    FIELD(receiveShadows);
    FIELD(material);
    FIELD(startVertColor);
    FIELD(endVertColor);
    FIELD(computeLeftRightSide);
    FIELD(closeLineLoop);
    FIELD(lineWidth);
    FIELD(lineWidthMultiplier);
    FIELD(useSideNormals);
    FIELD(dirty);
    FIELD(constantUpdate);
    FIELD(worldSpace);
    FIELD(cam);
    FIELD(killingTime);
    FIELD(alignment);
    FIELD(rollupStyle);
    FIELD(debugDrawLine);
    MESSAGE(KillMe);
    MESSAGE(drawGizmos);
}

namespace {

/// Calls `visit` with the number of each of the first points and its share of the whole line's length.
template <class Visit>
void walkAlong(const std::vector<Vector3>& line, size_t count, Visit visit) {
    const float length = Vector3Extensions::CalculateTotalLength(line);
    float passed = 0;
    for (size_t i = 0; i < count; ++i) {
        if (i > 0) passed += distance(line[i - 1], line[i]);
        visit(i, length > 0 ? passed / length : 0);
    }
}

}  // namespace

void QZLineRenderer::created() { mesh.showOn(object()).setMaterial(material); }

void QZLineRenderer::update() {
    if (!dirty && !constantUpdate) return;
    rebuild();
    if (killing && (currentkillingTime -= Time::delta) <= 0) IveMadeMyPeace();
}

void QZLineRenderer::rebuild() {
    dirty = false;
    if (computeLeftRightSide)
        RebuildTrailGeometry(rawLine);
    else
        RebuildTrailGeometry(left, right);
}

void QZLineRenderer::SetPositions(const std::vector<Vector3>& line, bool forceRebuild) {
    rawLine = line;
    dirty = true;
    if (forceRebuild) rebuild();
}

void QZLineRenderer::SetPositions(const std::vector<Vector3>& leftSide, const std::vector<Vector3>& rightSide) {
    left = leftSide, right = rightSide;
    rawLine.resize(std::min(left.size(), right.size()));
    for (size_t i = 0; i < rawLine.size(); ++i) rawLine[i] = (left[i] + right[i]) / 2;
    dirty = true;
}

void QZLineRenderer::RebuildTrailGeometry(const std::vector<Vector3>& inputValues) {
    if (inputValues.size() < 2) return;
    if (alignment == Alignment::CAMERA && !cam) cam = Camera::main();
    std::vector<Vector3> line;
    for (const Vector3& value : inputValues) line.push_back(inOwnSpace(value));
    walkAlong(inputValues, inputValues.size(), [&](size_t i, float t) {
        const Vector3 point = line[i], facing = reference(point);
        const Vector3 side = cross(GetDirectionAtLineIndex(line, int(i)), facing).normalized();
        const Vector3 toEdge = side * (lineWidth(t) * lineWidthMultiplier);
        addRung(point + toEdge, point - toEdge, side, facing, t);
    });
    finishRibbon();
}

void QZLineRenderer::RebuildTrailGeometry(const std::vector<Vector3>& a, const std::vector<Vector3>& b) {
    const size_t count = std::min(a.size(), b.size());
    if (count < 2) return;
    walkAlong(a, count, [&](size_t i, float t) {
        const Vector3 side = cross((a[i] - b[i]).normalized(), Vector3::up).normalized();
        addRung(inOwnSpace(a[i]), inOwnSpace(b[i]), asOwnDirection(side), asOwnDirection(Vector3::up), t);
    });
    finishRibbon();
}

Vector3 QZLineRenderer::GetDirectionAtLineIndex(const std::vector<Vector3>& l, int index) {
    const size_t i = size_t(index);
    if (l.size() < 2 || (l.size() == 2 && i == 1)) return {};
    return l.at(i ? i - 1 : 0) - l[std::min(i + 1, l.size() - 1)];
}

Vector3 QZLineRenderer::reference(const Vector3& point) const {
    if (alignment == Alignment::CAMERA) return point - object().toLocal(cam->object().position());
    return asOwnDirection(alignedDirection());
}

Vector3 QZLineRenderer::asOwnDirection(const Vector3& direction) const {
    return worldSpace ? object().rotation().inverse() * direction : direction;
}

Vector3 QZLineRenderer::alignedDirection() const {
    switch (alignment) {
        case Alignment::CAMERA:
            break;
        case Alignment::UP:
            return -Vector3::up;
        case Alignment::DOWN:
            return Vector3::up;
        case Alignment::LEFT:
            return -Vector3::right;
        case Alignment::RIGHT:
            return Vector3::right;
        case Alignment::FORWARD:
            return Vector3::forward;
        case Alignment::BACKWARDS:
            return -Vector3::forward;
    }
    return {};
}

void QZLineRenderer::addRung(const Vector3& first, const Vector3& second, const Vector3& side, const Vector3& facing,
                             float t) {
    const Vector3 flat = facing * (1 - useSideNormals), round = side * useSideNormals;
    const int m = int(ribbon_.vertices.size()) - 2;
    if (m >= 0) ribbon_.triangles.insert(ribbon_.triangles.end(), {m, m + 2, m + 1, m + 1, m + 2, m + 3});
    ribbon_.vertices.insert(ribbon_.vertices.end(), {first, second});
    ribbon_.normals.insert(ribbon_.normals.end(), {(flat + round).normalized(), (flat - round).normalized()});
    ribbon_.uv.insert(ribbon_.uv.end(), {Vector2{t, 0}, Vector2{t, 1}});
    ribbon_.colors.insert(ribbon_.colors.end(), 2, lerp(startVertColor, endVertColor, 1 - t));
}

void QZLineRenderer::finishRibbon() {
    std::vector<Vector3>& vertices = ribbon_.vertices;
    for (size_t edge = 0; closeLineLoop && edge < 2; ++edge) {
        Vector3 &first = vertices[edge], &last = vertices[vertices.size() - 2 + edge];
        first = last = (first + last) / 2;
    }
    if (killing) rollUp();
    ribbon_.fill(*mesh);
    ribbon_.clear();
}

void QZLineRenderer::rollUp() {
    const float left = killingTime > 0 ? currentkillingTime / killingTime : 0;
    const bool isBack = rollupStyle == RollupStyle::ScaledUVBack || rollupStyle == RollupStyle::VertexTransitonBack;
    const float way = isBack ? left - 1 : 1 - left;
    if (rollupStyle == RollupStyle::ColorAlphaFade) {
        for (Color& color : ribbon_.colors) color.a = left;
    } else if (rollupStyle == RollupStyle::ScaledUVFront || rollupStyle == RollupStyle::ScaledUVBack) {
        for (Vector2& uv : ribbon_.uv) uv.x += way;
    } else {
        for (size_t i = 0; i < ribbon_.vertices.size(); i += 2) {
            const Vector3 inwards = (ribbon_.vertices[i + 1] - ribbon_.vertices[i]) * (way / 2);
            ribbon_.vertices[i] += inwards;
            ribbon_.vertices[i + 1] -= inwards;
        }
    }
}

void QZLineRenderer::Clear() {
    rawLine.clear(), left.clear(), right.clear();
    dirty = false;
    mesh->clear();
}

void QZLineRenderer::IveMadeMyPeace() { destroy(&object()); }

void QZLineRenderer::drawGizmos() {
    if (!debugDrawLine) return;
    game::Gizmos::current().color = game::GizmoExtensions::yellow;
    game::GizmoExtensions::DrawLineArray(rawLine);
}

}  // namespace Tessera
