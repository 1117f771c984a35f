/*
 * Shows the star layer over the listed landscapes and sets its scroll speed by the direction of
 * travel. The clouds are told to hide or show only when the layer changes state, so a repeated
 * notification for the same landscape does not repeat theirs.
 */
#include "world/terrain/SpecialTerrainSpace.h"

#include "foundation/NotificationServer.h"
#include "world/sky/BackgroundTileAnimator.h"

namespace game {

COMPONENT(SpecialTerrainSpace) {
    FIELD(spaceBackground);
    FIELD_NAMING(spaceTableName, "landscape");
    FIELD(forwardSpeed);
    FIELD(reverseSpeed);
    MESSAGE(bootstrap);
}

void SpecialTerrainSpace::bootstrap() {
    // With no background nothing is observed, which is why speedDidChange() can use it without
    // asking.
    if (!spaceBackground) return;
    stars_.take(spaceBackground->object());
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "TerrainDidChangeNotification", &SpecialTerrainSpace::terrainDidChange);
    server.addObserver(*this, "TerrainSpeedChangeNotification", &SpecialTerrainSpace::speedDidChange);
}

void SpecialTerrainSpace::terrainDidChange(const Value& table) {
    if (!SceneryLayer::isAmong(table.toText(), spaceTableName)) return cleanUp();
    // The state has to be read before show() changes it; cleanUp() keeps the same order with
    // hide().
    if (!stars_.isShown()) post("CloudsShouldHideNotification");
    stars_.show();
}

void SpecialTerrainSpace::cleanUp() {
    if (stars_.isShown()) post("CloudsShouldShowNotification");
    stars_.hide();
}

void SpecialTerrainSpace::speedDidChange(bool forward) {
    spaceBackground->ySpeed = forward ? forwardSpeed : reverseSpeed;
}

}  // namespace game
