/*
 * Keeps one mesh in step with a list of quads. Each update compares the settings with those of the
 * last build, lets the quads check themselves and rebuilds the ones that need it. If anything
 * changed, rebuildMesh joins their stored pieces, and handOverMesh passes the result to the
 * renderer and the collider.
 */
#include "toolkit/geometry/sheets/CreateMeshFromTransforms.h"

#include <utility>

#include "engine/draw/models/Material.h"
#include "engine/draw/models/MeshRenderer.h"
#include "engine/physics/MeshCollider.h"
#include "toolkit/geometry/meshes/TangentSolver.h"
#include "toolkit/geometry/sheets/InjectUvs.h"
#include "toolkit/geometry/sheets/WorldSpaceUvs.h"

namespace Tessera {

COMPONENT(CreateMeshFromTransforms) {
    FIELD(quads);
    FIELD(material);
    FIELD(makeMaterialInstance);
    FIELD(injectUvs);
    FIELD(useInjectedUvs);
    FIELD(collision);
    FIELD(flipWindingOrder);
    FIELD(worldSpaceUvs);
    FIELD(worldSpaceUvsScale);
    FIELD(createRenderer);
    FIELD(rendererCastShadows);
    FIELD(rendererReceiveShadows);
    FIELD(subdivisionLevel);
    FIELD(rebuildEveryFrame);
    FIELD(gizmoDrawFaces);
    MESSAGE(drawGizmos);
}

void CreateMeshFromTransforms::update() {
    const Settings now{collision, flipWindingOrder, worldSpaceUvs, worldSpaceUvsScale, subdivisionLevel, quads.size()};
    // The exchange stands first so that the new settings are stored even when rebuildEveryFrame is
    // set.
    dirty |= std::exchange(builtWith_, now) != now || rebuildEveryFrame;
    for (size_t k = 0; k < quads.size(); ++k) {
        TransformQuad& quad = quads[k];
        if (useInjectedUvs) quad.InjectUvs(*injectUvs);
        quad.Check(object());
        dirty |= quad.rebuild;
        // Once dirty is set, all later quads are rebuilt too; earlier ones keep their built data.
        if (dirty) quad.BuildMeshQuad(object(), int(k), flipWindingOrder, subdivisionLevel);
    }
    if (std::exchange(dirty, false)) rebuildMesh();
}

void CreateMeshFromTransforms::rebuildMesh() {
    const auto append = [](auto& to, const auto& from) { to.insert(to.end(), from.begin(), from.end()); };
    MeshData all;
    for (const TransformQuad& quad : quads) {
        // If a quad was built for firstVertex 8 but only 4 vertices precede it now, shift is -4
        // and index 9 becomes 5.
        const int shift = int(all.vertices.size()) - quad.firstVertex;  // one before it may have dropped out
        for (const int vertex : quad.built.triangles) all.triangles.push_back(vertex + shift);
        append(all.vertices, quad.built.vertices);
        append(all.normals, quad.built.normals);
        append(all.uv, quad.built.uv);
        append(all.colors, quad.built.colors);
    }
    all.fill(*mesh);
    if (worldSpaceUvs) WorldSpaceUvs::CreateBoxUvs(*mesh, worldSpaceUvsScale);
    if (useInjectedUvs) mesh->recalculateNormals();
    // Tangents follow from normals and UVs, so this comes after both have been replaced.
    TangentSolver::Solve(*mesh);
    handOverMesh();
}

void CreateMeshFromTransforms::handOverMesh() {
    // A renderer that is already there keeps its material.
    if (object().component<MeshRenderer>()) {
        mesh.showOn(object());
    } else if (createRenderer) {
        MeshRenderer& renderer = mesh.showOn(object());
        renderer.setMaterial(material);
        if (makeMaterialInstance) renderer.ownMaterial();
    }
    if (!collision) return;
    const Ref<MeshCollider> collider = object().component<MeshCollider>();
    (collider ? *collider : object().add<MeshCollider>()).mesh = *mesh;
}

void CreateMeshFromTransforms::drawGizmos() {
    if (!gizmoDrawFaces) return;
    for (const TransformQuad& quad : quads) quad.DrawGizmos(flipWindingOrder);
}

}  // namespace Tessera
