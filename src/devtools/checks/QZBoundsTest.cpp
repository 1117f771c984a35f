/*
 * Adds a fresh QZBounds to its object at the start and gives it the centre and extents set in the
 * fields.
 */
#include "devtools/checks/QZBoundsTest.h"

#include "toolkit/geometry/shapes/QZBounds.h"

namespace Tessera {

COMPONENT(QZBoundsTest) {
    FIELD(bounds);
    FIELD(boundsCenter);
    FIELD(boundsExtents);
    FIELD(smallPositiveVector);
}

void QZBoundsTest::start() {
    bounds = object().add<QZBounds>();
    bounds->setCenter(boundsCenter);
    bounds->setExtents(boundsExtents);
}

}  // namespace Tessera
