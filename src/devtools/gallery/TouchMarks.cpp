#include "devtools/gallery/TouchMarks.h"

#include "engine/core/World.h"
#include "toolkit/io/touch/QZInput.h"

namespace game {

COMPONENT(TouchMarks) {
    FIELD(fingerBlueprint);
    FIELD(markerBlueprint);
}

void TouchMarks::update() {
    const auto touches = Tessera::QZInput::Touches();
    const auto markers = Tessera::QZInput::Markers();
    for (std::size_t i = 0; i < touches.size(); ++i) place(fingers_, i, *fingerBlueprint, touches[i]->Position);
    for (std::size_t i = 0; i < markers.size(); ++i)
        place(markers_, i, *markerBlueprint, markers[i]->Position)
            .setRotation(markers[i]->RotationForCamera(*Camera::main()));
    for (std::size_t i = 0; i < fingers_.size(); ++i) fingers_[i]->setActive(i < touches.size());
    for (std::size_t i = 0; i < markers_.size(); ++i) markers_[i]->setActive(i < markers.size());
}

SceneObject& TouchMarks::place(std::vector<Ref<SceneObject>>& marks, std::size_t number, SceneObject& blueprint,
                               const Vector3& pixels) {
    if (number == marks.size()) marks.emplace_back(instantiate(blueprint, &object()));
    const Camera& camera = *Camera::main();
    const float depth = camera.worldToScreen(object().position()).z;
    marks[number]->setPosition(camera.screenToWorld({pixels.x, pixels.y, depth}));
    return *marks[number];
}

}  // namespace game
