/*
 * Checks how the abilities of a pilot add up, how ability keys are drawn, and how experience turns
 * into levels in a running game. The first two tests build a lone component from text content in a
 * bare scene. The later ones use the Levels fixture, which starts the whole game with a short,
 * fixed table of requirements. Experience is first collected for the round and becomes a level
 * only while the scene runs on, so the flight tests let some time pass before they look at the
 * pilot.
 */
#include "progression/pilots/VerticalProgressionController.h"

#include <algorithm>

#include "config/CommandDispatch.h"
#include "config/EnvironmentController.h"
#include "foundation/NotificationServer.h"
#include "gameflow/DifficultyController.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/daily/GameModifier.h"
#include "progression/pilots/ProgressionController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "ui/WholeGame.h"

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
    // StrongerBullets is listed twice among the active abilities and counts twice: 20 + 20 = 40.
    EXPECT_EQ(abilities->stackedMagnitudeForActiveAbility(AbilityType::IncreasedBulletDamage), 40);
    const auto fishDamage = [&](const char* pilot, const char* weapon) {
        return abilities->stackedMagnitudeForActiveAbilityWithConditions(AbilityType::IncreasedParticularWeaponDamage,
                                                                         pilot, weapon);
    };
    // The content says goodguy_cat and Weapon_Fish, so pilot and weapon both match whatever their
    // case. Another pilot with the same weapon gets 0, not the 30.
    EXPECT_EQ(fishDamage("GoodGuy_Cat", "weapon_fish"), 30);
    EXPECT_EQ(fishDamage("goodguy_dog", "weapon_fish"), 0);

    EXPECT_FALSE(missions->ModifierIsActive("GunNone"));
    missions->currentDailyMission = std::make_shared<DailyMission>();
    missions->currentDailyMission->modifiers = {Assets::current().get<GameModifier>("GunNone")};
    EXPECT_TRUE(missions->ModifierIsActive("GunNone"));
    // Unlike the pilot and weapon keys above, the name of a modifier must match in case.
    EXPECT_FALSE(missions->ModifierIsActive("gunnone"));
    // The same question was answered with true before the mission was set, and activeAbilities has
    // not changed since.
    EXPECT_FALSE(abilities->isAbilityActive(AbilityType::IncreasedBulletDamage));
}

TEST(VerticalProgressionController, DrawsEachKeyOnceAndOffersAPilotOnlyHisOwn) {
    TestScene scene;
    scene.content(R"(
PilotAbility claws
    pilotAndUpgrades
        -
            characterId cat
)");
    const auto levels = scene
                            .build(R"(
object Levels
    VerticalProgressionController
        abilities claws
        abilityKeys a, b
        pilotSpecificAbilityKeys claws, unknown
)")
                            ->component<VerticalProgressionController>();
    using Keys = VerticalProgressionController::Keys;
    // The result must not hang on the order of the draw, so a sorted copy is compared.
    const auto sorted = [](Keys keys) { return std::ranges::sort(keys), keys; };
    // Nine are asked for but only three can be had, so the list ends early instead of repeating a
    // key. The key claws is offered because its ability names cat; unknown has no ability in the
    // list and is offered to nobody.
    EXPECT_EQ(sorted(levels->rerollAlternateAbilities(9, "cat")), (Keys{"a", "b", "claws"}));
    EXPECT_EQ(sorted(levels->rerollAlternateAbilities(9, "dog")), (Keys{"a", "b"}));
    EXPECT_EQ(levels->rerollAlternateAbilities(1, "cat").size(), 1u);
    // Two entries of two keys each, joined by a comma. A key listed twice may stand twice in one
    // entry, and keys used for the first entry can be had again for the second.
    EXPECT_EQ(levels->rollListOfKeysForPilots(2, 2, {"x", "x"}), (Keys{"x,x", "x,x"}));
}

// Fixes the difficulty and the requirements, so that the expected numbers do not depend on the
// configured level table.
class Levels : public WholeGame {
protected:
    void SetUp() override {
        launch();
        DifficultyController::instance()->changeDifficulty(DifficultyLevel::Medium);
        // Six entries make levels 0 to 5. The step from 0 to 1 takes 100, and 5 is the last level.
        levels()->levelConfig = {0, 100, 250, 400, 600, 900};
    }
    static Ref<VerticalProgressionController> levels() { return VerticalProgressionController::instance(); }
    // Looked up anew at each call, so it also fits after a restart or a change of pilot.
    CharacterMeta& pilot() {
        return *SpecialCharacterController::instance()->getCharacterInfo(game->currentCharacterKey);
    }
    static void set(const char* key, const char* value) {
        // The called method takes the value first and the key second, the other way round from
        // this helper.
        EnvironmentController::addEnvironmentValueForKey(value, key);
    }
};

TEST_F(Levels, ABossCountsAlsoForWhoDiesWithItAndTheAbilityIsThereAfterARestart) {
    takeOff();
    // Ten short of the first level, so the award for the boss must bring the rest.
    pilot().xp = 90;
    post("BossWasKilled");
    crashNow();
    game->playerDidDie();
    // Dying alone does not raise the level yet; that happens as the scene runs on.
    EXPECT_EQ(pilot().level, 0);
    scene->seconds(1);
    EXPECT_EQ(pilot().level, 1);
    EXPECT_EQ(pilot().xp, 0);
    // A copy, to compare with the ability that is active after the restart.
    const std::string gained = pilot().abilitySlotOne;

    game->object().send("applicationPaused", true);
    launch({}, true);
    EXPECT_EQ(pilot().level, 1);
    ASSERT_EQ(levels()->activeAbilities.size(), 1u);
    EXPECT_EQ(levels()->activeAbilities[0]->name, gained);
}

TEST_F(Levels, OneFromThePrizeMachineIsNotCelebratedAgainAfterTheNextFlight) {
    pilot().xp = 99;
    levels()->addXPDuplicatePrize(game->currentCharacterKey);
    scene->seconds(4);
    EXPECT_EQ(pilot().level, 1);
    takeOff();
    crash();
    // The level came from the prize, before take-off. If it still counted as gained in this round,
    // the panel would come up after the crash.
    EXPECT_TRUE(shows("MysteryBoxBanner") && !shows("EndOfGame LevelUpPanel"));
}

TEST_F(Levels, ALevelOfTheFirstFlightIsCelebratedAfterIt) {
    set("minimum score for continue", "1000");
    takeOff();
    pilot().xp = 99;
    EconomyController::instance()->enemyDidDie(40);
    crash();
    scene->seconds(1);
    EXPECT_EQ(pilot().level, 1);
    EXPECT_TRUE(shows("EndOfGame LevelUpPanel"));
}

TEST_F(Levels, ARecordCountsOnceAFlightAlsoWhereTheBallHasOneToo) {
    set("xpGetHighScore", "10");
    takeOff();
    game->continuesAvailable = 0;
    EconomyController::setCurrentScore(300);
    EconomyController::syncTopScore();
    EconomyController::setCurrentBallScore(30);
    EconomyController::syncTopBallScore();
    // Both records were set in one flight, yet the award is paid once: 10 percent of 300 points is
    // 30, not 60.
    crash();
    scene->seconds(2);
    EXPECT_EQ(pilot().xp, 30);
}

TEST_F(Levels, ARecordOfTheBallAloneCountsAlsoForWhoLeavesAtOnce) {
    set("xpGetHighScore", "10");
    EconomyController::setCurrentScore(1000);
    EconomyController::syncTopScore();
    takeOff();
    EconomyController::setCurrentScore(300);
    EconomyController::setCurrentBallScore(30);
    EconomyController::syncTopBallScore();
    crashNow();
    scene->frames(2);
    launch({}, true);
    // The award is taken from the flight's score and not from the ball's: 10 percent of 300 is 30,
    // while 10 percent of 30 would be 3.
    EXPECT_EQ(pilot().xp, 30);
}

TEST_F(Levels, AwardsAreWhatTheSettingsSay) {
    const auto earnedBy = [&](const char* notification) {
        // Cleared first, so that the result is the award for this one notification.
        pilot().clearRoundXP();
        post(notification);
        return pilot().xpThisRoundLevel;
    };
    set("xpDefeatBoss", "11");
    set("multiplierBossesKilled_2", "1.5");
    set("multiplierBossesKilled_3", "0");
    // The second boss earns 11 * 1.5 = 16.5, which is rounded to the even 16. A multiplier of 0
    // for the third does not wipe out the award; the 1.5 stays in force.
    for (const int expected : {11, 16, 16}) {
        EXPECT_EQ(earnedBy("BossWasKilled"), expected);
        EconomyController::instance()->incrementRoundBossesKilled();
    }
    set("xpGetHighScore", "50");
    // Half of the score, with halves rounded to the even number: 62.5 gives 62 and 63.5 gives 64.
    // The 24 points are too few to earn anything, though half of them would be 12.
    for (const auto& [score, expected] : {std::pair{24, 0}, {125, 62}, {127, 64}}) {
        EconomyController::setCurrentScore(score);
        EXPECT_EQ(earnedBy("PlayerDidGetHighScoreNotification"), expected);
    }
    DifficultyController::instance()->changeDifficulty(DifficultyLevel::Easy);
    // The score is still 127, so easy pays three quarters of the 64 from medium.
    EXPECT_EQ(earnedBy("PlayerDidGetHighScoreNotification"), 48);

    int announced = 0;
    NotificationServer::instance().addObserver(&game->object(), "FloatSomeNumbers", [&] { ++announced; });
    post("BossWasKilled");
    EXPECT_EQ(announced, 1);
    pilot().level = 5;
    // Far above each requirement, but level 5 is the last, so neither an announcement nor a
    // further level may follow.
    pilot().xp = 5000;
    post("BossWasKilled");
    EXPECT_EQ(announced, 1) << "nothing is left to earn";
    scene->seconds(1);
    EXPECT_EQ(pilot().level, 5);
    EXPECT_EQ(levels()->xpRequirement(5), 0);
}

TEST_F(Levels, ThePlainCountHasNoDivisionByZeroPastItsLastLevel) {
    ProgressionController& plain = *ProgressionController::instance();
    for (const char* line : {"defineProgressionLevel\t100", "defineProgressionLevel\t200"})
        CommandDispatch::execute(std::string_view(line));
    // This count begins at level 1. With steps at 100 and 200, 150 is level 2, and 500 stays there
    // because no third step is defined.
    EXPECT_EQ(plain.levelForXP(50), 1);
    EXPECT_EQ(plain.levelForXP(150), 2);
    EXPECT_EQ(plain.levelForXP(500), 2);
    ProgressionController::awardXP("goodguy_dog", 500);
    // Past the last step there is no next one to measure against, so the progress is reported as
    // full.
    EXPECT_EQ(ProgressionController::getProgressToNextLevel("goodguy_dog"), 1);
}

}  // namespace
}  // namespace game
