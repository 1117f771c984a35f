/*
 * Gathers figures about the current run from the playlist, the game controller and the player
 * store. Nothing is cached: each call reads the values as they are at that moment. ToString and
 * ToDict put the same ten values together, one as a line of text and one as named entries.
 */
#include "services/analytics/GameState.h"

#include "gameflow/GameController.h"
#include "gameflow/playlist/PlaylistController.h"
#include "gameflow/playlist/QuestDefinition.h"
#include "store/EconomyController.h"
#include "store/KnownItems.h"

namespace game {
namespace {

// The instance is dereferenced without a test, so there must be a playlist controller before
// anything that reads the playlist is called, ToString and ToDict included.
PlaylistController& runningPlaylist() { return *PlaylistController::instance(); }

}  // namespace

std::string GameState::characterSelected() { return GameController::chosenPilot(); }
std::string GameState::weaponSelected() { return EconomyController::playerStringForKey(kChosenBoostKey); }
int GameState::enemiesKilled() { return runningPlaylist().valueForCountType(DifficultyCountType::enemyCount); }
int GameState::questCount() { return runningPlaylist().questCount; }
std::string GameState::missionName() { return runningPlaylist().MissionName(); }
int GameState::missionCount() { return runningPlaylist().missionCount; }
// The fraction is cut off, not rounded: 59.9 gives 59.
int GameState::roundTimer() { return int(runningPlaylist().timer); }
std::string GameState::waveName() { return runningPlaylist().object().name; }
int GameState::waveCount() { return runningPlaylist().waveCount; }

std::string GameState::questName() {
    // Between quests the pointer may be null, so it is tested before the name is read.
    return runningPlaylist().currentQuest ? runningPlaylist().currentQuest->name : "startup";
}

std::string GameState::ToString() {
    using std::to_string;
    return " Character:" + characterSelected() + " Weapon:" + weaponSelected() +
           " Enemies:" + to_string(enemiesKilled()) + " Quest name:" + questName() +
           " Quests:" + to_string(questCount()) + " Mission name:" + missionName() +
           " Missions:" + to_string(missionCount()) + " Time (s):" + to_string(roundTimer()) + " Wave name" +
           waveName() + " Waves:" + to_string(waveCount());
}

Analytics::Data GameState::ToDict() {
    // The counts stay numbers here, while ToString turns them into text. The names are what the
    // receiver sees, so renaming one breaks the series of data under it.
    return {{"CHARACTER", characterSelected()},
            {"ENEMIES", enemiesKilled()},
            {"MISSION_NAME", missionName()},
            {"MISSIONS", missionCount()},
            {"QUEST_NAME", questName()},
            {"QUESTS", questCount()},
            {"TIME", roundTimer()},
            {"WAVE_NAME", waveName()},
            {"WAVES", waveCount()},
            {"WEAPON", weaponSelected()}};
}

}  // namespace game
