/*
 * Runs the menu controller over a bare economy scene, in which each test adds just the panels it
 * names. Calls to the controller or posted notifications start a sequence, simulated time lets the
 * panels move, and showing() then tells which of them are active. The fixture also keeps a log of
 * pause notifications, so that their order can be checked. Adverts and the browser are replaced
 * through Outside::current(), so a test decides what an advert does and reads the address that
 * would be opened.
 */
#include "config/ConfigurationController.h"
#include "engine/draw/Screen.h"
#include "engine/interface/Button.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Label.h"
#include "engine/services/Outside.h"
#include "engine/services/RecordedServices.h"
#include "foundation/AnimationHelper.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/playlist/PlaylistController.h"
#include "player/PlayerController.h"
#include "progression/offers/OfferPanel.h"
#include "services/adverts/AdNetworkController.h"
#include "services/adverts/PambaSDKLauncher.h"
#include "store/EconomyScene.h"
#include "ui/buttons/DecoupledButtonClickEvent.h"
#include "ui/input/PanelUINavigation.h"
#include "ui/layout/BannerSlot.h"
#include "ui/panels/PanelHelper.h"
#include "ui/panels/PanelMover.h"

namespace game {

using Economy = EconomyController;

// Writes the address into a string that the test owns and opens nothing. It holds only a
// reference, so that string must exist whenever show() is called.
class TestBrowser : public Browser {
public:
    explicit TestBrowser(std::string& opened) : opened_(opened) {}

protected:
    void show(const std::string& address) override { opened_ = address; }

private:
    std::string& opened_;
};

/// The menus with whatever panels a test names.
class MenuControllerTest : public EconomyScene {
protected:
    MenuControllerTest() {
        scene->add<AnimationHelper>();
        scene->frames();  // the game controller starts, and finds nothing to boot
        game->playlist = scene->add<PlaylistController>();
        game->player = scene->object("Ship").add<PlayerController>();
        // The player is there for code that reaches it through the game, but stays switched off so
        // that it does not act by itself.
        game->player->setEnabled(false);
        menus = game->menuController;
        SceneObject& root = menus->object();
        root.add<Canvas>();
        panels = &root.add<PanelHelper>();
        game->interfacePanels = panels;
        // The offer to continue writes to this label and button, so they must exist before
        // showContinue().
        menus->coinsToContinueLabel = scene->object("Label", &root).add<Label>();
        menus->coinsToContinueButton = scene->object("Button", &root).add<Button>();
        NotificationServer& server = NotificationServer::instance();
        // Each notification leaves its first three letters and a space, so a pause followed by its
        // end reads "Pau Unp ".
        for (const char* name : {"PauseGameNotification", "UnpauseGameNotification"})
            server.addObserver(&root, name, [this, name] { heard += std::string(name).substr(0, 3) + " "; });
    }

    // The panels are bootstrapped once all of them exist. Each one is its own banner, so a test
    // can read the slot it was given.
    void addPanels(std::initializer_list<const char*> names) {
        for (const char* name : names) {
            SceneObject& panel = scene->object(name, &menus->object());
            panel.add<PanelMover>();
            panel.add<BannerSlot>().banner = panel;
        }
        panels->bootstrap();
    }
    // Lists the names in the order of myPanels, not in that of their appearance, each with a space
    // after it; the expected strings therefore end in a space.
    std::string showing() {
        std::string names;
        for (const Ref<PanelMover>& panel : panels->myPanels)
            if (panel->object().isActive()) names += panel->object().name + " ";
        return names;
    }
    static void post(const char* notification) { NotificationServer::instance().postNotification(notification); }

    MenuController* menus;
    PanelHelper* panels;
    std::string heard;
};

TEST_F(MenuControllerTest, TheHangarComesInPieceByPiece) {
    addPanels({"GameTouchControlPanel", "CoinsPanel", "TicketsPanel", "FitoutTopButtons", "FitoutMiddleButtons",
               "FingerAnimation", "FitoutBottomButtons", "TopScorePanel", "GameOverMenu"});
    // The game over menu is up at the start, so the test can see that it leaves only after the
    // first pieces have come in.
    panels->panelWithName("GameOverMenu")->unpark();
    economy->soonToBeGiftWalletAmount = 5;
    menus->runFitOut();
    // The pending gift is cleared at once, before any animation has run.
    EXPECT_EQ(economy->soonToBeGiftWalletAmount, 0);
    scene->seconds(0.15);
    EXPECT_EQ(showing(), "CoinsPanel TicketsPanel TopScorePanel GameOverMenu ");
    scene->seconds(1);
    EXPECT_EQ(showing(),
              "GameTouchControlPanel CoinsPanel TicketsPanel FitoutTopButtons FitoutMiddleButtons FingerAnimation "
              "FitoutBottomButtons TopScorePanel ");
}

TEST_F(MenuControllerTest, OnATallWindowTheScreensTakeItsWidth) {
    Canvas& canvas = *menus->object().component<Canvas>();
    canvas.matchHeight = 1;
    canvas.referenceSize = {900, 720};
    menus->bootstrap();
    // 800 by 720 is wider than it is tall, but at 1.11 still narrower than the 900 by 720
    // reference at 1.25, so it also takes 750. The last row repeats the first to show that the
    // width of 900 was remembered and not overwritten.
    const struct {
        int width, height;
        float units;
    } rows[] = {{1280, 720, 900}, {400, 800, 750}, {800, 720, 750}, {1280, 720, 900}};
    for (const auto& [width, height, units] : rows) {
        SCOPED_TRACE(std::to_string(width) + "x" + std::to_string(height));
        Screen::resize(width, height, false);  // the player draws the window
        scene->frames();
        EXPECT_EQ(canvas.referenceSize.x, units);
    }
}

TEST_F(MenuControllerTest, AContinueCostsWhatWasOffered) {
    addPanels({"ContinueBanner", "ContinueBannerCoins", "ContinueBannerThermometer"});
    EnvironmentController::addEnvironmentValueForKey("0.1", "coins per point to continue");
    // At 0.1 coins per point, 25 points make 2.5 and cost 2, while 35 make 3.5 and cost 4: halves
    // go to the even number.
    const struct { int score, price; } rows[] = {{25, 2}, {35, 4}, {0, 0}};
    for (const auto& [score, price] : rows) {
        Economy::setCurrentScore(score);
        EXPECT_EQ(menus->calculateContinueCoins(), price) << score;
    }

    // 100 points cost 10 coins, one more than the wallet holds.
    Economy::setCurrentScore(100);
    Economy::incrementWallet(9);
    menus->showContinue(false);
    EXPECT_FALSE(menus->coinsToContinueButton->interactable);
    // Posted directly, past the disabled button, so the handler itself must refuse: no coins go
    // and no flight begins.
    post("ContinueWithCoinsPressedNotification");
    EXPECT_EQ(Economy::playerWallet(), 9);
    EXPECT_FALSE(game->playerIsActive);
    scene->seconds(1);
    EXPECT_EQ(showing(), "ContinueBanner ContinueBannerCoins ContinueBannerThermometer ");
    EXPECT_EQ(panels->panelWithName("ContinueBannerThermometer")->object().component<BannerSlot>()->slot, -1);

    Economy::incrementWallet(1);
    // The offer is shown again because that is when the button is set according to the wallet,
    // which now holds exactly 10.
    menus->showContinue(false);
    EXPECT_TRUE(menus->coinsToContinueButton->interactable) << "with just enough";
}

TEST_F(MenuControllerTest, ADisabledButtonTellsNobody) {
    auto& button = scene->object("Coins").add<Button>();
    auto& event = button.object().add<DecoupledButtonClickEvent>();
    event.notification = "UnpauseGameNotification";
    button.interactable = false;
    // The click goes straight to the event component, so that component has to ask whether its
    // button is interactable.
    event.pointerClicked({});
    EXPECT_EQ(heard, "");
    button.interactable = true;
    event.pointerClicked({});
    EXPECT_EQ(heard, "Unp ");
}

TEST_F(MenuControllerTest, EndingARunFromThePauseEndsThePauseFirst) {
    addPanels({"PausedGamePanel", "PauseButtonPanel"});
    menus->pauseGame();
    // Without an active player there is nothing to pause, and nobody is told.
    EXPECT_EQ(heard, "");
    game->playerIsActive = true;
    menus->pauseGame();
    EXPECT_EQ(heard, "Pau ");
    // The pause uses the advert flag of the sound controller too, so every way out of the pause
    // has to clear it.
    EXPECT_TRUE(SoundController::instance()->adIsShowing);
    menus->unpauseGame();
    EXPECT_FALSE(SoundController::instance()->adIsShowing);
    heard.clear();
    menus->pauseGame();
    menus->endGameFromPause();
    // The end of the pause is announced although the run is over; otherwise the listeners and the
    // sound would stay in the paused state.
    EXPECT_EQ(heard, "Pau Unp ");
    EXPECT_FALSE(SoundController::instance()->adIsShowing);
    scene->expectError("PlayerController.makeYourPeace");  // this ship has nothing to die with
}

TEST_F(MenuControllerTest, NobodyIsLeftBeforeADarkScreen) {
    addPanels({"darkDropAds", "ContinueBanner", "ContinueBannerAd"});
    // The recorder takes its place before the launcher starts, so the launcher works with it from
    // the beginning.
    auto& adverts = record<RecordedAdverts>(Outside::current().adverts);
    scene->add<PambaSDKLauncher>()->bootstrap();
    scene->frames(2);
    // With internet available, the offer comes up with the advert banner.
    game->internetIsAvailable = true;
    int continues = 0;
    NotificationServer::instance().addObserver(nullptr, "PlayerShouldContinueNotification", [&] { ++continues; });
    using Kind = AdvertEvent::Kind;
    const struct {
        const char* name;
        std::vector<Kind> events;
        bool goesOn;
    } rows[] = {
        {"closed too early", {Kind::opened, Kind::closed}, false},
        {"failed to open", {Kind::openFailed}, false},
        {"watched", {Kind::opened, Kind::rewardEarned, Kind::closed}, true},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        continues = 0;
        menus->showContinue(false);
        scene->seconds(1);
        EXPECT_EQ(showing(), "ContinueBanner ContinueBannerAd ");
        post("ContinueWithAdPressedNotification");
        scene->seconds(1);
        EXPECT_EQ(showing(), "darkDropAds ");
        EXPECT_TRUE(SoundController::instance()->adIsShowing);
        for (const Kind kind : row.events) adverts.happens({AdvertFormat::rewarded, kind});
        scene->seconds(1);
        // The dark panel covers the screen while the advert runs and has to go in all three cases,
        // or the player would be stuck behind it.
        EXPECT_EQ(showing(), "");
        EXPECT_FALSE(SoundController::instance()->adIsShowing);
        // The bool is compared with a count, so a watched advert must continue the run exactly
        // once; a second notification would fail as well.
        EXPECT_EQ(continues, row.goesOn);
        if (row.goesOn) scene->expectError("leads to nothing");  // there is no mission to go on with
    }
}

TEST_F(MenuControllerTest, WithoutAScoreMachineTheMenuFollows) {
    addPanels({"ScorePanel", "MysteryBoxBanner", "GameOverMenu"});
    // No score machine exists in this scene, so the menu must come up after the banner without
    // waiting for one.
    menus->showMysteryBoxBanner(true);
    scene->seconds(1);
    EXPECT_EQ(showing(), "ScorePanel MysteryBoxBanner GameOverMenu ");
}

TEST_F(MenuControllerTest, TheLastOfThePanelsHasTheFocusOnce) {
    addPanels({"Low", "High"});
    const auto navigable = [&](const char* name) {
        return &panels->panelWithName(name)->object().add<PanelUINavigation>();
    };
    PanelUINavigation *low = navigable("Low"), *high = navigable("High");
    high->panelWillMoveIn();
    low->panelWillMoveIn();
    // Moving in again brings the panel to the top but must not enter it twice. A single move out
    // then hands the focus to Low, where a second entry would have kept it on High.
    high->panelWillMoveIn();
    EXPECT_TRUE(high->isCurrent());
    high->panelWillMoveOut();
    EXPECT_TRUE(low->isCurrent());
    low->panelWillMoveOut();
    EXPECT_FALSE(PanelUINavigation::current());
}

TEST_F(MenuControllerTest, OpensOnlyAddressesOfTheWebAndOfStores) {
    const struct {
        const char *setting, *opened;
    } rows[] = {
        {"", ""},
        {"example.org/rate", "http://example.org/rate"},
        {"https://example.org", "https://example.org"},
        {"itms-apps://app", "itms-apps://app"},
        {"file:///etc/passwd", "http://file:///etc/passwd"},
    };
    for (const auto& [setting, opened] : rows) {
        std::string shown;
        Outside::current().browser = std::make_unique<TestBrowser>(shown);
        // The value comes first and the key second.
        EnvironmentController::addEnvironmentValueForKey(setting, "ratingurl");
        menus->rateUsOnAppStoreWasPressed();
        EXPECT_EQ(shown, opened);
    }
}

TEST_F(MenuControllerTest, AnOfferBringsItsPanelsInARow) {
    addPanels({"Gift", "GiftButton"});
    auto& offer = scene->object("Offer").add<OfferPanel>();
    // The empty entry in the middle must be passed over without ending the row.
    offer.panelsToShow = {panels->panelWithName("Gift"), nullptr, panels->panelWithName("GiftButton")};
    // The first panel is due after 0.3 seconds, so at 0.4 only Gift shows; GiftButton has followed
    // by 0.7. The 2 is the slot that Gift is given.
    menus->showOfferPanel(offer, 0.3f, 2);
    scene->seconds(0.4);
    EXPECT_EQ(showing(), "Gift ");
    scene->seconds(0.3);
    EXPECT_EQ(showing(), "Gift GiftButton ");
    EXPECT_EQ(panels->panelWithName("Gift")->object().component<BannerSlot>()->slot, 2);
}

}  // namespace game
