/*
 * Listens for changes of landscape and shows the water layer over those in its list, hiding it
 * over others.
 */
#include "world/terrain/SpecialTerrainOcean.h"

#include "foundation/NotificationServer.h"

namespace game {

COMPONENT(SpecialTerrainOcean) {
    FIELD(waterOverlay);
    FIELD_NAMING(oceanTableNames, "landscape");
}

void SpecialTerrainOcean::start() {
    // Without an overlay the layer stays empty, and the handler below then has no effect.
    if (waterOverlay) water_.take(*waterOverlay);
    NotificationServer::instance().addObserver(*this, "TerrainDidChangeNotification",
                                               &SpecialTerrainOcean::terrainDidChange);
}

void SpecialTerrainOcean::terrainDidChange(const Value& table) {
    SceneryLayer::isAmong(table.toText(), oceanTableNames) ? water_.show() : cleanUp();
}

}  // namespace game
