#pragma once
#include <vector>

#include "toolkit/geometry/meshes/MeshData.h"

namespace Tessera {

class InjectUvs;

/// One patch of a `CreateMeshFromTransforms`: four objects are its corners.
struct TransformQuad {
    std::vector<Ref<SceneObject>> verts = std::vector<Ref<SceneObject>>(4);
    float rotateUvs = 0;  // degrees
    bool gizmoNormals = false;
    Ref<Tessera::InjectUvs> uvSource;

    MeshData built;       // in the owner's space, the four corners first; empty while one of them is missing
    int firstVertex = 0;  // where its triangles expect its vertices in the whole mesh
    bool rebuild = true;

    /// Takes its texture coordinates from there.
    void InjectUvs(Tessera::InjectUvs& source);
    /// Sets `rebuild` if anything has changed.
    void Check(const SceneObject& owner);
    void BuildMeshQuad(const SceneObject& owner, int index, bool flip, int subdivisionLevel);
    void DrawGizmos(bool flip) const;

private:
    bool hasAllCorners() const;
    Vector3 corner(size_t i) const { return verts[i % 4]->position(); }
    Vector2 uvOf(size_t i) const;

    float rotateUvsCache = 0;
};

}  // namespace Tessera
