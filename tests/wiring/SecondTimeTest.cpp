// What happens again is compared with how it went the first time, so that nobody need list here what there is.
#include <iomanip>
#include <set>
#include <sstream>

#include "config/DeterministicController.h"
#include "enemies/EnemyController.h"
#include "enemies/EnemyInfoController.h"
#include "enemies/movers/Movement.h"
#include "enemies/waves/EnemyBlueprintSpawnPoint.h"
#include "engine/core/Random.h"
#include "foundation/pools/ObjectFactory.h"
#include "gameflow/playlist/PlaylistController.h"
#include "player/battery/GunBattery.h"
#include "player/battery/UpgradeController.h"
#include "player/bullets/Bullet.h"
#include "player/pickups/Powerup.h"
#include "progression/pilots/SlotItemController.h"
#include "progression/prizes/CharacterDetailController.h"
#include "progression/prizes/PrizeController.h"
#include "progression/prizes/PrizeMachineChoice.h"
#include "screens/carousel/CharacterSelectionController.h"
#include "ui/Sight.h"
#include "ui/WholeGame.h"

namespace game {
namespace {

class SecondTime : public WholeGame {
protected:
    SecondTime() { needsFirstTime = true; }

    /// In few frames: these tests are long.
    void pass(double seconds) { scene->frames(int(seconds * 30 + 0.5), 1 / 30.0); }
    // Both phases carry finger 1, so hold(false) ends the touch that hold(true) began; in between
    // it stays down through any number of frames.
    void hold(bool down) { Input::feed(Touched{1, down ? TouchPhase::began : TouchPhase::ended, {640, 200}}); }

    // One decimal is kept, so places at 12.04 and 12.01 look alike. A hidden panel gives no more
    // than that word. The result is never empty, which EachPanelComesBackAsItWas relies on.
    static std::string lookOf(const PanelMover& panel) {
        std::ostringstream look;
        if (!panel.object().isActive()) return "hidden";
        const Vector3 place = panel.object().localPosition();
        look << std::fixed << std::setprecision(1) << "at " << place.x << " " << place.y;
        if (const Ref<CanvasGroup> group = panel.object().component<CanvasGroup>()) look << ", group " << group->alpha;
        if (const Ref<Graphic> graphic = panel.object().component<Graphic>()) look << ", alpha " << graphic->color.a;
        return look.str();
    }

    /// Nobody else is in the air, and nobody comes.
    void flyAlone() {
        // The flight has to begin first, as the enemies and presents already in the air are
        // cleared after it. The playlist stays switched off until somebody turns it on again, as
        // shotsOfAFlight() does at its end.
        takeOff();
        game->player->godMode = true;
        PlaylistController::instance()->object().setActive(false);
        for (const Ref<EnemyController>& each : std::vector(EnemyInfoController::instance()->currentlyActiveEnemies()))
            each->cull();
        for (Powerup* each : scene->world.findAll<Powerup>()) each->returnSelfToPool();
    }
    /// From here on chance is the same, and nothing is in the air from before.
    void beginAnew() {
        for (Bullet* each : scene->world.findAll<Bullet>()) each->cull();
        // There are two sources of chance, and both go back to a fixed start: a seed for one, 10
        // March 2040 for the other.
        Random::seed(7);
        DeterministicController::instance()->InitializeDefaultRandomWithDate(std::chrono::year(2040) / 3 / 10);
    }
    Ref<EnemyController> enemy(const std::string& kind, const Vector3& place) {
        SceneObject& point = scene->object("Place");
        point.setPosition(place);
        point.setLocalEulerAngles({0, 180, 0});
        return point.add<EnemyBlueprintSpawnPoint>().spawnEnemy(kind, 0)->component<EnemyController>();
    }
    /// Where it is and turns, and whether it fires.
    std::string lifeOf(const std::string& kind) {
        beginAnew();
        const Ref<EnemyController> enemy = this->enemy(kind, {-4, 1, 8});
        enemy->turnOnGuns(8);
        bool fires = false;
        std::ostringstream life;
        life << std::fixed << std::setprecision(1);
        // Eight frames make one step, as 0.25 * 30 + 0.5 gives 8, so 14 steps cover 112 frames, or
        // about 3.7 seconds. An enemy that goes sooner leaves fewer lines, so the length of its
        // life is compared, too.
        for (int i = 0; i < 14 && enemy && !enemy->killed; ++i) {
            pass(0.25);
            fires = fires || scene->world.find<Bullet>();
            const Vector3 at = enemy->object().position(), way = enemy->object().forward();
            life << at.x << " " << at.z << " towards " << way.x << " " << way.z << "\n";
        }
        if (fires) life << "it fires";
        // The next life must not meet this one: an enemy that is left is taken away here, and its
        // bullets at the next beginAnew().
        if (enemy && !enemy->killed) enemy->cull();
        pass(0.2);
        return life.str();
    }

    /// The kinds of bullets with their damage, after each present and then from the charge.
    std::vector<std::string> shotsOfAFlight() {
        flyAlone();
        const Ref<EnemyController> target = enemy("enemy_bot_buzzer", {0, 1, 5});  // some guns wait for one
        // It stands still and cannot be hurt, so that one target lasts through the presents.
        target->mover->speed = 0;
        target->canTakeDamage = false;
        UpgradeController& upgrades = *UpgradeController::instance();
        std::vector<std::string> all;
        const auto shoot = [&](const std::string& what, double seconds) {
            // A set holds each name with its damage once and in order, so neither the number of
            // bullets nor the moment they appear changes the line. For 2 seconds it looks 20
            // times, three frames apart.
            std::set<std::string> shots;
            for (int i = 0; i < seconds * 10; ++i) {
                pass(0.1);
                for (const Bullet* each : World::current().findAll<Bullet>())
                    if (!each->isExploded) shots.insert(each->object().name + " " + std::to_string(each->damage));
            }
            std::string line = what + ", " + std::to_string(game->player->guns->shotsInARound()) + " at once:";
            for (const std::string& each : shots) line += " " + each;
            all.push_back(line);
        };
        const Ref<SceneObject> present = ObjectFactory::instance()->pooledObject("powerup_weapons");
        present->component<Powerup>()->applyPowerupToPlayer(*game->player);  // it makes missiles stronger, too
        hold(true);
        for (const ItemPowerupAction& each : upgrades.itemActions) {
            // Each present starts from plain guns and the same chance; otherwise its line would
            // depend on the presents before it. The finger has been down since before the loop.
            game->player->guns->setGunLevelNormal();
            beginAnew();
            upgrades.object().send("powerUpWithID", each.itemKey);
            shoot(each.itemKey, 2);
        }
        // Five seconds pass without a touch before the finger comes down again, and the last line
        // is what appears in the second after that.
        hold(false);
        pass(5);
        hold(true);
        shoot("the charge", 1);
        hold(false);
        // Undoes what flyAlone() has set and then ends the flight, since the test calls this
        // method twice in the same game and both flights need the same start.
        PlaylistController::instance()->object().setActive(true);
        game->player->godMode = false;
        while (game->playerIsActive) crash();  // one present was a second life
        tap("GameOverMenu/Row/Restart", 4);
        return all;
    }
};

TEST_F(SecondTime, EachPanelComesBackAsItWas) {
    launch();
    for (const Ref<PanelMover>& panel : std::vector(game->interfacePanels->myPanels)) {
        std::string first;
        for (const char* showing : {"first", "second"}) {
            game->showPanelWithName(panel->object().name);
            pass(panel->easeIn + 0.1);
            // Filled at the first showing only, so that round compares the look with itself and
            // the second one with the first.
            if (first.empty()) first = lookOf(*panel);
            EXPECT_EQ(lookOf(*panel), first) << panel->object().path() << ", shown for the " << showing << " time";
            game->moveOutAllPanels();
            pass(panel->easeOut + 0.1);
        }
    }
}

TEST_F(SecondTime, EachEnemyLivesAsBefore) {
    launch();
    flyAlone();
    for (const char* other : {"Terrain", "Clouds"})  // they draw from the same chance
        scene->world.find(other)->setActive(false);
    for (const std::string& kind : EnemyInfoController::instance()->allEnemyIDs()) {
        // Both lives run in the same game, one after the other, so whatever the first leaves
        // behind can show up as a difference in the second.
        const std::string first = lifeOf(kind);
        EXPECT_EQ(lifeOf(kind), first) << kind;
    }
}

TEST_F(SecondTime, EachPresentFiresTheSameInTwoFlights) {
    launch();
    const std::vector<std::string> first = shotsOfAFlight();
    EXPECT_EQ(shotsOfAFlight(), first);
}

TEST_F(SecondTime, NoPageStaysInFrontOfTheNextFlight) {
    launch();
    CharacterSelectionController& pilots = *findComponent<CharacterSelectionController>();
    Camera& unknown = scene->object("Of a page that nobody knows yet").add<Camera>();
    // Stands for pages that are added later: the game has no name for this camera and can only
    // deal with it by what it is.
    unknown.depth = 11;
    const std::pair<const char*, std::function<void()>> pages[] = {
        {"unknown", [&] { unknown.setEnabled(true); }},
        {"pilots", [&] { pilots.show(); }},
        {"boosts", [&] { game->slotItemController->show(); }},
        {"a pilot", [&] { findComponent<CharacterDetailController>()->show(game->currentCharacterKey); }},
        {"coin machine", [] { (*PrizeController::coinMachine)->showForPurchaseFromVendingList(); }},
        {"ticket machine", [] { (*PrizeController::goldenTicketMachine)->showForPurchaseFromVendingList(); }},
        {"both machines", [] { PrizeMachineChoice::instance()->ShowPrizeMachine(); }},
        {"gift", [&] { game->menuController->showFreeGift(); }},
    };
    for (const auto& [page, open] : pages) {
        SCOPED_TRACE(page);
        open();
        pass(2);
        // Without this the test would also pass for a page that did not open or that covers
        // nothing.
        EXPECT_NE(coversThePlane(), "");
        game->menuController->runFitOut();
        pass(2);
        takeOff();
        crash();
        tap("GameOverMenu/Row/Restart", 4);
    }
}

TEST_F(SecondTime, WhoeverKeepsPressingInAnExhibitionSeesHisFlights) {
    for (const double rhythm : {0.1, 0.15, 0.4}) {
        launch({{"iskiodemo", "yes"}});
        int flights = 0;
        double inFlight = 0;
        for (double time = 0; time < 40; time += rhythm) {
            press(Key::Return, rhythm - 4 / 60.0);
            // Counts only time in an unbroken flight: with a press every 0.4 s, about five presses
            // in the air make the two seconds after which the view is checked and the flight is
            // ended.
            inFlight = game->playerIsActive ? inFlight + rhythm : 0;
            if (inFlight < 2) continue;
            ++flights;
            EXPECT_EQ(coversThePlane(), "") << "flight " << flights << ", a press every " << rhythm << " s";
            game->player->object().send("makeYourPeace");
        }
        // Guards against a run in which the presses lead to no flight and the check above is not
        // reached.
        EXPECT_GT(flights, 3);
    }
}

}  // namespace
}  // namespace game
