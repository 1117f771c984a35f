/*
 * Reads models from short texts and judges the meshes by volume, colors and logged errors. The
 * volume replaces a list of expected corners: it comes out right when a shape has its size, no
 * holes and no side turned inwards. Bad input must be reported with its line and leave the rest of
 * the model usable.
 */
#include "engine/draw/models/ModelReader.h"

#include "TestScene.h"
#include "engine/data/Files.h"
#include "engine/data/TemporaryFolder.h"
#include "engine/draw/models/Mesh.h"

namespace engine {
namespace {

// The mesh belongs to Assets::current(), so callers make their TestScene first and use the
// reference no longer than that.
Mesh& read(std::string_view text) {
    Mesh& mesh = Assets::current().make<Mesh>();
    ModelReader reader;
    reader.read(Outline::parse(text, "toy.model"));
    reader.fill(mesh);
    return mesh;
}

/// Right only when the surface is closed and all of it looks outwards.
float volumeOf(const Mesh& mesh) {
    float volume = 0;
    const auto& corners = mesh.triangles();
    for (std::size_t i = 0; i < corners.size(); i += 3) {
        const auto at = [&](std::size_t corner) {
            // Each triangle forms a tetrahedron with this point, and the signed volumes add up to
            // that of the shape. For a closed surface any point will do. One off the origin
            // matters for holes: a missing side in a plane through the origin would have added
            // nothing and gone unnoticed.
            return mesh.positions()[std::size_t(corners[i + corner])] - Vector3{3, 2, 1};
        };
        volume += dot(at(0), cross(at(1), at(2))) / 6;
    }
    return volume;
}

TEST(ModelReader, ShapesAreClosedAndLookOutwards) {
    const float octagon = 8 * 0.5f * std::sin(kPi / 4) * 0.25f;  // area, as wide as 1 from corner to corner
    const struct {
        const char* text;
        float volume;
    } rows[] = {
        {"box size 1 2 3", 6},
        {"box size 2 at 5 0 0 turn 10 20 30", 8},
        {"box size 2 2 2 bevel .2", 8 - 12 * 0.2f * 0.2f / 2 * 1.6f - 8 * (5 / 6.0f * 0.008f)},
        {"wedge", 0.5f},
        {"prism size 2 1 1", 1},
        {"cylinder sides 8", octagon},
        {"cylinder sides 8 top .5", octagon * (1 + 0.5f + 0.25f) / 3},
        {"cone sides 8", octagon / 3},
        {"sphere detail 4", kPi / 6},
        {"lathe sides 8 points 0 -.5, .5 -.5, .5 .5, 0 .5", octagon},
        {"lathe sides 8 points 0 .5, .5 .5, .5 -.5, 0 -.5", octagon},
        {"extrude points 0 0, 0 2, 1 2, 1 1, 2 1, 2 0", 3},
        {"extrude size 1 1 2\n  2 0\n  2 1\n  1 1\n  1 2\n  0 2\n  0 0", 6},
        {"mirror x\n  box at 2 0 0\n  wedge at 4 0 0", 3},
        {"group size 2\n  box size 1 1 .5", 4},
        {"repeat 4 turn 0 90 0\n  box at 2 0 0", 4},
    };
    TestScene scene;
    for (const auto& row : rows) EXPECT_NEAR(volumeOf(read(row.text)), row.volume, 0.01f * row.volume) << row.text;
}

TEST(ModelReader, ColorsAreNamedOnceAndGoDownIntoGroups) {
    TestScene scene;
    // The first polygon takes the group's color and the second keeps its own; the three corners of
    // each make six colors.
    const Mesh& mesh = read(
        "colors\n  sea #0000ff\ngroup color sea\n  polygon points 0 0 0, 0 1 0, 1 0 0\n  polygon color #ff0000 points "
        "0 0 1, 0 1 1, 1 0 1");
    ASSERT_EQ(mesh.colors().size(), 6u);
    EXPECT_EQ(mesh.colors()[0], Color::blue);
    EXPECT_EQ(mesh.colors()[5], Color::red);
    // Seen from the front, against z, the corners run clockwise, and that is the side a polygon
    // shows.
    EXPECT_EQ(mesh.normals()[0], -Vector3::forward);
}

TEST(ModelReader, ABadLineIsNamedAndCostsOnlyItself) {
    const struct {
        const char *line, *error;
    } rows[] = {
        {"bax", "bax: there is no such shape"},
        {"box sise 2", "\"sise\""},
        {"box at 1 2", "a number is missing"},
        {"box color mud", "mud"},
        {"polygon points 0 0, 1 1, 2 2", "three numbers"},
        {"use nothing", "nothing"},
        {"mirror w", "x, y or z"},
        {"repeat 1000000", "too often"},
        {"lathe points 1 1", "more points"},
    };
    for (const auto& row : rows) {
        TestScene scene;
        EXPECT_NEAR(volumeOf(read("box\n" + std::string(row.line) + "\nbox at 2 0 0")), 2, 1e-3f) << row.line;
        scene.expectError("toy.model:2: ");
        EXPECT_TRUE(scene.logged(row.error)) << scene.log.back();
    }
}

TEST(ModelReader, RepeatsWithinRepeatsComeToAnEnd) {
    TestScene scene;
    // Each count is accepted by itself, but together they ask for 256 * 256 * 256, almost 17
    // million boxes, so the limit must apply to the total.
    read("repeat 256\n  repeat 256\n    repeat 256\n      box");
    scene.expectError("too large");
}

TEST(ModelReader, AFileWithoutAnyShapeIsSeenAsAPlainBox) {
    TestScene scene;
    const TemporaryFolder folder;
    std::filesystem::create_directory(folder.path / "models");
    files::write(folder.path / "models/bad.model", "What is this?");
    Assets::current().readFolder(folder.path);
    // The mesh is found by its file's name without folder and ending, and has a shape although no
    // line of the file gave one.
    EXPECT_FALSE(Assets::current().get<Mesh>("bad")->positions().empty());
    scene.expectError("bad.model:1");
    scene.expectError("nothing in it");
}

}  // namespace
}  // namespace engine
