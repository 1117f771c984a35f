#pragma once
#include <chrono>
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "config/PRNG.h"
#include "foundation/OnlyOne.h"

namespace game {

/// The random streams whose draws can be repeated, by key. Daily missions seed them from the date, so that every player
/// gets the same one. A stream stays where it is; only its seed changes.
class DeterministicController : public Component {
public:
    using Date = std::chrono::year_month_day;
    using Texts = std::vector<std::string>;

    std::vector<std::string> keysToDefaultToUnknownSeed;  // the others start from a seed that their key gives

    static Ref<DeterministicController> instance() { return onlyOne<DeterministicController>(); }

    PRNG& RandomForKey(std::string_view key);
    PRNG& InitializeRandomForKeyWithFixedSeed(std::string_view key);
    PRNG& InitializeRandomForKeyWithUnknownSeed(std::string_view key);
    /// Streams that are not `unique` all get the same seed on that date.
    PRNG& InitializeRandomForKeyWithDate(std::string_view key, Date date, bool unique, const Texts& extraValues = {});

    /// Not the stream with the key "default".
    PRNG& defaultRandom();
    void InitializeDefaultRandomWithDate(Date date, const Texts& extraValues = {});
    void InitializeDefaultRandomWithUnknownSeed() { defaultRandom().Reset(randomUnknownSeed()); }
    float value() { return defaultRandom().value(); }
    int range(int min, int max) { return defaultRandom().Range(min, max); }
    float range(float min, float max) { return defaultRandom().Range(min, max); }

    static uint64_t randomUnknownSeed();
    static uint64_t StringUlongHash(std::string_view text);
    /// "20190305EnemySpawns", then each extra value after a tab.
    static std::string ConcatValues(Date date, std::string_view key, const Texts& extraValues);

private:
    std::optional<PRNG> _defaultRandom;
    std::map<uint64_t, PRNG> generators;  // by the hash of their key
};

}  // namespace game
