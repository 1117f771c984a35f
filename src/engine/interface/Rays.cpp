/*
 * Builds each ray as a strip of seven rings with four corners across and paints it without a
 * texture. The softness comes from the corner colours alone: the outer two corners of a ring are
 * clear, the inner two carry the brightness for that distance. The triangle indices are the same
 * for all rays, so they are made once and only the corners are filled again.
 */
#include "engine/interface/Rays.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/draw/Painter.h"

namespace engine {

COMPONENT(Rays) {
    BASE(Graphic);
    FIELD(count);
}

void Rays::paint(const WidgetPaint& paint) {
    constexpr int kRings = 7, kAcross = 4;            // a ray is a strip with a soft edge on either side
    constexpr float kSoft = 0.006f, kStart = 0.012f;  // parts of the way from the middle to an edge
    const Rect& place = paint.rect;
    const Vector2 middle{place.x + place.width / 2, place.y + place.height / 2};
    std::array<PaintCorner, kRings * kAcross> corners;
    std::array<std::uint32_t, (kRings - 1) * (kAcross - 1) * 6> triangles;
    std::uint32_t at = 0;
    // Two triangles for each field between neighbouring rings and sides: for the first one 0, 4, 5
    // and 0, 5, 1.
    for (std::uint32_t ring = 0; ring + 1 < kRings; ++ring)
        for (std::uint32_t side = 0; side + 1 < kAcross; ++side)
            for (const std::uint32_t corner : {0, kAcross, kAcross + 1, 0, kAcross + 1, 1})
                triangles[at++] = ring * kAcross + side + corner;

    // With 12 rays this is 7.5 degrees: a ray is 15 wide and the next begins its middle 30 further
    // on, so gaps are as wide as rays.
    const float half = kPi / 2 / float(std::max(count, 1));  // of a ray's width, as an angle
    for (int ray = 0; ray < count; ++ray) {
        for (int ring = 0; ring < kRings; ++ring) {
            const float far = kStart + (1 - kStart) * float(ring) / (kRings - 1);
            // Falls smoothly from 1 in the middle to 0 at the edge; halfway it is 0.25 * 2 = 0.5.
            const float shine = (1 - far) * (1 - far) * (1 + 2 * far);
            // Divided by the distance, the soft edge keeps the same width all along the ray. Near
            // the middle that angle would exceed half the ray and the two inner corners would
            // cross, hence the limit.
            const float soft = std::min(kSoft / far, half);
            const std::array<float, kAcross> angles{-half - soft, -half + soft, half - soft, half + soft};
            for (int side = 0; side < kAcross; ++side) {
                const float angle = 4 * half * float(ray) + angles[std::size_t(side)];
                const bool isEdge = side == 0 || side == kAcross - 1;
                const Vector3 point{middle.x + std::cos(angle) * far * place.width / 2,
                                    middle.y + std::sin(angle) * far * place.height / 2, 0};
                corners[std::size_t(ring * kAcross + side)] = {
                    paint.toPainter.point(point), {}, Pixel(paint.color.withAlpha(isEdge ? 0 : paint.color.a * shine))};
            }
        }
        paint.painter.triangles(nullptr, corners, triangles);
    }
}

}  // namespace engine
