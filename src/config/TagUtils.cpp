/*
 * Filters content by tags and draws from it by weight. Both RandomTaggedForCriteria overloads
 * collect matching items, shuffle them, thin them out with keepOneOfEach and shuffle again; the
 * one with constraints also draws by Chance. Lists hold plain pointers into the caller's
 * collection, which must outlive them. With a seeded PRNG the sequence of draws is part of the
 * result: adding, dropping or reordering a shuffle changes what later draws give.
 */
#include "config/TagUtils.h"

#include <algorithm>

#include "engine/core/Component.h"

namespace game {

RECORD(TagConstraints) {
    FIELD(prerequisiteTags);
    FIELD(min);
    FIELD(max);
}

namespace {

bool hasTag(const ITagged& item, const std::string& tag) {
    return std::ranges::find(item.Tags(), tag) != item.Tags().end();
}

}  // namespace

std::string TagUtils::StripNumbers(std::string_view text) {
    std::string stripped(text);
    // Digits go wherever they stand, not only at the end: "2Kills30" becomes "Kills" too.
    std::erase_if(stripped, [](char c) { return c >= '0' && c <= '9'; });
    return stripped;
}

bool TagUtils::MatchesTags(const ITagged& item, const TagConstraints& constraints) {
    // An empty list of prerequisites matches every item.
    return std::ranges::all_of(constraints.prerequisiteTags,
                               [&](const std::string& tag) { return hasTag(item, tag) || tag == item.name(); });
}

int TagUtils::IntForGivenProbabilities(const std::vector<float>& weights, PRNG* random) {
    float total = 0;
    for (float weight : weights) total += weight;
    // The draw comes before the test for an empty list, so even that uses up one number of the
    // stream.
    const float drawn = range(total, random);
    // Written as a negation so that NaN, for which each comparison is false, also gives -1.
    if (!(drawn >= 0) || weights.empty()) return -1;

    float sum = 0;
    // Walks the running sum until it passes the draw. Weights 1 and 3 with 2.5 drawn: 1 is not
    // above it, 4 is, so index 1 wins. The strict comparison skips weights of zero.
    for (size_t i = 0; i < weights.size(); ++i)
        if ((sum += weights[i]) > drawn) return int(i);
    // Reached when the sum never passes the draw, as when all weights are zero; the last index
    // then wins.
    return int(weights.size()) - 1;
}

const ITagged* TagUtils::WeightedRandomElement(const Items& items, PRNG* random) {
    std::vector<float> weights;
    for (const ITagged* item : items) weights.push_back(item->Chance());
    // For an empty list the -1 turns into a huge index, and at() throws std::out_of_range.
    return items.at(size_t(IntForGivenProbabilities(weights, random)));
}

void TagUtils::keepOneOfEach(const std::vector<std::string>& exclusiveTags, Items& items) {
    // The order of tags and items decides who stays. Take A with x, B with x and y, C with y: x
    // before y drops B and keeps A and C, while y before x drops C, then B, and keeps only A.
    for (const std::string& tag : exclusiveTags) {
        const auto first = std::ranges::find_if(items, [&](const ITagged* item) { return hasTag(*item, tag); });
        if (first == items.end()) continue;
        items.erase(std::remove_if(first + 1, items.end(), [&](const ITagged* item) { return hasTag(*item, tag); }),
                    items.end());
    }
}

TagUtils::Items TagUtils::RandomTaggedForCriteria(const Items& collection, const std::vector<std::string>& tags,
                                                  std::vector<std::string>* exclusiveTags, PRNG* random) {
    Items result;
    for (const ITagged* item : collection)
        if (std::ranges::all_of(tags, [&](const std::string& tag) { return hasTag(*item, tag); }))
            result.push_back(item);
    // This order decides which item survives an exclusive tag, since keepOneOfEach keeps the first
    // one it meets.
    Shuffle(result, random);
    if (exclusiveTags) {
        Shuffle(*exclusiveTags, random);
        keepOneOfEach(*exclusiveTags, result);
    }
    Shuffle(result, random);
    return result;
}

TagUtils::Items TagUtils::RandomTaggedForCriteria(const Items& collection, std::vector<TagConstraints> tagConstraints,
                                                  std::vector<std::string> exclusiveTags, PRNG& random) {
    Items result;
    Shuffle(tagConstraints, &random);
    for (const TagConstraints& constraints : tagConstraints) {
        // The upper bound of Range is exclusive, hence the + 1.
        int count = random.Range(constraints.min, constraints.max + 1);
        Items candidates;
        for (const ITagged* item : collection) {
            if (!MatchesTags(*item, constraints)) continue;
            if (std::ranges::find(result, item) != result.end())
                --count;
            else
                candidates.push_back(item);
        }
        for (; count > 0 && !candidates.empty(); --count) {
            const ITagged* taken = WeightedRandomElement(candidates, &random);
            result.push_back(taken);
            std::erase(candidates, taken);
        }
    }
    Shuffle(result, &random);
    Shuffle(exclusiveTags, &random);
    // Runs after the counts are met, so the result can end up with fewer items than a constraint's
    // min.
    keepOneOfEach(exclusiveTags, result);
    Shuffle(result, &random);
    return result;
}

}  // namespace game
