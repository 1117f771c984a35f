#pragma once
#include <algorithm>
#include <utility>
#include <vector>

namespace game {

/// Remembers the last `size` items. As long as it is not full it also holds empty values.
template <class T>
class HistoricalSet {
public:
    explicit HistoricalSet(int size) : history(std::size_t(std::max(size, 1))) {}

    void Add(T item) {
        history[head] = std::move(item);
        head = (head + 1) % history.size();
    }
    bool Contains(const T& item) const { return std::find(history.begin(), history.end(), item) != history.end(); }
    /// In no particular order.
    const std::vector<T>& History() const { return history; }

private:
    std::vector<T> history;
    std::size_t head = 0;
};

}  // namespace game
