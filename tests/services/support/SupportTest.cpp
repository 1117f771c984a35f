/*
 * Takes the player through sending a save to support and through the question about reminders, in
 * the launched game with a local web server. The upload is tried against three kinds of failure
 * before it succeeds; then the save is dug out of the request and imported into a fresh storage,
 * which must hold the same name and wallet. The other tests check what a plain start leaves out
 * and when the reminder question returns.
 */
#include <atomic>

#include "engine/data/Files.h"
#include "engine/interface/ScrollView.h"
#include "foundation/NotificationServer.h"
#include "services/OnlineGame.h"

namespace game {
namespace {

using SupportTest = OnlineGame;

TEST_F(SupportTest, TheUploadedSaveCanBeImportedAndFailuresAreSaid) {
    // A server error, a page that is no JSON, a refusal inside a 200 answer, and success. Only the
    // last may count as sent, so both the HTTP status and the Code field matter.
    const std::string answers[] = {LoopbackServer::answer(500, ""), LoopbackServer::answer(200, "<html>"),
                                   LoopbackServer::answer(200, R"({"Code":500})"),
                                   LoopbackServer::answer(200, R"({"Code":200,"requestId":"x"})")};
    // Counted up by the server's callback, so the four attempts get the four answers in turn.
    std::atomic<std::size_t> asked = 0;
    const LoopbackServer server([&](const std::string&) { return answers[asked++ % 4]; });
    const std::string host = hostOf(server);
    launch({{"supportHost", host.c_str()}});
    // An accent, a character beyond 16 bits, quotes and something like a percent escape: all of it
    // must survive the trip, though the request below may hold plain ASCII only.
    EconomyController::setPlayerStringForKey("name", "Zoë \U0001F308 \"%2f\"");
    EconomyController::incrementWallet(77);
    tap("FitoutTopButtons/options");
    // The Support entry has to be scrolled into view before it can be tapped.
    game->menuController->object().find("OptionsPanel")->componentBelow<ScrollView>()->setVerticalPosition(0);
    scene->frames(2);
    tap("OptionsPanel/Room/Card/Rows/View/List/Support", 1);
    for (int attempt = 0; attempt < 4; ++attempt) {
        tap("SupportDataPanel/Card/Yes", 0);
        const char* panel = attempt < 3 ? "SupportDataErrorPanel" : "SupportDataSentPanel";
        ASSERT_TRUE(playUntil(*scene, [&] { return shows(panel); })) << attempt;
        scene->seconds(0.6);
        // On the error panel this leads back to where the next attempt starts. On the last panel
        // it copies the request's id and leaves the panel open for the No below.
        tap(panel + std::string("/Card/Yes"), 0.6);
    }
    tap("SupportDataSentPanel/Card/No", 1);
    for (const char* panel : {"darkDrop", "supportDarkDrop", "SupportDataPanel", "SupportDataSentPanel"})
        EXPECT_FALSE(shows(panel)) << panel;

    const std::string request = server.requests().back();
    EXPECT_THAT(request, testing::StartsWith("POST /submit "));
    EXPECT_TRUE(std::ranges::all_of(request, [](unsigned char c) { return c < 0x7f; }));
    const JsonValue sent = jsonOf(bodyOf(request));
    EXPECT_EQ(*sent["uuid"].as<std::string>(), clipboard().copied());
    // The first attempt went out under another id than the one the player now has on the
    // clipboard.
    EXPECT_THAT(server.requests().front(), testing::Not(testing::HasSubstr(clipboard().copied())));

    const TemporaryFolder desk;
    // The save is wrapped twice: the body's data field is itself JSON text, and its state field is
    // what the import reads from this file.
    files::write(desk.path / "customerSupport.txt",
                 *jsonOf(*sent["data"].as<std::string>())["state"].as<std::string>());
    PersistentStorage copy(desk.path / "core.dmp");
    ASSERT_TRUE(copy.ReadCustomerSupportGameState());
    EXPECT_EQ(copy.stringForKey("name"), EconomyController::playerStringForKey("name"));
    EXPECT_EQ(copy.intForKey("playerWallet"), EconomyController::playerWallet());
}

TEST_F(WholeGame, APlainStartOffersNoServiceThatItLacks) {
    launch();
    const auto isOffered = [&](const char* path) { return game->menuController->object().find(path)->isActive(); };
    EXPECT_FALSE(isOffered("FitoutTopButtons/Leaderboard/Scores"));
    post("DailyRewardWasCollected");
    tap("FitoutTopButtons/options", 3);
    EXPECT_FALSE(isOffered("OptionsPanel/Room/Card/Rows/View/List/Support"));
    EXPECT_FALSE(shows("LocalNotificationsPanel"));
}

TEST_F(SupportTest, TheQuestionOfRemindersComesUntilItIsAnswered) {
    needsFirstTime = true;
    const auto asksAfter = [&](const char* reward) {
        post(reward);
        scene->seconds(3);
        return shows("LocalNotificationsPanel");
    };
    launch({{"platform", "ios"}});
    // Three free gifts are not yet enough for the question; the fourth brings it.
    for (int gift = 0; gift < 3; ++gift) EconomyController::incrementFreeGiftsUnlocked();
    EXPECT_FALSE(asksAfter("FreeGiftDidEnd"));
    EconomyController::incrementFreeGiftsUnlocked();
    ASSERT_TRUE(asksAfter("FreeGiftDidEnd"));
    // Later only puts it off until the next reward, while Never holds even after the relaunch
    // below.
    tap("LocalNotificationsPanel/Card/Later", 1);
    ASSERT_TRUE(asksAfter("DailyRewardWasCollected"));
    tap("LocalNotificationsPanel/Card/Never", 1);
    EXPECT_FALSE(shows("darkDrop"));
    launch({{"platform", "ios"}}, true);
    EXPECT_FALSE(asksAfter("DailyRewardWasCollected"));
}

}  // namespace
}  // namespace game
