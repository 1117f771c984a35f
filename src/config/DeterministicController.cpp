/*
 * Hands out random streams by key and derives seeds from text, so that equal text gives an equal
 * seed. `RandomForKey` creates a stream on first use; the `InitializeRandomForKey...` methods
 * fetch it through that and then reset its seed. Date seeds go through `ConcatValues` and then
 * `StringUlongHash`. The default stream is kept apart from the keyed ones and is created when
 * first needed.
 */
#include "config/DeterministicController.h"

#include <algorithm>
#include <cstdio>

#include "engine/core/Random.h"
#include "engine/core/Text.h"

namespace game {

COMPONENT(DeterministicController) { FIELD(keysToDefaultToUnknownSeed); }

namespace {
const std::string kDefaultKey = "default";
}

PRNG& DeterministicController::RandomForKey(std::string_view key) {
    const uint64_t hash = StringUlongHash(key);
    const auto found = generators.find(hash);
    if (found != generators.end()) return found->second;
    const bool isUnknown =
        key == kDefaultKey || std::ranges::find(keysToDefaultToUnknownSeed, key) != keysToDefaultToUnknownSeed.end();
    // A map does not move its nodes, so references handed out earlier stay valid while streams are
    // added.
    return generators.try_emplace(hash, isUnknown ? randomUnknownSeed() : hash, std::string(key)).first->second;
}

PRNG& DeterministicController::InitializeRandomForKeyWithFixedSeed(std::string_view key) {
    PRNG& random = RandomForKey(key);
    random.Reset(StringUlongHash(key));
    return random;
}

PRNG& DeterministicController::InitializeRandomForKeyWithUnknownSeed(std::string_view key) {
    PRNG& random = RandomForKey(key);
    random.Reset(randomUnknownSeed());
    return random;
}

PRNG& DeterministicController::InitializeRandomForKeyWithDate(std::string_view key, Date date, bool unique,
                                                              const Texts& extraValues) {
    PRNG& random = RandomForKey(key);
    // With 5 March 2019 and no extra values, a unique stream "EnemySpawns" hashes
    // "20190305EnemySpawns", the others just "20190305".
    random.Reset(StringUlongHash(ConcatValues(date, unique ? key : "", extraValues)));
    return random;
}

PRNG& DeterministicController::defaultRandom() {
    if (!_defaultRandom) _defaultRandom.emplace(randomUnknownSeed(), kDefaultKey);
    return *_defaultRandom;
}

void DeterministicController::InitializeDefaultRandomWithDate(Date date, const Texts& extraValues) {
    defaultRandom().Reset(StringUlongHash(ConcatValues(date, kDefaultKey, extraValues)));
}

uint64_t DeterministicController::randomUnknownSeed() {
    const auto draw = [] { return uint64_t(Random::range(0, std::numeric_limits<int>::max())); };
    const uint64_t first = draw();
    return first * draw();
}

// Works on UTF-16 units and lets the 64 bits wrap. The shift stays between 3 and 10: for "A" (65)
// it is ((3 + 65 + 0) & 7) + 3 = 7. A change here changes the seeds made from keys and dates.
uint64_t DeterministicController::StringUlongHash(std::string_view text) {
    uint64_t hash = 0x63E7A385E803;
    uint64_t shift = 3, index = 0;
    for (const char16_t unit : toUtf16(text)) {
        shift = ((shift + unit + index++) & 7) + 3;
        hash = (hash + (hash << shift)) ^ unit;
    }
    return hash;
}

std::string DeterministicController::ConcatValues(Date date, std::string_view key, const Texts& extraValues) {
    char digits[32];
    // The padding keeps dates apart: without it, 11 January and 1 November 2019 would both give
    // "2019111".
    std::snprintf(digits, sizeof digits, "%04d%02u%02u", int(date.year()), unsigned(date.month()),
                  unsigned(date.day()));
    std::string text = digits + std::string(key);
    for (const std::string& value : extraValues) text += "\t" + value;
    return text;
}

}  // namespace game
