/*
 * Finds tangents in two passes. The triangles first add up, at their corners, the directions in
 * which u and v grow; each sum is then laid flat against the normal and given a sign for mirrored
 * pictures.
 */
#include "toolkit/geometry/meshes/TangentSolver.h"

#include <cmath>
#include <utility>
#include <vector>

#include "engine/draw/models/Mesh.h"
#include "toolkit/geometry/numbers/Vector3Extensions.h"

namespace Tessera {

namespace {

struct PictureAxes {
    Vector3 u, v;
};

std::vector<PictureAxes> pictureAxesOf(const Mesh& mesh) {
    const std::vector<Vector3>& positions = mesh.positions();
    const std::vector<int>& corners = mesh.triangles();
    std::vector<PictureAxes> axes(positions.size());
    for (size_t i = 0; i < corners.size(); i += 3) {
        const size_t a = size_t(corners[i]), b = size_t(corners[i + 1]), c = size_t(corners[i + 2]);
        const Vector3 toB = positions[b] - positions[a], toC = positions[c] - positions[a];
        const Vector2 uvB = mesh.uv().at(b) - mesh.uv().at(a), uvC = mesh.uv().at(c) - mesh.uv().at(a);
        // Twice the signed area in the picture, by which both edges are solved for u and v. With
        // uvB (2, 0) and uvC (0, 1) it is 2, and u gets half of toB. Near zero there is no
        // solution.
        const float area = uvB.x * uvC.y - uvC.x * uvB.y;
        if (std::fabs(area) < 1e-12f) continue;
        for (const size_t corner : {a, b, c}) {
            axes[corner].u += (toB * uvC.y - toC * uvB.y) / area;
            axes[corner].v += (toC * uvB.x - toB * uvC.x) / area;
        }
    }
    return axes;
}

}  // namespace

void TangentSolver::Solve(Mesh& mesh) {
    std::vector<Vector4> tangents;
    for (const PictureAxes& axes : pictureAxesOf(mesh)) {
        const Vector3& normal = mesh.normals().at(tangents.size());
        const auto alongSurface = [&](const Vector3& way) { return (way - normal * dot(normal, way)).normalized(); };
        Vector3 tangent = alongSurface(axes.u);
        // Of `right`, almost nothing would be left along a surface whose normal points along x, so
        // `up` serves there.
        if (tangent == Vector3::zero) tangent = alongSurface(std::fabs(normal.x) < 0.9f ? Vector3::right : Vector3::up);
        tangents.push_back({tangent.x, tangent.y, tangent.z, dot(cross(normal, tangent), axes.v) < 0 ? -1.0f : 1.0f});
    }
    mesh.setTangents(std::move(tangents));
}

}  // namespace Tessera
