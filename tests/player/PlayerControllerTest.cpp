/*
 * Tests how the player's ship takes hits, is protected, dies, starts again, changes planes and
 * fires. ShipScene supplies a ship that is already in play; the tests act on it through contacts,
 * messages, notifications and key or touch input, then let time pass and look at its state. Two
 * helpers hand a bullet or an enemy straight to the ship's contact handler, without waiting for
 * physics. Firing is judged by counting the bullets in flight. In some tables a row starts from
 * what the one before has left.
 */
#include "player/PlayerController.h"

#include "config/CommandDispatch.h"
#include "config/EnvironmentController.h"
#include "enemies/EnemyCollider.h"
#include "enemies/EnemyController.h"
#include "engine/draw/models/MeshRenderer.h"
#include "engine/physics/SphereCollider.h"
#include "player/ExtraLifeControl.h"
#include "player/ShipMount.h"
#include "player/ShipScene.h"

namespace game {
namespace {

struct PlayerControllerTest : ShipScene {
    PlayerControllerTest() { count("cameraShakeNotification", shakes); }

    // Contact is reported twice for the same shot, but one call costs at most one point of shield,
    // as a spent shot must not count again.
    void hitByBullet() {
        SceneObject& shot = instantiate(*Assets::current().blueprint("Shot"), {0, 1, 5});
        shot.component<Bullet>()->firedBy = "buzzer";
        for (int i = 0; i < 2; ++i) {  // the second time it is spent
            ship->contactBegan(*shot.component<SphereCollider>());
            EXPECT_TRUE(shot.component<Bullet>()->isExploded);
        }
    }
    void meetEnemy() {
        auto* enemy = scene.add<EnemyController>();
        enemy->enemyID = "whale";
        enemy->killed = true;  // its own end is not looked at here
        auto* hull = scene.add<EnemyCollider>({{"myController", Ref(enemy)}});
        ship->contactBegan(hull->object().add<SphereCollider>());
        EXPECT_TRUE(hull->hasExploded);
    }

    int shakes = 0;
};

TEST_F(PlayerControllerTest, WhoIsProtectedTakesNoDamage) {
    const struct {
        const char* name;
        bool unbreakable, god, byEnemy;
        float shield;
        int shakes;
        const char* killer;
    } rows[] = {
        {"bullet", false, false, false, 1, 1, "buzzer"},        {"bullet, protected", true, false, false, 2, 0, ""},
        {"bullet, god mode", false, true, false, 2, 0, ""},     {"enemy", false, false, true, 1, 1, "whale"},
        {"enemy, protected", true, false, true, 2, 1, "whale"}, {"enemy, god mode", false, true, true, 2, 1, "whale"},
    };
    // All that a row checks is set anew first. The shield is filled to 2, so a 1 in the table
    // means that one hit counted. Meeting an enemy shakes the camera and names the killer even
    // when no damage is done; a bullet that does no damage leaves neither.
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        ship->playerHealth->restart();
        ship->killedByEnemyID.clear();
        ship->setUnbreakable(row.unbreakable);
        ship->godMode = row.god;
        shakes = 0;
        row.byEnemy ? meetEnemy() : hitByBullet();
        EXPECT_EQ(ship->playerHealth->shield, row.shield);
        EXPECT_EQ(shakes, row.shakes);
        EXPECT_EQ(ship->killedByEnemyID, row.killer);
    }
}

TEST_F(PlayerControllerTest, TheExtraLifeGoesFirst) {
    EnvironmentController::addEnvironmentValueForKey("yes", "player has extra life");
    ship->extraLifeControl = scene.add<ExtraLifeControl>(
        {{"regularGeometry", scene.object("Life")}, {"spinningGeometry", scene.object("Flying life")}});
    ship->extraLifeControl->reset();
    hitByBullet();
    // This hit follows at once and still costs nothing; only the third, 2 seconds later, takes the
    // shield from 2 to 1.
    hitByBullet();
    EXPECT_EQ(ship->playerHealth->shield, 2);
    scene.seconds(2);
    hitByBullet();
    EXPECT_EQ(ship->playerHealth->shield, 1);
}

TEST_F(PlayerControllerTest, OneProtectionDoesNotEndAnother) {
    ship->unbreakableForSeconds(0.5f);
    ship->unbreakableForSeconds(2);
    ship->setUnbreakable(true);
    // At 1 second the half-second protection has run out, but the 2-second one and the switch
    // still hold. With the switch off, the timer alone protects the ship until 2 seconds; the last
    // look is at 3.
    scene.seconds(1);
    EXPECT_TRUE(ship->unbreakable);
    ship->setUnbreakable(false);
    EXPECT_TRUE(steering->playerIsUnbreakable);
    scene.seconds(2);
    EXPECT_FALSE(ship->unbreakable);
    EXPECT_FALSE(steering->playerIsUnbreakable);
}

TEST_F(PlayerControllerTest, FlashesAndThenHasItsOwnColoursAgain) {
    const auto colour = [&] { return ship->shipMount->flashMesh->material(); };
    ship->unbreakableForSeconds(1);
    EXPECT_EQ(colour(), ship->flashMaterial);
    scene.frames(2);
    // The mesh has no material of its own in this scene, so none at all means its own colours.
    // After two frames the flash has blinked off.
    EXPECT_FALSE(colour());
    scene.seconds(2);
    EXPECT_FALSE(colour());
}

TEST_F(PlayerControllerTest, FlashesWhileNoHitCountsAfterItsShieldHasBurst) {
    const auto flashes = [&] { return ship->shipMount->flashMesh->material() == ship->flashMaterial; };
    ship->playerHealth->shieldVisuals = scene.object("Bubble");
    hitByBullet();
    EXPECT_FALSE(flashes()) << "there is some shield left";
    // This takes the last of the 2 points. The charge still grows while the ship flashes, and
    // after half a second hits count again, so the third one kills.
    hitByBullet();
    EXPECT_TRUE(flashes());
    const float charged = steering->fingerUptime;
    scene.seconds(0.2);
    EXPECT_GT(steering->fingerUptime, charged);
    scene.seconds(0.3);
    EXPECT_FALSE(flashes());
    hitByBullet();
    EXPECT_TRUE(ship->isDead);
    EXPECT_FALSE(flashes()) << "a wreck";
}

TEST_F(PlayerControllerTest, DiesOnceAndFallsApart) {
    int deaths = 0;
    count("PlayerDidDieNotification", deaths);
    ship->currentCharacterID = "dog";
    // Three points are more than the shield's 2, so this kills at once. The message after it would
    // be a second death and must not be counted.
    ship->playerHealth->takeHit(3);
    ship->object().send("makeYourPeace");
    EXPECT_EQ(deaths, 1);
    EXPECT_EQ(EconomyController::getPlayerCharacterDeaths("dog"), 1);
    EXPECT_FALSE(game->playerIsActive);
    EXPECT_FALSE(ship->colliderMount->isActive());
    EXPECT_TRUE(ship->shipMount->object().isActive()) << "not yet";
    steering->touchDown();
    scene.seconds(1.2);
    EXPECT_FALSE(ship->shipMount->object().isActive());
    EXPECT_FALSE(ship->headMount->isActive());
    EXPECT_EQ(shotCount(), 0);
}

TEST_F(PlayerControllerTest, WhoGivesUpLeavesNoShieldBehind) {
    const Ref<SceneObject> bubble = ship->playerHealth->shieldVisuals = scene.object("Bubble");
    ship->object().send("makeYourPeace");
    EXPECT_FALSE(bubble->isActive());
}

TEST_F(PlayerControllerTest, ANewRunForgetsAnEarlierDeath) {
    ship->playerHealth->takeHit(3);
    scene.frames(2);
    post("GameShouldClearNotification");
    post("GameShouldRestartNotification");
    // Long enough for a break-up left over from the death to hide the plane, which takes at most
    // 1.2 seconds in the test of dying.
    scene.seconds(1.5);
    EXPECT_FALSE(ship->isDead);
    EXPECT_TRUE(ship->shipMount->object().isActive());
    EXPECT_TRUE(ship->headMount->isActive());
    EXPECT_NEAR(distance(ship->headMount->localPosition(), {0, 0.5f, 0}), 0, 0.001f);
}

TEST_F(PlayerControllerTest, ChangesItsPlaneWhenTheKeyIsKnown) {
    const struct {
        const char *key, *flown;
    } rows[] = {{"balloon", "balloon"}, {"Plane", "balloon"}, {"plane", "plane"}};
    // The rows build on each other: the unknown "Plane" differs from "plane" only in its capital
    // and leaves the balloon in place.
    for (const auto& [key, flown] : rows) {
        SCOPED_TRACE(key);
        ship->changeShipWithKey(key);
        EXPECT_EQ(ship->shipMount->object().name, flown);
        for (const auto& mount : ship->allShipMounts) EXPECT_EQ(mount->object().isActive(), mount == ship->shipMount);
    }
}

TEST_F(PlayerControllerTest, AVolumeThatOnlyLooksLikeAPickupIsReported) {
    SceneObject& fake = scene.object("Fake");
    fake.tag = "powerup";
    ship->contactBegan(fake.add<SphereCollider>());
    scene.expectError("POWERUP IS BUSTED!! ");
}

TEST_F(PlayerControllerTest, TheFireKeyFires) {
    Input::feed(KeyMoved{Key::Space, true});
    scene.seconds(0.3);
    EXPECT_TRUE(ship->fingerIsDown);
    EXPECT_GT(shotCount(), 1);
    Input::feed(KeyMoved{Key::Space, false});
    scene.frames(2);
    const int fired = shotCount();
    scene.seconds(0.3);
    EXPECT_EQ(shotCount(), fired);
}

TEST_F(PlayerControllerTest, TheGunsRestWhenFingerAndKeyHaveBothLetGo) {
    const auto key = [](bool down) { return [down] { Input::feed(KeyMoved{Key::Space, down}); }; };
    const auto finger = [this](bool down) {
        return [=, this] { down ? collector->touchDown() : collector->touchUp(); };
    };
    const auto pause = [this](bool begins) {
        game->gameIsPaused = begins;
        post(begins ? "PauseGameNotification" : "UnpauseGameNotification");
    };
    // Each row adds its events to the state left by those before, so their order matters. Firing
    // ends only when neither finger nor key is down. In the last row the key goes up during the
    // pause, so nothing may fire once the pause is over.
    const struct {
        const char* name;
        std::function<void()> happens;
        bool fires;
    } rows[] = {{"finger", finger(true), true},
                {"finger and key", key(true), true},
                {"finger again", key(false), true},
                {"both again", key(true), true},
                {"key", finger(false), true},
                {"nothing", key(false), false},
                {"a pause", [&] { key(true)(), scene.frames(2), pause(true); }, false},
                {"the key is up when it ends", [&] { key(false)(), scene.frames(2), pause(false); }, false}};
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        row.happens();
        // A change gets three frames to take effect before the count starts; after that, half a
        // second gives exactly 6 shots, or 12 a second.
        scene.frames(3);
        const int fired = shotCount();
        scene.seconds(0.5);
        EXPECT_EQ(ship->fingerIsDown, row.fires);
        EXPECT_EQ(shotCount() - fired, row.fires ? 6 : 0);
    }
}

TEST_F(PlayerControllerTest, WhatScriptsTakeFromThePlayerComesBack) {
    const auto fires = [&] {
        const int before = shotCount();
        collector->touchDown();
        scene.seconds(0.3);
        collector->touchUp();
        return shotCount() > before;
    };
    CommandDispatch::execute("endPlayer");
    post("PlayerShouldContinueNotification");
    game->playerIsActive = true;
    EXPECT_TRUE(fires());

    // Continuing gives back what endPlayer took, but not guns that a script has disabled; those
    // return with a clear and restart.
    CommandDispatch::execute("disableGuns");
    post("PlayerShouldContinueNotification");
    EXPECT_FALSE(fires()) << "it is the same flight";
    post("GameShouldClearNotification");
    post("GameShouldRestartNotification");
    EXPECT_TRUE(fires());
}

TEST_F(PlayerControllerTest, AKeyThatIsHeldSinceTheHangarFires) {
    game->playerIsActive = false;
    Input::feed(KeyMoved{Key::Space, true});
    scene.frames(3);
    EXPECT_EQ(shotCount(), 0);
    // No new key event is fed, so the key must still be known as held from before the flight.
    game->playerIsActive = true;
    scene.seconds(0.3);
    EXPECT_GT(shotCount(), 1);
}

}  // namespace
}  // namespace game
