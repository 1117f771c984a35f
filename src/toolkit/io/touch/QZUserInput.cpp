/*
 * Keeps where one finger, mouse button or marker is and was, and casts rays from there to find the
 * colliders under it. Update() moves position, times and phase on and empties the hits; they are
 * gathered again when first asked for, camera by camera, and kept until the next Update(). The
 * render target methods keep nothing: they cast a ray at the mesh and, for a collider behind it, a
 * second one from the inner camera.
 */
#include "toolkit/io/touch/QZUserInput.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "engine/draw/RenderTexture.h"
#include "engine/physics/Physics.h"
#include "toolkit/io/touch/QZGUIInput.h"
#include "toolkit/io/touch/QZInput.h"

namespace Tessera {

namespace {

// Numbers the inputs of all sources in one series, as a finger and a mouse button may share an
// InputId.
PerRun<int> instanceCount;

const Camera& orMainCamera(Camera* camera) { return camera ? *camera : *Camera::main(); }

std::optional<RayHit> hitOn(const Collider& collider, const Camera& camera, const Vector3& pixels) {
    // Tests this collider alone, so another one in front of it does not block the ray.
    return collider.hit(camera.screenRay({pixels.x, pixels.y}), QZInput::RaycastDistance());
}

// A uv of (0.5, 0.25) on a target of 1024 by 512 gives (512, 128). `inner` must have a target.
Vector3 pixelsAt(Vector2 uv, const Camera& inner) {
    return {uv.x * inner.target->size.x, uv.y * inner.target->size.y, inner.object().localPosition().z};
}

float distanceToBounds(const Vector3& point, const Bounds& bounds) {
    const Vector3 low = bounds.min(), high = bounds.max();
    // Clamping gives the nearest point of the box, so a point inside it has distance 0.
    return distance(point, Vector3{std::clamp(point.x, low.x, high.x), std::clamp(point.y, low.y, high.y),
                                   std::clamp(point.z, low.z, high.z)});
}

}  // namespace

QZUserInput::QZUserInput(std::int64_t id, const Vector3& position) : UniqueId((*instanceCount)++), InputId(id) {
    TimeBegan = LastInputTime = InputTime = float(Time::now);
    StartPosition = LastPosition = Position = position;
}

void QZUserInput::Update(const Vector3& position, InputPhase phase) {
    lifeRemaining = TimeToLive;
    // Cleared even if the position stays the same, as the colliders or the camera may have moved.
    currentHits.clear();
    // Going from x 100 to 130 leaves LastPosition at 100 and a delta of 30. The times below shift
    // in the same way.
    LastPosition = std::exchange(Position, position);
    InputDeltaPosition = Position - LastPosition;
    LastInputTime = std::exchange(InputTime, float(Time::now));
    DeltaInputTime = InputTime - LastInputTime;
    TouchTime += DeltaInputTime;
    Phase = phase;
}

QZGUITouch& QZUserInput::GUITouch() { return QZGUIInput::GetGUITouch(*this); }

void QZUserInput::GatherCollidersAndHits(Camera* camera) {
    const Camera& eye = orMainCamera(camera);
    currentHits[&eye] = Physics::current().all(eye.screenRay({Position.x, Position.y}), QZInput::RaycastDistance());
}

const std::vector<RayHit>& QZUserInput::hitsFor(Camera* camera) {
    // An empty result is kept too, so contains() decides whether a ray is still needed. The
    // returned reference holds until the next Update() or the next gathering for this camera.
    if (!currentHits.contains(&orMainCamera(camera))) GatherCollidersAndHits(camera);
    return currentHits[&orMainCamera(camera)];
}

std::vector<RayHit> QZUserInput::CollectHits(Camera* camera) {
    // Casts again even when hits are kept, and so refreshes what the other queries see.
    GatherCollidersAndHits(camera);
    return hitsFor(camera);
}

std::vector<Ref<Collider>> QZUserInput::CollectColliders(Camera* camera) {
    std::vector<Ref<Collider>> colliders;
    for (const RayHit& hit : CollectHits(camera)) colliders.push_back(hit.collider);
    return colliders;
}

std::optional<RayHit> QZUserInput::TryGetHit(const Collider* collider, Camera* camera, QZGUIInputLayer layer) {
    if (!collider || !QZGUITouch::IsInputLayerActive(layer)) return {};
    for (const RayHit& hit : hitsFor(camera))
        if (hit.collider.get() == collider) return hit;
    return {};
}

bool QZUserInput::IsTopCollider(const Collider* collider, Camera* camera, QZGUIInputLayer layer, bool invert) {
    // Also ensures that the list is not empty, which front() and back() need.
    if (!IsOverCollider(collider, camera, layer)) return false;
    const std::vector<RayHit>& hits = hitsFor(camera);
    return (invert ? hits.back() : hits.front()).collider.get() == collider;
}

std::optional<RayHit> QZUserInput::TryGetTopHit(const Collider* collider, Camera* camera, QZGUIInputLayer layer) {
    if (!QZGUITouch::IsInputLayerActive(layer)) return {};
    const std::vector<RayHit>& hits = hitsFor(camera);
    if (hits.empty() || (collider && hits.front().collider.get() != collider)) return {};
    return hits.front();
}

std::vector<Ref<Collider>> QZUserInput::SortCollidersOnDistanceToTransform(std::vector<Ref<Collider>> colliders,
                                                                           const SceneObject& transform) {
    // Colliders whose bounds hold the point all have distance 0 and keep their order, as the sort
    // is stable.
    std::ranges::stable_sort(colliders, {}, [&](const Ref<Collider>& collider) {
        return distanceToBounds(transform.position(), collider->bounds());
    });
    return colliders;
}

void QZUserInput::DebugLogCollidersList(Camera* camera) const {
    // Casts no ray of its own and lists only what was gathered since the last Update().
    const auto found = currentHits.find(&orMainCamera(camera));
    if (found == currentHits.end()) return log::info("There are no colliders under teh camera");
    for (const RayHit& hit : found->second)
        if (hit.collider) log::info(hit.collider->object().name);
}

Vector3 QZUserInput::PositionThroughRenderTarget(const Vector3& position, Camera* viewer, const Collider& mesh,
                                                 const Camera& inner) {
    const std::optional<RayHit> hit = hitOn(mesh, orMainCamera(viewer), position);
    // A miss gives zero, the same x and y as a hit at uv (0, 0). RaycastThroughRenderTarget tells
    // the two apart.
    return hit ? pixelsAt(hit->uv, inner) : Vector3{};
}

std::optional<Vector2> QZUserInput::ViewportRaycastThroughRenderTarget(Camera* viewer, const Collider& mesh) const {
    const std::optional<RayHit> hit = hitOn(mesh, orMainCamera(viewer), Position);
    return hit ? std::optional(hit->uv) : std::nullopt;
}

std::optional<Vector3> QZUserInput::RaycastThroughRenderTarget(Camera* viewer, const Collider& mesh,
                                                               const Camera& inner) const {
    const std::optional<Vector2> uv = ViewportRaycastThroughRenderTarget(viewer, mesh);
    return uv ? std::optional(pixelsAt(*uv, inner)) : std::nullopt;
}

bool QZUserInput::IsOverColliderThroughRenderTarget(const Collider& collider, Camera* viewer, const Collider& mesh,
                                                    const Camera& inner) const {
    const std::optional<Vector3> pixels = RaycastThroughRenderTarget(viewer, mesh, inner);
    // The second ray starts from the pixel where the first one struck, so a miss on the mesh
    // settles it.
    return pixels && hitOn(collider, inner, *pixels);
}

}  // namespace Tessera
