#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

struct Outline;

/// A set of layers.
struct LayerMask {
    std::uint32_t bits = 0;

    static constexpr LayerMask all() { return {~0u}; }
    bool has(int layer) const { return bits >> layer & 1; }
    friend bool operator==(LayerMask, LayerMask) = default;
};

/// The up to 32 layers that scene objects stand on, and which of them meet. Content defines them (content/layers.txt).
class Layers {
public:
    /// Each line: a layer; below it "meets a, b, c". Meeting is mutual.
    void read(const Outline& outline);

    /// -1 when there is no such layer.
    int number(std::string_view name) const;
    const std::string& name(int layer) const { return names_[std::size_t(layer)]; }
    LayerMask metBy(int layer) const { return {meets_[std::size_t(layer)]}; }
    void letMeet(int a, int b);

    /// The running world's own.
    static Layers& current();

private:
    std::array<std::string, 32> names_{"default"};
    std::array<std::uint32_t, 32> meets_{1};
};

/// The mask of layers given by name: `layers("enemies", "pickups")`. Throws for an unknown one.
LayerMask layerNamed(std::string_view name);
template <class... Names>
LayerMask layers(const Names&... names) {
    return {(0u | ... | layerNamed(names).bits)};
}

}  // namespace engine
