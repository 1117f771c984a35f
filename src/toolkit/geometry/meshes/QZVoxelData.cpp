/*
 * Turns a block of packed voxel values into compact lists and these into coloured quads.
 * `SetVoxelData` drops empty cells and stores a palette index, a face mask and three coordinates
 * for each voxel that remains. `GetOuterQuads` reads those lists back and makes one quad for each
 * face that the mask names.
 */
#include "toolkit/geometry/meshes/QZVoxelData.h"

#include <algorithm>
#include <utility>

namespace Tessera {

RECORD(QZVoxelData) {
    FIELD(name);
    FIELD(position);
    FIELD(sizeX);
    FIELD(sizeY);
    FIELD(sizeZ);
    FIELD(colorComponents);
    FIELD(colorIndexes);
    FIELD(visabilityMask);
    FIELD(positionComponents);
}

namespace {

// Each face has its bit in the mask and its corners as signs from the middle, going round the same
// way seen from outside. A mask of 10, which is 2 + 8, shows the sides at -x and +y. Bit 1 has no
// face here.
constexpr struct {
    int bit;
    Vector3 corners[4];
} kVoxelFaces[] = {
    {2, {{-1, -1, 1}, {-1, 1, 1}, {-1, 1, -1}, {-1, -1, -1}}},
    {4, {{1, 1, 1}, {1, -1, 1}, {1, -1, -1}, {1, 1, -1}}},
    {8, {{1, 1, 1}, {1, 1, -1}, {-1, 1, -1}, {-1, 1, 1}}},
    {16, {{-1, -1, 1}, {-1, -1, -1}, {1, -1, -1}, {1, -1, 1}}},
    {32, {{1, 1, -1}, {1, -1, -1}, {-1, -1, -1}, {-1, 1, -1}}},
    {64, {{1, -1, 1}, {1, 1, 1}, {-1, 1, 1}, {-1, -1, 1}}},
};

// The lowest byte is red, or blue when `colorFormat` is 1. The top byte is the face mask, so alpha
// only tells whether it is zero.
Pixel voxelColor(std::uint32_t value, int colorFormat) {
    Pixel color(std::uint8_t(value), std::uint8_t(value >> 8), std::uint8_t(value >> 16), value >> 24 ? 255 : 0);
    if (colorFormat == 1) std::swap(color.r, color.b);
    return color;
}

}  // namespace

void QZVoxelData::SetVoxelData(const VoxelMatrix& matrix, int colorFormat) {
    sizeX = matrix.sizeX, sizeY = matrix.sizeY, sizeZ = matrix.sizeZ;
    colorComponents.clear(), colorIndexes.clear(), visabilityMask.clear(), positionComponents.clear();
    // Set `position` before the call, because it goes into the stored coordinates here.
    const Vector3 offset = Vector3{float(sizeX), float(sizeY), float(sizeZ)} * 0.5f + position - Vector3::one;
    std::vector<Pixel> palette;
    for (int cell = 0; cell < sizeX * sizeY * sizeZ; ++cell) {
        const std::uint32_t value = matrix.values.at(size_t(cell));
        const Pixel color = voxelColor(value, colorFormat);
        // This comes before empty cells are skipped, so the palette may also hold colours that no
        // stored voxel uses.
        int index = GetColorIndex(palette, color);
        if (index < 0) index = int(palette.size()), palette.push_back(color);
        if (!(value >> 24)) continue;
        // x runs fastest, then y, then z. With `sizeX` 4 and `sizeY` 3, cell 17 is at x 1, y 1, z
        // 1.
        const Vector3 p =
            Vector3{float(cell % sizeX), float(cell / sizeX % sizeY), float(cell / sizeX / sizeY)} - offset;
        colorIndexes.push_back(index);
        visabilityMask.push_back(int(value >> 24));
        // Negating both x and z is half a turn about the y axis, not a mirroring.
        positionComponents.insert(positionComponents.end(), {-p.x, p.y, -p.z});
    }
    for (const Pixel color : palette)
        colorComponents.insert(colorComponents.end(), {color.r, color.g, color.b, color.a});
}

std::vector<Vector3> QZVoxelData::Positions() const {
    std::vector<Vector3> positions;
    for (size_t i = 0; i + 2 < positionComponents.size(); i += 3)
        positions.push_back({positionComponents[i], positionComponents[i + 1], positionComponents[i + 2]});
    return positions;
}

std::vector<Pixel> QZVoxelData::Colors() const {
    std::vector<Pixel> colors;
    for (size_t i = 0; i + 3 < colorComponents.size(); i += 4)
        colors.emplace_back(colorComponents[i], colorComponents[i + 1], colorComponents[i + 2], colorComponents[i + 3]);
    return colors;
}

int QZVoxelData::GetColorIndex(const std::vector<Pixel>& c, Pixel test) {
    const auto found = std::ranges::find(c, test);
    return found == c.end() ? -1 : int(found - c.begin());
}

// The numbers are places in the stored lists, not cells of the matrix.
std::vector<int> QZVoxelData::GetOuterVoxels() const {
    std::vector<int> outer;
    for (size_t i = 0; i < visabilityMask.size(); ++i)
        if (visabilityMask[i]) outer.push_back(int(i));
    return outer;
}

std::vector<QZQuad> QZVoxelData::GetOuterQuads() const {
    constexpr float kHalfEdge = 0.49999997f, kScale = 0.01f;
    const std::vector<Vector3> positions = Positions();
    const std::vector<Pixel> colors = Colors();
    std::vector<QZQuad> quads;
    for (const int voxel : GetOuterVoxels()) {
        const Vector3& middle = positions.at(size_t(voxel));
        const Color color = colors.at(size_t(colorIndexes.at(size_t(voxel)))).color();
        for (const auto& face : kVoxelFaces) {
            // With the middle at 1 along an axis, the corners lie at about 0.5 and 1.5, and at
            // 0.005 and 0.015 after scaling.
            const auto corner = [&](int i) { return (middle + face.corners[i] * kHalfEdge) * kScale; };
            if (visabilityMask[size_t(voxel)] & face.bit)
                quads.emplace_back(corner(0), corner(1), corner(2), corner(3), color);
        }
    }
    return quads;
}

}  // namespace Tessera
