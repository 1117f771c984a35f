/*
 * Kills enemies of several kinds and checks what their deaths set off and when. For the boss,
 * notifications and the explosions found in the world are written into one string, the story,
 * which is compared as a whole, so both order and times count. The carriers and the last shooter
 * are checked directly, by the cargo or the shot they leave.
 */
#include "enemies/deaths/EnemyDeathHandler.h"

#include <set>

#include "enemies/EnemyScene.h"
#include "engine/core/Text.h"
#include "player/pickups/PowerupController.h"
#include "world/LODController.h"

namespace game {
namespace {

/// Writes down when something happens, in hundredths of a second after the start of a death.
struct EnemyDeathHandlerTest : EnemyScene {
    void watch(const char* notification, const std::string& word) {
        NotificationServer::instance().addObserver(&playlist->object(), notification, [this, word] { note(word); });
    }
    // Rounds to the nearest 5 hundredths: 0.36 seconds times 20 is 7.2, which rounds to 7, and
    // times 5 gives 35.
    void note(const std::string& word) { story += word + toText(std::round(float(Time::now - begin) * 20) * 5) + " "; }
    void kill(EnemyController& enemy) {
        begin = Time::now;
        enemy.die();
        bool wasActive = true;
        std::set<const SceneObject*> shown;
        // The look comes before the step, so what die() itself brought about is noted at 0.
        for (int i = 0; i < 400; ++i) {
            std::set<const SceneObject*> shownNow;
            for (const SceneObject* top : scene.world.topLevel())
                if (top->name == "Bang" && shownNow.insert(top).second && !shown.contains(top)) note("bang");
            shown = shownNow;
            // exchange() hands back the state of the last look and stores the new one, so the word
            // is written once, when the object goes inactive.
            if (std::exchange(wasActive, enemy.object().isActive()) && !wasActive) note("pooled");
            scene.frames();
        }
    }
    double begin = 0;
    std::string story;
};

TEST_F(EnemyDeathHandlerTest, ABossGoesWithManyExplosions) {
    kinds(R"(
blueprint Queen @Fly
    BossDeathHandler
        poolExplosions A, B, C, D
    object A
        ExplosionFromPool
            blueprint @Bang
    object B
        ExplosionFromPool
            blueprint @Bang
    object C
        ExplosionFromPool
            blueprint @Bang
    object D
        ExplosionFromPool
            blueprint @Bang
)");
    watch("cameraSmallShakeNotification", "shake");
    watch("DropBossPowerupNotification", "drop");
    kill(enemy("queen"));
    EXPECT_EQ(story, "shake0 bang0 bang15 bang30 shake35 bang45 shake75 drop120 shake120 bang120 pooled150 ");
    // The story only grows, so the first death has to be wiped before the second is compared.
    story.clear();
    LODController::instance()->quality = DeviceQualityLevel::Low;
    kill(enemy("queen"));
    // Low quality leaves out the explosions at 15, 30 and 45 and has one at 90; the shakes, the
    // drop and the pooling keep their times.
    EXPECT_EQ(story, "shake0 bang0 shake35 shake75 bang90 drop120 shake120 bang120 pooled150 ");
}

TEST_F(EnemyDeathHandlerTest, CarriersLeaveTheirCargo) {
    kinds(R"(
blueprint Gift
    ActorThatPools
blueprint Purse @Fly
    CoinDropDeathHandler
blueprint Candyman @Fly
    CollectableDeathHandlerCandy
        collectableId gift
)");
    PowerupController& pickups = *scene.add<PowerupController>();
    pickups.powerupContainer = scene.object("Cargo");
    pickups.coinBlueprintName = "gift";
    for (const char* kind : {"purse", "candyman"}) {
        SCOPED_TRACE(kind);
        EnemyController& carrier = enemy(kind, {2, 1, 3});
        carrier.die();
        ASSERT_EQ(pickups.powerupContainer->children().size(), 1u);
        EXPECT_EQ(pickups.powerupContainer->children()[0]->position(), Vector3(2, 1, 3));
        // The carrier stops counting as alive at once, while its object may stay active for up to
        // 3.1 seconds more.
        EXPECT_EQ(alive(), 0);
        scene.seconds(3.1);
        EXPECT_FALSE(carrier.object().isActive());
        // Empties the container, or the gift of the next carrier would be its second child.
        NotificationServer::instance().postNotification("GameShouldClearNotification");
    }
}

TEST_F(EnemyDeathHandlerTest, SomeFireOnceMore) {
    kinds(R"(
blueprint Spiteful @Fly
    ShootOnDeathHandler
        guns Gun
    object Gun
        AutoGun
            bulletBlueprint @Shot
            bulletSpeed 1
)");
    enemy("spiteful").die();
    // No frame is stepped after die(), so the shot is fired within it.
    EXPECT_EQ(shotCount(), 1);
}

}  // namespace
}  // namespace game
