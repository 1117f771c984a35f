/*
 * Plays a fresh game through its menus and two flights, then puts the stored state back as it was.
 * wearIn records a Belongings, lets an EarlierPlayer work the pages by touches fed at the middle
 * of widgets, and has the record given back. A button that is absent or inactive stops nothing:
 * its path is added to a text that wearIn returns. The order counts: the record precedes the first
 * tap, the purchases that must fail come before any money is added, and the hangar is shown once
 * more after the giving back, so that it shows the restored state.
 */
#include "ui/WornGame.h"

#include "TestScene.h"
#include "config/ConfigurationController.h"
#include "engine/input/Input.h"
#include "engine/interface/WidgetRect.h"
#include "engine/services/Outside.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "gameflow/daily/DailyMissionController.h"
#include "player/PlayerController.h"
#include "player/battery/UpgradeController.h"
#include "progression/achievements/AchievementController.h"
#include "progression/pilots/SlotItemController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "progression/prizes/CharacterDetailController.h"
#include "progression/rewards/NotEnoughCurrencyPanel.h"
#include "screens/carousel/CarouselItemSlot.h"
#include "screens/carousel/CharacterSelectionController.h"
#include "screens/daily/DailyMissionDetailPanel.h"
#include "store/EconomyController.h"
#include "ui/menus/MenuController.h"

namespace game {
namespace {

/// What the player has, wherever the game keeps it.
class Belongings {
public:
    // Works in three steps: running totals are set right, the stored keys are replaced by the
    // recorded ones, and then the objects that hold copies of those keys load them again. Loading
    // earlier would leave achievements and pilots with the values of the run.
    void giveBack() const {
        // The recorded amount is reached by adding a difference, which may be negative: with 0 at
        // the start and 48,000 now, -48,000 is added. The tickets, kills and deaths work alike.
        EconomyController::incrementWallet(wallet_ - EconomyController::playerWallet());
        EconomyController::incrementGoldenTickets(tickets_ - EconomyController::playerGoldenTickets(), "test", true);
        EconomyController::incrementTotalKills(kills_ - EconomyController::playerTotalKills());
        EconomyController::incrementTotalDeaths(deaths_ - EconomyController::playerDeaths());
        EconomyController::setCurrentScore(0);
        EconomyController::updateLastScore();
        EconomyController::resetHighScore();
        // Comes before the keys are removed, since it writes a date for each carousel slot that is
        // not part of the record.
        forgetLoans();
        AchievementController::instance()->ResetAll();
        DailyMissionController::instance()->completedDailyMissionCount = missionsWon_;
        // Keys that first appeared during the run would survive if the recorded texts were just
        // written over the present ones, so all are removed first.
        for (const std::string& key : economy().allStateKeys()) EconomyController::removeKey(key);
        for (const auto& [key, text] : texts_) EconomyController::setPlayerStringForKey(key, text);
        for (AchievementGroup& group : AchievementController::instance()->achievementGroups) group.LoadProgress();
        // A pilot's level is read from its own key, the characterID with "_level" behind it. The
        // level-up flag and the round's XP are not read from a key here but simply cleared.
        for (const auto& pilot : SpecialCharacterController::instance()->orderedCharacters) {
            pilot->loadCustomisations();
            pilot->level = EconomyController::playerIntForKey(pilot->characterID + "_level");
            pilot->levelledUpThisRound = false;
            pilot->clearRoundXP();
        }
        post("CloudSaveWasMergedNotification", false);  // so whoever has made something of the save looks again
    }

private:
    static EconomyController& economy() { return *EconomyController::instance(); }
    // Each value is taken as a string, whatever it is read as elsewhere, so one list can hold the
    // whole store and giveBack can write it back without knowing the types.
    static std::vector<std::pair<std::string, std::string>> texts() {
        std::vector<std::pair<std::string, std::string>> all;
        for (const std::string& key : economy().allStateKeys())
            all.emplace_back(key, EconomyController::playerStringForKey(key));
        return all;
    }
    /// The carousels remember what was lent until its time is over.
    static void forgetLoans() {
        for (CarouselItemSlot* slot : World::current().findAll<CarouselItemSlot>(true)) {
            EconomyController::lockItem(slot->itemIdKey);
            const std::string loan = EconomyController::limitedUnlockKey(slot->itemIdKey);
            // A day long past ends the loan. The answer of isUnlocked() is dropped: the call is
            // there so that the slot meets the expired date now, before giveBack removes the key.
            EconomyController::setPlayerStringForKey(loan, "2000-01-01");
            slot->isUnlocked();
        }
    }

    // The record is made by these initialisers, so the moment a Belongings is constructed decides
    // what will be given back.
    int wallet_ = EconomyController::playerWallet(), tickets_ = EconomyController::playerGoldenTickets(),
        kills_ = EconomyController::playerTotalKills(), deaths_ = EconomyController::playerDeaths(),
        missionsWon_ = DailyMissionController::instance()->completedDailyMissionCount;
    std::vector<std::pair<std::string, std::string>> texts_ = texts();
};

/// In few frames: hundreds of tests wait for him.
class EarlierPlayer {
public:
    EarlierPlayer(TestScene& scene, GameController& game) : scene_(scene), game_(game) {}

    // Needs a player who can't pay, so wearIn calls it before adding coins and tickets; with a
    // full purse the same taps would buy the laser. Both ways of paying are tried.
    void wantWhatIsTooDear() {
        openBoostsAt("item_laser");
        for (const char* button : {"Coins/BuyButton", "Tickets/BuyWithTicketsButton"}) {
            tap(kBoosts + button, 0.5);
            // The notice is put away before the next tap, and its absence is tolerated. The half
            // second after it lets the panel leave.
            if (const auto notice = findComponent<NotEnoughCurrencyPanel>()) notice->hidePanel();
            pass(0.5);
        }
        tap("Carousels/TopButtons/ItemSelectBackButton/backbutton", 1);
    }
    // Needs the money that wearIn adds just before. No back button is tapped between the two
    // purchases: openBoostsAt starts from a button of the hangar, which would be noted as missing
    // if buying had not led back there.
    void buyBoosts() {
        openBoostsAt("item_rocket_gun");
        tap(kBoosts + "Tickets/BuyWithTicketsButton", 2);
        openBoostsAt("item_laser");
        tap(kBoosts + "Coins/BuyButton", 2);
    }
    // Nine seconds, 180 frames, let each prize be unwrapped before goToTheHangar leaves the page.
    void winPrizes() {
        tap("FitoutMiddleButtons/PrizeButton", 1);
        tap("Prizes/PrizeButtons/BuyPrize", 9);
        goToTheHangar();
        tap("FitoutMiddleButtons/GoldPrizeButton", 1);
        tap("Prizes/GoldPrizeButtons/BuyPrize", 9);
        goToTheHangar();
    }
    void lookAtPilots() {
        CharacterSelectionController& pilots = *findComponent<CharacterSelectionController>();
        // The carousel is told which slot was viewed last before it opens, as openBoostsAt does
        // for the boosts.
        pilots.lastItemViewed = pilots.slotForID(game_.currentCharacterKey);
        tap("FitoutMiddleButtons/PilotButton", 1);
        findComponent<CharacterDetailController>()->show(game_.currentCharacterKey);
        pass(1);
        tap("Prizes/TopButtons/CharacterDetailBackButton/backbutton", 1);
        tap("Carousels/TopButtons/CharacterSelectBackButton/CharacterBackButton", 1);
    }
    void openGift() {
        game_.menuController->showFreeGift();
        pass(1);
        tap("FreeGiftButtons/Row/Open", 5);
        goToTheHangar();
    }
    void lookAtOptions() {
        tap("FitoutTopButtons/options", 1);
        tap("TopButtons/OptionsBackButtonToFitout/backbutton", 1);
    }
    /// One is won already.
    void flyMission() {
        DailyMissionController& missions = *DailyMissionController::instance();
        // Two different missions are needed, one to complete and one to fly. With fewer, this
        // flight is left out and nothing is noted as missing.
        if (missions.dailyMissionsByDate.size() < 2) return;
        const auto won = missions.dailyMissionsByDate.begin()->second;
        const auto open = std::next(missions.dailyMissionsByDate.begin())->second;
        won->Complete();
        game_.menuController->showDailyMissions();
        pass(1);
        // The detail panel is opened for both states, the open mission first and the completed one
        // after it.
        for (const auto& mission : {open, won}) {
            DailyMissionDetailPanel::instance()->open(mission, open->date);
            pass(0.5);
        }
        game_.playDailyMission(open);
        pass(2);
        crash(4);
        goToTheHangar();
        // Belongings does not record the last mission, so it is cleared here.
        missions.lastDailyMission = nullptr;
    }
    /// With everything, up to the safe, and a continue on the way.
    void fly() {
        tap("FitoutMiddleButtons/Fly", 2);
        // Each item's power-up is sent to the upgrade controller directly, so the flight has them
        // without any being bought or picked up.
        for (const ItemPowerupAction& each : game_.upgradeController->itemActions)
            game_.upgradeController->object().send("powerUpWithID", each.itemKey);
        EconomyController::setCurrentScore(150);
        pass(1);
        crash(4);
        // The first crash ends in the offer to continue. Accepting it puts the player back in
        // flight, and the second crash then ends the flight for good, with 20 seconds for what
        // follows.
        tap("ContinueBannerCoins/Banner/Button", 2);
        crash(20);
        goToTheHangar();
    }

    std::string missing;

private:
    // Runs the time in steps of a twentieth of a second, so 9 seconds cost 180 frames. Adding 0.5
    // before the cut to int rounds to the nearest frame: a product a hair below 4 still gives 4.
    void pass(double seconds) { scene_.frames(int(seconds * 20 + 0.5), 1 / 20.0); }
    // The path is looked up below the menu controller's object. If the widget is absent or
    // inactive, the path goes to missing and the method returns at once, without the wait, so
    // later steps still run.
    void tap(const std::string& path, double wait) {
        const Ref<SceneObject> widget = game_.menuController->object().find(path);
        if (!widget || !widget->isActive()) return void(missing += path + "\n");
        const auto corners = widget->component<WidgetRect>()->worldCorners();
        // Corners 0 and 2 lie opposite each other, so their mean is the centre: (100, 40) and
        // (300, 80) give (200, 60).
        const Vector3 middle = (corners[0] + corners[2]) / 2;
        // Frames run between the two phases, so that the interface meets the touch going down and
        // coming up as separate events.
        for (const TouchPhase phase : {TouchPhase::began, TouchPhase::ended}) {
            Input::feed(Touched{1, phase, {middle.x, middle.y}});
            scene_.frames(2);
        }
        pass(wait);
    }
    // Leads back from whatever page or flight is in front, without relying on a back button.
    void goToTheHangar() {
        game_.showFitOutScreen(true);
        pass(2);
    }
    void openBoostsAt(const std::string& id) {
        // Set before the page opens, so that the carousel comes up at this item and the buy
        // buttons tapped next apply to it.
        game_.slotItemController->lastItemViewed = game_.slotItemController->slotForID(id);
        tap("FitoutMiddleButtons/BoostButton", 1);
    }
    /// Until no shield and no further life is left.
    void crash(double wait) {
        // Five hits at most, so a player who can't be brought down does not hold up the run; the
        // loop ends sooner once the player is no longer active. Protection is taken away before
        // each hit, as it may have returned since the last.
        for (int hit = 0; hit < 5 && game_.playerIsActive; ++hit) {
            game_.player->unbreakable = false;
            game_.player->object().send("makeYourPeace");
            pass(0.2);
        }
        pass(wait);
    }

    static inline const std::string kBoosts = "Carousels/ItemSelectPanelButtons/";
    TestScene& scene_;
    GameController& game_;
};

}  // namespace

std::string wearIn(TestScene& scene, GameController& game) {
    if (ConfigurationController::KioMode()) return {};  // there each visitor finds a game that others have played
    auto counters = std::exchange(Outside::current().analytics, {});  // they count for the test only
    const Belongings belongings;
    EarlierPlayer player(scene, game);
    player.wantWhatIsTooDear();
    EconomyController::incrementWallet(50'000);
    EconomyController::incrementGoldenTickets(5000, "test", true);
    player.buyBoosts();
    player.winPrizes();
    player.lookAtPilots();
    player.openGift();
    player.lookAtOptions();
    player.flyMission();
    player.fly();
    // Only after the last flight, since flights still change the score, the kills and the deaths.
    belongings.giveBack();
    // The run has used up the first flight of the session, so the flag is raised again for the
    // test that follows.
    game.isPlayerFirstRunOfSession = true;
    game.showFitOutScreen(true);
    scene.seconds(2);
    // Replaces whatever the run has counted with the counters set aside at the start.
    Outside::current().analytics = std::move(counters);
    return player.missing;
}

}  // namespace game
