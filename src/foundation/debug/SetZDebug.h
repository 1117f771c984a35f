#pragma once
#include "engine/core/Component.h"
#include "foundation/debug/ZDebug.h"

namespace game {

/// Sets the level of the log for all that follows.
class SetZDebug : public Component {
public:
    LogLevel buildTimeLogLevel = LogLevel::None;

    void created() override { ZDebug::SetLogLevel(buildTimeLogLevel); }
};

}  // namespace game
