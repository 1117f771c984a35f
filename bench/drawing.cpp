// 300 flip-book enemies, 4000 bullets, 2000 particles and a screen full of widgets at 1280 x 720. Prints the processor
// time and the allocations a frame without what the graphics driver takes, and how many frames a second come of it all.
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>

#include "Allocations.h"
#include "Driver.h"
#include "engine/data/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Gl.h"
#include "engine/draw/Screen.h"
#include "engine/draw/effects/ParticleSystem.h"
#include "engine/draw/models/MeshRenderer.h"
#include "engine/draw/models/ModelReader.h"

namespace engine {

// Fills a world with a fixed load of moving models, particles and widgets and measures what its
// frames cost. BenchBullet and BenchFlipBook keep the models moving without adding or removing
// objects. furnish builds the scene once main has read the content and opened the screen. After a
// warm-up, main runs the frames twice: with driverWorks off for the time and allocations of the
// engine's own code, then with it on for the speed of the whole.
class BenchBullet : public Component {
public:
    Vector3 velocity;
    void update() override {
        Vector3 position = object().localPosition() + velocity * Time::delta;
        // Back by the full depth of the field: 12.1 becomes -11.9. One step is enough, as a bullet
        // moves at most 10 / 60 a frame.
        if (position.z > 12) position.z -= 24;
        object().setLocalPosition(position);
    }
};
COMPONENT(BenchBullet) { FIELD(velocity); }

class BenchFlipBook : public Component {
public:
    void update() override {
        object().rotate({0, 60 * Time::delta, 0});
        // The turning goes on in each frame, the picture changes in every sixth. Time::frame is
        // common to all, so all 300 enemies change together.
        if (Time::frame % 6) return;
        const auto& frames = object().children();
        // Takes every child for a picture, so an enemy may have no others and needs at least one.
        // shown_ starts at 0 to agree with furnish, which leaves only the first active.
        frames[std::size_t(shown_)]->setActive(false);
        shown_ = (shown_ + 1) % int(frames.size());
        frames[std::size_t(shown_)]->setActive(true);
    }

private:
    int shown_ = 0;
};
COMPONENT(BenchFlipBook) {}

namespace {

// The text is needed only during the call, so a temporary will do. One mesh serves many renderers.
Mesh& modelOf(std::string_view text) {
    Mesh& mesh = Assets::current().make<Mesh>();
    ModelReader reader;
    reader.read(Outline::parse(text, "bench"));
    reader.fill(mesh);
    return mesh;
}

void furnish(World& world) {
    Camera& camera = world.add("camera").add<Camera>();
    camera.fieldOfView = 45;
    camera.object().setPosition({0, 26, -6});
    camera.object().setLocalEulerAngles({78, 0, 0});
    Material& material = Assets::current().make<Material>();

    // The space at the end matters: the later pictures append a turn to the last line, so only the
    // mirrored box tilts, by 0, 15 and 30 degrees.
    const std::string body =
        "cone turn 90 0 0 sides 8 color #f0503c\nmirror x\n  box at .5 0 0 size .7 .1 .4 color #ffd34d ";
    Mesh* frames[] = {&modelOf(body), &modelOf(body + "turn 0 0 15"), &modelOf(body + "turn 0 0 30")};
    for (int i = 0; i < 300; ++i) {
        SceneObject& enemy = world.add("enemy");
        // 15 rows of 20: number 45 is in column 5 of row 2, at x -7 and z -6.4.
        enemy.setPosition({float(i % 20) * 1.6f - 15, 1, float(i / 20) * 1.3f - 9});
        for (Mesh* frame : frames) {
            SceneObject& model = world.add("frame", &enemy);
            MeshRenderer& renderer = model.add<MeshRenderer>();
            renderer.mesh = frame;
            renderer.setMaterial(&material);
            model.setActive(frame == frames[0]);
        }
        enemy.add<BenchFlipBook>();
    }

    Mesh& shot = modelOf("cylinder turn 90 0 0 size .1 .4 .1 sides 3 top 0 color #63c5ee");
    for (int i = 0; i < 4000; ++i) {
        SceneObject& bullet = world.add("bullet");
        // 50 rows, 0.48 apart, fill exactly the 24 units after which BenchBullet starts over.
        // Speeds from 4 to 10 then mix the rows.
        bullet.setPosition({float(i % 80) * 0.4f - 16, 1.5f, float(i / 80) * 0.48f - 12});
        bullet.add<BenchBullet>().velocity = {0, 0, 4 + float(i % 7)};
        MeshRenderer& renderer = bullet.add<MeshRenderer>();
        renderer.mesh = shot;
        renderer.setMaterial(&material);
    }

    for (int i = 0; i < 4; ++i) {
        // Asleep until its rate and curves are set. Four of these, at 500 a second for 1 second
        // each, hold the 2000 particles.
        SceneObject& smoke = world.addAsleep("smoke");
        smoke.setPosition({float(i) * 6 - 9, 2, 0});
        ParticleSystem& particles = smoke.add<ParticleSystem>();
        particles.rate = 500;
        particles.lifetime = 1;
        particles.sizeOverLifetime = Curve::linear(0, 1, 1, 0);
        particles.colorOverLifetime.keys = {{0, Color::white}, {1, Color{1, 0.6f, 0.2f, 0}}};
        world.wakeUp(smoke);
    }

    instantiate("WidgetGallery");
}

/// The middle one of many frames, in milliseconds.
double frameTime(World& world) {
    std::vector<double> times;
    for (int i = 0; i < 200; ++i) {
        const double start = processorTime();
        world.frame(1 / 60.0);
        times.push_back(processorTime() - start);
    }
    // Puts the 101st smallest of 200 in its place without sorting the rest. A few disturbed frames
    // hardly shift it, as they would a mean.
    std::ranges::nth_element(times, times.begin() + 100);
    return times[100];
}

}  // namespace
}  // namespace engine

int main(int count, char** arguments) {
    using namespace engine;
    World world;
    Assets::current().readFolder("content");
    Screen::open(Screen::Kind::picture, 1280, 720);
    Drawing::current().drawsUnseen = true;
    furnish(world);
    if (count > 1) Screen::capture(arguments[1]);  // to see what is measured
    // Two seconds, twice the life of a particle, so their number has levelled off.
    for (int i = 0; i < 120; ++i) world.frame(1 / 60.0);

    driverWorks = false;
    allocations = 0;
    std::printf("%.2f ms a frame of our own (the goal is 4)\n", frameTime(world));
    // 200 is the number of frames that frameTime has just run, and must change with it.
    std::printf("%.2f allocations a frame (the goal is 0)\n", double(allocations) / 200);
    driverWorks = true;
    const auto start = std::chrono::steady_clock::now();
    for (int i = 0; i < 200; ++i) world.frame(1 / 60.0);
    // Waits until all that was asked of the graphics device is done; otherwise the clock would
    // stop with work still queued.
    glFinish();
    const std::chrono::duration<double> whole = std::chrono::steady_clock::now() - start;
    std::printf("%.0f frames a second with %s (the goal is 60)\n", 200 / whole.count(),
                Screen::graphicsDevice().c_str());
}
