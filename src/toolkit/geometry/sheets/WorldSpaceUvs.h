#pragma once
namespace engine {
class Mesh;
}

namespace Tessera {

class WorldSpaceUvs {
public:
    /// Lays the picture on each triangle along the axis that its first corner faces. A corner that several triangles
    /// share keeps what the last one gave it.
    static void CreateBoxUvs(engine::Mesh& mesh, float scale);
};

}  // namespace Tessera
