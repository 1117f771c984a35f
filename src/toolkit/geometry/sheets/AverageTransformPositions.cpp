/*
 * Reads grid places from object names and collects the neighbours of its own object from a list.
 */
#include "toolkit/geometry/sheets/AverageTransformPositions.h"

#include <charconv>
#include <cstdlib>
#include <stdexcept>
#include <string>
#include <utility>

namespace Tessera {

COMPONENT(AverageTransformPositions) {
    FIELD(radius);
    FIELD(lockPosition);
    FIELD(lockX);
    FIELD(lockZ);
}

namespace {

std::pair<int, int> placeInGrid(const std::string& name) {
    const char* end = name.data() + name.size();
    int x = 0, z = 0;
    const auto first = std::from_chars(name.data(), end, x);
    // Reading *first.ptr at the end of the name is fine, as a std::string ends in a zero
    // character. Text after the second number is ignored.
    if (first.ec == std::errc() && *first.ptr == '_' && std::from_chars(first.ptr + 1, end, z).ec == std::errc())
        return {x, z};
    throw std::invalid_argument("\"" + name + "\" is not the name of a point in a grid, as 03_12 is");
}

}  // namespace

void AverageTransformPositions::CalculateClosestTransforms(const std::vector<Ref<SceneObject>>& list) {
    allTransforms = list;
    const auto [ownX, ownZ] = placeInGrid(object().name);
    for (const Ref<SceneObject>& other : list) {
        if (other == &object()) continue;
        const auto [x, z] = placeInGrid(other->name);
        // One step along one axis: 03_12 gets 02_12, 04_12, 03_11 and 03_13, while 04_13 is two
        // steps away.
        if (std::abs(x - ownX) + std::abs(z - ownZ) <= 1) transformsToWatch.push_back(other);
    }
}

}  // namespace Tessera
