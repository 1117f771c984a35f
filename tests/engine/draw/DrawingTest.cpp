#include <cstdlib>

#include "TestScene.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/MeshRenderer.h"
#include "engine/draw/ModelReader.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/Screen.h"

namespace engine {
namespace {

/// A small screen without a display, and a camera at the origin that looks along z.
struct DrawingTest : testing::Test {
    DrawingTest() {
        Screen::open(Screen::Kind::picture, 64, 48);
        camera->background = Color::blue;
        camera->fieldOfView = 90;
    }

    Mesh& model(std::string_view text) {
        Mesh& mesh = Assets::current().make<Mesh>();
        ModelReader reader;
        reader.read(Outline::parse(text, "test.model"));
        reader.fill(mesh);
        return mesh;
    }
    MeshRenderer* show(std::string_view text, const Vector3& position) {
        auto* renderer = scene.add<MeshRenderer>();
        renderer->mesh = model(text);
        renderer->setMaterial(plain);
        renderer->object().setPosition(position);
        return renderer;
    }

    TestScene scene;
    Camera* camera = scene.add<Camera>();
    RenderTexture& photo = RenderTexture::make(64, 48);
    Material* plain = &Assets::current().make<Material>();
};

TEST_F(DrawingTest, ShowsWhatStandsBeforeTheCamera) {
    plain->shading = Shading::plain;
    show("box color #ff0000", {0, 0, 4});
    camera->target = photo;
    camera->render();
    const Picture picture = photo.read();
    if (const char* file = std::getenv("SHOW")) picture.save(file);
    EXPECT_EQ(picture.at(32, 24), Pixel(255, 0, 0));
    EXPECT_EQ(picture.at(5, 24), Pixel(0, 0, 255));
}

}  // namespace
}  // namespace engine
