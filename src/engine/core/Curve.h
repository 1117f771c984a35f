#pragma once
#include <vector>

namespace engine {

/// A smooth line through keys. Outside its keys it holds the end values, unless it wraps; without keys it is 0.
class Curve {
public:
    struct Key {
        float time = 0, value = 0;
        float in = 0, out = 0;  // slopes before and after the key
    };
    enum class Wrap { hold, loop, pingPong };

    Curve() = default;
    explicit Curve(std::vector<Key> keys, Wrap before = Wrap::hold, Wrap after = Wrap::hold);
    static Curve constant(float value) { return Curve({{0, value}}); }
    static Curve linear(float fromTime, float fromValue, float toTime, float toValue);
    /// Level at both ends.
    static Curve easeInOut(float fromTime, float fromValue, float toTime, float toValue);
    /// Smooth slopes through plain points.
    static Curve through(std::vector<Key> points);

    float at(float time) const;
    float operator()(float time) const { return at(time); }
    bool empty() const { return keys_.empty(); }
    float duration() const { return keys_.empty() ? 0 : keys_.back().time; }
    const std::vector<Key>& keys() const { return keys_; }
    /// Keeps the keys in the order of their times; returns where the new one stands.
    int addKey(const Key& key);
    /// Gives the key the slope of the line between its neighbours.
    void smoothKey(int index);

    Wrap before = Wrap::hold, after = Wrap::hold;

private:
    std::vector<Key> keys_;
};

}  // namespace engine
