/*
 * Keeps a first-in, first-out queue in a vector used as a ring. Items start at startIndex and wrap
 * past the end; adding to a full ring first straightens it out and lengthens it.
 */
#pragma once
#include <algorithm>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

namespace game {

/// A queue in a ring of slots, of which each item can be reached; 0 is the oldest.
template <class T>
class FastQueue {
public:
    // A growth of at least 1 means that Grow always makes room, even from a capacity of 0.
    FastQueue(int initialCapacity, int growAmount)
        : buffer(std::size_t(std::max(initialCapacity, 0))), growAmount(std::max(growAmount, 1)) {}

    int Count() const { return size; }
    int Capacity() const { return int(buffer.size()); }

    void Enqueue(T item) {
        if (size == Capacity()) Grow();
        buffer[slot(size++)] = std::move(item);
    }
    T Dequeue() {
        // Get throws on an empty queue before anything changes. The slot is left with an empty
        // value, so it keeps nothing of the item.
        T item = std::exchange(Get(0), T{});
        startIndex = int(slot(1));
        --size;
        return item;
    }
    T& Get(int index) {
        if (index < 0 || index >= size) throw std::out_of_range("nothing in the queue at " + std::to_string(index));
        return buffer[slot(index)];
    }
    T& operator[](int index) { return Get(index); }

private:
    std::size_t slot(int index) const { return std::size_t((startIndex + index) % Capacity()); }
    void Grow() {
        // Puts the oldest item first, so that the new slots follow the newest: C A B with start 1
        // becomes A B C.
        std::rotate(buffer.begin(), buffer.begin() + startIndex, buffer.end());
        startIndex = 0;
        buffer.resize(buffer.size() + std::size_t(growAmount));
    }

    std::vector<T> buffer;
    int growAmount;
    int size = 0;
    int startIndex = 0;
};

}  // namespace game
