/*
 * Renders small scenes without a display and compares single pixels of the result with colors
 * worked out by hand. The fixture opens a 64 by 64 screen and a camera; a test puts models before
 * it with show() and then calls picture(), which runs a frame and brings it back through a file.
 * Materials, meshes and textures live in Assets::current(), so a test can alter one after a frame
 * and see the effect in the next picture. Row 0 of a picture is the bottom one. Some tests replace
 * the screen by one of Kind::none, where the same calls have to go on without drawing.
 */
#include "engine/draw/Drawing.h"

#include <cstdlib>
#include <filesystem>

#include "TestScene.h"
#include "engine/data/Files.h"
#include "engine/data/TemporaryFolder.h"
#include "engine/draw/Camera.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/Screen.h"
#include "engine/draw/effects/LineRenderer.h"
#include "engine/draw/effects/ParticleSystem.h"
#include "engine/draw/models/MeshRenderer.h"
#include "engine/draw/models/ModelReader.h"
#include "engine/interface/RawImage.h"

namespace engine {

/// Looks at the picture of its camera as soon as that has drawn it.
class PixelWatcher : public Component {
public:
    // Starts as transparent black, so a hook that never ran cannot pass for the red that the test
    // expects.
    Pixel middle{0, 0, 0, 0};
    void cameraDrew() override {
        // Needs a camera on the same object and a target in that camera: the pointer is followed
        // without a check, so this component does not fit a camera that draws to the screen.
        const Picture picture = object().component<Camera>()->target->read();
        middle = picture.at(picture.width() / 2, picture.height() / 2);
    }
};
COMPONENT(PixelWatcher) {}

namespace {

// Blue is also the background of the fixture's camera, so a blue pixel mostly means that nothing
// was drawn there.
const Pixel kRed(255, 0, 0), kGreen(0, 255, 0), kBlue(0, 0, 255), kWhite;

/// A small screen without a display, and a camera at the origin that looks along z, where 1 is 8 pixels at 4 from it.
struct DrawingTest : testing::Test {
    // A field of view of 90 degrees makes the visible half height equal to the distance. At 4 the
    // 64 pixels span 8 units, hence 8 pixels for each; at 3, where the near side of a box of size
    // 2 at 4 lies, it is 32 / 3, so that box covers about pixels 21 to 42.
    DrawingTest() {
        Screen::open(Screen::Kind::picture, 64, 64);
        camera = scene.add<Camera>({{"background", "#0000ff"}, {"fieldOfView", 90}});
        plain = &material(Shading::plain);
    }

    Material& material(Shading shading) {
        Material& made = Assets::current().make<Material>();
        made.shading = shading;
        return made;
    }
    // Goes the way of a model file, from text through Outline and ModelReader into a mesh. The
    // renderer uses the caller's material itself, so later changes to it show in the next picture,
    // and several models can share one. The renderer is returned for what differs between tests:
    // layer, color, scale.
    MeshRenderer& show(std::string_view model, const Vector3& position, Material& look) {
        Mesh& mesh = Assets::current().make<Mesh>();
        ModelReader reader;
        reader.read(Outline::parse(model, "test.model"));
        reader.fill(mesh);
        auto* renderer = scene.add<MeshRenderer>();
        renderer->mesh = mesh;
        renderer->setMaterial(&look);
        renderer->object().setPosition(position);
        return *renderer;
    }
    /// What the screen shows after a frame. SHOW=file keeps it to look at.
    Picture picture() {
        // The process id keeps test processes that run at the same time from overwriting each
        // other's file.
        const auto file =
            std::filesystem::temp_directory_path() / ("drawing-test-" + std::to_string(getpid()) + ".png");
        // This is merely a request; the frame that follows writes the file. The other order would
        // leave nothing to load.
        Screen::capture(file);
        scene.frames();
        const Picture drawn = Picture::load(file);
        std::filesystem::remove(file);
        // Each call saves to the same name, so the last picture of the run is what remains. Run a
        // single test to look at a certain one.
        if (const char* kept = std::getenv("SHOW")) drawn.save(kept);
        return drawn;
    }

    TestScene scene;
    Camera* camera;
    Material* plain;
};

TEST_F(DrawingTest, EachCameraShowsItsLayersInItsPartOfTheScreen) {
    // The order of the lines gives the numbers: "default" is 0 and "ships" is 1, which setLayer(1)
    // below relies on.
    scene.world.layers.read(Outline::parse("default\nships", "layers"));
    show("box size 2 color #ff0000", {0, 0, 4}, *plain);
    show("box size 2 color #00ff00", {0, 0, 4}, *plain).object().setLayer(1);
    camera->layers = layers("default");
    // The viewport is the lower right quarter, pixels 32 to 63 across and 0 to 31 up. Both boxes
    // stand in the same place, so a green pixel at (48, 16) and a red one at (30, 34) show that
    // neither camera draws the other's layer.
    scene.add<Camera>({{"depth", 1},
                       {"layers", "ships"},
                       {"fieldOfView", 90},
                       {"viewport", "0.5 0 0.5 0.5"},
                       {"background", "#ffffff"}});
    const Picture seen = picture();
    EXPECT_EQ(seen.at(30, 34), kRed);
    EXPECT_EQ(seen.at(5, 5), kBlue);
    EXPECT_EQ(seen.at(48, 16), kGreen);
    EXPECT_EQ(seen.at(62, 30), kWhite);
}

TEST_F(DrawingTest, ACameraDrawsOnDemandWhatWasMadeInTheSameFrame) {
    RenderTexture& photo = RenderTexture::make(32, 16);
    // Switched off, the camera takes no part in frames, and no frame is run here at all: what the
    // photo holds comes from render() alone.
    camera->setEnabled(false);
    camera->target = photo;
    show("box size 2 color #ff0000", {0, 0, 4}, *plain);
    camera->render();
    const Picture seen = photo.read();
    EXPECT_EQ(seen.width(), 32);
    EXPECT_EQ(seen.at(16, 8), kRed);
    EXPECT_EQ(seen.at(1, 8), kBlue);
    // Switches to whichever setting is not in use, so the quality really changes on any machine.
    // The photo is not drawn again in between and must keep its pixels.
    Screen::setAntialiasing(Screen::antialiasing() ? 0 : 4);
    EXPECT_EQ(photo.read().at(16, 8), kRed) << "it outlives a change of quality";
}

TEST_F(DrawingTest, ACameraWhoseTextureIsGoneDoesNotCoverTheScreen) {
    RenderTexture& film = RenderTexture::make(8, 8);
    // With depth 5 this camera comes after the fixture's, so its white would cover the whole
    // screen if it ever drew there.
    auto& spare = scene.add<Camera>({{"depth", 5}, {"background", "#ffffff"}})->object();
    spare.component<Camera>()->target = film;
    EXPECT_EQ(picture().at(5, 5), kBlue);
    // A discarded target must not count as no target. Both the frame and a direct render() leave
    // the screen blue; an explicit nullptr is what sends the camera to the screen.
    Assets::current().discard(film);
    EXPECT_EQ(picture().at(5, 5), kBlue);
    spare.component<Camera>()->render();
    EXPECT_EQ(picture().at(5, 5), kBlue);
    spare.component<Camera>()->target = nullptr;
    EXPECT_EQ(picture().at(5, 5), kWhite);
}

TEST_F(DrawingTest, AComponentReadsThePictureRightAfterItsCameraHasDrawn) {
    camera->target = RenderTexture::make(8, 8);
    show("box size 2 color #ff0000", {0, 0, 4}, *plain);
    auto& watcher = camera->object().add<PixelWatcher>();
    scene.frames();
    EXPECT_EQ(watcher.middle, kRed);
}

TEST_F(DrawingTest, TwoFakeLightsSaturationAndBrightness) {
    Material& lit = material(Shading::lit);
    // The vector is 3 long, yet red is expected to be 0.8 and not more, so its direction counts
    // and its length does not.
    lit.setVector("_Light01", {0, 0, -3, 0});
    lit.setVector("_Light02", {0, 1, 0, 0});
    lit.setColorValue("_Colour", {0.8f, 0.8f, 0.8f, 1});
    lit.setColorValue("_ColourFill", {0, 0, 0.4f, 1});
    show("box size 4 color #ff8080", {0, 0, 6}, lit);  // its near side looks at the first light and past the second
    const Pixel normal = picture().at(32, 32);
    // The model's color is about (1, 0.5, 0.5). Red is 1 * 0.8 and green 0.5 * 0.8 = 0.4. Blue
    // also gets the fill, which counts half for a light at a right angle to the surface: 0.5 *
    // (0.8 + 0.5 * 0.4) = 0.5.
    EXPECT_NEAR(normal.r, 0.8 * 255, 2);
    EXPECT_NEAR(normal.g, 0.4 * 255, 2);
    EXPECT_NEAR(normal.b, 0.5 * 255, 2);
    lit.setNumber("_Brightness", 0.5f);
    EXPECT_NEAR(picture().at(32, 32).r, 0.4 * 255, 2);
    lit.setNumber("_Saturation", 0);
    const Pixel grey = picture().at(32, 32);
    EXPECT_EQ(grey.r, grey.b);
}

TEST_F(DrawingTest, WhatIsSeeThroughBlendsFromFarToNear) {
    Material& sheet = material(Shading::plain);
    sheet.transparent = true;
    // The near sheet is added first on purpose: drawn in that order, the opaque green would
    // replace it. From far to near, half of red over green gives 127.5 for each, which may round
    // either way, and nothing of the blue background.
    show("quad size 4 color #ff0000", {0, 0, 3}, sheet).color = {1, 1, 1, 0.5f};
    show("quad size 9 color #00ff00", {0, 0, 6}, sheet);
    const Pixel both = picture().at(32, 32);
    EXPECT_NEAR(both.r, 128, 1);
    EXPECT_NEAR(both.g, 127, 1);
    EXPECT_EQ(both.b, 0);

    sheet.setNumber("_AlphaLevel", 0);
    EXPECT_EQ(picture().at(32, 32), kBlue);
    sheet.setNumber("_AlphaLevel", 1);
    sheet.shading = Shading::glow;
    // Glow adds to what is behind: the background gives blue 255, the far sheet green 255 and the
    // near one half of red, 127.5 rounded to 128.
    EXPECT_EQ(picture().at(32, 32), Pixel(128, 255, 255));
}

TEST_F(DrawingTest, AMirroredModelIsNotInsideOut) {
    MeshRenderer& half = show("polygon color #ff0000 points 0 -1 0, 0 1 0, 1 1 0, 1 -1 0", {0, 0, 4}, *plain);
    EXPECT_EQ(picture().at(36, 32), kRed);
    // A negative scale on one axis turns the winding of the triangles round, so without a
    // correction they would be dropped as back faces. The shape reaches from x 0 to 1 and so moves
    // from pixels 32 to 39 over to 24 to 31.
    half.object().setLocalScale({-1, 1, 1});
    const Picture mirrored = picture();
    EXPECT_EQ(mirrored.at(28, 32), kRed);
    EXPECT_EQ(mirrored.at(36, 32), kBlue);
    EXPECT_NEAR(half.bounds().center.x, -0.5f, 1e-5f);
}

TEST_F(DrawingTest, ATexturedQuadFillsTheFarPlaneAndScrolls) {
    Picture halves(8, 8, kRed);
    for (int y = 0; y < 4; ++y)
        for (int x = 0; x < 8; ++x) halves.at(x, y) = kGreen;
    plain->texture = Texture::make(halves);
    camera->farPlane = 100;
    MeshRenderer& backdrop = show("quad", {0, 0, 90}, *plain);
    // At a distance of 90 the view is 180 wide and high, so the quad of size 1 fills it exactly
    // and each texture row covers 8 pixels.
    backdrop.object().setLocalScale({180, 180, 1});
    Picture seen = picture();
    EXPECT_EQ(seen.at(0, 0), kGreen);
    EXPECT_EQ(seen.at(63, 63), kRed);
    // Half a texture upwards swaps the halves. Pixel row 56 reads beyond the upper edge, at about
    // 1.38, and has to wrap round to 0.38, which is green.
    plain->textureOffset = {0, 0.5f};
    seen = picture();
    EXPECT_EQ(seen.at(32, 8), kRed);
    EXPECT_EQ(seen.at(32, 56), kGreen);
}

TEST_F(DrawingTest, RowsThatChangeFarApartShowTogether) {
    constexpr int kSize = 200;  // more than goes to the driver at a time
    Texture& texture = Texture::make(Picture(kSize, kSize, kRed));
    plain->texture = texture;
    camera->farPlane = 100;
    show("quad", {0, 0, 90}, *plain).object().setLocalScale({180, 180, 1});
    // This first frame brings the whole red texture to the driver, so the edits below have to
    // arrive as changes to it.
    EXPECT_EQ(picture().at(32, 60), kRed);
    // Two ranges far apart, then one that overlaps the first: rows 0 to 29 and 180 to 199 end up
    // green. Keeping just the latest range would lose the others.
    for (const int first : {0, 180, 10}) {
        for (int y = first; y < first + 20; ++y)
            for (int x = 0; x < kSize; ++x) texture.edit().at(x, y) = kGreen;
        texture.changed(first, 20);
    }
    // A pixel row stands for 3.125 texture rows: 2 reads row 7, 8 reads row 26 from the third
    // change, 32 reads row 101, which nobody touched, and 61 reads row 192.
    const Picture seen = picture();
    EXPECT_EQ(seen.at(32, 2), kGreen);
    EXPECT_EQ(seen.at(32, 8), kGreen);
    EXPECT_EQ(seen.at(32, 32), kRed);
    EXPECT_EQ(seen.at(32, 61), kGreen);
}

TEST_F(DrawingTest, ARepeatingPictureOfAWidgetBeginsAgainAtItsEdge) {
    Picture halves(8, 8, kRed);
    for (int y = 0; y < 8; ++y)
        for (int x = 0; x < 4; ++x) halves.at(x, y) = kGreen;
    const Ref<SceneObject> canvas = scene.build(R"(
object Canvas
    Canvas
    object Wall
        WidgetRect
            lowerAnchor 0 0
            upperAnchor 1 1
            extraSize 0 0
        RawImage
)");
    const Ref<RawImage> wall = canvas->find("Wall")->component<RawImage>();
    wall->texture = Texture::make(halves);
    // Across, the widget runs from 0.25 to 2.25 of the texture, whose left half is green. Pixel 14
    // is at about 0.70 and red; pixel 28 is at 1.14, which repeats as 0.14 and is green. Upwards
    // it starts at -0.5, so negative places must repeat too.
    wall->uv = {0.25f, -0.5f, 2, 1};
    const Picture seen = picture();
    for (const int y : {8, 56}) {
        for (const int x : {4, 28, 60}) EXPECT_EQ(seen.at(x, y), kGreen) << x;
        for (const int x : {14, 44}) EXPECT_EQ(seen.at(x, y), kRed) << x;
    }
}

TEST_F(DrawingTest, LinesAndParticlesFaceTheCamera) {
    scene.add<LineRenderer>(
        {{"positions", "-2 0 4, 2 0 4"}, {"widthMultiplier", 1}, {"startColor", "#ff0000"}, {"endColor", "#ff0000"}});
    scene
        .add<ParticleSystem>({{"rate", 0},
                              {"bursts", "0 1"},
                              {"shape", "point"},
                              {"speed", "0"},
                              {"radius", 0},
                              {"size", "1"},
                              {"startColors", "#00ff00"}})
        ->object()
        .setPosition({0, 2, 4});
    // The line covers pixels 16 to 47 across and 28 to 35 up. The one particle stands 2 units
    // higher, 16 pixels above the middle, and is 8 pixels wide.
    const Picture seen = picture();
    EXPECT_EQ(seen.at(20, 32), kRed);
    EXPECT_EQ(seen.at(20, 40), kBlue);
    EXPECT_EQ(seen.at(32, 48), kGreen);
}

TEST_F(DrawingTest, AMeshChangesWhileItIsShown) {
    MeshRenderer& renderer = show("quad size 2 color #ff0000", {0, 0, 4}, *plain);
    EXPECT_EQ(picture().at(32, 32), kRed);
    std::vector<Vector3> positions = renderer.mesh->positions();
    for (Vector3& position : positions) position.x += 3;
    renderer.mesh->setPositions(positions);
    // The bounds must follow at once, before another frame is drawn. They are in the world, so the
    // object's distance of 4 is in them.
    EXPECT_EQ(renderer.bounds().center, Vector3(3, 0, 4));
    const Picture moved = picture();
    EXPECT_EQ(moved.at(32, 32), kBlue);
    EXPECT_EQ(moved.at(56, 32), kRed);
}

TEST_F(DrawingTest, TheScreenGoesToAFileAtAMultipleOfItsSizeWithAllThatIsPaintedOnIt) {
    // The painter works in screen units whatever the size of the file. The clip cuts the rectangle
    // to 4 to 8 across, which is 12 to 24 in a file three times as large, so pixel 25 is just
    // outside.
    Drawing::current().paintScreen(0, [](Painter& painter) {
        painter.setClip(Rect{0, 0, 8, 64});
        painter.rectangle({4, 4, 20, 8}, kWhite);
    });
    show("box size 2 color #ff0000", {0, 0, 4}, *plain);
    // The folder does not exist yet; writing the capture has to create it.
    const auto file = std::filesystem::temp_directory_path() / ("large-" + std::to_string(getpid())) / "shot.png";
    Screen::capture(file, 3);
    scene.frames();
    const Picture large = Picture::load(file);
    std::filesystem::remove_all(file.parent_path());
    ASSERT_EQ(large.width(), 192);
    EXPECT_EQ(large.at(96, 96), kRed);
    EXPECT_EQ(large.at(13, 13), kWhite);
    EXPECT_EQ(large.at(25, 13), kBlue) << "outside the clip";
}

// A full, opaque cover may spare the cameras their work, but a wrong guess would lose the blue
// background. Each row gives one cover and the color then due in the corner; the later rows each
// fail to cover for a different reason.
TEST_F(DrawingTest, WhatIsPaintedHidesTheCamerasOnlyWhereItCoversThemWholly) {
    const Ref<Texture> solid = Texture::make(Picture(2, 2, kGreen));
    const Ref<Texture> clear = Texture::make(Picture(2, 2, {0, 255, 0, 0}));
    const struct {
        const char* name;
        Rect place;
        Pixel color;
        const Texture* texture;
        std::optional<Rect> clip;
        Pixel corner;
    } rows[] = {
        {"whole", {0, 0, 64, 64}, kGreen, nullptr, {}, kGreen},
        {"a picture", {-9, -9, 99, 99}, kWhite, solid.get(), {}, kGreen},
        {"a clear picture", {0, 0, 64, 64}, kWhite, clear.get(), {}, kBlue},
        {"see-through", {0, 0, 64, 64}, {255, 0, 0, 0}, nullptr, {}, kBlue},
        {"too narrow", {1, 0, 63, 64}, kGreen, nullptr, {}, kBlue},
        {"clipped", {0, 0, 64, 64}, kGreen, nullptr, Rect{8, 8, 8, 8}, kBlue},
    };
    std::function<void(Painter&)> paint;
    // Registered once; the rows swap the function it calls. It refers to the local variable, so no
    // frame may run after this test has returned.
    Drawing::current().paintScreen(0, [&](Painter& painter) { paint(painter); });
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        paint = [&](Painter& painter) {
            painter.rectangle({30, 30, 4, 4}, kRed);  // below it
            painter.setClip(row.clip);
            painter.rectangle(row.place, row.color, row.texture);
            painter.setClip({});
            // Painted after the cover and without its clip, this must stay visible in each row.
            painter.rectangle({50, 50, 4, 4}, kRed);
        };
        for (int frame = 0; frame < 2; ++frame) {  // it is known only then whether a picture is solid
            const Picture drawn = picture();
            EXPECT_EQ(drawn.at(0, 0), row.corner);
            EXPECT_EQ(drawn.at(52, 52), kRed);
        }
    }
}

TEST_F(DrawingTest, AModelKeepsItsShapeWhileOnlyTheDriverHasIt) {
    const TemporaryFolder folder;
    files::write(folder.path / "cube.model", "box size 2 color #ff0000");
    Mesh& cube = Assets::current().make<Mesh>();
    cube.load(folder.path / "cube.model");
    MeshRenderer* renderer = scene.add<MeshRenderer>();
    renderer->mesh = cube;
    renderer->setMaterial(plain);
    renderer->object().setPosition({0, 0, 4});
    // Two frames are drawn before the shape is asked for, so that the mesh has long been handed
    // over when its lists are read.
    EXPECT_EQ(picture().at(32, 32), kRed);
    EXPECT_EQ(picture().at(32, 32), kRed);
    // Six sides of two triangles with three corners each make 36.
    EXPECT_EQ(cube.cornerCount(), 36u);
    EXPECT_EQ(cube.triangles().size(), 36u);
    EXPECT_EQ(cube.colors().front(), Color::red);
    // A change made after that must reach the driver as well, with one color for each position.
    cube.setColors(std::vector<Color>(cube.positions().size(), Color::white));
    EXPECT_EQ(picture().at(32, 32), kWhite);

    // Without a driver to keep it, the shape of a loaded model must still be there.
    Screen::open(Screen::Kind::none, 64, 64);
    Mesh& unseen = Assets::current().make<Mesh>();
    unseen.load(folder.path / "cube.model");
    EXPECT_EQ(unseen.triangles().size(), 36u);
}

TEST_F(DrawingTest, EverythingComesBackInANewContext) {
    plain->texture = Texture::make(Picture(4, 4, kGreen));
    show("box size 2", {0, 0, 4}, *plain);
    EXPECT_EQ(picture().at(32, 32), kGreen);
    // Closing takes the context away with all that it held. The scene, mesh and texture are not
    // touched in between, so they must be sent to the new context by themselves.
    Screen::close();
    Screen::open(Screen::Kind::picture, 64, 64);
    EXPECT_EQ(picture().at(32, 32), kGreen);
}

TEST_F(DrawingTest, AllGoesOnWhereNothingCanBeDrawn) {
    Screen::open(Screen::Kind::none, 64, 64);
    RenderTexture& photo = RenderTexture::make(4, 4);
    camera->target = photo;
    show("box", {0, 0, 4}, *plain);
    scene.add<ParticleSystem>();
    camera->render();
    scene.frames(3);
    // A texture that was never drawn reads as transparent black instead of failing.
    EXPECT_EQ(photo.read().at(1, 1), Pixel(0, 0, 0, 0));
    Screen::capture("/tmp/never.png");
    scene.frames();
    scene.expectError("/tmp/never.png is not written");
}

TEST_F(DrawingTest, AMissingPictureOrModelIsNamedOnceAndHasAStandIn) {
    scene.content("Material paper\n  shading plain\n  texture lost");
    // Two objects use the same missing names, so the second one would have its chance to complain
    // again.
    for (int i = 0; i < 2; ++i)
        scene.build("object thing\n  position 0 0 4\n  MeshRenderer\n    mesh gone\n    materials paper");
    scene.expectError("there is no Mesh \"gone\"");
    scene.expectError("there is no Texture \"lost\"");
    EXPECT_NE(picture().at(32, 32), kBlue);
}

}  // namespace
}  // namespace engine
