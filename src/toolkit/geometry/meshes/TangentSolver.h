#pragma once
namespace engine {
class Mesh;
}

namespace Tessera {

class TangentSolver {
public:
    /// Gives each corner of a mesh with normals and texture coordinates the way along its surface in which u grows.
    /// Where the picture does not tell, any way along the surface is taken.
    static void Solve(engine::Mesh& mesh);
};

}  // namespace Tessera
