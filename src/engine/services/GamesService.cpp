/*
 * Turns down what is asked of the plain games service: each callback gets the same error and,
 * where it expects a result, an empty one. Callers must look at the error first, since an empty
 * list alone could also mean a board without scores.
 */
#include "engine/services/GamesService.h"

#include "engine/data/MainThread.h"

namespace engine {
namespace {

// Must not be empty, because an empty error means success.
const std::string noGamesService = "there is no games service on this device";

}  // namespace

void GamesService::signIn(Done done) { mainThread().answer(done, noGamesService); }

void GamesService::reportScore(const std::string&, int, Done done) { mainThread().answer(done, noGamesService); }

void GamesService::loadScores(const std::string&,
                              std::function<void(const std::string&, const std::vector<Score>&)> done) {
    mainThread().answer(done, noGamesService, std::vector<Score>());
}

void GamesService::loadRanks(const std::string&, bool, int, int, Ranks done) {
    mainThread().answer(done, noGamesService, std::vector<Rank>());
}

void GamesService::loadOwnRank(const std::string&, Ranks done) {
    mainThread().answer(done, noGamesService, std::vector<Rank>());
}

void GamesService::loadAchievements(std::function<void(const std::string&, const std::vector<Achievement>&)> done) {
    mainThread().answer(done, noGamesService, std::vector<Achievement>());
}

// The game comes as null beside the error, so `done` must check before using it.
void GamesService::openSavedGame(const std::string&,
                                 std::function<void(const std::string&, std::shared_ptr<SavedGame>)> done) {
    mainThread().answer(done, noGamesService, nullptr);
}

// The empty content is no saved text here; only the error tells the two apart.
void GamesService::read(const std::shared_ptr<SavedGame>&,
                        std::function<void(const std::string&, const std::string&)> done) {
    mainThread().answer(done, noGamesService, "");
}

// Nothing is stored, and the game's `isOpen` stays as it was.
void GamesService::write(const std::shared_ptr<SavedGame>&, const std::string&, const std::string&, int, Done done) {
    mainThread().answer(done, noGamesService);
}

}  // namespace engine
