#pragma once
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "config/PRNG.h"
#include "engine/core/Random.h"

namespace game {

/// Content that is chosen by its tags, and among equals by its weight.
class ITagged {
public:
    virtual ~ITagged() = default;
    virtual const std::string& name() const = 0;
    virtual const std::vector<std::string>& Tags() const = 0;
    virtual float Chance() const = 0;
};

/// "Take `min` to `max` of those that carry all these tags."
struct TagConstraints {
    std::vector<std::string> prerequisiteTags;  // the record's own name counts as a tag
    int min = 1;
    int max = 1;
};

/// Choosing among tagged content. Without a random stream the choice is for looks only.
class TagUtils {
public:
    using Items = std::vector<const ITagged*>;

    /// "Kills3" gives "Kills": records that differ by number share their texts.
    static std::string StripNumbers(std::string_view text);
    static bool MatchesTags(const ITagged& item, const TagConstraints& constraints);
    /// An index, drawn by weight; -1 when there are no weights.
    static int IntForGivenProbabilities(const std::vector<float>& weights, PRNG* random = nullptr);
    /// There must be at least one item.
    static const ITagged* WeightedRandomElement(const Items& items, PRNG* random = nullptr);

    /// Every item that carries all `tags`, in random order. Of those that share an exclusive tag only one stays. The
    /// exclusive tags are left in the order in which they were applied.
    static Items RandomTaggedForCriteria(const Items& collection, const std::vector<std::string>& tags,
                                         std::vector<std::string>* exclusiveTags = nullptr, PRNG* random = nullptr);
    /// As many items as the constraints ask for.
    static Items RandomTaggedForCriteria(const Items& collection, std::vector<TagConstraints> tagConstraints,
                                         std::vector<std::string> exclusiveTags, PRNG& random);

    /// One draw for each place, over the whole list: a little uneven, but the number of draws is fixed.
    template <class T>
    static void Shuffle(std::vector<T>& list, PRNG* random = nullptr) {
        const int count = int(list.size());
        for (T& item : list) std::swap(item, list[random ? random->Range(0, count) : engine::Random::range(0, count)]);
    }

private:
    static float range(float max, PRNG* random) {
        return random ? random->Range(0.0f, max) : engine::Random::range(0.0f, max);
    }
    static void keepOneOfEach(const std::vector<std::string>& exclusiveTags, Items& items);
};

}  // namespace game
