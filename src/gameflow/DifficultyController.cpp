/*
 * Keeps the chosen difficulty level and the table that says what each level means. Script lines
 * add rows to the table, while the level is read from the player store at bootstrap and written
 * back by changeDifficulty(). The getters look up the row on each call, so they follow a change at
 * once and fall back on fixed values while the level has no row. A change of level can also alter
 * the explosion quality of the device.
 */
#include "gameflow/DifficultyController.h"

#include <cmath>

#include "config/SharedCommands.h"
#include "engine/core/Text.h"
#include "foundation/extensions/MathfExtensions.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "store/EconomyController.h"
#include "world/LODController.h"

namespace game {

COMPONENT(DifficultyController) { MESSAGE(bootstrap); }

const SharedWord loadDifficultyWord("loadDifficulty", &DifficultyController::loadDifficultySettings);

void DifficultyController::bootstrap() { loadCurrentDifficulty(); }

void DifficultyController::loadCurrentDifficulty() {
    using enum DifficultyLevel;
    const auto stored = DifficultyLevel(EconomyController::playerIntForKey("DifficultyLevel", int(Medium)));
    // A stored number outside the range from Easy to Extreme, such as 7, counts as Medium.
    currentDifficulty = stored < Easy || stored > Extreme ? Medium : stored;
}

void DifficultyController::loadDifficultySettings(Command& command) {
    // A bad number marks the command as failed but still yields a value, so reading goes on to the
    // last word. The test of command.success before the push is what keeps the row out. Infinity
    // and NaN are refused as well.
    const auto read = [&](int index, auto parse) {
        const auto value = parse(command[index]);
        if (!value || !std::isfinite(*value)) command.setError("syntax error");
        return value.value_or(0);
    };
    const auto number = [&](int index) { return read(index, MathfExtensions::tryParseFloat); };
    const auto whole = [&](int index) { return read(index, MathfExtensions::tryParseInt); };
    DifficultySettings row;
    row.difficultyLevel = getDifficultyFromString(command[1]);
    row.difficultyName = command[2];
    row.gameplaySpeed = number(3);
    row.shotDelay = number(4);
    row.startQuest = whole(5);
    row.experienceEarned = number(6);
    row.waveIncrement = number(7);
    row.explosionDetail = LODController::getLODFromString(command[8]);
    row.bonusTickets = whole(9);
    if (command.success) difficultySettings.push_back(row);
}

void DifficultyController::changeDifficulty(DifficultyLevel level) {
    currentDifficulty = level;
    EconomyController::setPlayerIntForKey("DifficultyLevel", int(level));
    // Comes after currentDifficulty is set, because explosionDetail() reads the row of the new
    // level.
    adjustExplosionSettings();
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_DIFFICULTY_CHANGE", {{"difficulty", int(level)}});
}

void DifficultyController::adjustExplosionSettings() {
    const Ref<LODController> device = LODController::instance();
    if (!device || device->explosionQuality == DeviceQualityLevel::Off) return;
    // A choice the player made personally outranks the difficulty.
    if (EconomyController::playerFlagForKey("HasChangedExplosionDifficultyByPlayer")) return;
    const bool follows = EconomyController::playerFlagForKey("HasChangedExplosionDetailByDifficulty");
    // The first change touches only a device at High. If it goes to Low, the flag set below lets
    // later changes move it on; without the flag, Low would stop them.
    if (!follows && device->explosionQuality != DeviceQualityLevel::High) return;
    device->explosionQuality = explosionDetail();
    if (!follows) EconomyController::setPlayerFlagForKey("HasChangedExplosionDetailByDifficulty", true);
}

const DifficultySettings* DifficultyController::settingsFor(DifficultyLevel level) const {
    // Of several rows for one level the first counts; later ones are never reached.
    for (const DifficultySettings& row : difficultySettings)
        if (row.difficultyLevel == level) return &row;
    return nullptr;
}

const DifficultySettings* DifficultyController::getDifficultySettings(const std::string& levelName) const {
    return settingsFor(getDifficultyFromString(levelName));
}

DifficultyLevel DifficultyController::getDifficultyFromString(const std::string& text) {
    for (const EnumNames::Member& member : enumNames(DifficultyLevel()).members())
        if (lowered(member.name) == lowered(text)) return DifficultyLevel(member.value);
    // Text that matches no level gives Hard and no error, so a caller cannot tell it from a real
    // "hard".
    return DifficultyLevel::Hard;
}

DifficultyLevel DifficultyController::getLowerDifficulty() const {
    // Steps by number, so the levels must stay declared from easiest to hardest without gaps. At
    // the end of the range the current level is returned.
    if (currentDifficulty != DifficultyLevel::Easy) return DifficultyLevel(int(currentDifficulty) - 1);
    ZDebug::LogError("[DifficultyController] Tried to get a lower difficulty that doesn't exist");
    return currentDifficulty;
}

DifficultyLevel DifficultyController::getHigherDifficulty() const {
    if (currentDifficulty != DifficultyLevel::Extreme) return DifficultyLevel(int(currentDifficulty) + 1);
    ZDebug::LogError("[DifficultyController] Tried to get a higher difficulty that doesn't exist");
    return currentDifficulty;
}

}  // namespace game
