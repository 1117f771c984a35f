/*
 * Takes pictures of a small scene with two capture tools and reads the files back. The fixture
 * sets up a content folder with one white box, a picture screen of 64 by 32 and a camera in front
 * of the box, so the centre pixel tells whether the box was drawn.
 */
#include "TestScene.h"
#include "engine/data/Files.h"
#include "engine/data/TemporaryFolder.h"
#include "engine/draw/Picture.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"

namespace game {

namespace {

namespace fs = std::filesystem;

/// A white box before a black background, in a project of its own.
class Capture : public testing::Test {
protected:
    Capture() {
        fs::create_directories(project.path / "content/models");
        files::write(project.path / "content/models/box.model", "box color #ffffff");
        Assets::current().readFolder(project.path / "content");
        Screen::open(Screen::Kind::picture, 64, 32);
        scene.build(
            "object Camera\n    position 0 0 -2\n    Camera\n        isMain yes\n        background #000000\n"
            "object Logo\n    MeshRenderer\n        mesh box");
    }
    std::vector<fs::path> pictures() const {
        std::vector<fs::path> found;
        for (const auto& entry : fs::recursive_directory_iterator(project.path))
            if (entry.path().extension() == ".png") found.push_back(entry);
        // A directory is listed in no fixed order. The numbers in the names are padded with zeros,
        // so sorting by path puts the frames in order.
        std::ranges::sort(found);
        return found;
    }
    static bool showsTheBox(const Picture& picture) {
        return picture.at(picture.width() / 2, picture.height() / 2).r > 50;
    }

    // Declared before the scene and so destroyed after it: the folder outlasts the scene that uses
    // its content.
    TemporaryFolder project;
    TestScene scene;
};

TEST_F(Capture, ASequenceBeginsWithoutItsTarget) {
    scene.build(
        "object Tool\n    MakePNGSequence\n        target /Logo\n        frameCaptureCount 6\n        captureWidth "
        "100");
    scene.frames(12);
    const std::vector<fs::path> written = pictures();
    // A count of 6 gives seven pictures, numbered 0 to 6. The box is still missing in number 4 and
    // is there in number 5.
    ASSERT_EQ(written.size(), 7u);
    EXPECT_EQ(written[6].filename(), "Logo00000006.png");
    // The shape of the screen is kept: 64 by 32 at a width of 100 makes a height of 50.
    EXPECT_EQ(Picture::load(written[0]).height(), 50);
    EXPECT_FALSE(showsTheBox(Picture::load(written[4])));
    EXPECT_TRUE(showsTheBox(Picture::load(written[5])));
}

TEST_F(Capture, ABigScreenshotIsTakenWhenTheKeyIsLetGo) {
    const std::string home = std::getenv("HOME") ? std::getenv("HOME") : "";
    setenv("HOME", project.path.c_str(), true);
    setenv("XDG_CONFIG_HOME", project.path.c_str(), true);
    // The desktop folder is read from here, with $HOME standing for the project folder set above.
    files::write(project.path / "user-dirs.dirs", "# a comment\nXDG_DESKTOP_DIR=\"$HOME/Schreibtisch\"\n");
    const int smoothing = Screen::antialiasing();
    scene.build("object Tool\n    BigScreenshot\n        rezMultiplier 3");
    for (const bool down : {true, false}) {
        Input::feed(KeyMoved{Key::Equals, down});
        scene.seconds(0.6);
        ASSERT_EQ(pictures().size(), down ? 0u : 1u);
    }
    // The environment belongs to the whole process, so HOME gets its old value back before the
    // checks.
    setenv("HOME", home.c_str(), true);
    unsetenv("XDG_CONFIG_HOME");
    EXPECT_EQ(pictures()[0].parent_path().filename(), "Schreibtisch");
    EXPECT_TRUE(pictures()[0].filename().string().starts_with("skies_3x_"));
    EXPECT_EQ(Picture::load(pictures()[0]).width(), 192);
    EXPECT_TRUE(showsTheBox(Picture::load(pictures()[0])));
    EXPECT_EQ(Screen::antialiasing(), smoothing);
}

}  // namespace

}  // namespace game
