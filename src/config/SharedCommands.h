#pragma once
#include <string_view>

namespace game {

class Command;

/// The words that every script may use. Parts of the game add their own when they start.
class SharedCommands {
public:
    static void registerSharedCommands();
    /// An expression whose names are settings; "yes" is 1, "no" and negative settings are 0.
    static int evaluateString(std::string_view expression);
    /// False, and the line has failed, when it has fewer words than `minimum`, the command word included.
    static bool checkArgCount(Command& command, int minimum);
    static void clearEnvCache();
};

}  // namespace game
