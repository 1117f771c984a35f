#include "toolkit/geometry/curves/CurveKeys.h"

#include <algorithm>

namespace Tessera {

void CurveKeys::replace(engine::Curve& curve, std::span<const Key> keys) {
    const engine::Curve none({}, curve.before, curve.after);
    curve = none;  // copied, not moved
    for (const Key& key : keys) curve.addKey(key);
}

int CurveKeys::add(engine::Curve& curve, const Key& key) {
    return std::ranges::binary_search(curve.keys(), key.time, {}, &Key::time) ? -1 : curve.addKey(key);
}

void CurveKeys::smooth(std::vector<Key>& keys, size_t index, float weight) {
    Key& key = keys.at(index);
    const Key &before = keys[index ? index - 1 : 0], &after = keys[std::min(index + 1, keys.size() - 1)];
    key.in = key.out =
        after.time == before.time ? 0 : weight * (after.value - before.value) / (after.time - before.time);
}

void CurveKeys::smoothAll(std::vector<Key>& keys, float weight) {
    for (size_t i = 0; i < keys.size(); ++i) smooth(keys, i, weight);
}

}  // namespace Tessera
