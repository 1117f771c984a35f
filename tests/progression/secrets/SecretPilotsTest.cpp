/*
 * Plays scripted flights to check how a secret pilot is earned, offered and handed over. The tests
 * launch and fly, seat a pilot, stage kills, pick-ups or bare notifications, and then read the id
 * left under SecretUnlockCharacterID. Earning merely leaves that id waiting; in the flight tests
 * the pilot becomes owned when the offer after a crash is taken. Some progress lives in stored
 * counters, so a counter can be written close to its goal instead of being played up to it. The
 * last test compares the roster with the deeds that can earn a pilot.
 */
#include <functional>
#include <set>

#include "player/ArmedFlight.h"
#include "player/ShipMount.h"
#include "progression/pilots/CharacterMeta.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "progression/pilots/SpecialCharacterInformation.h"
#include "progression/pilots/VerticalProgressionController.h"
#include "progression/secrets/SimpleCharacterUnlocker.h"
#include "screens/carousel/CharacterSelectionController.h"
#include "ui/language/LocalizationController.h"
#include "world/sound/SoundLibrary.h"
#include "world/terrain/SpecialTerrainWestern.h"

namespace game {
namespace {

class SecretPilots : public ArmedFlight {
protected:
    // Changes the pilot in mid-flight. The stored selection and the running game's
    // currentCharacterKey are separate, so both are set before the notification goes out. The name
    // comes without its prefix: "fox" becomes "goodguy_fox".
    void seat(const std::string& name) {
        EconomyController::unlockItem("goodguy_" + name);
        EconomyController::setPlayerStringForKey("character selected", "goodguy_" + name);
        game->currentCharacterKey = "goodguy_" + name;
        post("CharacterHeadShouldUpdate");
        scene->frames(2);
    }
    // The id serves twice, to spawn the enemy and as its enemyID, so a kill is counted under
    // exactly the name the caller gave. One frame follows the whole batch, not each kill.
    void down(const std::string& id, int times = 1) {
        for (int i = 0; i < times; ++i) {
            const Ref<EnemyController> enemy = enemyAt({0, 0, 9}, id);
            enemy->enemyID = id;
            enemy->die();
        }
        scene->frames();
    }
    // Spawns the batch at the ship's own position, so no steering is needed, and waits once for
    // all of it.
    void pickUp(const std::string& id, int times = 1) {
        for (int i = 0; i < times; ++i) game->powerups->spawnPowerupAtPosition(id, ship());
        scene->seconds(1.5);  // a coin counts when it has reached the wallet
    }
    // Stands in for events that are awkward to stage, such as 24 bounces of a ball. No frame runs
    // here, so a listener has to count within the post itself.
    static void hear(const char* notification, int times) {
        for (int i = 0; i < times; ++i) post(notification);
    }
    // Overwrites the counter rather than adding to it.
    static void alreadyHas(const char* counter, int count) { EconomyController::setPlayerIntForKey(counter, count); }
    /// The pilot who waits to be handed over; the next question starts afresh.
    static std::string takeEarned() {
        const std::string pilot = EconomyController::playerStringForKey("SecretUnlockCharacterID");
        // Without this a pilot earned in one table row would still be there when the next row
        // expects an empty answer.
        EconomyController::removeKey("SecretUnlockCharacterID");
        return pilot;
    }
};

// In each row "nearly" stops one step short and "last" takes that step, with "pilot" in the seat.
// For the magpie, 198 stored coins and one more make 199, which earns nothing; the next makes 200.
// Some rows mix in an enemy that must not count: 19 drones and a kite are 20 kills, yet the poodle
// waits for the twentieth drone.
TEST_F(SecretPilots, EachDeedInFlightEarnsItsPilotAndNoSooner) {
    using Deed = std::function<void()>;
    // clang-format off
    const struct { const char *secret, *pilot; Deed nearly, last; } rows[] = {
        {"seal", "robot", [&] { pickUp("collectable_starfish", 4); }, [&] { pickUp("collectable_starfish"); }},
        {"horse", "robot", [&] { pickUp("collectable_horseshoe", 4); }, [&] { pickUp("collectable_horseshoe"); }},
        {"dino", "dog", [&] { pickUp("collectable_bone", 4); }, [&] { pickUp("collectable_bone"); }},
        {"cactus", "koala", [&] { down("enemy_bot_spur"); }, [&] { down("enemy_bot_spur"); }},
        {"magpie", "fox", [&] { alreadyHas("goodguy_magpie_UnlockCounter", 198); pickUp("powerup_coin_1"); },
         [&] { pickUp("powerup_coin_1"); }},
        {"parrot", "duck", [&] { down("enemy_bot_galleon", 2); down("enemy_bot_crab"); },
         [&] { down("enemy_bot_galleon"); }},
        {"raccoon", "robot", [&] { down("enemy_rare_piggy", 2); down("enemy_bot_kite"); },
         [&] { down("enemy_rare_piggy"); }},
        {"deer", "bear", [&] { down("enemy_bot_bat", 4); down("enemy_bot_owl", 2); down("enemy_bot_toadstool", 2);
                               down("enemy_bot_wisp"); }, [&] { down("enemy_bot_wisp"); }},
        {"poodle", "tabby", [&] { down("enemy_bot_drone", 19); down("enemy_bot_kite"); },
         [&] { down("enemy_bot_drone"); }},
        {"shark", "cat_zoomly_gold", [&] { alreadyHas("goodguy_shark_UnlockKillCounter", 298); down("enemy_bot_kite"); },
         [&] { down("enemy_bot_kite"); }},
        {"tortoise", "panda", [&] { catchWingman("wingcat_plain"); }, [&] { catchWingman("wingcat_timecat"); }},
        {"hamster", "rabbit", [&] { pickUp("powerup_weapons", 5); }, [&] { pickUp("powerup_weapons"); }},
        {"monkey", "cat_zoomly", [&] { hear("BallDidBounce", 24); }, [&] { hear("BallDidBounce", 1); }},
        {"rooster", "moon", [&] { hear("ObjectiveWasCompleted", 2); }, [&] { hear("ObjectiveWasCompleted", 1); }},
    };
    // clang-format on
    launch();
    // Two short of the terrain's own limit, for the cactus row: its first kill leaves the counter
    // one short and its second meets the limit. Reading enemiesToKill keeps the row right if the
    // limit is retuned.
    alreadyHas("GunGunUnlockDeathCounter", findComponent<SpecialTerrainWestern>()->enemiesToKill - 2);
    fly();
    // All rows share this one flight, so the player has to outlast every enemy spawned in it.
    game->player->godMode = true;
    for (const auto& row : rows) {
        SCOPED_TRACE(row.secret);
        // Seating comes before the deeds because a deed counts for the pilot who is flying at that
        // moment.
        seat(row.pilot);
        row.nearly();
        EXPECT_EQ(takeEarned(), "");
        row.last();
        EXPECT_EQ(takeEarned(), std::string("goodguy_") + row.secret);
        // Being earned is not being owned: the id waits in its key while the item stays locked.
        EXPECT_FALSE(EconomyController::itemIsUnlocked(std::string("goodguy_") + row.secret));
    }
}

// Neighbouring rows differ by little, to pin down the rule. A score of 7 earns the ladybird and 8
// does not; one pilot's death count earns nothing, while two pilots' counts bring the ghost; a
// boss as killer brings the pumpkin, an ordinary bat does not.
TEST_F(SecretPilots, TheWayAFlightEndsEarnsItsPilot) {
    needsFirstTime = true;  // whoever was earned once is not looked for again
    // clang-format off
    const struct { const char *earned, *pilot; int score; std::function<void()> before; } rows[] = {
        {"goodguy_ladybird", "goodguy_rabbit", 7, [] {}},
        {"", "goodguy_rabbit", 8, [] { alreadyHas("goodguy_cat_zoomly_deathcount", 1); }},
        {"goodguy_ghost", "goodguy_rabbit", 0,
         [] { alreadyHas("goodguy_cat_zoomly_deathcount", 1); alreadyHas("goodguy_dog_deathcount", 1); }},
        {"goodguy_pumpkin", "goodguy_owl", 0, [&] { game->player->killedByEnemyID = "enemy_boss_moth"; }},
        {"", "goodguy_owl", 0, [&] { game->player->killedByEnemyID = "enemy_bot_bat"; }},
        {"goodguy_lion", "goodguy_tiger", 9, [] { EconomyController::syncTopScore(); }},
    };
    // clang-format on
    for (const auto& row : rows) {
        launch({{"pilot", row.pilot}});
        fly();
        EconomyController::incrementCurrentScore(row.score);
        // Runs after the score is added and before the crash. The lion's row depends on that,
        // since syncTopScore() must already see the 9 points.
        row.before();
        crash();
        EXPECT_EQ(takeEarned(), row.earned) << row.pilot;
    }
}

TEST_F(SecretPilots, CountsRestWithOtherPilotsAndAPilotNeverFetchedIsEarnedAgain) {
    launch({{"pilot", "goodguy_fox"}});
    alreadyHas("goodguy_magpie_UnlockCounter", 199);
    fly();
    seat("rabbit");
    pickUp("powerup_coin_1");
    pickUp("powerup_weapons", 5);
    // Five weapons are one short of the hamster's six. The restart falls between them and the
    // sixth notice, so the empty answer below shows that the count began again, and also that the
    // rabbit's coin did nothing for the magpie.
    post("GameShouldRestartNotification");
    post("PowerupWasPickedUp");
    EXPECT_EQ(takeEarned(), "");
    seat("fox");
    // The counter still stands at 199, so a single coin with the fox seated completes the 200.
    post("CoinWasPickedUpNotification");
    EXPECT_EQ(takeEarned(), "goodguy_magpie");

    // takeEarned() cleared the waiting id but not the counter, so a new launch offers the magpie
    // again without another coin. Once he is unlocked, the same full counter earns nothing. save()
    // comes before the launch so that it can start from these values.
    for (const bool fetched : {false, true}) {
        if (fetched) EconomyController::unlockItem("goodguy_magpie");
        EconomyController::save();
        launch({{"pilot", "goodguy_fox"}}, true);
        EXPECT_EQ(takeEarned(), fetched ? "" : "goodguy_magpie");
    }
}

TEST_F(SecretPilots, TheOfferAfterTheFlightHandsHimOverForGood) {
    launch({{"pilot", "goodguy_rabbit"}});
    fly();
    EconomyController::incrementCurrentScore(7);
    crash();
    // Gives the game-over offer time to appear before its button is tapped.
    scene->seconds(6);
    tap("Offers/GameOverSecretUnlock/Banner/Take", 12);
    EXPECT_EQ(findComponent<CharacterSelectionController>()->currentSelectedID(), "goodguy_ladybird");
    // A fresh launch without a chosen pilot shows that the unlock outlasts the session in which it
    // was taken.
    launch({}, true);
    EXPECT_TRUE(EconomyController::itemIsPermanentlyUnlocked("goodguy_ladybird"));
}

TEST_F(SecretPilots, EveryPilotIsWholeAndEverySecretCanBeFound) {
    launch();
    SpecialCharacterController& roster = *SpecialCharacterController::instance();
    // These two pilots are earned outside SimpleCharacterUnlocker, so the loop below would not
    // find them.
    std::set<std::string> earnable = {findComponent<SpecialTerrainWestern>()->unlockCharacterID,
                                      EnvironmentController::stringForKey("xmas_secret_unlock_character_id")};
    for (const SimpleCharacterUnlocker* deed : roster.object().componentsBelow<SimpleCharacterUnlocker>()) {
        earnable.insert(deed->unlockCharacterID);
        for (const std::string& pilot : deed->playableCharacters)
            EXPECT_TRUE(roster.characterIsEnabled(pilot)) << pilot;
    }
    SoundLibrary& sounds = *scene->world.find<SoundLibrary>(true);
    for (const auto& pilot : roster.orderedCharacters) {
        const std::string& id = pilot->characterID;
        SCOPED_TRACE(id);
        // erase() returns 1 if the id was in the set and 0 if not, so this demands that a pilot is
        // secret exactly when some deed earns him. It also strikes him off, which the final check
        // relies on.
        EXPECT_EQ(pilot->isSecret(), earnable.erase(id) == 1);
        EXPECT_FALSE(pilot->isSecret() && pilot->availableInPrizeMachine);
        EXPECT_TRUE(game->player->shipMount->object().parent()->find(pilot->defaultShipKey));
        EXPECT_TRUE(sounds.audioListForPlayerFlavorWithID(id) && sounds.audioListForPlayerKillWithID(id) &&
                    sounds.audioListForPlayerDeathWithID(id));
        for (const std::string& ability : pilot->selectableAbilityKeys)
            EXPECT_TRUE(VerticalProgressionController::instance()->getAbilityByKey(ability)) << ability;
        const auto texts = ObjectFactory::instance()->pooledObject(id)->component<SpecialCharacterInformation>();
        // Ends the test here if the component is absent, since the lines below dereference it.
        ASSERT_TRUE(texts);
        EXPECT_EQ(pilot->isSecret(), texts->secretInfoKey != "NOT_AVAILABLE_IN_MACHINE");
        // An ordinary pilot has no secret text to look up, so his id is simply checked a second
        // time in its place.
        for (const std::string& key : {id, texts->unlockedInfoKey, pilot->isSecret() ? texts->secretInfoKey : id})
            EXPECT_NE(LocalizationController::stringForKey(key), "") << key;
    }
    // Whatever is left would be the reward of a deed that names no pilot in the roster.
    EXPECT_TRUE(earnable.empty());
}

}  // namespace
}  // namespace game
