#pragma once
#include <cstddef>
#include <span>
#include <vector>

#include "engine/core/SceneObject.h"

// A battle is larger than the processor's cache, and waiting for memory would be most of its frame. What stands here
// lets those waits overlap. None of it changes anything but the speed.
namespace engine {

inline constexpr std::size_t kCacheLine = 64;

/// Has the processor load these bytes while it goes on with other work. Any address will do.
inline void fetchAhead(const void* start, std::size_t size = 1) {
    for (std::size_t at = 0; at < size; at += kCacheLine) __builtin_prefetch(static_cast<const char*>(start) + at);
}

/// Components of one type lie side by side, and frames go through them in that order: those after this one are next.
inline void fetchThoseAfter(const Component& component) {
    fetchAhead(reinterpret_cast<const char*>(&component) + 24 * kCacheLine, 2 * kCacheLine);
}

/// Objects that are about to be worked on after some frames of rest. Each alone would be a dozen waits in a row, for
/// its components and for what is below it.
class ColdObjects {
public:
    void add(const SceneObject& object) { level_.push_back(&object); }
    /// All that were added since the last call, side by side.
    void fetchAhead();

private:
    std::vector<const SceneObject*> level_, below_;
};

/// Goes through a list of components in which those that sleep have left gaps.
template <class T>
class GapSkipper {
public:
    /// A visit may leave new gaps, but the list must not grow.
    template <class Visit>
    void forEach(const std::vector<T*>& places, Visit visit) {
        const std::size_t count = noteTaken(places);
        for (std::size_t i = 0; i < count; ++i) {
            if (i + kAhead < count) {
                fetchAhead(*taken_[i + kAhead], 2 * kCacheLine);
                if (const T* nearer = *taken_[i + kAhead / 2]) fetchAhead(&nearer->object().localPosition());
            }
            if (T* each = *taken_[i]) visit(*each);
        }
    }

private:
    static constexpr std::size_t kAhead = 16;

    /// Without a branch: the processor would guess wrong at every gap.
    std::size_t noteTaken(const std::vector<T*>& places) {
        if (taken_.size() < places.size()) taken_.resize(places.size());
        std::size_t count = 0;
        for (T* const& place : places) {
            taken_[count] = &place;
            count += place != nullptr;
        }
        return count;
    }

    std::vector<T* const*> taken_;
};

}  // namespace engine
