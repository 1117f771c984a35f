/*
 * Draws numbers from one 64-bit state per run, unless `otherChance` supplies the bits; every shape
 * and range is built on `bits()`.
 */
#include "engine/core/Random.h"

#include "engine/core/OtherChance.h"

namespace engine {
namespace {
PerRun<std::uint64_t> randomState(1);
}

PerRun<std::uint32_t (*)()> otherChance;

void Random::seed(std::uint64_t seed) { randomState = seed * 2 + 1; }

std::uint32_t Random::bits() {
    if (const auto other = *otherChance) return other();
    // A 64-bit step whose upper half is stirred once more.
    std::uint64_t& state = *randomState;
    state += 0x9e3779b97f4a7c15;
    std::uint64_t mixed = (state ^ state >> 30) * 0xbf58476d1ce4e5b9;
    mixed = (mixed ^ mixed >> 27) * 0x94d049bb133111eb;
    return std::uint32_t(mixed >> 32);
}

// A float holds 24 bits exactly, so the largest draw divides to exactly 1.
float Random::value() { return float(bits() >> 8) / float((1 << 24) - 1); }

float Random::range(float least, float most) { return least + (most - least) * value(); }

int Random::range(int least, int end) {
    // Scales by the upper half of a 64-bit product: for 0 to 6, bits of 0x80000000 give 3.
    return end <= least ? least : least + int(std::uint64_t(bits()) * std::uint64_t(std::int64_t(end) - least) >> 32);
}

// Volume grows with the cube of the radius, so the cube root spreads points evenly: 0.125 becomes
// 0.5.
Vector3 Random::insideUnitSphere() { return onUnitSphere() * std::cbrt(value()); }

Vector3 Random::onUnitSphere() {
    const float z = range(-1.0f, 1.0f), angle = range(0.0f, 2 * kPi), radius = std::sqrt(std::max(0.0f, 1 - z * z));
    return {radius * std::cos(angle), radius * std::sin(angle), z};
}

Vector2 Random::insideUnitCircle() {
    // Area grows with the square, hence the square root.
    const float angle = range(0.0f, 2 * kPi), radius = std::sqrt(value());
    return {radius * std::cos(angle), radius * std::sin(angle)};
}

}  // namespace engine
