/*
 * Stores a three-dimensional grid in one flat vector and translates between world positions,
 * fractional indices and cells. `UpdateWorldPosition` can move the box without touching the
 * values, since a cell is found by its share of the box's extent. Lookups of single cells end in
 * `cellAt`, which checks the range and throws; the `Try` forms test beforehand and return false
 * instead. Location tests leave out the faces of the box, whereas index tests include the first
 * and the last cell.
 */
#pragma once
#include <algorithm>
#include <cmath>
#include <span>
#include <stdexcept>
#include <utility>
#include <vector>

#include "toolkit/geometry/shapes/QZBounds.h"

namespace Tessera {

/// A lattice of values laid over a box in the world. What has no "Try" in its name throws std::out_of_range outside.
template <class T>
class SpatialType {
public:
    /// The numbers are the highest indices: there is one cell more along each axis.
    template <class Box>
    SpatialType(int width, int height, int depth, const Box& b)
        : maxIndex{float(width), float(height), float(depth)},
          x_width(width + 1),
          y_height(height + 1),
          z_depth(depth + 1) {
        // Has to come before the sizes are multiplied, where a negative count turned into `size_t`
        // would become huge.
        if (std::min({width, height, depth}) < 0) throw std::invalid_argument("a lattice cannot have a negative size");
        UpdateWorldPosition(b);
        cells.resize(size_t(x_width) * size_t(y_height) * size_t(z_depth));
    }

    int Width() const { return x_width; }
    int Height() const { return y_height; }
    int Depth() const { return z_depth; }
    const Vector3& CellSize() const { return cellSpatialSize; }
    const Vector3& Min() const { return minWorld; }
    const Vector3& Max() const { return maxWorld; }
    /// z runs fastest, then y.
    std::span<T> Cells() { return cells; }
    void Reset() { std::ranges::fill(cells, T()); }

    /// The cells keep what they hold. A single cell along an axis is as large as the box,
    void UpdateWorldPosition(const Bounds& b) {
        // A highest index of 5 over a length of 10 gives a cell size of 2, although there are six
        // cells. The divisor is at least 1, so a single cell does not divide by zero.
        minWorld = b.min(), maxWorld = b.max();
        for (int axis = 0; axis < 3; ++axis)
            cellSpatialSize[axis] = std::fabs(maxWorld[axis] - minWorld[axis]) / std::max(maxIndex[axis], 1.0f);
    }
    /// but here it has no size.
    void UpdateWorldPosition(const QZBounds& b) {
        // Has to run first, as it would overwrite the zeros set below.
        UpdateWorldPosition(b.bounds);
        for (int axis = 0; axis < 3; ++axis)
            if (maxIndex[axis] == 0) cellSpatialSize[axis] = 0;
    }

    /// With the fractions.
    Vector3 GetSpatialIndex(const Vector3& p) const {
        // In a box from 0 to 10 with highest index 5, the coordinate 5 gives 2.5. Axes with a
        // single cell are skipped and stay 0, so the extent of a flat box is not divided by there.
        Vector3 index;
        for (int axis = 0; axis < 3; ++axis)
            if (maxIndex[axis] > 0)
                index[axis] = (p[axis] - minWorld[axis]) / (maxWorld[axis] - minWorld[axis]) * maxIndex[axis];
        return index;
    }
    /// 0 along an axis with a single cell.
    Vector3 GetPositionForIndex(int x, int y, int z) const {
        // Undoes `GetSpatialIndex`: in a box from 0 to 10 with highest index 5, index 2 lies at 4.
        Vector3 p{float(x), float(y), float(z)};
        for (int axis = 0; axis < 3; ++axis)
            p[axis] =
                maxIndex[axis] > 0 ? p[axis] / maxIndex[axis] * (maxWorld[axis] - minWorld[axis]) + minWorld[axis] : 0;
        return p;
    }
    /// The faces of the box are not inside.
    bool IsPositionInside(const Vector3& p) const {
        // Strict on both sides, so a box that is flat along an axis contains nothing.
        return minWorld.x < p.x && p.x < maxWorld.x && minWorld.y < p.y && p.y < maxWorld.y && minWorld.z < p.z &&
               p.z < maxWorld.z;
    }
    bool IsIndexInside(int i, int j, int k) const {
        return i >= 0 && i < x_width && j >= 0 && j < y_height && k >= 0 && k < z_depth;
    }

    T& GetAtIndex(int x, int y, int z) { return cells[cellAt(x, y, z)]; }
    const T& GetAtIndex(int x, int y, int z) const { return cells[cellAt(x, y, z)]; }
    T& GetAtLocation(const Vector3& location) { return cells[cellAt(location)]; }
    const T& GetAtLocation(const Vector3& location) const { return cells[cellAt(location)]; }
    void SetAtIndex(T value, int x, int y, int z) { GetAtIndex(x, y, z) = std::move(value); }
    void SetAtLocation(T value, const Vector3& position) { GetAtLocation(position) = std::move(value); }

    bool TryGetAtIndex(int x, int y, int z, T& result) const {
        result = IsIndexInside(x, y, z) ? GetAtIndex(x, y, z) : T();
        return IsIndexInside(x, y, z);
    }
    bool TryGetAtLocation(const Vector3& location, T& result) const {
        const bool isInside = IsPositionInside(location);
        result = isInside ? GetAtLocation(location) : T();
        return isInside;
    }
    bool TrySetAtIndex(T value, int x, int y, int z) {
        if (IsIndexInside(x, y, z)) SetAtIndex(std::move(value), x, y, z);
        return IsIndexInside(x, y, z);
    }
    bool TrySetAtLocation(T value, const Vector3& position) {
        if (IsPositionInside(position)) SetAtLocation(std::move(value), position);
        return IsPositionInside(position);
    }

private:
    size_t cellAt(int x, int y, int z) const {
        if (!IsIndexInside(x, y, z)) throw std::out_of_range("this cell lies outside the lattice");
        // With 3 cells along y and 4 along z, (1, 2, 3) is cell (1 * 3 + 2) * 4 + 3 = 23.
        return (size_t(x) * size_t(y_height) + size_t(y)) * size_t(z_depth) + size_t(z);
    }
    size_t cellAt(const Vector3& location) const {
        // Cuts off the fraction, so 2.9 means cell 2. Converting a float too large for int is
        // undefined, and NaN fails the comparison, so both become -1, which the overload above
        // rejects.
        const auto whole = [](float index) { return std::fabs(index) < 1e9f ? int(index) : -1; };
        const Vector3 index = GetSpatialIndex(location);
        return cellAt(whole(index.x), whole(index.y), whole(index.z));
    }

    Vector3 minWorld, maxWorld, maxIndex, cellSpatialSize;
    int x_width, y_height, z_depth;
    std::vector<T> cells;
};

}  // namespace Tessera
