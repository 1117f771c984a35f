#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace game {

/// A stream of random numbers in which the same seed gives the same draws on every machine.
class PRNG {
public:
    PRNG(uint64_t seed, std::string name) : name(std::move(name)) { InitWithSeed(seed); }

    std::string name;

    void InitWithSeed(uint64_t seed);
    /// Starts over from the last seed.
    void Reset() { InitWithSeed(_seed); }
    void Reset(uint64_t seed) { InitWithSeed(seed); }

    uint64_t Next();
    /// From 0 to 1, both included.
    float value();
    float Float(float maxValue) { return value() * maxValue; }
    float Range(float min, float max);
    /// From `min` to `max` - 1. An empty range gives `min` - 1, so test for empty lists first.
    int Range(int min, int max);

    // --- For developers who look for the draw at which two runs part ways: note a trace at each draw, keep the log of
    // one run, and compare the other with it.
    std::vector<std::string> logLines, lastLogLines;
    std::string path() const;
    void SaveLog() const;
    void LoadLog();
    /// "[3]", then who called, the innermost first, with tabs between them.
    std::string ShortTrace();
    static std::string ShortTraceLine(std::string_view frame);
    static std::string LinesUntilDifferent(std::string_view traceA, std::string_view traceB);
    /// In 16-bit units; -1 when there is no difference.
    static int GetFirstDiffIndex(std::string_view a, std::string_view b);

private:
    std::array<uint64_t, 16> s;
    int p = 0;
    uint64_t _seed = 0;
    int calls = 0;  // of ShortTrace since the last seeding
};

}  // namespace game
