#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace engine {

/// A store's service for players: who they are, leaderboards, achievements, saved games. This one is that of a device
/// without it: nobody can sign in. Answers come on the main thread, never inside the call that asked; an empty error
/// means that all went well.
class GamesService {
public:
    using Done = std::function<void(const std::string& error)>;

    struct Score {
        std::string player;
        int score;
    };
    /// A row of a board that the game shows itself.
    struct Rank {
        std::string player, name;
        int rank = 0, score = 0;
        bool isSelf = false, isFriend = false;
        std::vector<std::string> details = {};  // as that player's game reported them
    };
    using Ranks = std::function<void(const std::string& error, const std::vector<Rank>& ranks)>;
    struct Achievement {
        std::string id;
        bool completed;
        double percent;
    };
    struct SavedGame {
        std::string name;
        bool isOpen = true;  // until it is written
    };

    virtual ~GamesService() = default;

    /// Whether there is anything to sign in to.
    virtual bool isThere() const { return false; }
    virtual void signIn(Done done);
    virtual bool isSignedIn() const { return false; }

    virtual void reportScore(const std::string& board, int score, Done done);
    virtual void loadScores(const std::string& board,
                            std::function<void(const std::string& error, const std::vector<Score>& scores)> done);
    virtual void showLeaderboards() {}

    /// The service keeps each player's best.
    virtual void reportRank(const std::string& /*board*/, int /*score*/, const std::vector<std::string>& /*details*/) {}
    /// In their order, counted from 1.
    virtual void loadRanks(const std::string& board, bool friendsOnly, int first, int last, Ranks done);
    /// The player's own rank; none for a player without a score.
    virtual void loadOwnRank(const std::string& board, Ranks done);

    /// From here on achievements can be reported under the game's own name for them.
    virtual void nameAchievement(const std::string& /*name*/, const std::string& /*id*/) {}
    virtual void loadAchievements(
        std::function<void(const std::string& error, const std::vector<Achievement>& achievements)> done);
    virtual void addSteps(const std::string& /*achievement*/, int /*steps*/) {}
    virtual void setStepsAtLeast(const std::string& /*achievement*/, int /*steps*/) {}
    virtual void reportPercent(const std::string& /*achievement*/, double /*percent*/) {}
    virtual void showAchievements() {}

    /// Made if there is none. When two devices have changed the game, the version that was there first is kept.
    virtual void openSavedGame(const std::string& name,
                               std::function<void(const std::string& error, std::shared_ptr<SavedGame> game)> done);
    virtual void read(const std::shared_ptr<SavedGame>& game,
                      std::function<void(const std::string& error, const std::string& content)> done);
    /// Closes the saved game, too.
    virtual void write(const std::shared_ptr<SavedGame>& game, const std::string& content,
                       const std::string& description, int secondsPlayed, Done done);
};

/// The running game's own.
GamesService& gamesService();

}  // namespace engine
