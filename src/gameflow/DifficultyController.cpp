#include "gameflow/DifficultyController.h"

#include "config/Command.h"
#include "engine/core/Text.h"
#include "foundation/MathfExtensions.h"
#include "store/EconomyController.h"
#include "world/LODController.h"

namespace game {

COMPONENT(DifficultyController) { MESSAGE(bootstrap); }

void DifficultyController::loadCurrentDifficulty() {
    currentDifficulty = DifficultyLevel(EconomyController::playerIntForKey("DifficultyLevel", int(DifficultyLevel::Medium)));
}

void DifficultyController::loadDifficultySettings(Command& command) {
    const auto number = [&](int index) {
        const auto value = index < command.argCount() ? MathfExtensions::tryParseFloat(command[index]) : std::nullopt;
        if (!value) throw std::invalid_argument("loadDifficulty: argument " + std::to_string(index) + " is no number");
        return *value;
    };
    DifficultySettings row;
    row.difficultyLevel = getDifficultyFromString(command[1]);
    row.difficultyName = command[2];
    row.gameplaySpeed = number(3);
    row.shotDelay = number(4);
    row.startQuest = int(number(5));
    row.experienceEarned = number(6);
    row.waveIncrement = number(7);
    row.explosionDetail = LODController::getLODFromString(command[8]);
    row.bonusTickets = int(number(9));
    difficultySettings.push_back(row);
}

void DifficultyController::changeDifficulty(DifficultyLevel level) {
    currentDifficulty = level;
    EconomyController::setPlayerIntForKey("DifficultyLevel", int(level));
    adjustExplosionSettings();
}

void DifficultyController::adjustExplosionSettings() {
    const auto flag = [](const char* key) { return MathfExtensions::parseBool(EconomyController::playerStringForKey(key)); };
    const Ref<LODController> device = LODController::instance();
    if (!device || device->explosionQuality == DeviceQualityLevel::Off || flag("HasChangedExplosionDifficultyByPlayer")) return;
    const bool follows = flag("HasChangedExplosionDetailByDifficulty");
    if (!follows && device->explosionQuality != DeviceQualityLevel::High) return;
    device->explosionQuality = explosionDetail();
    if (!follows) EconomyController::setPlayerStringForKey("HasChangedExplosionDetailByDifficulty", "YES");
}

const DifficultySettings* DifficultyController::settingsFor(DifficultyLevel level) const {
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
    return DifficultyLevel::Hard;
}

DifficultyLevel DifficultyController::getLowerDifficulty() const {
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
