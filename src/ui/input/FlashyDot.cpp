/*
 * Each dot registers when it is created and colours the image on its own object, or does nothing
 * without one.
 */
#include "ui/input/FlashyDot.h"

#include "engine/interface/Image.h"
#include "foundation/NotificationServer.h"

namespace game {

COMPONENT(FlashyDot) {}

void FlashyDot::created() { NotificationServer::instance().addObserver(*this, "FlashTheDot", &FlashyDot::flash); }

void FlashyDot::flash(Color color) {
    if (const Ref<Image> dotImage = object().component<Image>()) dotImage->color = color;
}

}  // namespace game
