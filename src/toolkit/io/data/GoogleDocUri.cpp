/*
 * Lists the fields of GoogleDocUri for the engine's RECORD macro.
 */
#include "toolkit/io/data/GoogleDocUri.h"

#include "engine/core/Component.h"

namespace Tessera {

RECORD(GoogleDocUri) {
    FIELD(name);
    FIELD(googleDocID);
    FIELD(publishedDoc);
    FIELD(sheetIDs);
}

}  // namespace Tessera
