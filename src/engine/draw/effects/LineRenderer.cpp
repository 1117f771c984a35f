/*
 * Draws a line through points as a strip of quads, one for each segment. `paint` works out a pair
 * of edges at each point, square to both the line and the view, and joins each pair to the next.
 * Width, colour and texture run by the index of the point, not by the distance covered.
 */
#include "engine/draw/effects/LineRenderer.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Painter.h"

namespace engine {

COMPONENT(LineRenderer) {
    BASE(Renderer);
    FIELD(positions);
    FIELD(inWorld);
    FIELD(loops);
    FIELD(width);
    FIELD(widthMultiplier);
    FIELD(startColor);
    FIELD(endColor);
}

Bounds LineRenderer::bounds() const {
    if (positions.empty()) return {object().position(), {}};
    const auto at = [&](const Vector3& point) { return inWorld ? point : object().toWorld(point); };
    Bounds all{at(positions[0]), {}};
    for (const Vector3& position : positions) all.include(at(position));
    float widest = 0;
    for (const Curve::Key& key : width.keys()) widest = std::max(widest, key.value);
    all.extents += Vector3::one * (0.5f * widest * widthMultiplier);
    return all;
}

void LineRenderer::paint(Painter& painter, const Camera& camera) {
    const std::size_t count = positions.size();
    if (count < 2) return;
    // The remainder lets a closed line ask for the point after the last: with 3 points, index 3 is
    // point 0 again.
    const auto at = [&](std::size_t i) {
        return inWorld ? positions[i % count] : object().toWorld(positions[i % count]);
    };
    const std::size_t segments = loops ? count : count - 1;
    const Vector3 eye = camera.object().position(), ahead = camera.object().forward();
    const Texture* texture = material() ? material()->texture.get() : nullptr;
    const Color tint = material() ? material()->color() : Color::white;
    painter.setGlow(material() && material()->shading == Shading::glow);

    // The two edges at each point, the second one always to the left of the way on.
    struct Edges {
        Vector3 right, left;
        float along;
        Pixel color;
    };
    const auto edgesAt = [&](std::size_t i) {
        // The direction at a point runs between its neighbours, so both segments share the bend.
        // An open line's ends stand in for the neighbour they lack. A closed line takes the same
        // neighbours at its first and last edge, so the seam meets: with 3 points, index 0 and
        // index 3 both run from point 2 to point 1.
        const std::size_t before = i ? i - 1 : loops ? count - 1 : 0;
        const std::size_t after = i < segments ? i + 1 : loops ? 1 : i;
        const Vector3 point = at(i), towardsEye = camera.orthographic ? -ahead : eye - point;
        const float along = float(i) / float(segments);
        const Vector3 side =
            cross(at(after) - at(before), towardsEye).normalized() * (0.5f * width(along) * widthMultiplier);
        return Edges{point + side, point - side, along, Pixel(lerp(startColor, endColor, along) * tint)};
    };
    const std::span<PaintCorner> corners = painter.quads(texture, int(segments));
    Edges from = edgesAt(0);
    for (std::size_t i = 0; i < segments; ++i) {
        const Edges to = edgesAt(i + 1);
        corners[i * 4] = {from.right, {from.along, 0}, from.color};
        corners[i * 4 + 1] = {from.left, {from.along, 1}, from.color};
        corners[i * 4 + 2] = {to.left, {to.along, 1}, to.color};
        corners[i * 4 + 3] = {to.right, {to.along, 0}, to.color};
        // The next quad begins with the very corners this one ended on, so no gap opens.
        from = to;
    }
}

}  // namespace engine
