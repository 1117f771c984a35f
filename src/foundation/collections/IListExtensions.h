#pragma once
#include <utility>

#include "engine/core/Random.h"

namespace game::IListExtensions {

/// A little uneven, but always as many draws as there are items.
template <class List>
void Shuffle(List& list) {
    const int count = int(list.size());
    for (int i = 0; i < count; ++i) {
        using std::swap;
        swap(list[std::size_t(i)], list[std::size_t(engine::Random::range(0, count))]);
    }
}

}  // namespace game::IListExtensions
