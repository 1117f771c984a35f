/*
 * Checks bullets inside the running game, where targets, sounds, game speed and the number of guns
 * act on them. Each test launches and takes off first, then fires either by feeding a touch or by
 * handing a pooled bullet to BulletController. What it looks for is then searched among the
 * bullets in the world, mostly by the start of the object's name.
 */
#include "enemies/EnemyController.h"
#include "enemies/movers/Movement.h"
#include "engine/draw/models/MeshRenderer.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/AudioSource.h"
#include "player/battery/GunBattery.h"
#include "player/bullets/Bullet.h"
#include "player/bullets/BulletController.h"
#include "ui/WholeGame.h"

namespace game {

using BulletsInFlight = WholeGame;

TEST_F(BulletsInFlight, MissilesAreHeardAndTurnTowardsTheirEnemy) {
    launch();
    takeOff();
    // Waiting for a target can take up to 900 frames, and the ship must not be lost meanwhile.
    game->player->godMode = true;
    scene->seconds(1);
    for (int frame = 0; frame < 900 && game->currentlyTargetableEnemyControllers().empty(); ++frame) scene->frames();
    const auto enemies = game->currentlyTargetableEnemyControllers();
    ASSERT_FALSE(enemies.empty());

    Input::feed(Touched{1, TouchPhase::began, {200, 150}});  // they have charged since the take-off
    Ref<Bullet> missile;
    for (int frame = 0; frame < 10 && !missile; ++frame) {
        scene->frames();
        for (Bullet* each : scene->world.findAll<Bullet>())
            if (each->object().name.starts_with("player_missile")) missile = each;
    }
    ASSERT_TRUE(missile);
    EXPECT_TRUE(std::ranges::any_of(scene->world.findAll<AudioSource>(), [](const AudioSource* source) {
        return source->isPlaying() && source->clip->name == "missileLaunch";
    }));
    scene->frames(5);
    // Which enemy the missile has picked is not known, so any of them will do. A dot product above
    // 0.999 means that it points at one to within about 2.6 degrees.
    EXPECT_TRUE(std::ranges::any_of(enemies, [&](const Ref<EnemyController>& enemy) {
        const Vector3 way = enemy->geometry->position() - missile->object().position();
        return dot(way.normalized(), missile->object().forward()) > 0.999f;
    }));
}

TEST_F(BulletsInFlight, ThoseOfEnemiesKeepTheSpeedOfTheGame) {
    launch();
    takeOff();
    game->currentProModeTimeScale = 2;
    const Ref<SceneObject> model = instantiate("enemy_bullet");
    SceneObject& gun = scene->object("Gun");
    gun.setPosition({4, GameController::playFieldHeight, 0});
    const Ref<Bullet> shot = BulletController::pooledBullet(model)->component<Bullet>();
    BulletController::instance()->spawnBullet(*shot, gun, 1, 3);
    scene->frames(2);
    const float from = shot->object().position().z;
    scene->frames(15);
    // Fifteen frames are a quarter of a second, hence the division by 4. At a game speed of 2, a
    // bullet of speed 3 would cover 1.5. The first two frames are left out of the measurement.
    EXPECT_NEAR(shot->object().position().z - from, 3 * game->GetGamePlaySpeed() / 4, 0.05f);
}

TEST_F(BulletsInFlight, ThoseOfTheShipAreTheFainterTheMoreItFires) {
    launch();
    takeOff();
    game->player->godMode = true;
    Input::feed(Touched{1, TouchPhase::began, {640, 200}});
    const auto opacity = [&] {
        // Starts above any real opacity, so that finding no bullet at all fails both checks
        // instead of passing as fully opaque.
        float faintest = 2;
        for (Bullet* each : scene->world.findAll<Bullet>())
            if (each->object().name.starts_with("player_bullet"))
                faintest = std::min(faintest, each->bullet->component<MeshRenderer>()->color.a);
        return faintest;
    };
    scene->seconds(1);
    EXPECT_EQ(opacity(), 1);
    for (int i = 0; i < 10; ++i) game->player->guns->activateGunWithName("weapon_side_gun");
    scene->seconds(1);
    EXPECT_LT(opacity(), 0.7f);
}

}  // namespace game
