/*
 * Moves its object along x, far off or back to 0, and sets its width anew with each such move and
 * when a tutorial is about to start. The width is either a fixed wide one or the one first
 * measured.
 */
#include "ui/panels/WorldUIParker.h"

#include "devtools/debug/DebugSettings.h"
#include "engine/draw/Screen.h"
#include "foundation/NotificationServer.h"

namespace game {

COMPONENT(WorldUIParker) {}

namespace {
constexpr float kWideWidth = 2000;
}

WidgetRect& WorldUIParker::rect() {
    WidgetRect& own = *object().component<WidgetRect>();
    // Zero means not yet measured. The width must be read before the first setWidth() replaces it,
    // so start() calls rect() just for this.
    if (normalWidth == 0) normalWidth = own.width();
    return own;
}

void WorldUIParker::start() {
    rect();
    NotificationServer::instance().addObserver(*this, "TutorialWillStartNotification",
                                               &WorldUIParker::tutorialWillStart);
}

void WorldUIParker::tutorialWillStart() {
    rect().setWidth(Screen::width() > Screen::height() ? kWideWidth : normalWidth);
}

void WorldUIParker::moveTo(float x) {
    const Vector3 place = object().localPosition();
    object().setLocalPosition({x, place.y, place.z});
    rect().setWidth(DebugSettings::fullWidescreenIsOn() ? kWideWidth : normalWidth);
}

}  // namespace game
