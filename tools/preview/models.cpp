// What models look like and what they cost: preview-models PICTURE [MODEL...]
// Draws the named models, or all there are, side by side into a picture, and prints how many faces each one has.
#include <algorithm>
#include <cmath>
#include <cstdio>

#include "engine/core/World.h"
#include "engine/data/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/draw/models/MeshRenderer.h"

using namespace engine;

namespace {

/// Turns it a little and fits it into a unit around a place.
void show(MeshRenderer& renderer, const Vector3& middle) {
    SceneObject& object = renderer.object();
    object.setLocalEulerAngles({0, 150, 0});  // faces look at us
    const Vector3 half = renderer.mesh->bounds().extents;
    object.setLocalScale(Vector3::one * (0.42f / std::max({half.length() * 0.8f, half.x, half.y, 1e-6f})));
    object.setPosition(middle - object.toWorld(renderer.mesh->bounds().center));
}

}  // namespace

int main(int count, char** arguments) {
    if (count < 2) {
        std::puts("preview-models PICTURE [MODEL...]");
        return 2;
    }
    World world;
    Assets::current().readFolder("content");
    std::vector<std::string> names(arguments + 2, arguments + count);
    if (names.empty()) names = Assets::current().fileNames(TypeOf<Mesh>::info);
    const int columns = std::max(1, int(std::ceil(std::sqrt(double(names.size()) * 1.5))));
    const int rows = (int(names.size()) + columns - 1) / columns;
    Screen::open(Screen::Kind::picture, columns * 320, rows * 320);

    Camera& camera = world.add("camera").add<Camera>();
    camera.object().setLocalEulerAngles({35, 0, 0});
    camera.object().setPosition(camera.object().forward() * -20);
    camera.orthographic = true;
    camera.orthographicSize = float(rows) / 2;
    camera.background = {0.42f, 0.72f, 0.95f, 1};
    camera.horizon = {0.8f, 0.93f, 1, 1};
    for (std::size_t i = 0; i < names.size(); ++i) {
        MeshRenderer& renderer = world.add(names[i]).add<MeshRenderer>();
        renderer.mesh = Assets::current().get<Mesh>(names[i]);
        const float column = float(int(i) % columns) + 0.5f, row = float(int(i) / columns) + 0.5f;
        show(renderer, camera.viewportToWorld({column / float(columns), 1 - row / float(rows), 20}));
        std::printf("%-30s %5zu faces\n", names[i].c_str(), renderer.mesh->triangles().size() / 3);
    }
    Screen::capture(arguments[1]);
    world.frame(0);
}
