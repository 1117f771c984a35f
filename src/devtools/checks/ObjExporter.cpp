/*
 * Turns the mesh of a renderer into OBJ text, with its places, normals and texture coordinates
 * first and then the faces of each sub-mesh under its material.
 */
#include "devtools/checks/ObjExporter.h"

#include "engine/core/Text.h"
#include "engine/data/Files.h"
#include "engine/draw/models/Material.h"
#include "engine/draw/models/Mesh.h"

namespace game {

namespace {

std::string objLine(std::string kind, std::initializer_list<float> numbers) {
    for (const float number : numbers) kind += " " + toText(number);
    return kind + "\n";
}

// OBJ counts from 1, and one index serves place, texture coordinate and normal alike. The corners
// 0, 1, 2 become the line "f 1/1/1 2/2/2 3/3/3".
std::string objFaces(const std::vector<int>& corners) {
    std::string text;
    for (std::size_t i = 0; i < corners.size(); ++i) {
        const std::string number = std::to_string(corners[i] + 1);
        text += (i % 3 == 0 ? "f " : " ") + number + "/" + number + "/" + number + (i % 3 == 2 ? "\n" : "");
    }
    return text;
}

}  // namespace

std::string ObjExporter::MeshToString(const MeshRenderer& renderer) {
    const Mesh& mesh = *renderer.mesh;
    std::string text = "g " + renderer.object().name + "\n";
    for (const Vector3& place : mesh.positions()) text += objLine("v", {place.x, place.y, place.z});
    text += "\n";
    for (const Vector3& normal : mesh.normals()) text += objLine("vn", {normal.x, normal.y, normal.z});
    text += "\n";
    for (const Vector2& uv : mesh.uv()) text += objLine("vt", {uv.x, uv.y});
    for (int part = 0; part < mesh.subMeshCount(); ++part) {
        // Sub-mesh and material go together by index; at() throws if the list of materials is too
        // short.
        const std::string& material = renderer.materials.at(std::size_t(part))->name;
        text += "\nusemtl " + material + "\nusemap " + material + "\n" + objFaces(mesh.triangles(part));
    }
    return text;
}

void ObjExporter::MeshToFile(const MeshRenderer& renderer, const std::filesystem::path& file) {
    // The text is complete before the write begins, so a missing material throws without touching
    // the file.
    files::write(std::filesystem::absolute(file), MeshToString(renderer));
}

}  // namespace game
