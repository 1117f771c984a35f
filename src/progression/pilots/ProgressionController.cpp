#include "progression/pilots/ProgressionController.h"

#include <algorithm>
#include <numeric>

#include "config/Command.h"
#include "config/CommandDispatch.h"
#include "engine/core/World.h"
#include "foundation/debug/ZDebug.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(ProgressionController) {
    FIELD(levelXP);
    MESSAGE(bootstrap);
}

Ref<ProgressionController> ProgressionController::instance() {
    static PerRun<Ref<ProgressionController>> sharedInstance;
    if (!*sharedInstance) sharedInstance = findComponent<ProgressionController>();
    if (!*sharedInstance) ZDebug::LogError("Could not locate a ProgressionController. Add one to the scene.");
    return *sharedInstance;
}

void ProgressionController::bootstrap() {
    CommandDispatch::dispatcher().registerFunction("defineProgressionLevel", *this,
                                                   &ProgressionController::defineProgressionLevel);
}

void ProgressionController::defineProgressionLevel(Command& line) { levelXP.push_back(line.intForArg(1)); }

void ProgressionController::awardXP(const std::string& characterID, int amount) {
    EconomyController::incrementPlayerIntForKey("xp" + characterID, amount);
}

int ProgressionController::getXP(const std::string& characterID) {
    return EconomyController::playerIntForKey("xp" + characterID);
}

int ProgressionController::levelForXP(int characterXP) const {
    const auto found = std::ranges::find_if(levelXP, [&](int needed) { return needed >= characterXP; });
    return found == levelXP.end() ? int(levelXP.size()) : int(found - levelXP.begin()) + 1;
}

int ProgressionController::xpAtLevel(int level) const {
    return std::accumulate(levelXP.begin(), levelXP.begin() + std::clamp(level, 0, int(levelXP.size())), 0);
}

float ProgressionController::getProgressToNextLevel(const std::string& characterID) {
    const Ref<ProgressionController> ladder = instance();
    if (!ladder) return 0;
    const int xp = getXP(characterID), level = ladder->levelForXP(xp);
    const int from = ladder->xpAtLevel(level), span = ladder->xpAtLevel(level + 1) - from;
    return span == 0 ? 1 : float(xp - from) / float(span);
}

}  // namespace game
