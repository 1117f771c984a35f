#pragma once
#include <string_view>

#include "config/CommandDispatch.h"

namespace game {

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

/// One more of the shared words, from the source of whoever handles it:
/// `const SharedWord dailyMissionWord("dailymission", &DailyMissionController::AddDailyMission);`
struct SharedWord {
    SharedWord(std::string_view word, CommandDispatch::Handler handler);
    /// For the one Owner of the scene. A line fails where there is none.
    template <class Owner>
    SharedWord(std::string_view word, void (Owner::*method)(Command&))
        : SharedWord(word, [method](Command& line) {
              const engine::Ref<Owner> owner = Owner::instance();
              owner ? ((*owner).*method)(line) : line.setError("the scene has nobody for it");
          }) {}
};

}  // namespace game
