#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace game {

class Command;

/// A plain count of experience for each pilot, which the reveal pays duplicates into. It unlocks nothing: levels and
/// abilities are those of VerticalProgressionController.
class ProgressionController : public Component {
public:
    std::vector<int> levelXP;  // one for each line "defineProgressionLevel"

    static Ref<ProgressionController> instance();

    void bootstrap();

    static void awardXP(const std::string& characterID, int amount);
    static int getXP(const std::string& characterID);
    static int getXPToNextLevel(const std::string& characterID) { return getXP(characterID); }
    /// 1 past the last level.
    static float getProgressToNextLevel(const std::string& characterID);
    int levelForXP(int characterXP) const;
    int xpAtLevel(int level) const;

private:
    void defineProgressionLevel(Command& line);
};

}  // namespace game
