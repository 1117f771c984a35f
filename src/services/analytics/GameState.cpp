#include "services/analytics/GameState.h"

#include "gameflow/playlist/PlaylistController.h"
#include "gameflow/playlist/QuestDefinition.h"
#include "store/EconomyController.h"

namespace game {

std::string GameState::ToString() {
    PlaylistController& playlist = *PlaylistController::instance();
    std::string text;
    const auto add = [&](const char* label, const std::string& value) { text += label + value; };
    add(" Character:", EconomyController::playerStringForKey("character selected"));
    add(" Weapon:", EconomyController::playerStringForKey("slot item selected"));
    add(" Enemies:", std::to_string(playlist.valueForCountType(DifficultyCountType::enemyCount)));
    add(" Quest name:", playlist.currentQuest ? playlist.currentQuest->name : "startup");
    add(" Quests:", std::to_string(playlist.questCount));
    add(" Mission name:", playlist.MissionName());
    add(" Missions:", std::to_string(playlist.missionCount));
    add(" Time (s):", std::to_string(int(playlist.timer)));
    add(" Wave name", playlist.object().name);
    add(" Waves:", std::to_string(playlist.waveCount));
    return text;
}

}  // namespace game
