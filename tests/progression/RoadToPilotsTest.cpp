// The road of a new player, from his first coins to a secret pilot, in the real game.
#include <algorithm>
#include <cmath>
#include <functional>

#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "enemies/EnemyController.h"
#include "enemies/EnemyInfoController.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Light.h"
#include "foundation/NotificationServer.h"
#include "gameflow/playlist/MissionDefinition.h"
#include "gameflow/playlist/PlaylistController.h"
#include "player/ShipMount.h"
#include "player/battery/GunBattery.h"
#include "player/bullets/BulletController.h"
#include "progression/pilots/PilotOutfit.h"
#include "progression/pilots/SlotItemController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "progression/pilots/VerticalProgressionController.h"
#include "progression/rewards/QuestGiftDisplay.h"
#include "screens/carousel/AtTheCarousel.h"
#include "screens/hud/EnemyTargetUI.h"
#include "world/terrain/TerrainMachine.h"

namespace game {
namespace {

/// The player is lucky: nothing hits him before the test says so, and the machine gives him the owl, who has a special
/// and a secret.
class RoadToPilots : public AtTheCarousel, public testing::WithParamInterface<Hand> {
protected:
    static inline const std::string kOwl = "goodguy_owl", kSecret = "goodguy_pumpkin", kBoost = "item_double_guns";

    // Looked up on each call, so the reference belongs to the game now running, also after a
    // second begin().
    static CharacterMeta& owl() { return *SpecialCharacterController::instance()->getCharacterInfo(kOwl); }
    static int wallet() { return EconomyController::playerWallet(); }

    // A failed ASSERT leaves just this function, so a caller that must stop wraps its helper in
    // ASSERT_NO_FATAL_FAILURE. The godMode set here lasts until endFlight() takes it back.
    void startFlight() {
        choose("FitoutMiddleButtons/Fly");
        ASSERT_TRUE(game->playerIsActive);
        game->player->godMode = true;
        EnvironmentController::addEnvironmentValueForKey("1000000", "minimum score for continue");  // he saves up
    }
    /// He fires and swings from side to side without looking, for so long or until `isDone`.
    void weave(float time, const std::function<bool()>& isDone = {}) {
        Vector2 finger{640, 170};
        hand == Hand::keys ? Input::feed(KeyMoved{Key::Space, true})
                           : Input::feed(Touched{1, TouchPhase::began, finger});
        // One round is a frame of 1/30 second, so weave(35) plays about 1,050 frames. The
        // condition is asked before each frame, and isDone is tested first because calling an
        // empty std::function throws.
        for (float flown = 0; flown < time && !(isDone && isDone()); flown += 1 / 30.0f) {
            scene->frames(1, 1 / 30.0);
            // The aim swings between 310 and 970 around the middle at 640, once in about 4.8
            // seconds (two pi divided by 1.3).
            finger.x = 640 + 330 * std::sin(flown * 1.3f);
            if (hand == Hand::finger) {
                Input::feed(Touched{1, TouchPhase::moved, finger});
            } else {
                // The keys chase the spot where the finger would be. With the aim at 800 and the
                // ship at 700 the gap is 100 and the right arrow is held; within 30 both arrows
                // are released, which keeps the ship from trembling around the aim.
                const float gap = finger.x - game->mainCamera->worldToScreen(game->player->object().position()).x;
                Input::feed(KeyMoved{Key::LeftArrow, gap < -30});
                Input::feed(KeyMoved{Key::RightArrow, gap > 30});
            }
        }
        // What was pressed is let go, otherwise it would still be held when the menus come.
        if (hand == Hand::finger) return Input::feed(Touched{1, TouchPhase::ended, finger});
        for (const Key key : {Key::Space, Key::LeftArrow, Key::RightArrow}) Input::feed(KeyMoved{key, false});
    }
    /// He presses the large button of whatever comes, until that screen has the focus.
    void goOnTo(const std::string& screen) {
        // Sixty rounds of 0.6 seconds give the screens up to 36 seconds.
        for (int turn = 0; turn < 60 && inFocus() != screen; ++turn) {
            scene->seconds(0.6);
            // Asked again after the wait: the screen may have come meanwhile, and a press now
            // would already use its own large button.
            if (inFocus() == screen || !PanelUINavigation::active()) continue;
            const Ref<Selectable> main = PanelUINavigation::current()->defaultSelectable;
            hand == Hand::keys ? hit(Key::Return, Control::action1) : click(middleOf(main->object()));
        }
        ASSERT_EQ(inFocus(), screen);
        scene->seconds(0.6);
    }
    void endFlight(const std::string& screen = "FitoutMiddleButtons") {
        game->player->godMode = false;
        crashNow();
        goOnTo(screen);
    }
    void earn(int coins, int flights) {
        // A failure inside startFlight() or endFlight() returns only from there, so HasFailure()
        // has to end the loop. With enough coins at the start no flight is made; when the flights
        // run out too early, the ASSERT below reports it.
        for (; flights > 0 && wallet() < coins && !HasFailure(); --flights) {
            startFlight();
            weave(35);
            endFlight();
        }
        ASSERT_GE(wallet(), coins);
    }

    void winTheOwl() {
        // Fixes what the machine will give, so it must come before the play is bought.
        pilots().prepickedUnlockKey = kOwl;
        choose("FitoutMiddleButtons/PrizeButton");
        choose("Prizes/PrizeButtons/BuyPrize");
        goOnTo("CharacterSelectButtons");
        choose(kPlay);
        scene->seconds(1.5);
    }
    void expectOwlsNight() {
        EXPECT_EQ(game->player->currentCharacterID, kOwl);
        EXPECT_EQ(game->terrain->lightTableForReset(), owl().defaultTerrainKey);
        EXPECT_EQ(scene->world.withTag("TheSun")->component<Light>()->intensity, 0);
    }
    /// A player who falls together with a boss finds the owl's secret.
    void goDownWithTheBoss() {
        // Set before the take-off, so that the playlist does not begin by itself; the boss mission
        // is then started by hand.
        GameController::delayStartingPlaylist = true;
        startFlight();
        Assets::current().get<MissionDefinition>("mission_boss_forest")->playMission(*game->playlist, [] {});
        weave(30, [] {
            // Done before each frame, so enemies that come later are caught too. The minimum
            // leaves weaker ones as they are: 500 becomes 10, 4 stays 4.
            for (const Ref<EnemyController>& enemy : EnemyInfoController::instance()->currentlyActiveEnemies())
                enemy->health = std::min(enemy->health, 10.0f);  // the fight itself is tested elsewhere
            return EconomyController::instance()->bossesKilledThisRound > 0;
        });
        ASSERT_EQ(EconomyController::instance()->bossesKilledThisRound, 1);
        endFlight("EndOfGame LevelUpPanel");
    }
    /// A flight after which the pilot is one level higher; the player takes the last of what it offers him.
    void riseAndChoose(CharacterMeta& pilot) {
        startFlight();
        weave(1);
        // The xp is filled up to what the present level requires before the boss event is posted,
        // so that the flight ends with a rise and with the level-up panel that endFlight() waits
        // for.
        pilot.xp = VerticalProgressionController::instance()->xpRequirement(pilot.level);
        post("BossWasKilled");
        scene->seconds(1);
        endFlight("EndOfGame LevelUpPanel");
        // Read after the flight, as the part depends on the new level. A level without a part
        // would make value() throw.
        const OutfitPart part = PilotOutfit(pilot).partOfLevel().value();
        // Buttons count from 1 and offers from 0, so button 3 is offers.at(2).
        choose("EndOfGame LevelUpPanel/Card/Chooser/3");
        EXPECT_EQ(PilotOutfit(pilot).chosen(part), PilotOutfit(pilot).offers(part).at(2));
        choose("EndOfGame LevelUpPanel/Row/Continue");
        goOnTo("FitoutMiddleButtons");
    }
    /// All that the player has chosen for him is there.
    void expectInFlight(CharacterMeta& pilot, const std::vector<std::string>& chosen) {
        // The list has the order of PilotOutfit::kParts, as chosenFor() builds it: plane, terrain,
        // then the abilities. These are compared in order too, so two swapped slots fail.
        startFlight();
        EXPECT_EQ(game->player->shipMount->object().name, chosen[0]);
        EXPECT_EQ(game->terrain->lightTableForReset(), chosen[1]);
        std::vector<std::string> active;
        for (const auto& ability : VerticalProgressionController::instance()->activeAbilities)
            active.push_back(ability->name);
        EXPECT_EQ(active, std::vector(chosen.begin() + 2, chosen.end()));
        EXPECT_EQ(chosenFor(pilot), chosen);
    }
    static std::vector<std::string> chosenFor(CharacterMeta& pilot) {
        std::vector<std::string> keys;
        for (const OutfitPart part : PilotOutfit::kParts) keys.push_back(PilotOutfit(pilot).chosen(part));
        return keys;
    }
    void buyABoost() {
        choose("FitoutMiddleButtons/BoostButton");
        turn(MoveDirection::right);
        if (hand == Hand::keys) step(MoveDirection::down);
        choose("Carousels/ItemSelectPanelButtons/Coins/BuyButton");
        scene->seconds(1);
    }
    static bool flies(const std::string& shot) {
        // A child can be inactive, so its name alone does not prove that a shot is flying.
        return std::ranges::any_of(BulletController::instance()->object().children(),
                                   [&](const SceneObject* each) { return each->isActive() && each->name == shot; });
    }
    void expectBoostAndAbilityInFlight() {
        startFlight();
        bool sawBoost = false, sawAbility = false;
        weave(10, [&] {
            // The shot and the marker need not be there in the same frame, so |= remembers each
            // once it was seen, and the flight ends as soon as both were.
            sawBoost |= flies("player_bullet_double");
            const Ref<EnemyTargetUI> marker = findComponent<EnemyTargetUI>();  // of the owl's eagle eye
            sawAbility |= marker && marker->enemyTargeting;
            return sawBoost && sawAbility;
        });
        EXPECT_TRUE(sawBoost);
        EXPECT_TRUE(sawAbility);
    }
};
INSTANTIATE_TEST_SUITE_P(, RoadToPilots, testing::Values(Hand::finger, Hand::keys),
                         [](const auto& row) { return nameOf(row.param); });

TEST_P(RoadToPilots, CoinsBecomeAPilotWhoGrowsAndFindsASecretAndAllIsKept) {
    begin(GetParam());
    LootDropTableController::instance().addChunkedLootEntry("only_coins", 1, "coins", 1);
    findComponent<QuestGiftDisplay>()->chunkedLootTable = "only_coins";  // safes would bring the boost that he buys
    ASSERT_NO_FATAL_FAILURE(earn(EnvironmentController::intForKey("mystery box cost"), 4));
    ASSERT_NO_FATAL_FAILURE(winTheOwl());
    expectOwlsNight();

    ASSERT_NO_FATAL_FAILURE(goDownWithTheBoss());
    EXPECT_EQ(owl().level, 1);
    EXPECT_EQ(owl().abilitySlotOne, owl().selectableAbilityKeys.at(0));
    goOnTo("GameOverMenu");
    choose("Offers/GameOverSecretUnlock/Banner/Take");
    scene->seconds(1);
    EXPECT_EQ(pilots().currentSelectedID(), kSecret);
    goBack("Carousels/TopButtons/CharacterSelectBackButton/CharacterBackButton");
    goOnTo("FitoutMiddleButtons");

    ASSERT_NO_FATAL_FAILURE(earn(SpecialCharacterController::instance()->costForItem(kBoost), 5));
    buyABoost();
    expectBoostAndAbilityInFlight();

    // Noted before the pause and compared after the new begin(). The pause gives the game its
    // chance to save; level, coins, secret and boost must then come from the stored state.
    const int level = owl().level, coins = wallet();
    game->object().send("applicationPaused", true);
    begin(hand, {}, true);
    expectOwlsNight();
    EXPECT_EQ(owl().level, level);
    EXPECT_EQ(wallet(), coins);
    EXPECT_TRUE(EconomyController::itemIsUnlocked(kSecret));
    expectBoostAndAbilityInFlight();
}

TEST_P(RoadToPilots, FiveLevelsMakeAPilotOfOnesOwn) {
    begin(GetParam());
    // A function instead of a kept reference, because the begin() further down starts the game
    // anew.
    const auto cat = []() -> CharacterMeta& {
        return *SpecialCharacterController::instance()->getCharacterInfo("goodguy_cat_zoomly");
    };
    for (int level = 1; level <= 5; ++level) {
        ASSERT_NO_FATAL_FAILURE(riseAndChoose(cat()));
        ASSERT_EQ(cat().level, level);
    }

    const std::string page = "Prizes/CharacterDetailButtons/", outfit = page + "Card/Outfit/";
    openPilotsAt(cat().characterID);
    choose(kLines + "nameButton");
    choose(outfit + "Tabs/Plane");
    const std::vector<std::string> before = PilotOutfit(cat()).offers(OutfitPart::plane);
    const int price = PilotOutfit(cat()).priceOfOthers(OutfitPart::plane);
    // Brings the wallet to exactly the price, up or down: with 800 coins and a price of 500 it
    // adds -300. The purchase must then leave 0.
    EconomyController::incrementWallet(price - wallet());
    choose(outfit + "Others");
    EXPECT_EQ(wallet(), 0);
    EXPECT_NE(PilotOutfit(cat()).offers(OutfitPart::plane), before);
    choose(outfit + "Chooser/4");
    choose(outfit + "Tabs/AbilityTwo");
    choose(outfit + "Chooser/2");
    const std::vector<std::string> chosen = chosenFor(cat());
    // Were these choices still the defaults, the flights below could pass even if nothing had been
    // stored.
    EXPECT_NE(chosen[0], cat().defaultShipKey);
    EXPECT_NE(chosen[1], cat().defaultTerrainKey);
    choose(page + "PlayButton");
    scene->seconds(1.5);
    expectInFlight(cat(), chosen);

    game->object().send("applicationPaused", true);
    begin(hand, {}, true);
    expectInFlight(cat(), chosen);
}

}  // namespace
}  // namespace game
