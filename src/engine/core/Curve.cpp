/*
 * Evaluates a curve as cubic pieces between keys sorted by time. `at` first brings a time outside
 * the keys back into their range, then finds the two keys around it and blends their values and
 * slopes. That search relies on the order which the constructor and `addKey` keep.
 */
#include "engine/core/Curve.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

float wrapped(float time, float first, float last, Curve::Wrap wrap) {
    const float length = last - first;
    if (wrap == Curve::Wrap::hold || length <= 0) return std::clamp(time, first, last);
    // With keys from 0 to 2, a time of 2.5 makes 1.25 turns: whole 1, fraction 0.25. A loop gives
    // 0.5; pingPong runs odd turns backwards and gives 1.5. Rounding down keeps the fraction
    // positive before the first key, too.
    const float turns = (time - first) / length, whole = std::floor(turns);
    const float fraction = turns - whole;
    const bool back = wrap == Curve::Wrap::pingPong && std::fmod(std::fabs(whole), 2.0f) == 1;
    return first + length * (back ? 1 - fraction : fraction);
}

}  // namespace

Curve::Curve(std::vector<Key> keys, Wrap before, Wrap after) : before(before), after(after), keys_(std::move(keys)) {
    // Stable, so keys of equal time stay in the order given; at that time the last of them counts.
    std::stable_sort(keys_.begin(), keys_.end(), [](const Key& a, const Key& b) { return a.time < b.time; });
}

Curve Curve::linear(float fromTime, float fromValue, float toTime, float toValue) {
    const float slope = fromTime == toTime ? 0 : (toValue - fromValue) / (toTime - fromTime);
    return Curve({{fromTime, fromValue, slope, slope}, {toTime, toValue, slope, slope}});
}

Curve Curve::easeInOut(float fromTime, float fromValue, float toTime, float toValue) {
    // The slopes left out are 0, which makes both ends level.
    return Curve({{fromTime, fromValue}, {toTime, toValue}});
}

Curve Curve::through(std::vector<Key> points) {
    Curve curve(std::move(points));
    for (int i = 0; i < int(curve.keys_.size()); ++i) curve.smoothKey(i);
    return curve;
}

float Curve::at(float time) const {
    if (keys_.empty()) return 0;
    const float first = keys_.front().time, last = keys_.back().time;
    if (time < first) time = wrapped(time, first, last, before);
    if (time > last) time = wrapped(time, first, last, after);
    // Finds the first key later than `time`. The key before it is no later, so the length between
    // them can't be 0.
    const auto next =
        std::upper_bound(keys_.begin(), keys_.end(), time, [](float t, const Key& key) { return t < key.time; });
    if (next == keys_.begin()) return keys_.front().value;
    if (next == keys_.end()) return keys_.back().value;

    const Key &a = next[-1], &b = *next;
    const float length = b.time - a.time, t = (time - a.time) / length;
    // An infinite slope would spoil the sum below.
    if (std::isinf(a.out) || std::isinf(b.in)) return a.value;  // a step
    const float t2 = t * t, t3 = t2 * t;
    return (2 * t3 - 3 * t2 + 1) * a.value + (t3 - 2 * t2 + t) * length * a.out + (3 * t2 - 2 * t3) * b.value +
           (t3 - t2) * length * b.in;
}

int Curve::addKey(const Key& key) {
    const auto after =
        std::upper_bound(keys_.begin(), keys_.end(), key, [](const Key& a, const Key& b) { return a.time < b.time; });
    return int(keys_.insert(after, key) - keys_.begin());
}

void Curve::smoothKey(int index) {
    if (keys_.size() < 2) return;
    const Key& before = keys_[std::size_t(std::max(index - 1, 0))];
    const Key& after = keys_[std::min(std::size_t(index) + 1, keys_.size() - 1)];
    Key& key = keys_[std::size_t(index)];
    // An end key stands in for its own missing neighbour, so it gets the slope of its one piece.
    key.in = key.out = after.time == before.time ? 0 : (after.value - before.value) / (after.time - before.time);
}

}  // namespace engine
