/*
 * Shows painted pictures to a FlashCounter, one per frame, and checks how many flashes it reports.
 * The counter remembers earlier pictures, so each case starts with a fresh one and shows its
 * frames in order. The tests keep the highest reading, because flashes drop out of the count
 * again.
 */
#include "devtools/checks/FlashCounter.h"

#include <gtest/gtest.h>

#include "engine/draw/Picture.h"

namespace game {
namespace {

TEST(FlashCounter, CountsWhatIsLargeAndStrongEnough) {
    using engine::Pixel;
    const Pixel black(0, 0, 0), white(255, 255, 255), dark(60, 60, 60), dim(115, 115, 115), light(232, 232, 232);
    const Pixel red(120, 0, 0), brown(90, 60, 20);
    const struct {
        const char* name;
        Pixel off, on;
        // The patch of 42 by 16 has 672 pixels and counts, while the strip of 128 by 6 has 768 and
        // does not. What matters is how much lies close together, not the sum.
        int width, height;  // of what flashes
        int times, flashes;
        bool areRed = false;
    } rows[] = {
        {"all of it, once", black, white, 128, 96, 1, 1},
        {"all of it, six times", black, white, 128, 96, 6, 6},
        {"half of what one sees sharply", black, white, 42, 16, 5, 5},
        {"a fifth of that", black, white, 17, 16, 5, 0},
        {"a wide strip", black, white, 128, 6, 5, 0},
        {"a little", dark, dim, 128, 96, 5, 5},
        {"less than a tenth of white", dark, Pixel(100, 100, 100), 128, 96, 5, 0},
        {"light to white", light, white, 128, 96, 5, 0},
        {"dark red", brown, red, 128, 96, 5, 5, true},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        FlashCounter counter;
        FlashCounter::Reading most;
        for (int frame = 0; frame < 70; ++frame) {
            engine::Picture picture(128, 96, row.off);
            // A flash takes eight frames, four off and then four on. Six of them end at frame 48,
            // and the rest of the 70 frames stay off.
            const bool isOn = frame % 8 >= 4 && frame < row.times * 8;
            for (int y = 0; isOn && y < row.height; ++y)
                for (int x = 0; x < row.width; ++x) picture.at(x, y) = row.on;
            const FlashCounter::Reading reading = counter.look(picture);
            if (reading.flashes > most.flashes) most = reading;
        }
        EXPECT_EQ(most.flashes, row.flashes);
        EXPECT_EQ(most.areRed, row.areRed);
    }
}

TEST(FlashCounter, WhatMovesOnIsNoFlash) {
    FlashCounter counter;
    int most = 0;
    for (int frame = 0; frame < 50; ++frame) {
        // Like a caterpillar: its head goes first, then its tail follows. Each step is a quarter of what one sees
        // sharply.
        const int tail = (frame + 10) / 20 * 8, head = 16 + frame / 20 * 8;
        engine::Picture picture(128, 96, engine::Pixel(0, 0, 0));
        for (int y = tail; y < head; ++y)
            for (int x = 0; x < 128; ++x) picture.at(x, y) = engine::Pixel(255, 255, 255);
        most = std::max(most, counter.look(picture).flashes);
    }
    EXPECT_EQ(most, 0);
}

TEST(FlashCounter, ForgetsAfterASecond) {
    FlashCounter counter;
    int most = 0;
    // At 60 frames a second this is ten seconds with 20 flashes. A reading of 2 at most shows that
    // the older ones were dropped.
    for (int frame = 0; frame < 600; ++frame) {
        const bool isOn = frame % 30 == 0;  // twice a second
        const engine::Picture picture(64, 48, isOn ? engine::Pixel(255, 255, 255) : engine::Pixel(0, 0, 0));
        most = std::max(most, counter.look(picture).flashes);
    }
    EXPECT_EQ(most, 2);
}

}  // namespace
}  // namespace game
