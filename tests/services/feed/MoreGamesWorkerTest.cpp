/*
 * Plays the games feed through from download to the banners in the hangar, against a small web
 * server that belongs to the test. Three tests work on a bare scene: Init or Refresh starts a
 * load, frames are played until its callback comes, and then the entity list is read. The last one
 * launches the whole game and looks at the banners. The server's record of requests tells what was
 * really fetched from what was served out of an earlier copy.
 */
#include "services/feed/MoreGamesWorker.h"

#include <atomic>

#include "engine/data/DataFolder.h"
#include "engine/data/Files.h"
#include "engine/interface/Button.h"
#include "engine/interface/Image.h"
#include "screens/sidepanels/MoreGamesAdBanner.h"
#include "services/OnlineGame.h"
#include "services/feed/MoreGamesInterface.h"

namespace game {
namespace {

/// Serves a feed, and a small picture under every name but "lost.png" and "broken.png".
class FeedServer {
public:
    explicit FeedServer(std::string feed) : feed_(std::move(feed)) {}

    std::string host() const { return hostOf(server_); }
    int asked(const std::string& path) const {
        // The space after the path ends the match, so a longer path that merely begins the same is
        // not counted.
        const auto isIt = [&](const std::string& request) { return request.starts_with("GET " + path + ' '); };
        return int(std::ranges::count_if(server_.requests(), isIt));
    }

    enum class Mood { well, failing, babbling };
    // Atomic, because a test changes it while the server may be answering on another thread.
    std::atomic<Mood> mood = Mood::well;

private:
    std::string answer(const std::string& request) const {
        // The order of the checks matters: a mood overrides the feed and all pictures, and the two
        // bad picture names are sorted out before the general answers. A babbling server still
        // says 200, but its body is neither JSON nor a picture.
        if (mood == Mood::failing || request.starts_with("GET /img/lost.png")) return LoopbackServer::answer(404, "");
        if (mood == Mood::babbling || request.starts_with("GET /img/broken.png"))
            return LoopbackServer::answer(200, "<");
        if (request.find(".json ") != request.npos) return LoopbackServer::answer(200, feed_);
        const std::vector<std::uint8_t> png = Picture(8, 6, {240, 120, 60}).png();
        return LoopbackServer::answer(200, {png.begin(), png.end()});
    }

    const std::string feed_;
    // Declared last, since its callback reads feed_ and mood: both exist before the server starts
    // and outlive it when the members are destroyed in reverse order.
    const LoopbackServer server_{[this](const std::string& request) { return answer(request); }};
};

struct MoreGamesWorkerTest : testing::Test {
    MoreGamesWorkerTest() {
        webRequests().offline = false;
        // The feed below has an entry with this appID, which stands for the running game itself.
        EnvironmentController::addEnvironmentValueForKey("us", "bundleIdentifier");
        scene.add<MoreGamesInterface>();
    }
    /// The titles that come of it; with a server from the start.
    std::string load(const FeedServer* from = nullptr) {
        // Empty until the callback has come, so that a reported failure can be told from no answer
        // yet. A failure gives an empty string in the end.
        std::optional<bool> success;
        const auto done = [&](bool result) { success = result; };
        from ? MoreGamesInterface::Init(from->host(), "googlePlay", done) : MoreGamesInterface::Refresh(done);
        EXPECT_TRUE(playUntil(scene, [&] { return success.has_value(); }));
        std::string titles;
        if (success == true)
            for (const GameEntity& game : MoreGamesInterface::GetEntityList()) titles += game.title;
        return titles;
    }

    TestScene scene;
};

TEST_F(MoreGamesWorkerTest, ABadPictureCostsOnlyItselfAndNoneLeavesItsFolder) {
    // A and B share one logo, and B's tile count fits no int. C's logo is missing, D's is no
    // picture, E's path ends in no file name and F's uses a backslash. G climbs out of the folder
    // but has a usable last part, the 7 is no object, and H is the running game, which is not
    // listed though its button picture is still used. That leaves A, B and G.
    const FeedServer server(R"({"games":[
        {"title":"A","logo":"sub/a.png","banner":"wide.png"}, {"title":"B","logo":"sub/a.png","bgTileCount":1e99},
        {"title":"C","logo":"lost.png"}, {"title":"D","logo":"broken.png"}, {"title":"E","logo":"x/.."},
        {"title":"F","logo":"..\\f.png"}, {"title":"G","logo":"../../g.png"}, 7,
        {"title":"H","appID":"us","mgButton":"icon.png"}]})");
    std::filesystem::create_directories(dataFolder() / "moregames");
    // A damaged file under a wanted name must be replaced, not taken for the picture; the width of
    // 8 below is that of the served one.
    files::write(dataFolder() / "moregames" / "a.png", "half a picture, from an earlier version");
    EXPECT_EQ(load(&server), "ABG");
    EXPECT_EQ(server.asked("/googleplay.json"), 1);
    // Once, although two entries name it. The request keeps the whole path, while the file is
    // stored under its last part, a.png.
    EXPECT_EQ(server.asked("/img/sub/a.png"), 1);
    const std::vector<GameEntity> games = MoreGamesInterface::GetEntityList();
    EXPECT_EQ(games[0].logo->width(), 8);
    EXPECT_TRUE(MoreGamesInterface::GetMoreGamesIcon(nullptr));
    std::vector<std::string> kept;
    for (const auto& file : std::filesystem::directory_iterator(dataFolder() / "moregames"))
        kept.push_back(file.path().filename());
    // G's picture lies here as g.png instead of two folders up, and nothing is left of the logos
    // that failed.
    EXPECT_THAT(kept, testing::UnorderedElementsAre("a.png", "wide.png", "g.png", "icon.png"));
}

TEST_F(MoreGamesWorkerTest, ALongFeedTakesFewConnectionsAtATime) {
    // Counts the open descriptors of the whole process. Listing the directory takes one itself,
    // but it does so in both counts, so the difference is not affected.
    const auto openFiles = [] { return std::distance(std::filesystem::directory_iterator("/proc/self/fd"), {}); };
    std::string games;
    // Each entry has a logo name of its own, from 0.png to 99.png, so no download can be saved by
    // sharing.
    for (int i = 0; i < 100; ++i)
        games += (i ? "," : "") + std::string(R"({"title":"x","logo":")") + std::to_string(i) + ".png\"}";
    const FeedServer server(R"({"games":[)" + games + "]}");
    const auto before = openFiles();
    std::ptrdiff_t most = 0;
    bool isDone = false;
    MoreGamesInterface::Init(server.host(), "googlePlay", [&](bool) { isDone = true; });
    // The comma expression takes a new measurement at each check and then yields isDone, so the
    // peak is caught while the loading goes on.
    ASSERT_TRUE(playUntil(scene, [&] { return most = std::max(most, openFiles() - before), isDone; }));
    EXPECT_EQ(MoreGamesInterface::GetEntityList().size(), 100u);
    EXPECT_LT(most, 20);
}

TEST_F(MoreGamesWorkerTest, TheLastGoodFeedServesWhileItIsFreshAndWhenNoOtherComes) {
    FeedServer server(R"({"games":[{"title":"A","logo":"a.png"}]})");
    EXPECT_EQ(load(&server), "A");
    // Setting the time of day back two days does not make the stored feed stale: the second load
    // adds no request, and the sum stays at one feed and one picture.
    deviceClock().changeTimeOfDay(deviceClock().now() - std::chrono::hours(48));
    EXPECT_EQ(load(&server), "A");
    EXPECT_EQ(server.asked("/googleplay.json") + server.asked("/img/a.png"), 2);

    deviceClock().advance(std::chrono::hours(13));
    // After thirteen more hours the feed has to be asked for again. Each failed attempt still
    // serves the old list but doubles the wait before the next, and a 200 with nonsense in it
    // counts as a failure just like a 404.
    for (const int pause : {4, 8, 16}) {
        server.mood = pause == 8 ? FeedServer::Mood::babbling : FeedServer::Mood::failing;
        EXPECT_EQ(load(), "A");
        // Half a second before the pause ends a refresh yields nothing; 0.6 seconds later, 0.1
        // past the end, the next round may ask again.
        scene.seconds(pause - 0.5);
        EXPECT_EQ(load(), "") << "in the pause";
        scene.seconds(0.6);
    }
    // One good fetch and three failed ones: the loads within the pauses did not reach the server.
    EXPECT_EQ(server.asked("/googleplay.json"), 4);
}

using FeedInPlayTest = OnlineGame;

TEST_F(FeedInPlayTest, TheHangarLeadsToTheGamesWithTheirPicturesAndMarksNewsOnce) {
    // Listed out of order on purpose. The banners go by lastUpdate as a number, and "soon", which
    // is none, comes before 1 and 900. Compared as text it would have come last.
    const FeedServer server(R"({"games":[
        {"adType":"game","desc":"Late","lastUpdate":"900","logo":"a.png","banner":"b.png"},
        {"adType":"game","desc":"First","lastUpdate":"soon","logo":"a.png","banner":"b.png","btnLink":"https://example.org"},
        {"adType":"game","desc":"Second","lastUpdate":"1","logo":"a.png","banner":"b.png"}]})");
    // Kept in a variable because launch gets a pointer into it, which must stay valid for both
    // starts.
    const std::string host = server.host();
    const auto start = [&](bool again) {
        launch({{"showQAPanel", "yes"}, {"open_ui_more_game", "yes"}, {"moreGamesTestHost", host.c_str()}}, again);
        return playUntil(*scene, [&] { return game->menuController->moreGamesButton->object().isActive(); });
    };
    ASSERT_TRUE(start(false));
    EXPECT_TRUE(game->menuController->moreGamesNoteBadge->isActive());
    tap("FitoutTopButtons/MoreGames");
    std::string order;
    for (const MoreGamesAdBanner* banner : game->menuController->object().componentsBelow<MoreGamesAdBanner>()) {
        order += banner->label->text + ' ';
        EXPECT_EQ(banner->icon->picture->name + banner->bannerImage->picture->name, "MoreGames-a.pngMoreGames-b.png");
    }
    EXPECT_EQ(order, "First Second Late ");
    leave();

    ASSERT_TRUE(start(true));
    // The news was seen in the first launch, so the badge stays away in the second, which also
    // gets by with the feed already fetched.
    EXPECT_FALSE(game->menuController->moreGamesNoteBadge->isActive());
    EXPECT_EQ(server.asked("/itchio.json"), 1);
}

}  // namespace
}  // namespace game
