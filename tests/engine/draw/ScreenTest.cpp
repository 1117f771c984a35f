/*
 * Checks two calculations of sizes that need no open screen: the picture in full screen for a
 * chosen resolution, and the first window for a display. Both are plain functions of their
 * arguments, so tables of examples suffice.
 */
#include "engine/draw/Screen.h"

#include <gtest/gtest.h>

namespace engine {

TEST(Screen, APictureInFullScreenHasTheChosenSizeInTheDisplaysShape) {
    const struct {
        const char* name;
        Resolution display, chosen, picture;
    } rows[] = {
        {"the same shape", {1920, 1080}, {1280, 720}, {1280, 720}},
        {"nearly the same", {1920, 1080}, {1366, 768}, {1366, 768}},
        {"chosen on another display", {1920, 1200}, {1280, 720}, {1280, 800}},
        {"on one that stands upright", {1080, 1920}, {1280, 720}, {1080, 1920}},
        {"more than there is", {1280, 720}, {1920, 1080}, {1280, 720}},
        {"none", {1280, 720}, {0, 0}, {1280, 720}},
    };
    for (const auto& row : rows) EXPECT_EQ(Screen::pictureIn(row.display, row.chosen), row.picture) << row.name;
}

TEST(Screen, TheFirstWindowIsAsManyTimesItsUsualSizeAsTwoThirdsOfTheDisplayHold) {
    const struct {
        const char* name;
        Resolution display, window;
    } rows[] = {
        {"a small laptop", {1366, 768}, {1280, 720}},
        {"a large display of usual density", {2560, 1440}, {1280, 720}},
        {"4K", {3840, 2160}, {2560, 1440}},
        {"4K, rounded by a desktop that enlarges", {3839, 2159}, {2560, 1440}},
        {"4K, upright", {2160, 3840}, {1280, 720}},
        {"very wide", {5120, 1440}, {1280, 720}},
        {"8K", {7680, 4320}, {5120, 2880}},
    };
    for (const auto& row : rows) EXPECT_EQ(Screen::firstWindowOn(row.display), row.window) << row.name;
}

}  // namespace engine
