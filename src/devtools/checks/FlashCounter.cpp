/*
 * Finds flashing in a run of pictures, once by brightness and once by redness. Each picture first
 * updates the state of its pixels and a histogram of recent changes for each cell. Overlapping
 * fields then sum up those cells and keep a bit history of their own changes, from which the
 * flashes are counted. The worst field makes the reading. The state carries over between calls, so
 * look() needs the pictures in order, and a new picture size starts afresh.
 */
#include "devtools/checks/FlashCounter.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/Picture.h"

namespace game {

namespace {

/// How much light each value of a channel gives.
const std::array<float, 256>& light() {
    // The sRGB curve to linear light, worked out once on first use, so that a pixel costs lookups
    // instead of calls of pow.
    static const std::array<float, 256> table = [] {
        std::array<float, 256> values;
        for (std::size_t i = 0; i < values.size(); ++i) {
            const float value = float(i) / 255;
            values[i] = value <= 0.04045f ? value / 12.92f : std::pow((value + 0.055f) / 1.055f, 2.4f);
        }
        return values;
    }();
    return table;
}

}  // namespace

FlashCounter::Sample FlashCounter::brightness(float red, float green, float blue) {
    const float value = 0.2126f * red + 0.7152f * green + 0.0722f * blue;
    return {value, value < 0.8f};
}

FlashCounter::Sample FlashCounter::redness(float red, float green, float blue) {
    // Black would pass the test of shares as 0 >= 0, so red must be above zero. Red 0.5 with green
    // and blue 0.05 gives 128 and counts, as 0.5 >= 0.48.
    return {std::max(0.0f, (red - green - blue) * 320), red > 0 && red >= 0.8f * (red + green + blue)};
}

FlashCounter::Reading FlashCounter::look(const engine::Picture& picture) {
    if (picture.width() != width_ || picture.height() != height_) begin(picture.width(), picture.height());
    Reading worst;
    for (Signal& signal : signals_) {
        noteChanges(signal, picture);
        for (Field& field : signal.fields) {
            noteChanges(signal, field);
            const int count = flashes(field);
            // Strictly more, so on a tie brightness, which comes first, stays in the reading.
            if (count > worst.flashes) worst = {count, &signal == &signals_[1]};
        }
    }
    return worst;
}

void FlashCounter::begin(int width, int height) {
    width_ = width, height_ = height;
    // At 1920 x 1080 a cell is 40 pixels wide, which makes 48 columns and 37 x 19 overlapping
    // fields.
    cellSize_ = float(height) / kRows;
    columns_ = int(std::ceil(float(width) / cellSize_));
    for (Signal& signal : signals_) {
        signal.spots.assign(std::size_t(width) * std::size_t(height), {});
        signal.fields.clear();
        for (int bottom = 0; bottom <= kRows - kFieldHeight; ++bottom)
            for (int left = 0; left <= std::max(0, columns_ - kFieldWidth); ++left)
                signal.fields.push_back({left, bottom});
    }
}

// Measures from the extremes since the last change, so a slow rise adds up: with a step of 0.1,
// the values 0.30, 0.36, 0.41 are a rise at the third. After it only a fall can follow, measured
// from the highest value reached. The first picture just sets both extremes.
int FlashCounter::change(Spot& spot, const Sample& now, float step) {
    if (now.value > spot.most.value) spot.most = now;
    if (now.value < spot.least.value) spot.least = now;
    const auto differs = [&](const Sample& before) {
        return std::fabs(now.value - before.value) >= step && (now.counts || before.counts);
    };
    const int direction = spot.direction <= 0 && differs(spot.least)  ? 1
                          : spot.direction >= 0 && differs(spot.most) ? -1
                                                                      : 0;
    if (direction) spot.least = spot.most = now, spot.direction = direction;
    return direction;
}

void FlashCounter::noteChanges(Signal& signal, const engine::Picture& picture) const {
    signal.cells.assign(std::size_t(columns_ * kRows), {});
    std::size_t i = 0;
    for (int y = 0; y < height_; ++y) {
        Cell* const row = &signal.cells[std::size_t(std::min(int(float(y) / cellSize_), kRows - 1) * columns_)];
        for (int x = 0; x < width_; ++x, ++i) {
            const auto color = picture.pixels()[i];
            Spot& spot = signal.spots[i];
            const int direction =
                change(spot, signal.sample(light()[color.r], light()[color.g], light()[color.b]), signal.step);
            Cell& cell = row[int(float(x) / cellSize_)];
            for (const int way : {0, 1}) {
                int& age = spot.age[std::size_t(way)];
                // Way 0 is to less, 1 to more. An age of kRate means no such change within the
                // last second.
                age = direction == (way ? 1 : -1) ? 0 : std::min(age + 1, kRate);
                if (age < kTogether) ++cell[std::size_t(way)][std::size_t(age)];
            }
        }
    }
}

void FlashCounter::noteChanges(const Signal& signal, Field& field) const {
    field.changes <<= 1, field.returns <<= 1;
    int less = 0, more = 0;  // spots
    // Spots that changed before the field's own last change belong to that one and must not count
    // again.
    const int youngest = std::min(++field.age, kTogether);
    for (int y = field.bottom; y < field.bottom + kFieldHeight; ++y)
        for (int x = field.left; x < std::min(field.left + kFieldWidth, columns_); ++x)
            for (std::size_t age = 0; age < std::size_t(youngest); ++age) {
                const Cell& cell = signal.cells[std::size_t(y * columns_ + x)];
                less += cell[0][age], more += cell[1][age];
            }
    const float quarter = cellSize_ * cellSize_ * kFieldWidth * kFieldHeight / 4;
    const int direction = more > less ? 1 : -1;
    if (direction == field.direction || float(std::max(less, more)) < quarter) return;
    // With 50000 spots one way and 40000 the other, 150000 < 160000, and the change is dropped.
    if (3 * std::max(less, more) < 4 * std::min(less, more)) return;  // something moves there
    field.changes |= 1;
    // This reads the field's age, so it must come before the reset in the next line.
    field.returns |= float(spotsThatReturned(signal, field, direction)) >= quarter;
    field.direction = direction, field.age = 0;
}

int FlashCounter::spotsThatReturned(const Signal& signal, const Field& field, int direction) const {
    const auto pixel = [this](int cells) { return int(std::ceil(float(cells) * cellSize_)); };
    const int right = std::min(pixel(field.left + kFieldWidth), width_);
    const int top = std::min(pixel(field.bottom + kFieldHeight), height_);
    const int youngest = std::min(field.age, kTogether);
    int count = 0;
    for (int y = pixel(field.bottom); y < top; ++y)
        for (int x = pixel(field.left); x < right; ++x) {
            const Spot& spot = signal.spots[std::size_t(y * width_ + x)];
            const int age = spot.age[direction > 0], before = spot.age[direction < 0];
            count += age < youngest && age < before && before < kRate;
        }
    return count;
}

int FlashCounter::flashes(const Field& field) {
    int count = 0;
    bool hasBegun = false;
    // Goes from the oldest picture to the newest. A change that doesn't take back the one before
    // begins a new flash instead of ending one. Up, down, up, down makes two flashes, not three,
    // as no change serves twice.
    for (int age = kRate - 1; age >= 0; --age) {
        if (!(field.changes >> age & 1)) continue;
        const bool ends = hasBegun && (field.returns >> age & 1);
        count += ends;
        hasBegun = !ends;
    }
    return count;
}

}  // namespace game
