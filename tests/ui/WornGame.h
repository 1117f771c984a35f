#pragma once
#include <string>

class TestScene;

namespace game {

class GameController;

/// Plays a game that has just started: each page, and two flights with all that belongs to them. The player is then
/// back in the hangar with what he began with. Gives the buttons that were not there, as some editions lack some pages.
std::string wearIn(TestScene& scene, GameController& game);

}  // namespace game
