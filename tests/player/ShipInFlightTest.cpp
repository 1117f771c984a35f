/*
 * Runs the whole game, not a scene built for the test, to check what shows only when its parts
 * work together: saving, the start from the hangar, coins and their counter, sounds, close passes,
 * steering and the title's plane. Each test launches the game and then steps it frame by frame.
 * Waits for an event in flight have a limit of frames, so an event that does not come ends in a
 * failed check. SteeringAtADistance adds mouse input and a check that the plane stays put over a
 * span of time.
 */
#include <algorithm>

#include "config/ConfigurationController.h"
#include "engine/core/Text.h"
#include "engine/draw/Camera.h"
#include "engine/draw/models/MeshRenderer.h"
#include "foundation/NotificationServer.h"
#include "player/EnableLogoForPilot.h"
#include "player/Health.h"
#include "player/MovementTouchControl.h"
#include "player/NearMissTrigger.h"
#include "player/ShipMount.h"
#include "player/bullets/BulletController.h"
#include "player/pickups/PowerupCoin.h"
#include "player/pickups/PowerupController.h"
#include "screens/cockpit/Cockpit.h"
#include "store/KnownItems.h"
#include "ui/WholeGame.h"
#include "world/sound/AudioSourceController.h"
#include "world/sound/SoundController.h"
#include "world/sound/SoundLibrary.h"

namespace game {
namespace {

using ShipInFlightTest = WholeGame;

TEST_F(ShipInFlightTest, WhatWasCollectedIsSavedAtTheMomentOfDeath) {
    launch();
    takeOff();
    const int wallet = EconomyController::playerWallet();
    game->player->gainCoins(7);
    crashNow();
    // The game is launched again as soon as the flight is over, so the 7 coins must have been
    // saved by then.
    for (int frame = 0; frame < 200 && game->playerIsActive; ++frame) scene->frames();
    launch({}, true);
    EXPECT_EQ(EconomyController::playerWallet(), wallet + 7);
}

TEST_F(ShipInFlightTest, NeitherShotsNorShieldComeBeforeThePlane) {
    launch();
    const PlayerController& ship = *game->player;
    const SceneObject& shield = *ship.playerHealth->shieldVisuals;
    const auto shoots = [] {
        return std::ranges::any_of(BulletController::instance()->object().children(), &SceneObject::isActive);
    };
    EconomyController::unlockItem("item_shield");
    EconomyController::setPlayerStringForKey(kChosenBoostKey, "item_shield");
    // The first pass starts with the button, the second with Space, which is fed as a key event
    // without its release, so that it stays down through the start.
    for (const bool holdsFire : {false, true}) {
        SCOPED_TRACE(holdsFire);
        if (holdsFire) {
            press(Key::LeftArrow);  // only brings the focus
            Input::feed(KeyMoved{Key::Space, true});
        } else {
            tap("FitoutMiddleButtons/Fly", 0);
        }
        for (int frame = 0; frame < 60; ++frame) {
            scene->frames();
            const Vector3 plane = ship.shipMount->object().position();
            const bool isInHangar = ship.playerMovement->playerIsAtFitout;
            const bool isThere = !isInHangar && distance(plane, ship.object().position()) < 0.3f;
            // Looked at in each frame: shots are allowed only once the plane is out of the hangar
            // and within 0.3 units of the ship's own place.
            ASSERT_TRUE(isThere || !shoots());
            // A point behind the camera has no positive z, so a shield that is on but out of view
            // does not count.
            const bool showsShield = shield.isActive() && game->mainCamera->worldToViewport(shield.position()).z > 0;
            ASSERT_TRUE(!showsShield || (!isInHangar && distance(plane, shield.position()) < 0.3f));
        }
        // Without these two the loop would also pass if no shield came and nothing fired.
        EXPECT_TRUE(shield.isActive());
        EXPECT_EQ(shoots(), holdsFire);
        Input::feed(KeyMoved{Key::Space, false});
        game->showFitOutScreen(true);
        scene->seconds(3);
    }
}

TEST_F(ShipInFlightTest, CoinsFlyToTheirCounter) {
    for (const auto& [width, height] : {std::pair(1280, 720), {720, 1280}}) {
        SCOPED_TRACE(width);
        launch();
        Screen::open(Screen::Kind::none, width, height);
        scene->seconds(1);
        takeOff();
        scene->seconds(1);
        const int wallet = EconomyController::playerWallet();
        game->powerups->spawnCoinAtPosition(game->player->object().position());
        Vector3 last;
        for (int frame = 0; frame < 200 && EconomyController::playerWallet() == wallet; ++frame) {
            // Noted before each frame, so last is where the coin was just before the wallet grew.
            // That must lie within 40 pixels of the icon's centre, the mean of two opposite
            // corners.
            if (const Ref<PowerupCoin> coin = game->powerups->object().componentBelow<PowerupCoin>())
                last = game->mainCamera->worldToScreen(coin->object().position());
            scene->frames();
        }
        EXPECT_GT(EconomyController::playerWallet(), wallet);
        const Ref<SceneObject> icon = game->menuController->object().find("CoinsPanel/Coins/Icon");
        const auto corners = icon->component<WidgetRect>()->worldCorners();
        const Vector3 counter = (corners[0] + corners[2]) / 2;
        EXPECT_LT(Vector2(last.x - counter.x, last.y - counter.y).length(), 40);
    }
}

TEST_F(ShipInFlightTest, AChargeThatEndsStopsNoMusic) {
    launch();
    takeOff();
    const Ref<SoundController> sounds = SoundController::instance();
    const auto tunes = [&] {
        return std::ranges::count_if(sounds->effectSources,
                                     [&](auto& each) { return each->isTakenBy(sounds->library->musicGroup); });
    };
    touch({640, 360});
    scene->seconds(2);  // the sound with which the charge began is over, and its source is free for others
    // With every source taken, the one that the charge had used now plays something else. If the
    // end of the charge stopped it, the count would drop. Each call must take a source, or this
    // loop would not end.
    while (std::ranges::any_of(sounds->effectSources, [](auto& each) { return !each->isTaken(); }))
        sounds->playTerrainLoopEvent("space");
    const auto before = tunes();
    post("PauseGameNotification");
    EXPECT_EQ(tunes(), before);
}

TEST_F(ShipInFlightTest, WhatPassesCloseByIsNoticedAndDoesNoHarm) {
    launch();
    takeOff();
    Cockpit::visible = true;
    const Ref<NearMissTrigger> trigger = NearMissTrigger::instance();
    const Ref<SceneObject> shot = instantiate(*Assets::current().blueprint("enemy_bullet"));
    shot->setPosition(trigger->object().position() + Vector3::right * 1.7f);
    shot->send("reset");
    scene->frames(3);
    // Three frames at 60 a second are 0.05 seconds, so a contact in any of them lies within 0.1.
    EXPECT_NEAR(trigger->lastEnterTime, Time::now, 0.1);
    EXPECT_FALSE(game->player->isDead);
}

/// The plane keeps its distance from the hand.
class SteeringAtADistance : public WholeGame {
protected:
    void begin() {
        launch();
        preferences().setInt("DirectControl", 0);
        post("ControlStylePreferencesDidChangeNotification");
    }
    Vector3 plane() { return game->player->object().position(); }
    void mouse(Vector2 place) {
        Input::feed(MouseMoved{place, {1, 0}});
        scene->frames();
    }
    void hold(bool down) {
        Input::feed(MousePressed{MouseButton::left, down});
        scene->frames();
    }
    // Each frame is measured against the starting place and not the frame before, so a slow drift
    // adds up and fails as a leap does.
    void expectRest(double time) {
        const Vector3 before = plane();
        for (const double end = Time::now + time; Time::now < end; scene->frames())
            ASSERT_LT(distance(plane(), before), 0.1f);
    }
};

TEST_F(SteeringAtADistance, NeverLeaps) {
    // The mouse button is either held from the hangar into the flight or let go at once.
    for (const bool stays : {true, false}) {
        SCOPED_TRACE(stays);
        begin();
        mouse({1000, 500});
        hold(true);
        if (!stays) hold(false);
        for (int frame = 0; frame < 120 && game->player->playerMovement->playerIsAtFitout; ++frame) scene->frames();
        ASSERT_TRUE(game->playerIsActive);
        expectRest(1);
        hold(true);
        mouse({900, 550});
        expectRest(1);

        press(Key::Escape);
        ASSERT_TRUE(game->gameIsPaused);
        // The hand moves 600 pixels to the left during the pause; the plane must not catch up when
        // play resumes.
        mouse({300, 300});
        press(Key::Escape);
        for (int frame = 0; frame < 300 && game->gameIsPaused; ++frame) scene->frames();
        expectRest(1);
        hold(false);
        press(Key::Space);
        expectRest(1);
    }
}

TEST_F(ShipInFlightTest, TheTitlesPlaneHasTheCurrentPilot) {
    launch();
    EnableLogoForPilot& plane = *scene->world.find<EnableLogoForPilot>(true);
    const auto show = [&](const std::string& pilot) {
        game->currentCharacterKey = pilot;
        // Off and on again, so that the plane comes up afresh for each pilot.
        for (const bool shown : {false, true}) plane.object().setActive(shown);
        EXPECT_NE(plane.normalLogo->activeSelf(), plane.headOfPilot->object().activeSelf());
        return plane.normalLogo->activeSelf() ? "" : plane.headOfPilot->mesh->name;
    };
    const std::vector<std::string>& pilots = ConfigurationController::instance()->allPilotsAllVersions;
    EXPECT_GT(pilots.size(), 40u);
    // The second part of the key names the head: a_b gives head_b_1, and a_b_gold gives the same.
    // A key therefore needs at least one underscore.
    for (const std::string& pilot : pilots) {
        const std::string head = "head_" + split(pilot, '_')[1] + "_1";
        EXPECT_EQ(show(pilot), head);
        EXPECT_EQ(show(pilot + "_gold"), head);
    }
    for (const char* other : {"nobody", "goodguy_random"}) EXPECT_EQ(show(other), "");
}

}  // namespace
}  // namespace game
