#pragma once
#include <array>
#include <vector>

#include "toolkit/geometry/shapes/QZTriangle3D.h"

namespace Tessera {

/// Four corners of one colour, seen from where they go round clockwise.
class QZQuad {
    using Vector3 = engine::Vector3;
    using Color = engine::Color;

public:
    std::array<QZTriangle3D, 2> face;
    Color col;
    std::array<Vector3, 4> postitions;

    QZQuad(const Vector3& a, const Vector3& b, const Vector3& c, const Vector3& d, const Color& color);

    // --- Each writes its four entries, or six indices, from `offset` on. The list must have room for them.
    std::vector<Vector3>& GetVertexArray(std::vector<Vector3>& array, int offset) const;
    std::vector<Vector3>& GetNormalArray(std::vector<Vector3>& array, int offset) const;
    std::vector<Color>& GetColorsArray(std::vector<Color>& array, int offset) const;
    /// `offsetQuadCount` quads come before this one in the mesh.
    std::vector<int>& GetTrianglesArray(std::vector<int>& array, int offsetQuadCount, int offset) const;

    std::vector<Vector3> GetVertexArray() const { return {postitions.begin(), postitions.end()}; }
    std::vector<Vector3> GetNormalArray() const { return std::vector<Vector3>(4, face[0].normal); }

    bool SharesVertexWith(const QZQuad& quad) const;
};

}  // namespace Tessera
