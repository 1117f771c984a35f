#include "progression/pilots/VerticalProgressionController.h"

#include "TestScene.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/daily/GameModifier.h"

namespace game {
namespace {

TEST(VerticalProgressionController, AddsUpWhatThePilotHasUnlessADailyMissionIsPlayed) {
    TestScene scene;
    scene.content(R"(
PilotAbility StrongerBullets
    type IncreasedBulletDamage
    magnitude 20
PilotAbility SharpFish
    type IncreasedParticularWeaponDamage
    magnitude 30
    pilotAndUpgrades
        pair
            characterId goodguy_cat
            upgradeKey Weapon_Fish
GameModifier GunNone
)");
    const Ref<VerticalProgressionController> abilities = scene
                                                             .build(R"(
object Abilities
    VerticalProgressionController
        activeAbilities StrongerBullets, SharpFish, StrongerBullets
)")
                                                             ->component<VerticalProgressionController>();
    auto* missions = scene.add<DailyMissionController>();

    EXPECT_TRUE(abilities->isAbilityActive(AbilityType::IncreasedBulletDamage));
    EXPECT_FALSE(abilities->isAbilityActive(AbilityType::MoarMissiles));
    EXPECT_EQ(abilities->stackedMagnitudeForActiveAbility(AbilityType::IncreasedBulletDamage), 40);
    const auto fishDamage = [&](const char* pilot, const char* weapon) {
        return abilities->stackedMagnitudeForActiveAbilityWithConditions(AbilityType::IncreasedParticularWeaponDamage,
                                                                         pilot, weapon);
    };
    EXPECT_EQ(fishDamage("GoodGuy_Cat", "weapon_fish"), 30);
    EXPECT_EQ(fishDamage("goodguy_dog", "weapon_fish"), 0);

    EXPECT_FALSE(missions->ModifierIsActive("GunNone"));
    missions->currentDailyMission = std::make_shared<DailyMission>();
    missions->currentDailyMission->modifiers = {Assets::current().get<GameModifier>("GunNone")};
    EXPECT_TRUE(missions->ModifierIsActive("GunNone"));
    EXPECT_FALSE(missions->ModifierIsActive("gunnone"));
    EXPECT_FALSE(abilities->isAbilityActive(AbilityType::IncreasedBulletDamage));
}

}  // namespace
}  // namespace game
