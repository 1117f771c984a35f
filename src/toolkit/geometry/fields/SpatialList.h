/*
 * Keeps a `std::vector` in each lattice cell and adds, removes and clears values there. Calls by
 * index and by location reach the same lists through the lookups of `SpatialType`, which throw
 * when the cell does not exist. The `Try` forms ask first whether the place is inside and leave
 * the lattice alone if not. Values are compared with ==, and duplicates are looked for in one cell
 * only.
 */
#pragma once
#include <algorithm>
#include <vector>

#include "toolkit/geometry/fields/SpatialType.h"

namespace Tessera {

/// A lattice with a list in each cell.
template <class T>
class SpatialList : public SpatialType<std::vector<T>> {
    using List = std::vector<T>;

public:
    using SpatialType<List>::SpatialType;

    void AddAtIndex(const T& value, int i, int j, int k) { this->GetAtIndex(i, j, k).push_back(value); }
    void AddAtLocation(const T& value, const Vector3& location) { this->GetAtLocation(location).push_back(value); }
    void AddWithoutDuplicatesAtIndex(const T& value, int i, int j, int k) { addOnce(this->GetAtIndex(i, j, k), value); }
    void AddWithoutDuplicatesAtLocation(const T& value, const Vector3& location) {
        addOnce(this->GetAtLocation(location), value);
    }

    // --- False outside.
    bool TryAddAtIndex(const T& value, int i, int j, int k) {
        // The comma turns the void call into true, and && skips it outside, so the lookup cannot
        // throw.
        return this->IsIndexInside(i, j, k) && (AddAtIndex(value, i, j, k), true);
    }
    bool TryAddAtLocation(const T& value, const Vector3& location) {
        return this->IsPositionInside(location) && (AddAtLocation(value, location), true);
    }
    // True also when the value was already there, for the answer only says whether the place is
    // inside.
    bool TryAddWithoutDuplicatesAtIndex(const T& value, int i, int j, int k) {
        return this->IsIndexInside(i, j, k) && (AddWithoutDuplicatesAtIndex(value, i, j, k), true);
    }
    bool TryAddWithoutDuplicatesAtLocation(const T& value, const Vector3& location) {
        return this->IsPositionInside(location) && (AddWithoutDuplicatesAtLocation(value, location), true);
    }

    void ClearAtIndex(int i, int j, int k) { this->GetAtIndex(i, j, k).clear(); }
    void ClearAtLocation(const Vector3& location) { this->GetAtLocation(location).clear(); }
    void ClearAll() {
        for (List& list : this->Cells()) list.clear();
    }

    // --- Each takes out the first that it finds, and says whether there was one.
    bool RemoveAtIndex(const T& value, int i, int j, int k) { return removeOnce(this->GetAtIndex(i, j, k), value); }
    bool RemoveAtLocation(const T& value, const Vector3& position) {
        return removeOnce(this->GetAtLocation(position), value);
    }
    // Walks the cells in storage order and stops at the first hit; the same value in other cells
    // stays.
    bool Remove(const T& value) {
        for (List& list : this->Cells())
            if (removeOnce(list, value)) return true;
        return false;
    }

private:
    static void addOnce(List& list, const T& value) {
        if (std::find(list.begin(), list.end(), value) == list.end()) list.push_back(value);
    }
    static bool removeOnce(List& list, const T& value) {
        const auto found = std::find(list.begin(), list.end(), value);
        if (found == list.end()) return false;
        // Later values move down one place, so their order holds, but references and iterators
        // from here on become invalid.
        list.erase(found);
        return true;
    }
};

}  // namespace Tessera
