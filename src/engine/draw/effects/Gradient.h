#pragma once
#include <string>
#include <vector>

#include "engine/data/Field.h"

namespace engine {

/// Colours that blend into each other. In content: "0 #ffffff, 0.7 #ff8800, 1 #ff880000". Without keys it is white.
class Gradient {
public:
    struct Key {
        float time = 0;
        Color color;
    };
    std::vector<Key> keys;  // in the order of their times

    Color at(float time) const;
};

template <>
inline constexpr bool isPlainField<Gradient> = true;
void parseField(const std::string& text, Gradient& value);
std::string printField(const Gradient& gradient);

/// A number drawn anew each time, between two bounds. In content: "2" or "1.5 2".
struct Range {
    float from = 0, to = 0;
    Range() = default;
    Range(float value) : from(value), to(value) {}
    Range(float from, float to) : from(from), to(to) {}
};

template <>
inline constexpr bool isPlainField<Range> = true;
void parseField(const std::string& text, Range& value);
std::string printField(const Range& range);

}  // namespace engine
