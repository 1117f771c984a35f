/*
 * Launches the game, changes the size of the screen and judges the layout by the world corners of
 * widgets, where corner 0 is the lower left and corner 2 the upper right. EveryShape looks for
 * framed pictures that are cut off or overlap, TurnedScreen compares positions before and after a
 * turn, and UnderAThumb measures the touch areas of buttons. launch reads the flags and shapes of
 * the fixtures, so they have to be set before it, and it has to come before any tap or
 * measurement.
 */
#include <algorithm>
#include <array>
#include <map>

#include "engine/data/Preferences.h"
#include "engine/draw/Camera.h"
#include "engine/interface/Button.h"
#include "engine/interface/Image.h"
#include "foundation/NotificationServer.h"
#include "progression/achievements/AchievementController.h"
#include "ui/WholeGame.h"
#include "ui/layout/BannerSlot.h"

namespace game {
namespace {

struct Place {
    std::string path;
    Vector3 low, high;
};

/// Windows and devices, from phones held upright to the widest displays.
class EveryShape : public WholeGame {
protected:
    static constexpr Resolution shapes[] = {{450, 800},   {600, 800}, {700, 800},  {720, 720}, {864, 720},
                                            {1280, 1024}, {960, 720}, {1280, 720}, {1680, 720}};

    /// Buttons, cards and counters are all made of framed pictures.
    static void addPlaces(const SceneObject& object, std::vector<Place>& found) {
        if (!object.isActive()) return;
        const Ref<Image> image = object.component<Image>();
        // A framed picture ends the descent: its icon and text lie on it and would otherwise count
        // as covering it. One with zero alpha is passed over, and its children are searched
        // instead.
        if (image && image->isActive() && image->style == ImageStyle::framed && image->color.a > 0) {
            const auto corners = object.component<WidgetRect>()->worldCorners();
            return void(found.push_back({object.path(), corners[0], corners[2]}));
        }
        for (const SceneObject* child : object.children()) addPlaces(*child, found);
    }
    // launch calls this after it has set the data folder and before it loads the main scene, so
    // both preferences are in place when the game boots.
    void connect(Outside&) override {
        if (!isCockpit) return;
        preferences().setInt("haveresetwidescreenmode01", 1);
        preferences().setInt("fullWidescreenMode", 0);
    }
    bool isCockpit = false;
    // Leaves the screen at 1680x720, the last shape, unless an ASSERT ends it sooner. Such a
    // failure leaves only this helper, and the calling test goes on.
    void expectRoomForAll(const std::string& screen) {
        constexpr float kTouch = 1;  // pixels
        for (const Resolution& shape : shapes) {
            if (isCockpit && shape.height == 1024) continue;  // its consoles have no room for two buttons side by side
            SCOPED_TRACE(screen + " in " + std::to_string(shape.width) + "x" + std::to_string(shape.height));
            Screen::resize(shape.width, shape.height, false);
            scene->seconds(0.5);
            std::vector<Place> places;
            addPlaces(game->menuController->object(), places);
            // Without this a screen that showed nothing would pass, as the loop below would have
            // nothing to check.
            ASSERT_GT(places.size(), 3u);
            for (auto one = places.begin(); one != places.end(); ++one) {
                EXPECT_TRUE(one->low.x >= -kTouch && one->low.y >= -kTouch && one->high.x <= shape.width + kTouch &&
                            one->high.y <= shape.height + kTouch)
                    << one->path << " is cut off";
                // The inner loop stops at the outer one, so each pair is compared once. Two places
                // overlap if they do so by more than a pixel both across and upwards. With one
                // ending at x = 200, a neighbour that starts at 199 passes, since 199 + 1 is not
                // below 200; one that starts at 198 overlaps across.
                for (auto other = places.begin(); other != one; ++other)
                    EXPECT_FALSE(one->low.x + kTouch < other->high.x && other->low.x + kTouch < one->high.x &&
                                 one->low.y + kTouch < other->high.y && other->low.y + kTouch < one->high.y)
                        << one->path << " covers " << other->path;
            }
        }
    }
};

TEST_F(EveryShape, TheNumberOfACounterStandsBesideItsIcon) {
    launch({{"store", "steam"}});
    for (const std::string counter : {"CoinsPanel/Coins", "TicketsPanel/Tickets", "TopScorePanel/Best/Pill"}) {
        const Ref<SceneObject> place = game->menuController->object().find(counter);
        EXPECT_LT(place->find("Icon")->component<WidgetRect>()->worldCorners()[2].x,
                  place->find("Text")->component<WidgetRect>()->worldCorners()[0].x)
            << counter;
    }
}

TEST_F(EveryShape, HasRoomForAllButtonsAndCounters) {
    launch({{"store", "steam"}});
    EconomyController::incrementWallet(125000);
    EconomyController::setCurrentScore(123456);
    EconomyController::syncTopScore();
    game->showFitOutScreen();
    scene->seconds(6);  // until the rival whom that score has beaten is out of sight
    expectRoomForAll("the hangar");
    tap("FitoutMiddleButtons/PrizeButton");
    expectRoomForAll("the coin machine");
    tap("Prizes/PrizeButtons/Machines");
    expectRoomForAll("both machines");
    tap("Prizes/TopButtons/PrizeBackButton/backbutton");
    tap("FitoutMiddleButtons/PilotButton");
    expectRoomForAll("the pilots");
    tap("Carousels/CharacterSelectName/Lines/nameButton");
    expectRoomForAll("the page of a pilot");
    const auto leftOf = [this](const char* widget) {
        return game->menuController->object().find(widget)->component<WidgetRect>()->worldCorners()[0].x;
    };
    // expectRoomForAll has left the screen at 1680x720, so this is checked for that shape alone.
    // The first star may start at most one pixel left of the play button.
    EXPECT_GE(leftOf("Prizes/CharacterDetailButtons/Side/Record/Stars/1"),
              leftOf("Prizes/CharacterDetailButtons/PlayButton") - 1);
    game->showFitOutScreen();
    scene->seconds(2);
    tap("FitoutMiddleButtons/BoostButton");
    expectRoomForAll("the boosts");
    Screen::resize(1280, 720, false);
}

TEST_F(EveryShape, HasRoomForANewLevelBetweenTheCounters) {
    launch({{"store", "steam"}});
    EconomyController::incrementWallet(125000);
    // addPlaces collects what is active below the menus, so the hangar's panels get a second to
    // leave; otherwise they would be measured together with the new level.
    game->moveOutAllPanels();
    scene->seconds(1);
    game->menuController->showGameHUD(false);
    game->showPanelWithName("EndOfGame LevelUpPanel");
    scene->seconds(1);
    expectRoomForAll("the new level");
}

TEST_F(EveryShape, HasRoomForAllBesideACockpitToo) {
    isCockpit = true;
    launch({{"store", "steam"}});
    // The width is a share of the screen. Below 1 it shows that the flight does not fill the
    // screen; without that the test would measure the ordinary wide layout.
    ASSERT_LT(Camera::main()->viewport.width, 1);
    expectRoomForAll("the hangar");
    tap("FitoutMiddleButtons/PilotButton");
    expectRoomForAll("the pilots");
    Screen::resize(960, 720, false);
    scene->seconds(0.5);
    const Ref<WidgetRect> coins = game->menuController->object().find("CoinsPanel/Coins")->component<WidgetRect>();
    // viewport.x is a share as well, so times 960 it is the left edge of the field in pixels: a
    // share of 0.2 would give 192. The counter has to end before it.
    EXPECT_LT(coins->worldCorners()[2].x, Camera::main()->viewport.x * 960) << "the rim of the console";
    Screen::resize(1280, 720, false);
}

TEST_F(EveryShape, ALineOfNewsStaysBetweenTheConsoles) {
    isCockpit = true;
    launch({{"store", "steam"}});
    takeOff();
    for (const Resolution& shape : {Resolution{960, 720}, {1280, 720}, {720, 720}}) {
        Screen::resize(shape.width, shape.height, false);
        post("ShowStatusBannerNotification", std::string("A line of news that is far too long for a narrow field"));
        scene->seconds(0.5);
        const auto corners = game->menuController->object()
                                 .find("StatusBanner/StatusStrip/Text")
                                 ->component<WidgetRect>()
                                 ->worldCorners();
        const Rect field = Camera::main()->pixelRect();
        EXPECT_GE(corners[0].x, field.x) << shape.width;
        EXPECT_LE(corners[2].x, field.right()) << shape.width;
        // The two checks above would also hold for a text squeezed to nothing, so it must fill
        // more than two fifths of the field, for example over 160 pixels of 400.
        EXPECT_GT(corners[2].x - corners[0].x, field.width * 0.4f) << shape.width;
    }
}

TEST_F(EveryShape, AMedalIsToldBelowALineOfNewsBetweenTheConsoles) {
    isCockpit = true;
    launch({{"store", "steam"}});
    takeOff();
    AchievementController::instance()->groupOfLevel("achievement_mo_money")->SetProgress(20);
    post("ShowStatusBannerNotification", std::string("A line of news"));
    scene->seconds(1);
    const auto cornersOf = [&](const char* path) {
        return game->menuController->object().find(path)->component<WidgetRect>()->worldCorners();
    };
    // y grows upwards, so the top of the card has to lie under the bottom of the text.
    EXPECT_LT(cornersOf("AchievementUnlockedBanner/Card")[2].y, cornersOf("StatusBanner/StatusStrip/Text")[0].y);
}

/// A phone that is turned again and again, while time stands still and with it all that moves by itself.
class TurnedScreen : public WholeGame {
protected:
    using Corners = std::map<std::string, std::array<Vector3, 4>>;
    // launch has already opened a screen of 1280x720; this replaces it before the first frame of
    // the boot, so the game starts up in firstShape.
    void beforeBoot() override { Screen::open(Screen::Kind::none, firstShape.width, firstShape.height); }
    // Frames of zero length let the layout follow the new size while animations get no time, so
    // two results differ only by the turn. Widgets that share a path share one entry, and the last
    // one found wins.
    Corners hold(Resolution shape) {
        Screen::resize(shape.width, shape.height, false);
        scene->frames(5, 0);
        Corners corners;
        for (WidgetRect* each : game->menuController->object().componentsBelow<WidgetRect>())
            if (!each->object().componentAbove<BannerSlot>())  // those have no place until a menu hands it out
                corners[each->object().path()] = each->worldCorners();
        return corners;
    }
    Resolution firstShape;
    // Looks up what was there before; a widget that is only in now goes unnoticed. The first
    // missing path ends the comparison, while a shift of half a pixel or more is reported and the
    // loop goes on.
    static void expectSame(const Corners& before, const Corners& now) {
        ASSERT_GT(before.size(), 1000u);
        for (const auto& [path, corners] : before) {
            const auto found = now.find(path);
            ASSERT_NE(found, now.end()) << path;
            for (const int corner : {0, 2}) EXPECT_LT(distance(corners[corner], found->second[corner]), 0.5f) << path;
        }
    }
};

TEST_F(TurnedScreen, LooksAsItDidBeforeItWasTurned) {
    constexpr Resolution upright{450, 975}, wide{975, 450};
    for (const auto& [first, other] : {std::pair(upright, wide), std::pair(wide, upright)}) {
        SCOPED_TRACE(first.width);
        firstShape = first;
        launch({{"platform", "android"}, {"store", "google"}});
        game->interfacePanels->showAll();
        scene->seconds(1);
        // The two are initialised from left to right, so the phone is turned once here, back in
        // the next line and over again in the last.
        const Corners atFirst = hold(first), turned = hold(other);
        expectSame(atFirst, hold(first));
        expectSame(turned, hold(other));
    }
}

/// On the screen of a phone that is held upright.
class UnderAThumb : public WholeGame {
protected:
    /// All that takes a touch for the button.
    static void addReach(const SceneObject& object, std::optional<Bounds>& reach) {
        const Ref<Graphic> graphic = object.component<Graphic>();
        if (graphic && graphic->isActive() && graphic->catchesPointer) {
            const auto corners = object.component<WidgetRect>()->worldCorners();
            const Bounds place = Bounds::between(corners[0], corners[2]);
            // The first place starts the bounds, as empty ones at the origin would stretch to
            // include it. The result is one box around all places, gaps included.
            if (!reach) reach = place;
            reach->include(place);
        }
        for (const SceneObject* child : object.children())
            if (child->isActive() && !child->component<Button>()) addReach(*child, reach);
    }
    void expectRoomForThumbs(const std::string& screen) {
        SCOPED_TRACE(screen);
        // Takes the 450 pixels of width as 64 millimetres, about 7.03 pixels each, so a button
        // must be at least about 62.6 pixels high and 59.8 wide. This fits only a screen 450
        // pixels wide, which callers have to set first.
        constexpr float kMillimetre = 450 / 64.0f;  // pixels
        int found = 0;
        for (const Button* button : game->menuController->object().componentsBelow<Button>()) {
            std::optional<Bounds> reach;
            addReach(button->object(), reach);
            if (!reach) continue;  // only for keys
            ++found;
            EXPECT_GE(reach->size().y, 8.9f * kMillimetre) << button->object().path();
            EXPECT_GE(reach->size().x, 8.5f * kMillimetre)
                << button->object().path() << ": seven days fit side by side";
        }
        EXPECT_GT(found, 1);
    }
};

TEST_F(UnderAThumb, AllButtonsAreNineMillimetresHigh) {
    launch({{"platform", "android"}, {"store", "google"}});
    Screen::resize(450, 975, false);
    scene->seconds(1);
    expectRoomForThumbs("the hangar");
    const std::pair<const char*, const char*> screens[] = {
        {"FitoutTopButtons/options", "the options"},
        {"FitoutMiddleButtons/PilotButton", "the pilots"},
        {"FitoutMiddleButtons/BoostButton", "the boosts"},
        {"FitoutMiddleButtons/PrizeButton", "the coin machine"},
        {"FitoutBottomButtons/DailyMissions/Shown/Missions", "the calendar"},
    };
    for (const auto& [button, screen] : screens) {
        tap(button);
        expectRoomForThumbs(screen);
        // Each round ends in the hangar, since the next button has to be active for tap to accept
        // it.
        game->showFitOutScreen();
        scene->seconds(2);
    }
    takeOff();
    crash();
    expectRoomForThumbs("the continue");
    scene->seconds(14);
    expectRoomForThumbs("the end of the flight");
    Screen::resize(1280, 720, false);
}

TEST_F(UnderAThumb, ALongListLeavesTheBackButtonFree) {
    launch({{"platform", "android"}, {"store", "google"}});
    Screen::resize(450, 800, false);
    scene->seconds(1);
    tap("FitoutTopButtons/options");
    const auto cornersOf = [&](const char* path) {
        return game->menuController->object().find(path)->component<WidgetRect>()->worldCorners();
    };
    EXPECT_LT(cornersOf("OptionsPanel/Room/Card")[2].y,
              cornersOf("TopButtons/OptionsBackButtonToFitout/backbutton")[0].y);
    Screen::resize(1280, 720, false);
}

}  // namespace
}  // namespace game
