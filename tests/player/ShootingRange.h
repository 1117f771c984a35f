#pragma once
#include <algorithm>
#include <vector>

#include "TestScene.h"
#include "enemies/movers/Movement.h"
#include "gameflow/GameController.h"
#include "gameflow/daily/DailyMissionController.h"
#include "player/bullets/Bullet.h"
#include "player/bullets/BulletController.h"
#include "player/guns/AutoGun.h"
#include "progression/pilots/VerticalProgressionController.h"

namespace game {

/// Straight on.
class TestFlight : public Movement {
public:
    static inline PerRun<int> launches;
    int restarts = 0;
    int launch = 0;  // the number of its last one

    void updatePosition() override {
        object().setPosition(object().position() + object().forward() * (speed * Time::delta));
        position = object().position();
    }
    void restart() override {
        ++restarts;
        launch = ++*launches;
    }
};

/// All that a gun needs to fire, a view of 20 by 20 from above, and two kinds of bullet.
struct ShootingRange : testing::Test {
    ShootingRange() {
        scene.content(R"(
blueprint Shot
    Bullet
        bullet Body
        explostionTimeToLive 1
    TestFlight
        speed 2
    SphereCollider
    object Body
blueprint RedShot
    Bullet
        bullet Body
    TestFlight
    object Body
PilotAbility Stronger
    type IncreasedBulletDamage
    magnitude 25
)");
        scene.build(R"(
object Game
    GameController
        mainCamera Eye
        enemyContainer Enemies
        playerTarget Target
        upperCullingTransform Up
        lowerCullingTransform Down
        leftCullingTransform Left
        rightCullingTransform Right
    DifficultyController
    VerticalProgressionController
    DailyMissionController
    BulletController
    object Eye
        position 0 10 0
        rotation 90 0 0
        Camera
            fieldOfView 90
            aspect 1
            isMain yes
    object Enemies
    object Target
        position 3 1 -4
    object Up
        position 0 0 12
    object Down
        position 0 0 -12
    object Left
        position -12 0 0
    object Right
        position 12 0 0
)");
        game = GameController::instance();
        abilities = VerticalProgressionController::instance();
    }

    /// A gun with ordinary bullets and a speed, where it may fire.
    template <class Gun>
    Gun* gun(TestScene::Fields fields = {}) {
        const Ref<Bullet> shot = Assets::current().blueprint("Shot")->component<Bullet>();
        fields.insert(fields.begin(), {{"bulletBlueprint", shot}, {"bulletSpeed", 1}});
        return scene.add<Gun>(fields);
    }
    /// All bullets that fly, in the order of their firing.
    std::vector<Bullet*> shots() const {
        std::vector<Bullet*> flying = scene.world.findAll<Bullet>();
        std::erase_if(flying, [](const Bullet* each) { return each->isExploded; });
        std::ranges::sort(flying, {},
                          [](const Bullet* each) { return each->object().component<TestFlight>()->launch; });
        return flying;
    }
    int shotCount() const { return int(shots().size()); }
    /// Where they fly, in degrees from straight up the screen, to the right above 0.
    std::vector<int> directions() const {
        std::vector<int> angles;
        for (const Bullet* shot : shots()) {
            const int angle = int(std::lround(shot->object().eulerAngles().y));
            angles.push_back(angle > 180 ? angle - 360 : angle);
        }
        return angles;
    }

    TestScene scene;
    Ref<GameController> game;
    Ref<VerticalProgressionController> abilities;
};

}  // namespace game
