#pragma once
#include <cstdint>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/draw/Picture.h"
#include "toolkit/geometry/meshes/QZQuad.h"

namespace Tessera {

/// Cells as an import tool delivers them: the lower three bytes are the colour, the highest is the mask of open faces.
struct VoxelMatrix {
    int sizeX = 0, sizeY = 0, sizeZ = 0;
    std::vector<std::uint32_t> values;  // x runs fastest, then y
};

/// A model of little cubes, of which only the visible ones are kept. Lists that do not fit each other throw
/// std::out_of_range when they are read.
struct QZVoxelData {
    std::string name;
    Vector3 position;
    int sizeX = -1, sizeY = -1, sizeZ = -1;
    std::vector<unsigned char> colorComponents;  // the palette: red, green, blue, alpha
    std::vector<int> colorIndexes;               // for each voxel
    std::vector<int> visabilityMask;             // for each voxel; 2, 4, 8, 16, 32 and 64 are -x, +x, +y, -y, -z and +z
    std::vector<float> positionComponents;       // three for each voxel

    /// Centres the model and mirrors x and z. Colour format 1 has blue in the lowest byte, all others red.
    void SetVoxelData(const VoxelMatrix& matrix, int colorFormat);

    std::vector<Vector3> Positions() const;
    std::vector<Pixel> Colors() const;
    int VoxelMaxCount() const { return int(positionComponents.size() / 3); }
    /// -1 when it is not there.
    static int GetColorIndex(const std::vector<Pixel>& c, Pixel test);
    std::vector<int> GetOuterVoxels() const;
    /// One for each open face; a voxel is a hundredth of a unit wide.
    std::vector<QZQuad> GetOuterQuads() const;
};

}  // namespace Tessera
