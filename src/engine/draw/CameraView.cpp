/*
 * Gathers what one camera sees and draws it in the right order. `begin` takes the camera and works
 * out the planes around its view, `add` and `addPainted` drop what lies outside them and sort the
 * rest into solid and see-through, and `end` draws the solid models first and then the others from
 * far to near. The camera, meshes, materials and renderers are held by pointer, so they must stay
 * alive from `begin` to `end`.
 */
#include "engine/draw/CameraView.h"

#include <algorithm>

#include "engine/core/World.h"
#include "engine/draw/Camera.h"
#include "engine/draw/models/Material.h"
#include "engine/draw/models/Mesh.h"
#include "engine/draw/models/Renderer.h"

namespace engine {

void CameraView::begin(const Camera& camera) {
    camera_ = &camera;
    models_.clear(), seeThrough_.clear();  // an error may have cut the last one short
    lastMaterial_ = nullptr;
    viewProjection_ = camera.viewProjection();
    forward_ = camera.object().forward();
    const auto& m = viewProjection_.m;
    // In clip space a visible point has -w <= x <= w, and the same for y and z. Adding a row of
    // the matrix to the last one, or subtracting it, gives a plane that is positive on the inner
    // side. Dividing by the length makes its result a distance that can be compared with a radius;
    // a plane without a direction lets everything pass.
    for (int i = 0; i < 6; ++i) {
        const int axis = i / 2;
        const float sign = i % 2 ? -1.0f : 1.0f;
        Vector4 plane{m[3][0] + sign * m[axis][0], m[3][1] + sign * m[axis][1], m[3][2] + sign * m[axis][2],
                      m[3][3] + sign * m[axis][3]};
        const float length = Vector3(plane.x, plane.y, plane.z).length();
        planes_[std::size_t(i)] = length > 0
                                      ? Vector4{plane.x / length, plane.y / length, plane.z / length, plane.w / length}
                                      : Vector4{0, 0, 0, 1};
    }
    // This plane looks back at the camera: with a sight of 50, something 60 ahead yields 50 - 60 =
    // -10 and is outside.
    if (camera.sight > 0)
        planes_.back() = {-forward_.x, -forward_.y, -forward_.z,
                          dot(forward_, camera.object().position()) + std::min(camera.sight, camera.farPlane)};
}

// Only a ball wholly behind one plane is refused, so one near a corner may pass although it is not
// in view.
bool CameraView::seesBall(const Vector3& center, float radius) const {
    for (const Vector4& plane : planes_)
        if (plane.x * center.x + plane.y * center.y + plane.z * center.z + plane.w < -radius) return false;
    return true;
}

// The three vectors run from the center to the faces. Their lengths along the plane's normal add
// up to how far the box reaches: with its center 3 behind a plane and a reach of 2 it is out of
// view.
bool CameraView::seesBox(const Vector3& center, const Vector3& x, const Vector3& y, const Vector3& z) const {
    return std::ranges::all_of(planes_, [&](const Vector4& plane) {
        const Vector3 way{plane.x, plane.y, plane.z};
        return dot(way, center) + plane.w + std::fabs(dot(way, x)) + std::fabs(dot(way, y)) + std::fabs(dot(way, z)) >=
               0;
    });
}

void CameraView::add(const Mesh& mesh, std::span<const Ref<Material>> materials, const Matrix4& toWorld,
                     const Color& tint) {
    const auto& m = toWorld.m;
    const Vector3 x{m[0][0], m[1][0], m[2][0]}, y{m[0][1], m[1][1], m[2][1]}, z{m[0][2], m[1][2], m[2][2]};
    const Bounds& bounds = mesh.bounds();
    const Vector3 center = toWorld.point(bounds.center);
    // The longest axis counts, so that the ball still holds a model that is scaled unevenly.
    const float scale = std::sqrt(std::max({x.squaredLength(), y.squaredLength(), z.squaredLength()}));
    const float radius = bounds.extents.length() * scale;
    if (!seesBall(center, radius)) return;
    // The ball around something large and flat, as a piece of ground is, is mostly air.
    constexpr float kLarge = 5;
    if (radius > kLarge && !seesBox(center, x * bounds.extents.x, y * bounds.extents.y, z * bounds.extents.z)) return;

    ModelDrawer::Copy copy;
    std::copy_n(&m[0][0], 12, &copy.toWorld[0][0]);
    copy.tint = Pixel(tint);
    // A negative determinant, as from a scale of -1 on one axis, reverses the direction in which
    // the corners of the triangles run.
    const bool mirrored = dot(cross(x, y), z) < 0;
    for (int subMesh = 0; subMesh < mesh.subMeshCount(); ++subMesh) {
        if (mesh.cornerCount(subMesh) == 0) continue;
        // When there are fewer materials than parts, the last one serves the rest: with two, part
        // 3 takes index 1.
        const Material* material =
            materials.empty() ? nullptr : materials[std::min(std::size_t(subMesh), materials.size() - 1)].get();
        if (!material) material = camera_->usualMaterial ? camera_->usualMaterial.get() : &usualMaterial_;
        const ModelDrawer::Look look{&mesh, material, subMesh, mirrored};
        // Neighbouring parts often share a material, so the answer is asked for only when it
        // changes.
        if (material != lastMaterial_) lastMaterial_ = material, lastIsSeeThrough_ = material->isSeeThrough();
        // A tint below full alpha makes even a solid material see-through. The distance is
        // measured along the view direction, from the center.
        if (lastIsSeeThrough_ || tint.a < 1)
            seeThrough_.push_back({dot(forward_, center), nullptr, look, copy});
        else
            models_.add(look, copy);
    }
}

void CameraView::addPainted(Renderer& renderer) {
    const Bounds bounds = renderer.bounds();
    if (seesBall(bounds.center, bounds.extents.length()))
        seeThrough_.push_back({dot(forward_, bounds.center), &renderer, {}, {}});
}

void CameraView::end(Painter& painter) {
    glEnable(GL_DEPTH_TEST);
    glDepthMask(GL_TRUE);
    models_.draw(viewProjection_, false);
    glEnable(GL_BLEND);
    // This blending expects colors already multiplied by their alpha.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);

    farToNear_.clear();
    for (const SeeThrough& each : seeThrough_) farToNear_.push_back(&each);
    // Pointers are sorted instead of the bulky entries. Equal distances are settled by address, as
    // this sort does not keep the order of equals by itself.
    std::ranges::sort(farToNear_, [](const SeeThrough* a, const SeeThrough* b) {
        return a->distance != b->distance ? a->distance > b->distance : a < b;
    });
    for (const SeeThrough* each : farToNear_) {
        if (each->painted) {
            // Models collected so far lie further away, so they must be drawn before this is
            // painted over them.
            models_.draw(viewProjection_, true);
            painter.setView(&viewProjection_);
            painter.setGlow(false);
            painter.setClip({});
            World::guarded(each->painted, "painting", [&] { each->painted->paint(painter, *camera_); });
        } else {
            // The other way round, what was painted so far has to come out before a nearer model.
            painter.end();
            models_.append(each->look, each->copy);
        }
    }
    models_.draw(viewProjection_, true);
    painter.end();
    // Clearing the depth buffer obeys this mask too, so it is left on for whatever comes next.
    glDepthMask(GL_TRUE);
}

}  // namespace engine
