#include "toolkit/io/touch/DebugTUIOInput.h"

#include "engine/core/World.h"

namespace Tessera {

RECORD(KeyBinding) {
    FIELD(key);
    FIELD(symbolId);
}

COMPONENT(DebugTUIOInput) { FIELD(bindings); }

void DebugTUIOInput::created() { object().world().destroyNow(*this); }

}  // namespace Tessera
