/*
 * Narrows its widget in each update to the camera's share of the width above it, less a margin on
 * both sides, and widens it again when there is room.
 */
#include "screens/hud/WithinField.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/interface/WidgetRect.h"

namespace game {

COMPONENT(WithinField) { FIELD(margin); }

void WithinField::update() {
    const Ref<Camera> camera = Camera::main();
    if (!camera) return;
    WidgetRect& rect = *object().component<WidgetRect>();
    const float room = rect.above()->width() * camera->viewport.width - 2 * margin;
    // Adding what was taken last time gives the width it would have by itself. With 400 now and
    // 100 taken that is 500; if the room is 450, narrowed_ becomes 50 and the width 450.
    const float usual = rect.width() + narrowed_;
    narrowed_ = std::max(0.0f, usual - room);
    rect.setWidth(usual - narrowed_);
}

}  // namespace game
