/*
 * Runs the same moving body twice, once with no screen and once drawing into a picture, at 144
 * frames per second. While the camera draws, the watcher notes a position that must advance evenly
 * from frame to frame. Between frames the test reads the position as the game sees it, and that
 * must be identical in both runs.
 */
#include "engine/physics/BetweenSteps.h"

#include "TestScene.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"

namespace engine {

/// Writes down where something is while the camera on its own object draws.
class PlaceWatcher : public Component {
public:
    Ref<SceneObject> watched;
    std::vector<float> places;
    void cameraDrew() override { places.push_back(watched->position().x); }
};
COMPONENT(PlaceWatcher) { FIELD(watched); }

namespace {

TEST(BetweenSteps, BodiesGlideInThePictureAndTheGameKnowsNothingOfIt) {
    const struct {
        const char* body;
        float speed;
    } rows[] = {
        {"object Ball\n CircleCollider2D\n  radius 20\n Body2D\n  gravityScale 0\n  velocity 600 0", 600},
        {"object Prize\n BoxCollider\n  solid yes\n Body\n  gravity 0\n  velocity 6 0 0", 6},
    };
    constexpr double kFrame = 1 / 144.0;
    for (const auto& row : rows) {
        SCOPED_TRACE(row.body);
        std::vector<Vector3> places[2];
        for (const bool isDrawn : {false, true}) {
            Screen::open(isDrawn ? Screen::Kind::picture : Screen::Kind::none, 64, 64);
            TestScene scene;
            const Ref<SceneObject> body = scene.build(row.body);
            auto* watcher = scene.add<PlaceWatcher>({{"watched", body.get()}});
            watcher->object().add<Camera>();
            for (int frame = 0; frame < 300; ++frame) {
                scene.frames(1, kFrame);
                places[isDrawn].push_back(body->position());
            }
            EXPECT_EQ(watcher->places.size(), isDrawn ? 300u : 0u);
            // Dividing by the speed turns each advance into seconds, so both rows share one
            // tolerance of 2 percent. At speed 600 a frame should advance the picture by 600 /
            // 144, about 4.17.
            for (std::size_t i = 10; i < watcher->places.size(); ++i)
                EXPECT_NEAR((watcher->places[i] - watcher->places[i - 1]) / row.speed, kFrame, kFrame / 50);
        }
        EXPECT_EQ(places[0], places[1]);
    }
}

}  // namespace
}  // namespace engine
