/*
 * Keeps coloured lines until their time is up and draws each as a thin quad turned to the camera.
 * `add` stamps the end time, `paint` only reads, and `frameEnds` drops what has run out.
 */
#include "engine/draw/effects/DebugLines.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Painter.h"

namespace engine {

void DebugLines::add(const Vector3& from, const Vector3& to, const Color& color, float seconds) {
    if (areShown) lines_.push_back({from, to, color, Time::now + seconds});
}

void DebugLines::paint(Painter& painter, const Camera& camera) const {
    constexpr float kThickness = 1.5f;  // pixels
    const Vector3 eye = camera.object().position(), ahead = camera.object().forward();
    // World units that one pixel covers at distance 1: a 90 degree view 1000 pixels high gives 2 *
    // 1 / 1000 = 0.002.
    const float pixelAtOne = 2 * std::tan(camera.fieldOfView * 0.5f * kRadians) / camera.pixelRect().height;
    const float pixelAnywhere = 2 * camera.orthographicSize / camera.pixelRect().height;
    const auto halfWidthAt = [&](const Vector3& point) {
        // Depth is held at the near plane or beyond, else a point behind the eye would get a
        // negative width.
        const float pixel =
            camera.orthographic ? pixelAnywhere : pixelAtOne * std::max(dot(point - eye, ahead), camera.nearPlane);
        return 0.5f * kThickness * pixel;
    };
    const std::span<PaintCorner> corners = painter.quads(nullptr, int(lines_.size()));
    std::size_t next = 0;
    for (const Line& line : lines_) {
        const Vector3 towardsEye = camera.orthographic ? -ahead : eye - line.from;
        const Vector3 side = cross(line.to - line.from, towardsEye).normalized();
        const Vector3 atFrom = side * halfWidthAt(line.from), atTo = side * halfWidthAt(line.to);
        for (const Vector3& corner : {line.from - atFrom, line.from + atFrom, line.to + atTo, line.to - atTo})
            corners[next++] = {corner, {}, Pixel(line.color)};
    }
}

void DebugLines::frameEnds() {
    // With 0 seconds the end is the moment of adding, so `<=` drops it at the first chance.
    std::erase_if(lines_, [](const Line& line) { return line.end <= Time::now; });
}

}  // namespace engine
