/*
 * Produces 64-bit numbers with a xorshift generator over a ring of sixteen words, and derives
 * floats and ranges from them. Each float or range uses up exactly one number, so adding or
 * leaving out a draw shifts everything after it in the stream. The second half writes, reads and
 * compares call traces; it does not touch the random state.
 */
#include "config/PRNG.h"

#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>

#include <algorithm>
#include <cstdlib>
#include <filesystem>

#include "engine/core/Text.h"
#include "engine/data/Assets.h"
#include "engine/data/Files.h"

namespace game {

// A smaller generator spreads the one seed over all sixteen words. Position and trace count go
// back to 0 too, so that Reset repeats the stream from its start. Seeds 0 and 4 give the same
// stream.
void PRNG::InitWithSeed(uint64_t seed) {
    _seed = seed ? seed : 4;  // a state of zeros would never leave zero
    uint64_t x = _seed;
    for (uint64_t& word : s) {
        x ^= x >> 12;
        x ^= x << 25;
        x ^= x >> 27;
        word = x * 0x2545F4914F6CDD1D;
    }
    p = 0;
    calls = 0;
}

// Mixes the word at `p` with the next one and stores the result in that next place. The mask takes
// 15 back to 0 and so depends on the array having sixteen words. The multiplication shapes the
// result and is not stored.
uint64_t PRNG::Next() {
    const uint64_t s0 = s[p];
    p = (p + 1) & 15;
    uint64_t s1 = s[p];
    s1 ^= s1 << 31;
    s[p] = s1 ^ s0 ^ (s1 >> 11) ^ (s0 >> 30);
    return s[p] * 0x106689D45497FDB5;
}

// The highest numbers round up to 2^64, which gives exactly 1.
float PRNG::value() {
    // Rounded twice, by way of a double: every stored layout depends on it.
    return float(double(Next())) * 0x1p-64f;
}

float PRNG::Range(float min, float max) { return (max - min) * value() + min; }

int PRNG::Range(int min, int max) {
    const int span = int(int64_t(max) - min);  // wraps
    // Range(5, 8) with a value of 0.5 gives 5 + 1 = 6. A value of 1 would give 8, hence the cap at
    // `max` - 1 below. A span that wrapped below zero can lead under `min`, which the other test
    // catches.
    const int64_t drawn = min + int64_t(value() * float(span));
    return int(drawn < min ? min : std::min(drawn, int64_t(max) - 1));
}

std::string PRNG::path() const { return Assets::current().folder() + "/../PRNG-logs/" + name + ".txt"; }

void PRNG::SaveLog() const {
    std::string text;
    for (const std::string& line : logLines) text += line + "\n";
    std::filesystem::create_directories(std::filesystem::path(path()).parent_path());
    files::write(path(), text);
}

void PRNG::LoadLog() {
    lastLogLines.clear();
    const auto text = files::read(path());
    if (!text) return;
    lastLogLines = split(*text, '\n');
    lastLogLines.pop_back();  // what follows the last line's end
}

std::string PRNG::ShortTrace() {
    std::string trace = "[" + std::to_string(calls++) + "]";
    void* frames[64];
    const int count = backtrace(frames, 64);
    for (int i = 0; i < count; ++i) {
        Dl_info function;
        if (!dladdr(frames[i], &function) || !function.dli_sname) continue;
        // Null for names that are not C++ ones, and then the raw name is used. The text comes from
        // malloc, so it is released with free, which accepts null.
        char* plain = abi::__cxa_demangle(function.dli_sname, nullptr, nullptr, nullptr);
        const std::string line = ShortTraceLine("   at " + std::string(plain ? plain : function.dli_sname));
        std::free(plain);
        const auto isPartOfDrawing = [&](const char* part) { return line.find(part) != line.npos; };
        if (!isPartOfDrawing("PRNG") && !isPartOfDrawing("Deterministic")) trace += "\t" + line;
    }
    return trace;
}

// Cuts the prefix and the arguments: "   at game::A::b(int)" becomes "game::A::b".
std::string PRNG::ShortTraceLine(std::string_view frame) {
    frame.remove_prefix(std::min<size_t>(6, frame.size()));  // "   at "
    return std::string(frame.substr(0, frame.find('(')));
}

// Compares piece by piece at the same position, so one extra caller marks what follows as
// different as well. Pieces beyond the shorter trace are left out.
std::string PRNG::LinesUntilDifferent(std::string_view traceA, std::string_view traceB) {
    const auto a = split(traceA, '\t'), b = split(traceB, '\t');
    std::string current = "Current trace:", logged = "Logged trace:";
    for (size_t i = 0; i < std::min(a.size(), b.size()); ++i) {
        const char* mark = a[i] == b[i] ? "\n       " : "\n => ";
        current += mark + a[i];
        logged += mark + b[i];
    }
    return current + "\n" + logged;
}

int PRNG::GetFirstDiffIndex(std::string_view a, std::string_view b) {
    const std::u16string unitsA = toUtf16(a), unitsB = toUtf16(b);
    const size_t shorter = std::min(unitsA.size(), unitsB.size());
    for (size_t i = 0; i < shorter; ++i)
        if (unitsA[i] != unitsB[i]) return int(i);
    return -1;
}

}  // namespace game
