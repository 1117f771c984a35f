/*
 * Turns four corner objects into a subdivided patch in the owner's space. Check compares the
 * corners with the last built patch and sets rebuild, which BuildMeshQuad clears as it builds
 * anew. The first four built vertices therefore have to remain the corners, for Check and for the
 * normals that DrawGizmos shows.
 */
#include "toolkit/geometry/sheets/TransformQuad.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/Log.h"
#include "foundation/debug/Gizmos.h"
#include "toolkit/geometry/sheets/InjectUvs.h"
#include "toolkit/geometry/sheets/TransfromCopyUV.h"

namespace Tessera {

RECORD(TransformQuad) {
    FIELD(verts);
    FIELD(rotateUvs);
    FIELD(gizmoNormals);
    FIELD(uvSource);
}

bool TransformQuad::hasAllCorners() const {
    return verts.size() == 4 && std::ranges::all_of(verts, [](const SceneObject* each) { return each != nullptr; });
}

void TransformQuad::InjectUvs(Tessera::InjectUvs& source) {
    // The comparison has to come before the assignment, or a new source would go unnoticed.
    rebuild |= uvSource != &source || source.dirty();
    uvSource = source;
}

void TransformQuad::Check(const SceneObject& owner) {
    const bool isBuilt = !built.vertices.empty();
    // A patch is built exactly when all corners were there, so a difference means that one was
    // lost or the set became complete.
    rebuild |= isBuilt != hasAllCorners() || rotateUvs != rotateUvsCache;
    // Compares in the owner's space, so moving the owner and its corners together causes no
    // rebuild. The squared limit stands for a distance of 0.00001.
    for (size_t i = 0; isBuilt && !rebuild && i < 4; ++i)
        rebuild = (owner.toLocal(corner(i)) - built.vertices[i]).squaredLength() >= 1e-10f;
}

void TransformQuad::BuildMeshQuad(const SceneObject& owner, int index, bool flip, int subdivisionLevel) {
    const bool isNews = std::exchange(rebuild, false);
    rotateUvsCache = rotateUvs;
    built.clear();
    if (!hasAllCorners()) {
        // Logged only if a rebuild was due, so repeated calls for an unchanged incomplete quad
        // stay quiet.
        if (isNews) log::error("quad " + std::to_string(index) + " needs four objects as its corners", &owner);
        return;
    }
    for (size_t i = 0; i < 4; ++i) built.vertices.push_back(owner.toLocal(corner(i)));
    for (size_t i = 0; i < 4; ++i) {
        const Vector3 here = built.vertices[i], next = built.vertices[(i + 1) % 4], last = built.vertices[(i + 3) % 4];
        // Each corner takes its normal from the two edges that meet there. For corners (0,0,0),
        // (0,0,1), (1,0,1), (1,0,0) the product at the first is (0,-1,0), so the unflipped quad
        // faces up.
        const Vector3 normal = cross((next - here).normalized(), (here - last).normalized());
        built.normals.push_back((flip ? normal : -normal).normalized());
        built.uv.push_back(uvOf(i));
        built.colors.push_back(Color::white);
    }
    built.triangles = flip ? std::vector{0, 3, 1, 1, 3, 2} : std::vector{0, 1, 3, 3, 1, 2};
    built.Subdivide(subdivisionLevel);
    // Rests on all quads having equally many vertices: with 25 each, the quad with index 2 starts
    // at 50.
    firstVertex = index * int(built.vertices.size());
    for (int& vertex : built.triangles) vertex += firstVertex;
}

// An injected source wins and is not rotated. Otherwise the copied or unit square coordinate turns
// about the middle: at 90 degrees, corner 0 goes from (0,0) to (1,0).
Vector2 TransformQuad::uvOf(size_t i) const {
    if (uvSource) return uvSource->GetUvForTransform(*verts[i]);
    constexpr Vector2 kSquare[] = {{0, 0}, {0, 1}, {1, 1}, {1, 0}}, kMiddle{0.5f, 0.5f};
    const Ref<TransfromCopyUV> copied = verts[i]->component<TransfromCopyUV>();
    const Vector2 out = (copied ? copied->GetUv() : kSquare[i]) - kMiddle;
    const float cosine = std::cos(rotateUvs * kRadians), sine = std::sin(rotateUvs * kRadians);
    return kMiddle + Vector2{out.x * cosine - out.y * sine, out.x * sine + out.y * cosine};
}

void TransformQuad::DrawGizmos(bool flip) const {
    using game::Gizmos;
    if (!hasAllCorners()) return;
    Gizmos::current().color = Color::grey;
    for (size_t i = 0; i < 4; ++i) Gizmos::DrawLine(corner(i), corner(i + 1));
    Gizmos::DrawLine(corner(1), corner(3));
    const Vector3 middle = (corner(0) + corner(1) + corner(2) + corner(3)) / 4;
    // Computed from the corners as they are now, so it shows even before anything is built.
    const Vector3 normal = cross((middle - corner(0)).normalized(), (middle - corner(1)).normalized()).normalized();
    Gizmos::DrawRay(middle, normal * (flip ? -0.3f : 0.3f));
    if (!gizmoNormals || built.normals.empty()) return;
    Gizmos::current().color = Color::blue;
    for (size_t i = 0; i < 4; ++i) Gizmos::DrawRay(corner(i), built.normals[i] * 0.5f);
}

}  // namespace Tessera
