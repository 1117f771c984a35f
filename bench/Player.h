/*
 * Runs a simulated player through the game: Player presses its way to the hangar, starts flights,
 * hands their frames to a Pilot, and returns plain figures, a Flight from flyOnce() or a Career
 * from playOn(). Its time is counted in simulated frames, which go through frame(), and that calls
 * notice() four times a second. notice() finds most of the news and leaves a flag for a boss in
 * sight, which fly() reads. The game has to be started, as boot() does, before a Player is made.
 */
#pragma once
// Somebody who plays for hours, for benches: flies with the hands of a Pilot, spends, chooses, comes back each day.
// SEED=2 flies other flights.
#include <bitset>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <functional>
#include <map>
#include <set>

#include "Hangar.h"
#include "Pilot.h"
#include "Processes.h"
#include "config/EnvironmentController.h"
#include "enemies/EnemyInfoController.h"
#include "enemies/waves/WaveRun.h"
#include "engine/core/Random.h"
#include "engine/interface/WidgetRect.h"
#include "engine/services/Outside.h"
#include "foundation/NotificationServer.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/playlist/MissionDefinition.h"
#include "gameflow/playlist/Playbook.h"
#include "gameflow/playlist/PlaylistController.h"
#include "player/Health.h"
#include "player/battery/GunBattery.h"
#include "player/guns/PlayerGun.h"
#include "progression/achievements/AchievementController.h"
#include "progression/pilots/CharacterMeta.h"
#include "progression/pilots/PilotOutfit.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "store/EconomyController.h"
#include "ui/input/PanelUINavigation.h"
#include "ui/menus/MenuController.h"
#include "world/terrain/TerrainMachine.h"

namespace game {

constexpr int kRate = 60;  // frames a second

// Flight::hits has one slot for each of the kMinutes, so a flight that counts hits must not last
// longer than that.
constexpr int kBosses = 3, kMinutes = 15;
constexpr int kMostHits = 100, kLongestName = 32;
struct Flight {
    float seconds = 0, secondsToBoss = 0, secondsOfBoss = 0;
    int coins = 0, points = 0, bossesMet = 0, bossesBeaten = 0;
    int hits[kMinutes] = {};  // in each minute, if nothing brought the plane down
    char landscape[kLongestName] = "", hitBy[kMostHits][kLongestName] = {};
};

/// When a hit is the end.
enum class Danger { always, never, atBoss };

// Indexes kKinds, known_ and Career::news, so kKinds has to keep the same order.
enum Kind {
    pilots,
    goldPilots,
    abilities,
    choices,
    levels,
    guns,
    wingmen,
    enemies,
    bosses,
    missions,
    medals,
    landscapes,
    landmarks
};
constexpr const char* kKinds[] = {"pilots",  "gold pilots", "abilities", "choices", "levels",     "guns",     "wingmen",
                                  "enemies", "bosses",      "missions",  "medals",  "landscapes", "landmarks"};
/// What flights are made of.
enum Part { allMissions, allWaves, allBosses };
constexpr const char* kParts[] = {"missions", "waves", "bosses"};
// bitset::set() throws for a name at place 128 or later of its list.
constexpr int kMostOfAPart = 128;
constexpr int kHalfHours = 20, kHours = kHalfHours / 2, kMostPilots = 100;
struct Career {
    int flights = 0, pilots = 0;
    int news[kHalfHours][std::size(kKinds)] = {};
    float minutesToPilot[kMostPilots] = {}, minutesToAll = 0;  // 0: never; all are those that coins buy
    float longestWait = 0, waitedUntil = 0;                    // minutes without anything new
    int coins[kHalfHours] = {}, tickets[kHalfHours] = {};      // in hand at the end of each
    float mostOfHour[kHours] = {};  // the share of the flight time that the most frequent mission has
    char mostFrequent[kHours][kLongestName] = {};
    std::bitset<kMostOfAPart> met[std::size(kParts)];  // in the order of `namesOf`
};

/// All of them but the lessons and what only helps to write missions.
inline std::vector<std::string> namesOf(Part part) {
    std::vector<std::string> names;
    const PlaylistController& playlist = *PlaylistController::instance();
    if (part == allMissions)
        for (const auto& each : playlist.thePlaybook->missionHolders) names.push_back(each->name);
    if (part == allWaves)
        for (const auto& each : playlist.allWaves()) names.push_back(each->name);
    if (part == allBosses) names = EnemyInfoController::instance()->allEnemyIDsThatMatchTags({"boss"});
    std::erase_if(names, [](const std::string& name) { return name.starts_with("lesson_") || name == "rehearsal"; });
    return names;
}

/// Somebody who has just got through the tutorial.
class Player {
public:
    std::function<void()> afterFrame;  // for benches that measure something else

    Player(World& world, int seed) : world_(world), seed_(unsigned(seed)) {
        // Players differ by 7919: without SEED, player 2 starts from 15838.
        Random::seed(chance_ + seed_ * 7919);
        DailyMissionController::instance()->ResetPRNGsToUnknownKeys();
    }

    /// With any of the pilots, so over any landscape.
    Flight flyOnce(const Skill& skill, Danger danger) {
        goToHangar();
        const auto& everybody = SpecialCharacterController::instance()->orderedCharacters;
        std::vector<std::string> ids;
        for (const auto& each : everybody)
            if (each->availableInPrizeMachine) ids.push_back(each->characterID);
        // Of 12 pilots, player 14 gets the one at index 2. One at least has to be available, or
        // there is no divisor.
        changePilot(ids.at(seed_ % ids.size()));
        post("FirstPlayerInputNotification");
        return fly(skill, kMinutes * 60, danger);
    }

    /// Half an hour a day, with the day's mission. Spends coins and tickets on new pilots only. A new pilot flies at
    /// once; after five flights another has his turn.
    Career playOn(float hours) {
        // notice() does not look for wingmen, so they are learned as they appear. The observer
        // holds this, so the Player has to outlive such notifications.
        NotificationServer::instance().addObserver(&game().object(), "WingCatWithIDWasSpawned",
                                                   [this](const Value& id) { learn(wingmen, id.toText()); });
        // Puts what he owns already into known_; clearing the career afterwards keeps that from
        // counting as news.
        notice();
        career_ = {};
        // minutes() counts time in menus too, but not the 23 hours of sleep(). Somebody who does
        // not get to the hangar ends here early.
        for (int day = 1; minutes() < hours * 60 && goToHangar(); ++career_.flights) {
            chooseOutfit();
            collectMedals();
            buy("PrizeButton", "PrizeButtons/BuyOther", "mystery box cost unique", EconomyController::playerWallet);
            buy("GoldPrizeButton", "GoldPrizeButtons/BuyPrize", "gold mystery box cost",
                EconomyController::playerGoldenTickets);
            // Looked at between flights: the first night comes once 30 minutes are over, the
            // second after 60.
            if (minutes() > float(day * 30)) {
                noteDeeds();
                sleep();
                flyMissionOfTheDay();
                ++day;
            }
            // buy() puts this to 0, so a new pilot flies with counts 1 to 5 and the sixth round
            // brings another.
            if (++flightsWithPilot_ > 5) changePilot(SpecialCharacterController::instance()->randomCharacterID());
            press(find("FitoutMiddleButtons/Fly"));
            if (game().playerIsActive) fly(skill(), 3600, Danger::always);
        }
        endWait();
        findMostFrequentMissions();
        return career_;
    }

private:
    static GameController& game() { return *GameController::instance(); }
    float minutes() const { return float(frames_) / kRate / 60; }

    void frame() {
        world_.frame(1.0 / kRate);
        // Every 15 frames, so bossIsThere_ can be a quarter of a second behind.
        if (++frames_ % (kRate / 4) == 0) notice();
        if (afterFrame) afterFrame();
    }
    void wait(float seconds) {
        for (int i = 0; i < int(seconds * kRate); ++i) frame();
    }

    // --- In flight

    Flight fly(const Skill& skill, int longest, Danger danger) {
        // The number of the flight goes into the seed: without SEED, player 2 has 2003 at flight 3
        // and 2004 at the next.
        Pilot pilot(skill, chance_ + seed_ * 1000 + unsigned(career_.flights));
        Flight flight;
        const int coins = EconomyController::playerWallet();
        bool bossWasThere = bossIsThere_ = false;
        int frames = 0, hits = 0;
        const auto isOver = [&] {
            return frames >= longest * kRate || game().player->isDead ||
                   (danger == Danger::atBoss && flight.bossesBeaten > 0);
        };
        for (; !isOver(); ++frames) {
            if (frames > kRate) pilot.act();
            frame();
            if (frames > 20 * kRate) takePicture();
            if (danger == Danger::never || (danger == Danger::atBoss && flight.bossesMet == 0)) {
                // wasHit() comes first because frame 0 needs it too: it fills the health up there
                // and returns true, as the usual health is less than a million, and the second
                // test keeps that from counting.
                if (wasHit() && frames > 0) {
                    // Frame 7500 is second 125, so minute 2.
                    ++flight.hits[frames / kRate / 60];
                    if (hits < kMostHits) copy(game().player->killedByEnemyID, flight.hitBy[hits++]);
                }
            }
            // True where the flag changes. A boss that is gone counts as beaten, unless the plane
            // died: notice() then leaves the flag as it was.
            if (std::exchange(bossWasThere, bossIsThere_) != bossIsThere_) {
                ++(bossIsThere_ ? flight.bossesMet : flight.bossesBeaten);
                if (flight.bossesMet == 1 && bossIsThere_) flight.secondsToBoss = float(frames) / kRate;
                // Healing ends with the first boss, so the million left by wasHit() has to go, or
                // hits would hardly matter.
                if (danger == Danger::atBoss) game().player->playerHealth->health = 1;
            }
            if (bossIsThere_ && flight.bossesMet == 1) flight.secondsOfBoss += 1.0f / kRate;
        }
        // Lifts the finger that the Pilot leaves on the screen.
        Input::feed(Touched{1, TouchPhase::ended, {200, 200}});
        flight.seconds = float(frames) / kRate;
        flight.coins = EconomyController::playerWallet() - coins;
        flight.points = EconomyController::playerCurrentScore();
        copy(game().terrain->lightTableForReset(), flight.landscape);
        return flight;
    }
    static void copy(const std::string& text, char (&place)[kLongestName]) {
        std::snprintf(place, sizeof place, "%s", text.c_str());
    }
    /// So that it would have been the end; and heals.
    static bool wasHit() {
        constexpr float kPlenty = 1e6f;
        float& health = game().player->playerHealth->health;
        // Once filled up, the health is below a million only if something took from it: 999990 is
        // a hit.
        return std::exchange(health, kPlenty) < kPlenty;
    }

    /// A beginner at first, average after an hour.
    Skill skill() const {
        // After 30 minutes the reaction is 0.38 s. The attention is cut, so 3.5 is still 3 and the
        // fourth danger comes with the full hour.
        const auto now = [part = clamp01(minutes() / 60)](auto from, auto to) {
            return lerp(float(from), float(to), part);
        };
        return {now(kBeginner.reaction, kAverage.reaction), int(now(kBeginner.attention, kAverage.attention)),
                now(kBeginner.error, kAverage.error), now(kBeginner.dreaminess, kAverage.dreaminess),
                now(kBeginner.caution, kAverage.caution)};
    }

    void flyMissionOfTheDay() {
        const std::chrono::year_month_day today(std::chrono::floor<std::chrono::days>(Outside::current().clock.now()));
        const auto mission = DailyMissionController::instance()->missionOn(today);
        if (!mission) return;
        game().playDailyMission(mission);
        fly(skill(), 600, Danger::always);
        wait(5);
        goBack();
    }

    // --- Between flights

    Ref<SceneObject> find(const std::string& path) const {
        // Null if the button is missing or inactive; press() then does nothing, so callers can
        // pass it on unasked.
        const Ref<SceneObject> found = game().menuController->object().find(path);
        return found && found->isActive() ? found : nullptr;
    }
    static std::string screen() {
        return PanelUINavigation::active() ? PanelUINavigation::current()->object().name : "";
    }
    static bool isInHangar() { return screen() == "FitoutMiddleButtons"; }

    void press(const Ref<SceneObject>& button) {
        if (!button) return;
        const auto corners = button->component<WidgetRect>()->worldCorners();
        const Vector3 middle = (corners[0] + corners[2]) / 2;
        // Down and up are two frames apart, so no frame sees both; the wait gives the screen time
        // to change.
        for (const TouchPhase phase : {TouchPhase::began, TouchPhase::ended}) {
            Input::feed(Touched{1, phase, {middle.x, middle.y}});
            frame(), frame();
        }
        wait(0.7f);
    }
    /// Presses the main button of whatever comes, and takes what is free. Pays for no second life.
    bool goToHangar() {
        // 200 turns are at least two minutes of play. They count in minutes(), and a screen with
        // no way on ends in the message below.
        for (int turn = 0; turn < 200 && !isInHangar(); ++turn) {
            wait(0.6f);
            // Asked again after the wait: the hangar may have come, and its main button is not to
            // be pressed. At the ContinueBanner he just waits.
            if (!isInHangar() && screen() != "ContinueBanner") press(wayOn());
        }
        if (!isInHangar()) std::printf("A player is stuck at \"%s\".\n", screen().c_str());
        return isInHangar();
    }
    Ref<SceneObject> wayOn() const {
        for (const char* gift : {"Offers/GameOverSecretUnlock/Banner/Take", "Offers/GameOverFreeGift/Banner/Take"})
            if (const Ref<SceneObject> button = find(gift)) return button;
        if (!PanelUINavigation::active()) return nullptr;
        const PanelUINavigation& panel = *PanelUINavigation::current();
        for (const char* carousel : {"Action/PlayButton", "PlayButton"})
            if (const Ref<SceneObject> button = panel.object().find(carousel)) return button;
        return panel.defaultSelectable ? Ref(panel.defaultSelectable->object()) : nullptr;
    }
    void goBack() {
        for (int turn = 0; turn < 100 && !isInHangar(); ++turn) {
            // The comma keeps the two frames inside the loop, so the key is held for two frames
            // before it comes up.
            for (const bool down : {true, false}) Input::feed(KeyMoved{Key::Escape, down}), frame(), frame();
            wait(1);
        }
    }

    void collectMedals() {
        if (AchievementController::instance()->numberOfUnclaimedRewards() < 3) return;
        press(find("FitoutBottomButtons/AchievementsButton"));
        goBack();
    }
    void buy(const std::string& machine, const std::string& button, const char* price, int (*purse)()) {
        // 250 at a price of 100 buy two and leave 50.
        while (purse() >= EnvironmentController::intForKey(price)) {
            const int before = purse();
            press(find("FitoutMiddleButtons/" + machine));
            wait(2);
            press(find("Prizes/" + button));
            // Nothing was paid, so the purchase failed; without this way out a full purse would
            // keep the loop going.
            if (purse() >= before) return goBack();
            flightsWithPilot_ = 0;
            if (!goToHangar()) return;
        }
    }
    void changePilot(const std::string& id) {
        game().choosePilot(id);
        SpecialCharacterController::instance()->characterDidChange(id);
        flightsWithPilot_ = 0;
        wait(1);
    }
    /// Tries the last thing on offer wherever his pilot's levels have brought a choice. Each is new once.
    void chooseOutfit() {
        CharacterMeta* pilot = SpecialCharacterController::instance()->getCharacterInfo(GameController::chosenPilot());
        if (!pilot) return;
        PilotOutfit outfit(*pilot);
        for (const OutfitPart part : PilotOutfit::kParts) {
            // Pilot and part make one key, so a part is tried once with each pilot.
            const std::string choice = pilot->characterID + " " + std::string(nameOf(part));
            if (!outfit.isOpen(part) || outfit.offers(part).size() < 2 || known_[choices].contains(choice)) continue;
            outfit.choose(part, outfit.offers(part).back());
            learn(choices, choice);
        }
    }
    void sleep() {
        // The game is paused around the jump of the clock. frames_ does not move with it, so the
        // 23 hours are in none of the figures.
        game().object().send("applicationPaused", true);
        Outside::current().clock.advance(std::chrono::hours(23));
        game().object().send("applicationPaused", false);
        wait(3);
        goToHangar();
    }

    void takePicture() {
        constexpr int kMinutesToDraw[] = {1, 5, 15, 40};
        const char* folder = std::getenv("PICTURES");
        // The size is compared before the index is used. A mark that passes in the menus gets its
        // picture in the next flight, after its first 20 s.
        if (!folder || pictures_ == std::size(kMinutesToDraw) || minutes() < float(kMinutesToDraw[pictures_])) return;
        // Adding 100 gives each name three digits, so the files sort by time: 101, 105, 115, 140.
        Screen::capture(std::string(folder) + "/minute-" + std::to_string(100 + kMinutesToDraw[pictures_++]) + ".png");
    }

    // --- What there is for the first time

    void learn(Kind kind, const std::string& name) {
        // Empty names are no news, and second is false for what is already known.
        if (name.empty() || !known_[kind].insert(name).second) return;
        endWait();
        ++career_.news[halfHour()][kind];
        if (std::getenv("DIARY")) std::printf("%2u %5.1f %s %s\n", seed_, minutes(), kKinds[kind], name.c_str());
        if (kind == pilots && career_.pilots < kMostPilots) career_.minutesToPilot[career_.pilots++] = minutes();
    }
    /// What brings newcomers.
    void noteDeeds() const {
        if (!std::getenv("DIARY")) return;
        std::printf("%2u %5.1f done:", seed_, minutes());
        for (const char* deed : {"flights", "quests", "bosses"})
            std::printf(" %d %s", EconomyController::playerIntForKey(std::string("newcomers_") + deed), deed);
        std::printf("\n");
    }
    void endWait() {
        // Any news ends the wait: after minute 10, something new at minute 34 makes 24, until 34.
        const float now = minutes(), waited = now - std::exchange(lastNews_, now);
        if (waited > career_.longestWait) career_.longestWait = waited, career_.waitedUntil = now;
    }
    // Minute 95 gives 3; from minute 570 on it stays at 19.
    int halfHour() const { return std::min(int(minutes() / 30), kHalfHours - 1); }

    void notice() {
        const SpecialCharacterController& roster = *SpecialCharacterController::instance();
        for (const auto& each : roster.orderedCharacters) {
            const std::string& id = each->characterID;
            const std::string gold = id + SpecialCharacterController::goldVariantSuffix;
            if (EconomyController::itemIsPermanentlyUnlocked(id)) learn(pilots, id);
            if (EconomyController::itemIsPermanentlyUnlocked(gold)) learn(goldPilots, gold);
        }
        // 0 stands for not yet, so the first time is kept.
        if (career_.minutesToAll == 0 && roster.unlockedAllPrizeMachineCharacters()) career_.minutesToAll = minutes();
        if (const CharacterMeta* pilot = roster.getCharacterInfo(GameController::chosenPilot())) {
            learn(levels, std::to_string(pilot->level));
            for (int slot = 0; slot < CharacterMeta::kAbilitySlots; ++slot) learn(abilities, pilot->abilitySlot(slot));
        }
        for (const AchievementGroup& each : AchievementController::instance()->achievementGroups)
            for (int level = 1; level <= each.levelCount(); ++level)
                if (each.LevelUnlocked(level)) learn(medals, each.id + std::to_string(level));
        // Written over until the half hour ends, so the last value remains.
        career_.coins[halfHour()] = EconomyController::playerWallet();
        career_.tickets[halfHour()] = EconomyController::playerGoldenTickets();
        // Leaves before the flag is cleared: a boss that outlives the plane stays noted, and fly()
        // does not take it for beaten.
        if (!game().playerIsActive || game().player->isDead) return;
        bossIsThere_ = false;
        for (const EnemyController* each : World::current().findAll<EnemyController>()) {
            learn(each->isBoss ? bosses : enemies, each->enemyID);
            if (each->isBoss) meet(allBosses, each->enemyID);
            bossIsThere_ |= each->isBoss;
        }
        for (const WeaponPowerupGun& each : game().player->guns->guns)
            if (each.gun) learn(guns, each.powerupKey);
        const std::string mission = game().playlist->MissionName();
        learn(missions, mission);
        // Four looks a second, so 240 are a minute of flight. Two half hours share one hour.
        ++looksAt_[halfHour() / 2][mission];
        meet(allMissions, mission);
        if (const auto& run = game().playlist->waveRun) meet(allWaves, run->wave->name);
        learn(landscapes, game().terrain->lightTableForReset());
        if (const Ref<SceneObject> landmark = World::current().withTag("landmark")) learn(landmarks, landmark->name);
    }

    void meet(Part part, const std::string& name) {
        // Lessons and other names that namesOf() drops are not found here and set no bit.
        const auto found = std::ranges::find(names_[part], name);
        if (found != names_[part].end()) career_.met[part].set(std::size_t(found - names_[part].begin()));
    }
    void findMostFrequentMissions() {
        for (int hour = 0; hour < kHours; ++hour) {
            int all = 0, most = 0;
            for (const auto& [mission, looks] : looksAt_[hour]) {
                all += looks;
                if (looks <= most) continue;
                most = looks;
                copy(mission, career_.mostFrequent[hour]);
            }
            // 240 looks of 960 give 0.25. An hour without flights gives 0 instead of a division by
            // zero.
            career_.mostOfHour[hour] = float(most) / float(std::max(1, all));
        }
    }

    World& world_;
    unsigned seed_;
    // Set before the constructor's body uses it. SEED=2 gives 2000006; without SEED, or with text
    // that is no number, it is 0.
    const unsigned chance_ = std::getenv("SEED") ? 1000003u * unsigned(std::atoi(std::getenv("SEED"))) : 0;
    long frames_ = 0;
    int flightsWithPilot_ = 0;
    bool bossIsThere_ = false;
    std::size_t pictures_ = 0;
    // Not cleared with career_, so a thing is new once in the life of a Player.
    std::set<std::string> known_[std::size(kKinds)];
    float lastNews_ = 0;  // minutes
    // Read when the Player is made, so the playlist has to be loaded by then.
    const std::vector<std::string> names_[std::size(kParts)] = {namesOf(allMissions), namesOf(allWaves),
                                                                namesOf(allBosses)};
    std::map<std::string, int> looksAt_[kHours];  // at each mission
    Career career_;
};

/// Up to the hangar of a player who is through the tutorial.
inline void boot(World& world, bool isWide) {
    const auto kind = std::getenv("PICTURES") ? Screen::Kind::picture : Screen::Kind::none;
    // Has to come before startGame(), which counts on an open screen.
    Screen::open(kind, isWide ? 1280 : 720, isWide ? 720 : 1280);
    startGame(world);
    for (int frame = 0; frame < 2 * kRate; ++frame) world.frame(1.0 / kRate);
}

}  // namespace game
