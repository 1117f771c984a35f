#pragma once
#include <string>
#include <vector>

#include "config/PRNG.h"
#include "engine/core/Component.h"
#include "gameflow/Newcomers.h"

namespace game {

/// Base of quests and missions: they are chosen by name or by tags.
class TaggedContent : public Asset {
public:
    std::vector<std::string> tags;

    /// Letter case counts.
    bool matchesTag(const std::string& tag) const;
    bool matchesTags(const std::vector<std::string>& wanted) const;
    /// The parts of the name between its underscores become the tags.
    void updateName(const std::string& newName);
};

/// An empty list gives an empty value, and leaves the stream where it is.
template <class T>
T drawOne(const std::vector<T>& from, PRNG& stream) {
    return from.empty() ? T() : from[std::size_t(stream.Range(0, int(from.size())))];
}

/// One of those that carry all the tags, or none. What the player is still to meet waits, unless it is all there is.
template <class T>
Ref<T> drawWithTags(std::vector<Ref<T>> from, const std::vector<std::string>& tags, PRNG& stream) {
    std::erase_if(from, [&](const Ref<T>& each) { return !each->matchesTags(tags); });
    Newcomers::leaveOutThoseToCome(from, [](const Ref<T>& each) { return each->name; });
    return drawOne(from, stream);
}

}  // namespace game
