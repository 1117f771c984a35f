/*
 * Checks how text in a 3D mesh is shortened and wrapped. The room is measured with the same mesh
 * that is then filled, so no expected result depends on the size of a font.
 */
#include "foundation/extensions/TextMeshExtensions.h"

#include "TestScene.h"

namespace game {
namespace {

struct TextMeshExtensionsTest : testing::Test {
    float widthOf(std::string text) {
        mesh.text = std::move(text);
        return mesh.width();
    }
    TestScene scene;
    Text3D& mesh = *scene.add<Text3D>();
};

TEST_F(TextMeshExtensionsTest, CutsOffWhatDoesNotFit) {
    const struct {
        std::string text, fits, shown;
    } rows[] = {
        {"short", "short", "short"},
        {"a long text", "a lon..", "a lon.."},
        {"ééééééééé", "éééé..", "éééé.."},
        {"wwww", ".", ""},
    };
    for (const auto& row : rows) {
        // Measuring overwrites the text of the mesh, so it comes before the call. The small extra
        // keeps rounding from rejecting a text that just fits. In the last row not even the two
        // dots fit, which leaves nothing.
        const float room = widthOf(row.fits) + 0.001f;
        TextMeshExtensions::SetTextTruncated(mesh, row.text, "..", room);
        EXPECT_EQ(mesh.text, row.shown);
    }
}

TEST_F(TextMeshExtensionsTest, BreaksLinesBetweenWords) {
    const struct {
        const char* name;
        std::string text;
        int lines;
        std::string shown;
    } rows[] = {
        {"one line", "a b", 3, " a b"},
        {"two lines", "nnn nnn nnn", 3, " nnn nnn\n nnn"},
        {"no room left", "nnn nnn nnn nnn nnn", 2, " nnn nnn\n nnn nnn"},
        {"a word too wide", "a wwwwwwwwwwwwwwww b", 3, " a\n wwwwwwwwwwwwwwww\n b"},
        {"no lines at all", "nnn nnn nnn", 0, ""},
    };
    // Every word brings a space in front, at the start of a line too, so the measured text has one
    // as well.
    const float room = widthOf(" nnn nnn") + 0.01f;
    for (const auto& row : rows) {
        TextMeshExtensions::SetTextLineWrapped(mesh, row.text, room, row.lines);
        EXPECT_EQ(mesh.text, row.shown) << row.name;
    }
}

}  // namespace
}  // namespace game
