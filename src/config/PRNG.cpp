#include "config/PRNG.h"

#include <algorithm>

namespace game {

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
}

uint64_t PRNG::Next() {
    const uint64_t s0 = s[p];
    p = (p + 1) & 15;
    uint64_t s1 = s[p];
    s1 ^= s1 << 31;
    s[p] = s1 ^ s0 ^ (s1 >> 11) ^ (s0 >> 30);
    return s[p] * 0x106689D45497FDB5;
}

float PRNG::value() {
    // Rounded twice, by way of a double: every stored layout depends on it.
    return float(double(Next())) * 0x1p-64f;
}

float PRNG::Range(float min, float max) { return (max - min) * value() + min; }

int PRNG::Range(int min, int max) {
    const int span = int(int64_t(max) - min);  // wraps
    const int64_t drawn = min + int64_t(value() * float(span));
    return int(drawn < min ? min : std::min(drawn, int64_t(max) - 1));
}

}  // namespace game
