/*
 * Shows the meshes in groups on a fixed number of turning stands. `start` gathers the names of the
 * meshes that have vertices, creates the stands and sets the range of the chooser; `show` fills
 * the stands with one group, counted from 0. `update` turns the plates, and `lateUpdate` lays the
 * stands out again when the camera's aspect ratio changes. Stand `i` is taken to be child `i`
 * throughout, so no other child may come before or among them.
 */
#include "devtools/gallery/ModelTurntable.h"

#include <algorithm>

#include "engine/data/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/draw/models/MeshRenderer.h"
#include "engine/draw/text/Text3D.h"
#include "engine/interface/Slider.h"

namespace game {

COMPONENT(ModelTurntable) {
    FIELD(stand);
    FIELD(stands);
    FIELD(chooser);
    FIELD(degreesPerSecond);
    MESSAGE(show);
}

void ModelTurntable::start() {
    // All are read now, so that the log names each broken one at once. Some only lend their colours to others.
    for (const std::string& name : Assets::current().fileNames(TypeOf<Mesh>::info))
        if (!Assets::current().get<Mesh>(name)->positions().empty()) models_.push_back(name);
    // The stands must exist before `show` runs, as it picks them by index.
    for (int i = 0; i < stands; ++i) instantiate(*stand, &object());
    // The number of the last group: 10 models on 4 stands give 9 / 4 = 2, so groups 0 to 2, and 8
    // models give 1, with no empty group at the end. The cast to int makes an empty list come out
    // as 0 instead of wrapping round.
    chooser->greatest = float((int(models_.size()) - 1) / stands);
    show(int(chooser->value));
}

void ModelTurntable::show(int few) {
    for (int i = 0; i < stands; ++i) {
        SceneObject& place = *object().children()[size_t(i)];
        const size_t number = size_t(few * stands + i);
        // The last group may be short; stands without a model are hidden. With 4 stands, stand 1
        // of group 2 asks for model 9.
        place.setActive(number < models_.size());
        if (!place.activeSelf()) continue;
        place.componentBelow<Text3D>()->text = models_[number];
        MeshRenderer& model = *place.componentBelow<MeshRenderer>();
        model.mesh = Assets::current().get<Mesh>(models_[number]);
        // It turns about its middle, and nothing of it covers the name.
        const Bounds& box = model.mesh->bounds();
        // Brings the length of the extents to 0.38 whatever the model's size: a length of 2 gives
        // a scale of 0.19. The floor of 0.01 prevents a division by zero for a mesh of no size.
        const float scale = 0.38f / std::max(box.extents.length(), 0.01f);
        model.object().setLocalScale(Vector3::one * scale);
        // The centre has to be scaled as well, since the shift applies to the scaled model: a
        // centre at height 2 with a scale of 0.19 moves down by 0.38, onto the parent's origin.
        model.object().setLocalPosition(box.center * -scale);
    }
}

void ModelTurntable::update() {
    // Hidden stands turn too, so all plates keep the same pace and a stand shown again is in step.
    for (SceneObject* place : object().children())
        place->find("Tilt/Plate")->rotate({0, degreesPerSecond * Time::delta, 0});
}

/// Rows from left to right, as many as suit the window.
void ModelTurntable::lateUpdate() {
    const Ref<Camera> camera = Camera::main();
    // Stores the new ratio and compares the old one in a single step, so the layout is redone only
    // after a change.
    if (std::exchange(arrangedFor_, camera->aspectRatio()) == camera->aspectRatio()) return;
    // A wide window gets half the stands in a row, a tall one 2, and both divisions that matter
    // round up. 7 stands make 4 columns and 2 rows when wide, 2 columns and 4 rows when tall.
    const int columns = arrangedFor_ > 1 ? (stands + 1) / 2 : 2, rows = (stands + columns - 1) / columns;
    const float distance = object().position().z - camera->object().position().z;
    // Measured at the depth of the stands, so that the corners lie in their plane.
    const auto inView = [&](float x, float y) { return camera->viewportToWorld({x, y, distance}); };
    const Vector3 low = inView(0.03f, 0.22f), size = inView(0.97f, 0.9f) - low;  // free of the widgets
    const Vector2 cell{size.x / float(columns), size.y / float(rows)};
    for (int i = 0; i < stands; ++i) {
        SceneObject& place = *object().children()[size_t(i)];
        // The halves aim at the middle of a cell. Rows count from the bottom, so with 2 rows of 4,
        // stand 0 gets row 1.5 at the top left and stand 4 gets row 0.5 below it.
        const float column = float(i % columns) + 0.5f, row = float(rows - i / columns) - 0.5f;
        place.setPosition(low + Vector3{column * cell.x, row * cell.y, 0});
        // The shorter side of the cell sets the scale, so that a stand keeps its proportions and
        // does not outgrow the cell either way.
        place.setLocalScale(Vector3::one * std::min(cell.x, cell.y));
    }
}

}  // namespace game
