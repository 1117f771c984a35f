#pragma once
#include <algorithm>
#include <functional>
#include <span>
#include <stdexcept>
#include <utility>
#include <vector>

namespace game {

/// A list that is always in order.
template <class T, class Less = std::less<T>>
class SortedList {
public:
    explicit SortedList(Less comparer = {}) : comparer(std::move(comparer)) {}

    void Add(T item) {
        const auto place = std::upper_bound(data.begin(), data.end(), item, comparer);
        data.insert(place, std::move(item));
    }
    /// Whatever the index, the new item goes where it belongs; so it does in `Replace`.
    void Insert(int index, T item) {
        if (index < 0 || index > Count()) throw std::out_of_range("no such place in the list");
        Add(std::move(item));
    }
    void Replace(int index, T item) {
        RemoveAt(index);
        Add(std::move(item));
    }
    void RemoveAt(int index) {
        if (index < 0 || index >= Count()) throw std::out_of_range("no such place in the list");
        data.erase(data.begin() + index);
    }
    bool Remove(const T& item) {
        const int index = IndexOf(item);
        if (index >= 0) RemoveAt(index);
        return index >= 0;
    }
    void Clear() { data.clear(); }

    /// -1 when it is not there.
    int IndexOf(const T& item) const {
        const auto found = std::find(data.begin(), data.end(), item);
        return found == data.end() ? -1 : int(found - data.begin());
    }
    bool Contains(const T& item) const { return IndexOf(item) >= 0; }
    /// Throws when the items do not fit into the array from that index on.
    void CopyTo(std::span<T> array, int start) const {
        if (start < 0 || std::size_t(start) + data.size() > array.size())
            throw std::out_of_range("no room for the list");
        std::ranges::copy(data, array.begin() + start);
    }
    int Count() const { return int(data.size()); }
    const T& operator[](int index) const { return data.at(std::size_t(index)); }
    auto begin() const { return data.begin(); }
    auto end() const { return data.end(); }

private:
    std::vector<T> data;
    Less comparer;
};

}  // namespace game
