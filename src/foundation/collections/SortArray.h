/*
 * Orders vectors, scene objects, named things and texts, either through comparers handed to a
 * standard sort or through the functions of the inner namespace. Those all end in SortBy, which
 * makes both directions out of one ascending comparer and sorts the list in place. Elements that
 * compare equal may change places, because std::ranges::sort is not stable.
 */
#pragma once
#include <algorithm>
#include <string>

#include "engine/core/SceneObject.h"
#include "engine/core/Text.h"

namespace game {

/// Orders for std::sort and the like: `std::ranges::sort(children, Transform_SortByName())`.
template <int axis>
struct SortByPosition {
    // Coordinates must not be NaN, as a sort needs a consistent order.
    bool operator()(const engine::Vector3& a, const engine::Vector3& b) const { return a[axis] < b[axis]; }
    bool operator()(const engine::SceneObject* a, const engine::SceneObject* b) const {
        return a->position()[axis] < b->position()[axis];
    }
};
using Vector3_SortByPositionX = SortByPosition<0>;
using Vector3_SortByPositionY = SortByPosition<1>;
using Vector3_SortByPositionZ = SortByPosition<2>;
using Transform_SortByPositionX = SortByPosition<0>;
using Transform_SortByPositionY = SortByPosition<1>;
using Transform_SortByPositionZ = SortByPosition<2>;

/// As in a dictionary.
struct SortByName {
    template <class A, class B>
    bool operator()(const A& a, const B& b) const {
        // Works for whatever has `->name`; elements are dereferenced unchecked, so none may be
        // null.
        return engine::compareTexts(a->name, b->name) < 0;
    }
};
using SceneObject_SortByName = SortByName;
using Transform_SortByName = SortByName;
using Material_SortByName = SortByName;

namespace SortArray {

template <class List, class Less>
void SortBy(List& array, Less less, bool ascending) {
    // Descending swaps the arguments instead of negating the result. With two equal elements a
    // negated `less` would say true both ways, which breaks the strict order that the sort relies
    // on.
    std::ranges::sort(array, [&](const auto& a, const auto& b) { return ascending ? less(a, b) : less(b, a); });
}

template <class List>
void SortEngineObjectsByName(List& array, bool ascending) {
    SortBy(array, SortByName(), ascending);
}
template <class List>
void SortStrings(List& array, bool ascending) {
    SortBy(
        array, [](const auto& a, const auto& b) { return engine::compareTexts(a, b) < 0; }, ascending);
}
template <class List>
void SortVector3OnX(List& array, bool ascending) {
    SortBy(array, SortByPosition<0>(), ascending);
}
template <class List>
void SortVector3OnY(List& array, bool ascending) {
    SortBy(array, SortByPosition<1>(), ascending);
}
template <class List>
void SortVector3OnZ(List& array, bool ascending) {
    SortBy(array, SortByPosition<2>(), ascending);
}

}  // namespace SortArray
}  // namespace game
