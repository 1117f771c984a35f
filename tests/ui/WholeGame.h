#pragma once
#include <cstdlib>
#include <optional>

#include "TestScene.h"
#include "config/EnvironmentController.h"
#include "engine/data/TemporaryFolder.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/interface/Label.h"
#include "engine/interface/Selectable.h"
#include "engine/interface/WidgetEvents.h"
#include "engine/interface/WidgetRect.h"
#include "engine/services/RecordedServices.h"
#include "engine/sound/Sound.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"
#include "store/EconomyController.h"
#include "ui/Sight.h"
#include "ui/WornGame.h"
#include "ui/menus/MenuController.h"
#include "ui/panels/PanelHelper.h"
#include "ui/panels/PanelMover.h"

namespace game {

/// The real game with its real screens, worked by a finger and by keys.
class WholeGame : public testing::Test {
protected:
    using Settings = std::vector<std::pair<const char*, const char*>>;
    using Kind = AdvertEvent::Kind;

    /// Up to the hangar of a player who is through the tutorial and has nothing. `again` keeps what was saved.
    void launch(const Settings& settings = {}, bool again = false) {
        scene.reset();
        if (!again) folder.emplace();
        scene.emplace();
        Sound::hearNothing();  // to make the sounds takes a third of the time
        Outside& outside = Outside::current();
        outside.keepDataIn(folder->path);
        for (const auto& [key, value] : settings) outside.set(key, value);
        adverts = &record<RecordedAdverts>(outside.adverts);
        adverts->keepsLoaded = false;
        sharing = &record<RecordedSharing>(outside.sharing);
        browser = &record<RecordedBrowser>(outside.browser);
        connect(outside);
        Screen::open(Screen::Kind::none, 1280, 720);
        Assets::current().readFolder("content");
        ASSERT_TRUE(Assets::current().loadScene("main"));
        game = GameController::instance();
        beforeBoot();
        for (int frame = 0; frame < 700 && !game->hasBooted; ++frame) {
            if (!startsAsSaved) {
                EconomyController::setPlayerStringForKey("hasSeenTutorial", "YES");
                EconomyController::setPlayerIntForKey("numberOfTutorialPanelsSeen", 100);
            }
            scene->frames();
        }
        if (!dailyRewardWaits) EconomyController::setPlayerStringForKey("last daily reward time", "2100-01-01");
        scene->seconds(2);
        if (!pacesAdverts) dropAdvertPacing();
        const bool isAsNew = again || startsAsSaved || dailyRewardWaits || needsFirstTime;
        if (std::getenv("WORN") && !isAsNew) wearIn(*scene, *game);
    }
    /// For further services, before the game starts.
    virtual void connect(Outside&) {}
    /// An advert that is ready is shown.
    void dropAdvertPacing() {
        game->internetIsAvailable = true;
        for (const char* rule : {"seconds til first ad", "seconds between ads", "interstitial_gametimes_after_tutorial",
                                 "no_interstitial_for_start"})
            EnvironmentController::addEnvironmentValueForKey("0", rule);
    }
    /// For what a test adds to the scene.
    virtual void beforeBoot() {}
    void takeOff() {
        tap("FitoutMiddleButtons/Fly");
        ASSERT_TRUE(game->playerIsActive);
        EXPECT_EQ(coversThePlane(), "");
    }
    /// As a lethal hit does: everything on the plane hears it.
    void crashNow() { game->player->object().send("makeYourPeace"); }
    /// With too little for a continue, unless the test has seen to that; it ends on the screen that follows.
    void crash() {
        crashNow();
        scene->seconds(3.5);
    }

    /// Where the widget is on the screen: what covers it gets the touch.
    void tap(const std::string& path, double wait = 2) {
        const Ref<SceneObject> widget = game->menuController->object().find(path);
        ASSERT_TRUE(widget && widget->isActive()) << path;
        const auto corners = widget->component<WidgetRect>()->worldCorners();
        const Vector3 middle = (corners[0] + corners[2]) / 2;
        touch({middle.x, middle.y});
        scene->seconds(wait);
    }
    void touch(Vector2 place) {
        for (const TouchPhase phase : {TouchPhase::began, TouchPhase::ended}) {
            Input::feed(Touched{1, phase, place});
            scene->frames(2);
        }
    }
    void press(Key key, double wait = 0.5) {
        for (const bool down : {true, false}) {
            Input::feed(KeyMoved{key, down});
            scene->frames(2);
        }
        scene->seconds(wait);
    }
    void videoBecomes(const std::vector<Kind>& events) {
        for (const Kind kind : events) adverts->happens({AdvertFormat::rewarded, kind});
        scene->seconds(1);
    }

    bool shows(const char* panel) { return game->interfacePanels->panelWithName(panel)->object().isActive(); }
    std::string textOf(const char* path) { return game->menuController->object().find(path)->component<Label>()->text; }

    bool startsAsSaved = false;   // else he is through the tutorial
    bool needsFirstTime = false;  // also where `./test --all` lets games be played before the test (WornGame.h)
    bool pacesAdverts = false;
    bool dailyRewardWaits = false;  // the hangar then opens the week of rewards by itself
    std::optional<TemporaryFolder> folder;
    std::optional<TestScene> scene;
    Ref<GameController> game;
    RecordedAdverts* adverts = nullptr;
    RecordedSharing* sharing = nullptr;
    RecordedBrowser* browser = nullptr;
};

}  // namespace game
