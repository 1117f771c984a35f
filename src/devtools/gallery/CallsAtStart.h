#pragma once
#include "engine/core/Calls.h"
#include "engine/core/Component.h"

namespace game {

/// Sets going what would otherwise wait for a button, once all around it has started.
class CallsAtStart : public Component {
public:
    CallList calls;

    void start() override { calls(); }
};

}  // namespace game
