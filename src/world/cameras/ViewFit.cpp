#include "world/cameras/ViewFit.h"

#include "engine/draw/Camera.h"

namespace game {

namespace {

void meetPlane(const Ray& ray, float height, Vector3& point) {
    const float range = ray.direction.y == 0 ? -1 : (height - ray.origin.y) / ray.direction.y;
    if (range > 0) point = ray.at(range);
}

}  // namespace

void ViewFit::measure(const Camera& camera, float planeHeight) {
    meetPlane(camera.viewportRay({0.5f, 0}), planeHeight, minPoint);
    meetPlane(camera.viewportRay({0.5f, 1}), planeHeight, maxPoint);
    camForward = camera.object().forward();
}

std::optional<Vector3> ViewFit::positionFor(float fieldOfView) const {
    const auto turned = [&](float degrees) { return Quaternion::aroundAxis(degrees, Vector3::right) * camForward; };
    const Vector3 lower = turned(fieldOfView / 2), upper = turned(-fieldOfView / 2);
    // All places from which the lower edge is seen at its angle form a plane; back along the upper ray we come to it.
    const Vector3 normal = cross(Vector3::right, lower);
    const float slope = dot(normal, upper);
    if (std::fabs(slope) < 1e-5f) return {};
    const float back = dot(normal, maxPoint - minPoint) / slope;
    if (back <= 0) return {};
    return maxPoint - upper * back;
}

}  // namespace game
