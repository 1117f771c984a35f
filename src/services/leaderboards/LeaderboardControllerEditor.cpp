/*
 * Invents fifteen friends' scores instead of asking a service. The first high score starts the
 * routine, and the list is handed on about four seconds later.
 */
#include "services/leaderboards/LeaderboardControllerEditor.h"

#include <utility>

#include "engine/core/Random.h"
#include "foundation/debug/ZDebug.h"
#include "store/EconomyController.h"

namespace game {

void LeaderboardControllerEditor::bootstrap() { ZDebug::Log("[Leaderboard Editor] Bootstrap"); }

void LeaderboardControllerEditor::setNewHighScore(int) {
    // The exchange sets the flag and returns its old value, so later high scores start nothing.
    if (!std::exchange(hasInvented_, true)) EconomyController::instance()->run(inventFriends());
}

Routine LeaderboardControllerEditor::inventFriends() {
    co_await seconds(2);
    ZDebug::Log("[Leaderboard Editor] playerAuthenticatedEvent");
    co_await seconds(2);
    ZDebug::Log("[Leaderboard Editor] scoresLoadedEvent");
    std::vector<FriendScore> friends;
    // Neighbouring ranges overlap: friend 3 scores from 600 up to 850, friend 4 from 800.
    for (int i = 0; i < 15; ++i)
        friends.push_back({"fakeFriend" + std::to_string(i), Random::range(200 * i, 200 * i + 250)});
    scoresDidLoad(std::move(friends));
}

}  // namespace game
