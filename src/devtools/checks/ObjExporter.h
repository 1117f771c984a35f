#pragma once
#include <filesystem>
#include <string>

#include "engine/draw/models/MeshRenderer.h"

namespace game {

/// Writes a mesh as Wavefront OBJ, as it is: in its own space, and left-handed. Throws unless the renderer names a
/// material for each sub-mesh.
struct ObjExporter {
    static std::string MeshToString(const MeshRenderer& renderer);
    static void MeshToFile(const MeshRenderer& renderer, const std::filesystem::path& file);
};

}  // namespace game
