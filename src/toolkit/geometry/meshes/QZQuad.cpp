/*
 * Splits a quad along the diagonal from b to d into two triangles and writes its corners, normals,
 * colours and indices into the lists of a larger mesh. Its normal is that of the first triangle,
 * so it is meant for flat quads.
 */
#include "toolkit/geometry/meshes/QZQuad.h"

namespace Tessera {

using engine::Color;
using engine::Vector3;

QZQuad::QZQuad(const Vector3& a, const Vector3& b, const Vector3& c, const Vector3& d, const Color& color)
    : face{{{a, b, d}, {b, c, d}}}, col(color), postitions{a, b, c, d} {
    // The triangles' own normals point to the other side than the quad should face.
    for (QZTriangle3D& triangle : face) triangle.normal = -triangle.normal;
}

std::vector<Vector3>& QZQuad::GetVertexArray(std::vector<Vector3>& array, int offset) const {
    for (const Vector3& corner : postitions) array.at(size_t(offset++)) = corner;
    return array;
}

std::vector<Vector3>& QZQuad::GetNormalArray(std::vector<Vector3>& array, int offset) const {
    for (int i = 0; i < 4; ++i) array.at(size_t(offset + i)) = face[0].normal;
    return array;
}

std::vector<Color>& QZQuad::GetColorsArray(std::vector<Color>& array, int offset) const {
    for (int i = 0; i < 4; ++i) array.at(size_t(offset + i)) = col;
    return array;
}

std::vector<int>& QZQuad::GetTrianglesArray(std::vector<int>& array, int offsetQuadCount, int offset) const {
    // Follows the same diagonal, between corners 1 and 3, as `face`. With two quads before it,
    // this writes 8, 9, 11, 11, 9, 10.
    for (const int corner : {0, 1, 3, 3, 1, 2}) array.at(size_t(offset++)) = 4 * offsetQuadCount + corner;
    return array;
}

bool QZQuad::SharesVertexWith(const QZQuad& quad) const {
    for (const QZTriangle3D& own : face)
        for (const QZTriangle3D& other : quad.face)
            if (own.SharesVertexWith(other)) return true;
    return false;
}

}  // namespace Tessera
