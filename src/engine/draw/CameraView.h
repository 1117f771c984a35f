#pragma once
#include <array>
#include <span>
#include <vector>

#include "engine/draw/Painter.h"
#include "engine/draw/models/Material.h"
#include "engine/draw/models/ModelDrawer.h"

namespace engine {

class Camera;
class Mesh;
class Renderer;

/// What one camera sees while it draws. Solid things come first, all that is see-through after them, from far to near.
class CameraView {
public:
    void begin(const Camera& camera);
    void end(Painter& painter);
    const Camera& camera() const { return *camera_; }

    /// Each sub-mesh takes the material of its number, those without one the last.
    void add(const Mesh& mesh, std::span<const Ref<Material>> materials, const Matrix4& toWorld, const Color& tint);
    /// Lets the renderer paint when its turn comes.
    void addPainted(Renderer& renderer);

private:
    struct SeeThrough {
        float distance;
        Renderer* painted;  // or, when there is none, a model
        ModelDrawer::Look look;
        ModelDrawer::Copy copy;
    };
    bool seesBall(const Vector3& center, float radius) const;
    /// `x`, `y` and `z` lead from its middle to its sides.
    bool seesBox(const Vector3& center, const Vector3& x, const Vector3& y, const Vector3& z) const;

    const Camera* camera_ = nullptr;
    Matrix4 viewProjection_;
    Vector3 forward_;
    std::array<Vector4, 6> planes_;  // a point is inside when it is on the positive side of all
    ModelDrawer models_;
    std::vector<SeeThrough> seeThrough_;
    std::vector<const SeeThrough*> farToNear_;
    Material usualMaterial_;
    const Material* lastMaterial_ = nullptr;
    bool lastIsSeeThrough_ = false;
};

}  // namespace engine
