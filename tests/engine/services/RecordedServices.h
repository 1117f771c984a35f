/*
 * Replaces outside services with objects that log calls as text and reply from public fields. A
 * test installs one with `record`, sets its fields, lets the game run and then reads the log. Many
 * replies go through `mainThread()`, while some callbacks are kept for the test to call itself.
 */
#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/core/Text.h"
#include "engine/data/MainThread.h"
#include "engine/services/Outside.h"

/// Stand-ins for the outside services. They write down what the game asks of them and answer as the test has set them:
///
///     auto& adverts = record<RecordedAdverts>(Outside::current().adverts);
namespace engine {

template <class Recorded, class Service>
Recorded& record(std::unique_ptr<Service>& place) {
    auto recorded = std::make_unique<Recorded>();
    Recorded& result = *recorded;
    place = std::move(recorded);
    return result;
}

// Loading reports its outcome at once through `happens`, but showing reports nothing: the test
// calls `happens` itself to say that the advert opened, paid out or closed.
class RecordedAdverts : public Adverts {
public:
    std::vector<std::string> calls;
    bool loads = true;        // whether an advert is there for each `load`
    bool keepsLoaded = true;  // without it one is ready for as long as the test says so
    std::map<AdvertFormat, bool> ready;
    std::string shownData;  // that went with the last advert

    void start(const AdvertSetup& setup, std::function<void(const std::string&)> done) override {
        calls.push_back("start " + setup.userId);
        mainThread().answer(done, std::string());
    }
    // Readiness is set before the event, so a listener that asks `isReady` gets the new state.
    // With `loads` off, the format becomes not ready and the event is loadFailed with "no fill".
    // Without `keepsLoaded`, the event is still sent but `ready` stays as the test left it.
    void load(AdvertFormat format) override {
        calls.push_back("load " + nameOf(format));
        if (keepsLoaded) ready[format] = loads;
        happens({format, loads ? AdvertEvent::Kind::loaded : AdvertEvent::Kind::loadFailed, loads ? "" : "no fill"});
    }
    // A format that was never loaded has no entry and counts as not ready.
    bool isReady(AdvertFormat format) const override { return ready.contains(format) && ready.at(format); }
    void show(AdvertFormat format, const std::string& placement, const std::string& data) override {
        calls.push_back("show " + nameOf(format) + ' ' + placement);
        shownData = data;
        // Showing uses the advert up, so the game has to load again before the next one.
        if (keepsLoaded) ready[format] = false;
    }
    void clearCache() override { calls.push_back("clearCache"); }
    bool offersTasks = false;
    // Empty until the first visit, and each new visit replaces it. Calling it before then throws
    // `std::bad_function_call`.
    std::function<void(const OfferwallAnswer&)> offerwallEnds;  // of the last visit
    bool hasOfferwall() const override { return offersTasks; }
    void showOfferwall(const std::string& pack, std::function<void(const OfferwallAnswer&)> done) override {
        calls.push_back("showOfferwall " + pack);
        offerwallEnds = std::move(done);
    }
    /// What the shown advert does next.
    using Adverts::happens;
};

class RecordedAnalytics : public Analytics {
public:
    struct Event {
        std::string name;
        Data data;
    };
    std::vector<Event> events;
    Data profile;
    std::string user, error;  // the error answers every call

    void start(const std::string&, std::function<void(const std::string&)> done) override {
        mainThread().answer(done, error);
    }
    void setUser(const std::string& id) override { user = id; }
    void setProfile(const Data& data) override { profile = data; }
    // The event is written down even when an error is returned, so a test can see attempts that
    // failed.
    std::string log(const std::string& name, const Data& data) override {
        events.push_back({name, data});
        return error;
    }
};

class RecordedAndroid : public Android {
public:
    std::vector<std::string> calls;
    std::optional<std::string> folder;
    // One answer for every permission. Asking only logs the request and grants nothing; the test
    // sets this when the player is meant to agree.
    bool permitted = false;

    std::optional<std::string> filesFolder() override { return folder; }
    bool hasPermission(const std::string&) override { return permitted; }
    void askPermission(const std::string& permission) override { calls.push_back("askPermission " + permission); }
    void showProgramSettings() override { calls.push_back("showProgramSettings"); }
    int version() override { return 30; }
};

class RecordedAttribution : public Attribution {
public:
    std::vector<std::string> calls;
    std::string advertisingId;

    void start(const std::string& key, const std::string& applicationId) override {
        calls.push_back("start " + key + ' ' + applicationId);
    }
    // The id is the one set at the time of asking, and the second text of the answer is always
    // empty.
    void askAdvertisingId(std::function<void(const std::string&, const std::string&)> answer) override {
        mainThread().answer(answer, advertisingId, std::string());
    }
};

// One `error` decides the outcome of every call that has an answer. Lists such as scores, ranks
// and achievements are passed along even with an error, so the game must look at the error first.
class RecordedGamesService : public GamesService {
public:
    std::vector<std::string> calls;
    std::string error;  // answers every call
    bool signedIn = false;
    std::vector<Score> scores;
    std::map<std::string, std::vector<Rank>> boards;  // each from the top
    std::vector<Achievement> achievements;
    std::map<std::string, std::string> savedGames;
    bool takesSavedGames = true;

    bool isThere() const override { return true; }
    void signIn(Done done) override {
        calls.push_back("signIn");
        // A failed attempt also ends an earlier sign-in, since the flag is overwritten either way.
        signedIn = error.empty();
        mainThread().answer(done, error);
    }
    bool isSignedIn() const override { return signedIn; }
    void reportScore(const std::string& board, int score, Done done) override {
        calls.push_back("reportScore " + board + ' ' + std::to_string(score));
        mainThread().answer(done, error);
    }
    void loadScores(const std::string& board,
                    std::function<void(const std::string&, const std::vector<Score>&)> done) override {
        calls.push_back("loadScores " + board);
        mainThread().answer(done, error, scores);
    }
    void showLeaderboards() override { calls.push_back("showLeaderboards"); }
    void reportRank(const std::string& board, int score, const std::vector<std::string>& details) override {
        // Only the first detail is logged, and an empty list makes `at` throw.
        calls.push_back("reportRank " + board + ' ' + std::to_string(score) + ' ' + details.at(0));
    }
    void loadRanks(const std::string& board, bool friendsOnly, int first, int last, Ranks done) override {
        std::vector<Rank> found;
        // Places count from 1 and only among rows that pass the friends filter, because `++place`
        // is reached after it. For a stranger, a friend and the player, asking friends only from 2
        // to 2 skips the stranger, counts the friend as 1 and returns the player.
        int place = 0;
        for (const Rank& row : boards[board])
            if ((!friendsOnly || row.isFriend || row.isSelf) && ++place >= first && place <= last) found.push_back(row);
        mainThread().answer(done, error, found);
    }
    void loadOwnRank(const std::string& board, Ranks done) override {
        // Works on a copy, so dropping the other players leaves the board as it is. An unknown
        // board gives an empty list.
        std::vector<Rank> found = boards[board];
        std::erase_if(found, [](const Rank& row) { return !row.isSelf; });
        mainThread().answer(done, error, found);
    }
    void nameAchievement(const std::string& name, const std::string& id) override {
        calls.push_back("nameAchievement " + name + ' ' + id);
    }
    void loadAchievements(std::function<void(const std::string&, const std::vector<Achievement>&)> done) override {
        calls.push_back("loadAchievements");
        mainThread().answer(done, error, achievements);
    }
    void addSteps(const std::string& achievement, int steps) override {
        calls.push_back("addSteps " + achievement + ' ' + std::to_string(steps));
    }
    void setStepsAtLeast(const std::string& achievement, int steps) override {
        calls.push_back("setStepsAtLeast " + achievement + ' ' + std::to_string(steps));
    }
    void reportPercent(const std::string& achievement, double percent) override {
        calls.push_back("reportPercent " + achievement + ' ' + toText(percent));
    }
    void showAchievements() override { calls.push_back("showAchievements"); }

    void openSavedGame(const std::string& name,
                       std::function<void(const std::string&, std::shared_ptr<SavedGame>)> done) override {
        calls.push_back("openSavedGame " + name);
        // Opening succeeds for any name, even one never written, and an error brings a null game
        // in place of an open one.
        mainThread().answer(done, error, error.empty() ? std::make_shared<SavedGame>(SavedGame{name}) : nullptr);
    }
    void read(const std::shared_ptr<SavedGame>& game,
              std::function<void(const std::string&, const std::string&)> done) override {
        // A game never written reads as empty text, and looking it up here adds an empty entry to
        // `savedGames`.
        mainThread().answer(done, error, savedGames[game->name]);
    }
    void write(const std::shared_ptr<SavedGame>& game, const std::string& content, const std::string&, int,
               Done done) override {
        calls.push_back("write " + game->name);
        // The game is closed whatever the outcome, so another attempt has to open it again.
        game->isOpen = false;
        if (error.empty() && takesSavedGames) savedGames[game->name] = content;
        // A set error comes before the full cloud: "the cloud is full" is the answer only when
        // `error` is empty and `takesSavedGames` is off. In both cases the old content stays.
        mainThread().answer(done, error.empty() && !takesSavedGames ? "the cloud is full" : error);
    }
};

class RecordedSharing : public Sharing {
public:
    std::vector<std::string> calls;
    std::function<void(bool shared)> done;  // for the test to answer as the player does

    void share(const std::filesystem::path& picture, const std::string& message, const std::string& link,
               std::function<void(bool)> whenDone) override {
        // Only the file name of the picture is logged, so a test needn't know the folder it was
        // written to.
        calls.push_back(picture.filename().string() + '|' + message + '|' + link);
        done = std::move(whenDone);
    }
    // Closing does not call `done`; the player's answer remains for the test to give.
    void close() override { calls.push_back("close"); }
};

class RecordedBrowser : public Browser {
public:
    std::vector<std::string> opened;

protected:
    // Takes the place of really opening a page: addresses that reach this step are kept in order,
    // repeats included.
    void show(const std::string& address) override { opened.push_back(address); }
};

}  // namespace engine
