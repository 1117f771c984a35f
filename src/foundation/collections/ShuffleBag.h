#pragma once
#include <algorithm>
#include <cstddef>
#include <utility>
#include <vector>

#include "engine/core/Random.h"

namespace game {

/// Draws its items in a random order, each once before any comes again. Fill it with `Clear` and `AddRange`.
template <class T>
class ShuffleBag {
public:
    std::vector<T> data;  // in the order of the moment

    int Count() const { return int(data.size()); }
    void Clear() { data.clear(); }
    /// Starts a new round over all items; so does `AddRange`.
    void Add(T item) {
        data.push_back(std::move(item));
        cursor = Count() - 1;
    }
    void AddRange(const std::vector<T>& items) {
        data.insert(data.end(), items.begin(), items.end());
        cursor = Count() - 1;
    }

    /// An empty bag gives an empty value. `chance`, from 0 to 1, says which of those that are left.
    T Next(float chance = engine::Random::value()) {
        cursor = std::min(cursor, Count() - 1);
        if (cursor <= 0) {
            cursor = Count() - 1;
            return data.empty() ? T{} : data[0];
        }
        const int drawn = std::min(int(chance * float(cursor + 1)), cursor);
        std::swap(data[std::size_t(drawn)], data[std::size_t(cursor)]);
        return data[std::size_t(cursor--)];
    }

private:
    int cursor = 0;  // the last one that is still to be drawn in this round
};

}  // namespace game
