/*
 * Tests how a player's stored data is merged with a saved game in the cloud. EconomyController
 * holds the data on the device, synchronise() exchanges it, and a recorded games service plays the
 * cloud. In the saved game a key begins with its kind: i for whole numbers, b for yes or no, s_
 * for texts. The first fixture steps through single exchanges, with errors and damage, while the
 * last test moves one cloud between two devices.
 */
#include "services/cloud/GPGSCloudSave.h"

#include "engine/data/DataFolder.h"
#include "engine/data/Files.h"
#include "services/OnlineGame.h"
#include "store/EconomyScene.h"

namespace game {
namespace {

using Store = EconomyController;
using testing::HasSubstr;
constexpr const char* kSavedGame = "gpgs_save_zoomly";

struct GPGSCloudSaveTest : EconomyScene {
    // The content of the cloud and its error are set before EconomyController boots, since the
    // frames after that may already read them.
    void start(const std::string& inTheCloud, const std::string& error = "") {
        scene.reset();
        scene.emplace();
        platformFacts().platform = Platform::android;
        EnvironmentController::addEnvironmentValueForKey("google", "marketplaceForLinking");
        service = &record<RecordedGamesService>(Outside::current().gamesService);
        service->signedIn = true;
        service->savedGames[kSavedGame] = inTheCloud;
        service->error = error;
        scene->add<EconomyController>()->bootstrap();
        scene->frames(4);
        // Set even when the read failed, so the tests with an error show that this flag alone does
        // not allow a write over the cloud.
        cloud().loadedFromCloud = true;
    }
    // The frames give the exchange time to end. What comes back is the text in the cloud, not the
    // data on the device.
    std::string synchronised() {
        cloud().synchronise();
        scene->frames(8);
        return service->savedGames[kSavedGame];
    }
    static PlatformSpecificCloudSave& cloud() { return PlatformSpecificCloudSave::instance(); }

    RecordedGamesService* service = nullptr;
};

TEST_F(GPGSCloudSaveTest, NothingIsWrittenOverWhatCouldNotBeRead) {
    const std::string theirs = R"({"iplayerTopScore":900,"bOnlyThere":"YES"})";
    start(theirs, "no network");
    Store::setPlayerStringForKey("item_sawunlocked", "YES");
    EXPECT_EQ(synchronised(), theirs);
    service->error.clear();
    // Once it can be read, both sides are in the result: the score and the unknown key from the
    // cloud, the item from the device. Keys are found whatever their case, as the next check
    // shows.
    EXPECT_THAT(synchronised(), testing::AllOf(HasSubstr(R"("iplayerTopScore":"900")"), HasSubstr("bOnlyThere"),
                                               HasSubstr("bitem_sawunlocked")));
    EXPECT_EQ(cloud().stringForKey("BONLYthere"), "YES");
}

TEST_F(GPGSCloudSaveTest, ADamagedOneIsSetAsideAndWrittenAnew) {
    start("{\"cut off", "no network");
    Store::setPlayerStringForKey("item_sawunlocked", "YES");
    EXPECT_EQ(synchronised(), "{\"cut off");
    service->error.clear();
    for (const std::string damaged : {"{\"cut off", "{\"cut off again"}) {
        service->savedGames[kSavedGame] = damaged;
        service->takesSavedGames = false;
        // The write is refused three times, so the same damage is met again and again. It must be
        // set aside once, which is why there are two copies at the end, one for each damaged text,
        // and no third.
        for (int i = 0; i < 3; ++i) EXPECT_EQ(synchronised(), damaged);
        service->takesSavedGames = true;
        EXPECT_TRUE(jsonOf(synchronised())["bitem_sawunlocked"].as<std::string>());
    }
    EXPECT_EQ(files::read(dataFolder() / "cloud-save.unreadable"), "{\"cut off");
    EXPECT_EQ(files::read(dataFolder() / "cloud-save.unreadable2"), "{\"cut off again");
    EXPECT_FALSE(files::read(dataFolder() / "cloud-save.unreadable3")) << "once is enough";
}

TEST_F(GPGSCloudSaveTest, AnOldTextInTheCloudDoesNotUndoANewOne) {
    start(R"({"s_last daily reward time":"monday"})");
    Store::setPlayerStringForKey("last daily reward time", "tuesday");
    // The monday was known from the start, so it is no news and the tuesday set since then stands.
    // The key that is new in the cloud is still taken.
    service->savedGames[kSavedGame] = R"({"s_last daily reward time":"monday","bNews":"YES"})";
    EXPECT_THAT(synchronised(), HasSubstr("tuesday"));
    EXPECT_EQ(Store::playerStringForKey("last daily reward time"), "tuesday");
    EXPECT_EQ(Store::playerStringForKey("news"), "YES");
}

TEST_F(GPGSCloudSaveTest, WhatItHasWrittenItselfDoesNotComeBackAsNews) {
    start("");
    cloud().synchronise();
    for (const char* now : {"one", "two", "three", "four", "five", "six", "seven"}) {
        Store::setPlayerStringForKey("last daily reward time", now);
        // One frame is less than synchronised() allows for an exchange, so an earlier value can
        // come back while a later one is already set.
        scene->frames();
        EXPECT_EQ(Store::playerStringForKey("last daily reward time"), now);
    }
    EXPECT_THAT(service->savedGames[kSavedGame], HasSubstr("last daily reward time"));
}

using TwoDevicesTest = OnlineGame;

TEST_F(TwoDevicesTest, ProgressIsMergedWithNothingLostOrDoubled) {
    needsFirstTime = true;
    std::map<std::string, std::string> cloud;
    const TemporaryFolder phone, tablet;
    int day = 0;
    const auto pickUp = [&](const TemporaryFolder& device, bool online = true) {
        // The cloud is carried over from the run that ends, before launch() replaces its recorder.
        if (scene) cloud = games->savedGames;
        // Runs from connect(), when the new recorder exists but the game has not started, so the
        // first read already sees this device's folder and the shared cloud.
        beforeTheStart = [&] {
            Outside::current().keepDataIn(device.path);
            deviceClock().advance(std::chrono::hours(++day));
            games->savedGames = cloud;
            if (!online) games->error = "no network";
        };
        launch({{"platform", "android"}, {"store", "google"}});
    };

    pickUp(phone);
    Store::incrementGoldenTickets(10, "test", false);
    Store::unlockItem("goodguy_dog");
    flyFor(24);  // the end of a run commits
    const int earnedOnThePhone = Store::playerGoldenTickets();

    // Without a network the tablet knows nothing of the phone, so its tickets are added to the
    // phone's for the expected sum.
    pickUp(tablet, false);
    Store::incrementGoldenTickets(5, "test", false);
    Store::unlockItem("goodguy_fox");
    leave();
    const int earned = earnedOnThePhone + Store::playerGoldenTickets();
    EXPECT_FALSE(Store::itemIsUnlocked("goodguy_dog"));

    pickUp(tablet);
    Store::incrementGoldenTickets(-3, "test", false);
    Store::unlockItem("goodguy_bear");
    leave();  // and so does leaving, with no frame after it

    for (const TemporaryFolder* device : {&phone, &tablet}) {
        pickUp(*device);
        // Changes are added up. If the larger balance won, the tablet's 5 tickets or the 3 it
        // spent would be lost. Both devices are picked up again, as each must reach the same
        // result.
        EXPECT_EQ(Store::playerGoldenTickets(), earned - 3);
        EXPECT_EQ(Store::playerTopScore(), 24);
        for (const char* pilot : {"goodguy_dog", "goodguy_fox", "goodguy_bear"})
            EXPECT_TRUE(Store::itemIsUnlocked(pilot)) << pilot;
        leave();
    }
}

}  // namespace
}  // namespace game
