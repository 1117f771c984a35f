#pragma once
#include <span>
#include <vector>

#include "engine/core/Curve.h"

namespace Tessera {

/// Changes to the keys of a curve that may be made every frame: the curve keeps its memory.
namespace CurveKeys {

using Key = engine::Curve::Key;

void replace(engine::Curve& curve, std::span<const Key> keys);
/// Where it stands now; -1 when the curve has a key at that time already.
int add(engine::Curve& curve, const Key& key);
/// The key gets the slope between its neighbours, times `weight`: 1 is round, 0 halts at the key.
void smooth(std::vector<Key>& keys, size_t index, float weight);
void smoothAll(std::vector<Key>& keys, float weight);

/// Lets `change` work on a list of the keys.
template <class Change>
void edit(engine::Curve& curve, Change change) {
    thread_local std::vector<Key> keys;
    keys = curve.keys();
    change(keys);
    replace(curve, keys);
}

}  // namespace CurveKeys

}  // namespace Tessera
