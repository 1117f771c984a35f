/*
 * Follows pickups from the moment they drop to the reward they bring. The fixture builds an object
 * factory, a pickup controller and a wallet; requests then come in as direct calls, script
 * commands or notifications, and the children of the Pickups object are read back as text. Loot
 * entries and collectables have to be declared before the landscape is announced, and a
 * collectable is dropped only while its reward is not yet owned. The last case flies whole
 * missions instead, to show that forbidding presents leaves later random draws as they were.
 */
#include "player/pickups/PowerupController.h"

#include <set>

#include "config/CommandDispatch.h"
#include "config/DeterministicController.h"
#include "config/LootDropTableController.h"
#include "config/SharedCommands.h"
#include "enemies/EnemyController.h"
#include "enemies/deaths/PowerupDeathHandler.h"
#include "enemies/looks/TargetRetical.h"
#include "engine/physics/SphereCollider.h"
#include "foundation/pools/ObjectFactory.h"
#include "gameflow/daily/MissionFlight.h"
#include "player/ShipScene.h"
#include "player/pickups/PowerupAutoDropper.h"
#include "player/pickups/PowerupCoin.h"

namespace game {
namespace {

struct PowerupControllerTest : ShipScene {
    PowerupControllerTest() {
        scene.add<DeterministicController>();
        // The blueprints have to be known before the scene below is built, since its factory
        // refers to one of them. The coin named vp takes everything over from the first coin, so
        // the two differ only in name.
        scene.content(R"(
blueprint powerup_coin_1
    PowerupCoin
        vaccuumDistanceVsSpeed 0 1
        driftDistanceVsSpeed 0 4
        secondaryMovementTarget Model
    SphereCollider
    object Model
blueprint powerup_coin_vp @powerup_coin_1
blueprint powerup_weapons
    Powerup
blueprint powerup_wingcat
    Powerup
blueprint All
    ListOfBlueprints
)");
        scene.build(R"(
object Factory
    ObjectFactory
        objectList @All
        objectHome Home
    object Home
object Pickups
    PowerupController
        powerupContainer .
        doubleOffset 0.5 0 0
        abilityCoinOffset 0 0 2
object Wallet
    position 5 1 5
)");
        // The factory is started first, so that it can supply objects by the time the controller
        // is asked to drop some.
        ObjectFactory::instance()->bootstrap();
        pickups = PowerupController::instance();
        pickups->bootstrap();
        game->walletAnchor = scene.world.find("Wallet");
        game->playerTarget = ship->object();
        SharedCommands::registerSharedCommands();
        scene.frames();
    }
    // Takes whatever coin it finds below Pickups, so it is meant for a field where no other coin
    // lies. The reference stays good after the coin is collected or cleared, because the object is
    // pooled and not destroyed.
    PowerupCoin& coin(const Vector3& place) {
        pickups->spawnCoinAtPosition(place);
        return *pickups->object().componentBelow<PowerupCoin>();
    }
    // Calls the ship's contact handler directly, so ship and coin need not overlap and the moment
    // of contact is exact.
    void touch(PowerupCoin& coin) { ship->contactBegan(*coin.object().component<SphereCollider>()); }
    /// What lies on the field, each at its place: "coin 0 -2".
    std::string field() const {
        std::string text;
        // Cuts off the 8 letters of "powerup_"; a shorter name would throw. Places are in tenths,
        // so x 2.5 is written as 25, and height is left out.
        for (const SceneObject* each : pickups->object().children())
            text += each->name.substr(8) + " " + std::to_string(int(std::lround(each->position().x * 10))) + " " +
                    std::to_string(int(std::lround(each->position().z * 10))) + ", ";
        return text;
    }

    Ref<PowerupController> pickups;
};

TEST_F(PowerupControllerTest, ACoinPaysOnceWhenItReachesTheWallet) {
    PowerupCoin& coin = this->coin({1, 1, 0});
    ship->object().tag = "player";
    coin.object().tag = "powerup";
    touch(coin);
    // Far enough into the flight for the size to have changed, but before the coin arrives.
    scene.frames(8);
    const float size = coin.object().localScale().x;
    touch(coin);
    scene.frames();
    // The coin grows on its way, so a flight begun anew by the second touch would show as a
    // smaller size.
    EXPECT_GE(coin.object().localScale().x, size) << "its flight does not begin again";
    EXPECT_EQ(game->getCoinsInGame, 0);
    scene.seconds(1.5);
    // Two touches, one coin: payment comes on arrival and not on contact.
    EXPECT_EQ(game->getCoinsInGame, 1);
    EXPECT_FALSE(coin.object().isActive());
}

TEST_F(PowerupControllerTest, ACoinThatWasClearedAwayInFlightComesBackAsNew) {
    PowerupCoin& coin = this->coin({1, 1, 0});
    coin.object().tag = "powerup";
    touch(coin);
    scene.seconds(0.2);
    // Makes sure that the flight has really begun, or the clearing below would prove nothing.
    EXPECT_NE(coin.object().localScale(), Vector3::one);
    post("GameShouldClearNotification");
    // Gives a flight that was not broken off the time to arrive and pay.
    scene.seconds(1);
    EXPECT_EQ(game->getCoinsInGame, 0);
    // The same address means that the coin came from the pool, so whatever the flight had changed
    // must have been put back: its size and the place of its model.
    EXPECT_EQ(&this->coin({5, 1, 0}), &coin);
    EXPECT_EQ(coin.object().localScale(), Vector3::one);
    EXPECT_EQ(coin.object().component<PowerupCoin>()->secondaryMovementTarget->localPosition(), Vector3());
    scene.seconds(0.5);
    // It also drifts towards the ship again, and is not stuck in the state of being collected.
    EXPECT_LT(coin.object().position().x, 4.9f);
}

TEST_F(PowerupControllerTest, CoinsComeToTheShipFasterWhileItFires) {
    // Coins come from higher to lower x, so the way is counted as start minus end, over half a
    // second.
    const auto way = [&](PowerupCoin& coin) {
        const float from = coin.object().position().x;
        scene.seconds(0.5);
        return from - coin.object().position().x;
    };
    PowerupCoin& coin = this->coin({8, 1, 0});
    const float lifted = way(coin);
    EXPECT_NEAR(lifted, 0.5f * game->GetGamePlaySpeed(), 0.05f);
    steering->touchDown();
    // Measured on the same coin from where the first stretch ended, so the fourfold speed comes
    // from the finger on the screen and not from a new start.
    EXPECT_NEAR(way(coin), lifted * 4, 0.05f);
}

TEST_F(PowerupControllerTest, ADrawOfNoneIsNoMissingBlueprint) {
    ZDebug::SetLogLevel(LogLevel::All);
    // The table's one entry is none, so the draw cannot come out otherwise.
    CommandDispatch::execute("lootEntry\tshells\tnone\t1");
    CommandDispatch::execute("enableTerrainCollectable\tbeach\tshell\tshells");
    game::post("TerrainDidChangeNotification", "beach");
    // Drops what the preparations have logged, so that only the draw itself can mention the word.
    scene.log.clear();
    pickups->spawnCollectableAtPosition({});
    EXPECT_EQ(field(), "");
    EXPECT_FALSE(scene.logged("none"));
}

TEST_F(PowerupControllerTest, WhoHasEarnedWithHisOwnKeepsakesFindsThoseOfTheLandscape) {
    CommandDispatch::execute("lootEntry\tbones\tpowerup_weapons\t1");
    CommandDispatch::execute("lootEntry\tshells\tpowerup_wingcat\t1");
    CommandDispatch::execute("enableCharacterCollectable\tdog\tbones\tcarrier\t40\tdino");
    CommandDispatch::execute("enableTerrainCollectable\tbeach\tshells\tcarrier\t40\tseal");
    game->currentCharacterKey = "dog";
    game::post("TerrainDidChangeNotification", "beach");
    // The first drop comes from the pilot's table. With dino owned the second comes from the
    // beach's table, and with seal owned too the third call drops nothing.
    for (const char* earned : {"dino", "seal"}) {
        pickups->spawnCollectableAtPosition({});
        EconomyController::unlockItem(earned);
    }
    pickups->spawnCollectableAtPosition({});
    EXPECT_EQ(field(), "weapons 0 0, wingcat 0 0, ");
}

TEST_F(PowerupControllerTest, CoinsMultiply) {
    const struct {
        bool doubled;
        float ability;
        const char* field;
    } rows[] = {
        {false, 0, "coin_1 30 30, "},
        {true, 0, "coin_1 25 30, coin_1 35 30, "},
        {false, 100, "coin_1 30 10, coin_vp 30 50, "},
        {true, 100, "coin_1 30 10, coin_1 35 30, coin_vp 30 50, "},
    };
    scene.content("PilotAbility Coins\n    type BonusCoinDrops\n    magnitude 100\n");
    for (const auto& row : rows) {
        SCOPED_TRACE(row.field);
        EconomyController::setPlayerStringForKey("goodguy_piggyunlocked", row.doubled ? "yes" : "no");
        abilities->activeAbilities.clear();
        // The number in the row serves as a switch; the strength comes from the ability's own
        // magnitude.
        if (row.ability > 0) abilities->activeAbilities.push_back(Assets::current().get<PilotAbility>("Coins"));
        pickups->spawnCoinAtPosition({3, 1, 3});
        EXPECT_EQ(field(), row.field);
        post("GameShouldClearNotification");
    }
}

TEST_F(PowerupControllerTest, ScriptsDropPickupsWhereTheLastEnemyDied) {
    CommandDispatch::execute("dropPowerup\tpowerup_weapons");
    EXPECT_EQ(field(), "") << "nobody has died";
    auto* enemy = scene.add<EnemyController>();
    enemy->object().setPosition({2, 1, 4});
    NotificationServer::instance().postNotification("DropBossPowerupNotification", enemy);
    // The place of death must have been kept as a value, for the enemy is moved on at once and the
    // drop still has to appear at 2 and 4.
    enemy->object().setPosition({0, 100, 0});  // back in its pool
    // Neither the word none nor a command without a name may drop anything, so one pickup is left
    // of three commands.
    CommandDispatch::execute({"dropPowerup\tnone", "dropPowerup\tpowerup_weapons", "dropPowerup"});
    EXPECT_EQ(field(), "weapons 20 40, ");
}

TEST_F(PowerupControllerTest, OnlyTheNextEnemyIsMarked) {
    CommandDispatch::execute("markNextEnemyForPowerup");
    EXPECT_TRUE(pickups->planeShouldDropPowerup());
    // Asking uses the mark up, so a second enemy gets a different answer.
    EXPECT_FALSE(pickups->planeShouldDropPowerup());
    CommandDispatch::execute("markNextEnemyForPowerup");
    post("GameShouldClearNotification");
    EXPECT_FALSE(pickups->planeShouldDropPowerup()) << "it was meant for the last flight";
}

TEST_F(PowerupControllerTest, AMarkedDeathDropsACollectableUntilItsRewardIsEarned) {
    CommandDispatch::execute("lootEntry\tshells\tpowerup_wingcat\t1");
    CommandDispatch::execute("enableTerrainCollectable\tbeach\tshells\tcarrier\t40\tgoodguy_seal");
    game::post("TerrainDidChangeNotification", "beach");
    auto* enemy = scene.add<EnemyController>();
    enemy->object().setPosition({2, 1, 4});
    // The same enemy reports its death twice, and the mark must be gone after the first report, or
    // two pickups would lie there.
    const auto dieTwice = [&] {
        for (int i = 0; i < 2; ++i)
            NotificationServer::instance().postNotification("TryToDropPowerupNotification", enemy);
    };
    post("MarkNextEnemyForCollectableNotification");
    dieTwice();
    EXPECT_EQ(field(), "wingcat 20 40, ");
    EconomyController::setPlayerStringForKey("goodguy_sealunlocked", "yes");
    post("MarkNextEnemyForCollectableNotification");
    dieTwice();
    // This is still the first pickup. The mark was set again, but its reward is owned by now.
    EXPECT_EQ(field(), "wingcat 20 40, ");
}

TEST_F(PowerupControllerTest, GiftsComeByAndBy) {
    int drops = 0;
    // The controller stops listening, so the drops are merely counted and no blueprint is needed
    // for them.
    NotificationServer::instance().removeObserver(&pickups->object(), "SpawnPowerupNotification");
    count("SpawnPowerupNotification", drops);
    auto* dropper = scene.add<PowerupAutoDropper>();
    dropper->startDropping(2, 0);
    dropper->restart();  // does not make it two
    scene.seconds(5);
    // Every 2 seconds from 0 on: at 0, 2 and 4. Had restart begun a second round beside the first,
    // there would be more.
    EXPECT_EQ(drops, 3);
    game->gameIsPaused = true;
    scene.seconds(5);
    EXPECT_EQ(drops, 3);
    game->gameIsPaused = false;
    dropper->rateMultiplier = 0;
    scene.seconds(10);
    // A rate of zero stops new waits, but the one that had already begun still ends in a drop.
    EXPECT_EQ(drops, 4);
}

using PresentsInMissions = MissionFlight;

TEST_F(PresentsInMissions, NoneFloatInWhereARuleForbidsThemAndAllElseStaysTheSame) {
    launch({{"date", "2040-03-10"}});
    std::set<std::uint64_t> nextDraws;
    const auto mission = write("Kills110\tBoostNone");
    // Kept aside, because the loop empties the mission's list and puts it back by turns.
    const std::vector<Ref<GameModifier>> rules = mission->modifiers;
    start(mission);
    // Each setting comes twice and after the other, so neither can profit from what the round
    // before has left behind.
    for (const bool isAllowed : {true, false, true, false}) {
        SCOPED_TRACE(isAllowed);
        mission->modifiers = isAllowed ? std::vector<Ref<GameModifier>>() : rules;
        crash();
        tap("MissionEnd/DailyMissionFailedButtons/Row/Retry");
        for (int present = 0; present < 3; ++present) post("SpawnPowerupNotification");
        scene->seconds(0.5);
        EXPECT_EQ(bool(findComponent<PowerupDeathHandler>()), isAllowed);
        CommandDispatch::execute("markNextEnemyForPowerup");
        scene->seconds(4);
        EXPECT_EQ(bool(findComponent<TargetRetical>()), isAllowed) << "the ring that promises one";
        // Takes the next number from the stream that presents use. It is the same after all four
        // rounds only if a forbidden present uses up as many draws as an allowed one; the set then
        // holds a single value.
        nextDraws.insert(DeterministicController::instance()->RandomForKey("PowerupSpawns").Next());
    }
    EXPECT_EQ(nextDraws.size(), 1u);
}

}  // namespace
}  // namespace game
