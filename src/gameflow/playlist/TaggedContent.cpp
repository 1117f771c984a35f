/*
 * Checks content against wanted tags, all of which must be present, and rebuilds the tags from a
 * name.
 */
#include "gameflow/playlist/TaggedContent.h"

#include <algorithm>

#include "engine/core/Text.h"

namespace game {

ASSET(TaggedContent) { FIELD(tags); }

bool TaggedContent::matchesTag(const std::string& tag) const { return std::ranges::find(tags, tag) != tags.end(); }

// An empty list matches any content.
bool TaggedContent::matchesTags(const std::vector<std::string>& wanted) const {
    return std::ranges::all_of(wanted, [this](const std::string& tag) { return matchesTag(tag); });
}

void TaggedContent::updateName(const std::string& newName) {
    name = newName;
    tags = split(lowered(newName), '_');
}

}  // namespace game
