#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace game {

/// The status console that the game feeds with notes. In this edition it keeps and shows none of them; the calls are
/// places for a breakpoint or a line of one's own.
class DebugStatusController : public Component {
public:
    int maxLines = 20;

    /// None, with an error in the log, when the scene has none.
    static Ref<DebugStatusController> instance();

    /// Whether the game writes to it.
    static bool isFed();
    static void pushConsoleLine(std::string_view) {}
    static void pushConsoleHead(std::string_view) {}
    static void pushConsoleMisc(std::string_view) {}
    static void setConsoleEnemies(const std::vector<std::string>&) {}
    static void setStatusForSystem(std::string_view /*system*/, std::string_view /*status*/) {}
};

}  // namespace game
