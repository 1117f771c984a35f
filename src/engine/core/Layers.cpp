/*
 * Gives layers their numbers, 0 to 31, and keeps for each a mask of those it meets. Reading goes
 * through the outline twice, names first, so that a layer may meet one that is defined further
 * down.
 */
#include "engine/core/Layers.h"

#include <stdexcept>

#include "engine/core/World.h"
#include "engine/data/Field.h"

namespace engine {

Layers& Layers::current() { return World::current().layers; }

void Layers::read(const Outline& outline) {
    for (const Outline& layer : outline.children) {
        // A name that is known already keeps its number and takes no second place.
        if (number(layer.key) >= 0) continue;
        std::size_t free = 0;
        while (free < names_.size() && !names_[free].empty()) ++free;
        if (free == names_.size()) throw ContentError(layer, "there can be no more than 32 layers");
        names_[free] = layer.key;
    }
    for (const Outline& layer : outline.children)
        if (const Outline* meets = layer.child("meets"))
            for (const Outline& other : detail::listEntries(*meets)) {
                if (number(other.text) < 0) throw ContentError(*meets, "there is no layer \"" + other.text + "\"");
                letMeet(number(layer.key), number(other.text));
            }
}

int Layers::number(std::string_view name) const {
    // Free places have empty names, so an empty name must not match.
    for (std::size_t i = 0; i < names_.size(); ++i)
        if (names_[i] == name && !name.empty()) return int(i);
    return -1;
}

void Layers::letMeet(int a, int b) {
    // With a = 1 and b = 3, layer 1 gains the bit 8 and layer 3 the bit 2.
    meets_[std::size_t(a)] |= 1u << b;
    meets_[std::size_t(b)] |= 1u << a;
}

LayerMask layerNamed(std::string_view name) {
    const int number = Layers::current().number(name);
    if (number < 0) throw std::invalid_argument("there is no layer \"" + std::string(name) + "\"");
    return {1u << number};
}

}  // namespace engine
