#pragma once
#include <vector>

#include "engine/core/Component.h"
#include "engine/input/Key.h"

namespace Tessera {

struct KeyBinding {
    Key key = Key::None;
    int symbolId = 0;
};

/// Holds which key stands for which marker, for scenes that say so. It takes no part in a run.
class DebugTUIOInput : public Component {
public:
    std::vector<KeyBinding> bindings;

    void created() override;
};

}  // namespace Tessera
