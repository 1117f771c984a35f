/*
 * Takes pictures through PNG and JPEG and back, and checks how colors become bytes. PNG must
 * return each pixel exactly; JPEG comes close and drops transparency. Files that cannot be used
 * have to end in an error with their name in it.
 */
#include "engine/draw/Picture.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

namespace engine {
namespace {

Picture halves() {
    Picture picture(16, 16, {250, 10, 20, 255});
    // The halves differ in color and in alpha, so a picture turned upside down or stripped of its
    // alpha is noticed.
    for (int y = 8; y < 16; ++y)
        for (int x = 0; x < 16; ++x) picture.at(x, y) = {10, 20, 250, 128};
    return picture;
}

TEST(Picture, ComesBackFromPngAsItWas) {
    const Picture picture = halves();
    const Picture read = Picture::decode(picture.png());
    ASSERT_EQ(read.width(), 16);
    EXPECT_TRUE(std::ranges::equal(read.pixels(), picture.pixels()));
}

TEST(Picture, ComesBackFromAJpegFileTheRightWayUp) {
    // The ending alone asks for a JPEG, in capitals too: a PNG would give back the alpha of 128
    // where 255 is expected below. The folder is new, so save() must create it.
    const auto file = std::filesystem::temp_directory_path() / "picture-test" / "halves.JPG";
    halves().save(file, 100);
    const Picture read = Picture::load(file);
    std::filesystem::remove_all(file.parent_path());
    // Both places are well away from the border at row 8, where JPEG mixes the colors.
    EXPECT_NEAR(read.at(3, 2).r, 250, 4);
    EXPECT_NEAR(read.at(3, 13).b, 250, 4);
    EXPECT_EQ(read.at(3, 13).a, 255);
}

TEST(Picture, NamesTheFileThatCannotBeRead) {
    auto png = halves().png(), jpeg = Picture(64, 64, {200, 100, 50}).jpeg();
    png.resize(png.size() / 2);
    jpeg.resize(jpeg.size() - 20);
    const struct {
        const char* name;
        std::vector<std::uint8_t> bytes;
    } rows[] = {
        {"cut-short.png", png},
        {"cut-short.jpg", jpeg},
        {"vast.png", Picture(12000, 1500).png()},
        {"text.png", {'h', 'e', 'l', 'l', 'o'}},
        {"empty.png", {}},
        {"only-a-mark.jpg", {0xff, 0xd8, 0xff}},
    };
    for (const auto& row : rows) {
        const auto file = std::filesystem::temp_directory_path() / row.name;
        // The stream is a temporary that closes at the end of this statement, so all bytes are in
        // the file before it is loaded.
        std::ofstream(file, std::ios::binary)
            .write(reinterpret_cast<const char*>(row.bytes.data()), std::streamsize(row.bytes.size()));
        try {
            Picture::load(file);
            ADD_FAILURE() << row.name;
        } catch (const std::runtime_error& error) {
            EXPECT_NE(std::string(error.what()).find(row.name), std::string::npos) << error.what();
        }
        std::filesystem::remove(file);
    }
}

// 0.5 is 127.5 and goes up to the even 128, while 2.5 goes down to 2, where ordinary rounding
// would give 3. Values outside 0 to 1 are cut to 0 and 255.
TEST(Pixel, RoundsHalvesToTheEvenNumber) { EXPECT_EQ(Pixel(Color{0.5f, 1.5f, -1, 2.5f / 255}), Pixel(128, 255, 0, 2)); }

}  // namespace
}  // namespace engine
