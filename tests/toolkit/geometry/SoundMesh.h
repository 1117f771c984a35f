#pragma once
#include <cmath>

#include "TestScene.h"
#include "engine/draw/models/MeshRenderer.h"

namespace Tessera {

inline void expectNear(const Vector3& actual, const Vector3& expected, float tolerance = 1e-4f) {
    EXPECT_LE(distance(actual, expected), tolerance) << printField(actual) << " is not " << printField(expected);
}

/// What holds for every mesh that is built: its indices lead somewhere, and all its numbers are numbers.
inline void expectSound(const Mesh& mesh) {
    const size_t count = mesh.positions().size();
    for (const int corner : mesh.triangles()) ASSERT_LT(size_t(corner), count);
    for (const size_t size : {mesh.normals().size(), mesh.uv().size(), mesh.colors().size(), mesh.tangents().size()})
        ASSERT_TRUE(size == 0 || size == count);
    float sum = 0;
    for (const Vector3& position : mesh.positions()) sum += position.length();
    for (const Vector3& normal : mesh.normals()) sum += normal.length();
    for (const Vector2& uv : mesh.uv()) sum += uv.length();
    for (const Vector4& tangent : mesh.tangents()) sum += tangent.length();
    for (const Color& color : mesh.colors()) sum += color.r + color.g + color.b + color.a;
    EXPECT_TRUE(std::isfinite(sum));
}

/// Of all triangles, each counted towards the side from which it is seen.
inline Vector3 areaOf(const Mesh& mesh) {
    Vector3 area;
    const auto corner = [&](size_t i) { return mesh.positions()[size_t(mesh.triangles()[i])]; };
    for (size_t i = 0; i < mesh.triangles().size(); i += 3)
        area += cross(corner(i + 1) - corner(i), corner(i + 2) - corner(i)) / 2;
    return area;
}

}  // namespace Tessera
