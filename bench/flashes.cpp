// bench-flashes [wide|upright] [large] [fights|flights|screens|MISSION:PILOT]...: draws the game and counts how often
// it flashes within a second, at the worst. People with photosensitive epilepsy can bear three times. "fights": each
// pilot, with all that he can do, fights a boss with strong guns; upright it is another one. "flights": minutes 5, 10
// and 15 of flights that nothing ends. "screens": a quarter of an hour's gifts, prizes and all else that comes between
// flights. "mission_boss_space:goodguy_owl": only that fight. JOBS=2 keeps to two processes instead of 8, SEED=2 flies
// other flights. PICTURES=FOLDER keeps the worst second of each; "large" draws them large enough to judge how it looks.
#include <cstdio>
#include <cstdlib>
#include <deque>
#include <optional>
#include <string>
#include <vector>

#include "Player.h"
#include "config/LootDropTableController.h"
#include "devtools/checks/FlashCounter.h"
#include "engine/core/Log.h"
#include "engine/draw/Drawing.h"
#include "player/battery/UpgradeController.h"

using namespace game;

namespace {

/// Areas count, not details.
constexpr Resolution kWide{256, 144}, kUpright{108, 192};
constexpr int kLarge = 4;  // times that

/// What is seen meanwhile.
enum Phase { calm, hits, parts, death, kPhases };

struct Result {
    char name[3 * kLongestName] = "", during[2 * kLongestName] = "";
    int flashes[kPhases] = {}, secondsTooMany = 0;
    bool areRed = false;
    float at = 0;  // seconds
};

/// Looks at each frame from now on.
class Watch {
public:
    explicit Watch(const std::string& name) {
        std::snprintf(result.name, sizeof result.name, "%s", name.c_str());
        Screen::open(Screen::Kind::picture, Screen::width(), Screen::height());
        Drawing::current().drawsUnseen = true;
    }
    void look(Phase phase, const std::string& during = {}) {
        const double time = Time::real - start_;
        pictures_.push_back(Drawing::current().picture());
        if (pictures_.size() > kRate) pictures_.pop_front();
        const FlashCounter::Reading reading = counter_.look(pictures_.back());
        if (reading.flashes > FlashCounter::kBearable && time >= nextSecond_)
            ++result.secondsTooMany, nextSecond_ = time + 1;
        const bool isWorst = reading.flashes > *std::ranges::max_element(result.flashes);
        result.flashes[phase] = std::max(result.flashes[phase], reading.flashes);
        if (!isWorst) return;
        result.areRed = reading.areRed, result.at = float(time);
        std::snprintf(result.during, sizeof result.during, "%s", during.c_str());
        if (std::getenv("PICTURES")) worst_ = pictures_;
    }
    void savePictures() const {
        for (std::size_t i = 0; i < worst_.size(); ++i)
            worst_[i].save(std::string(std::getenv("PICTURES")) + "/" + result.name + "/" + std::to_string(100 + i) +
                           ".png");
    }
    Result result;

private:
    const double start_ = Time::real;
    double nextSecond_ = 0;
    FlashCounter counter_;
    std::deque<Picture> pictures_, worst_;
};

struct Fight {
    std::string mission, pilot;
};

Phase phaseOf(const Ref<EnemyController>& boss) {
    return !boss ? calm : boss->killed ? death : boss->canTakeDamage ? hits : parts;
}

/// The game, with its hangar open. Each process starts its own: threads don't survive a copy.
class Game {
public:
    explicit Game(Resolution screen) {
        Screen::open(Screen::Kind::none, screen.width, screen.height);
        startGame(world);
        EconomyController::setPlayerStringForKey("last daily reward time", "2100-01-01");  // or the week would open
        frames(2 * kRate);
    }
    void frames(int count) {
        for (int i = 0; i < count; ++i) world.frame(1.0 / kRate);
    }
    World world;
};

Result fight(const Fight& who, Resolution screen, unsigned seed) {
    Game game(screen);
    GameController& controller = *GameController::instance();
    Random::seed(seed);
    controller.choosePilot(who.pilot);
    SpecialCharacterController::instance()->characterDidChange(who.pilot);
    game.frames(kRate);
    GameController::delayStartingPlaylist = true;
    post("FirstPlayerInputNotification");
    controller.player->godMode = true;
    constexpr int kPresents = 14;
    for (int i = 0; i < kPresents; ++i) UpgradeController::instance()->powerupPlayerWeapon();

    Watch watch(who.mission + ":" + who.pilot);
    bool isOver = false;
    Assets::current().get<MissionDefinition>(who.mission)->playMission(*controller.playlist, [&] { isOver = true; });
    constexpr int kLetGo = 8 * kRate, kCharge = 2 * kRate;  // for the missiles, now and then
    std::optional<Pilot> pilot;
    Ref<EnemyController> boss;
    for (int frame = 0; !isOver && frame < 100 * kRate; ++frame) {
        if (frame % kLetGo == 0) pilot.emplace(kExpert, seed + unsigned(frame));
        if (frame % kLetGo < kLetGo - kCharge) pilot->act();
        if (frame % kLetGo == kLetGo - kCharge) Input::feed(Touched{1, TouchPhase::ended, Screen::size() / 2});
        game.frames(1);
        for (const Ref<EnemyController>& enemy : EnemyInfoController::instance()->currentlyActiveEnemies())
            if (enemy->isBoss) boss = enemy;
        watch.look(phaseOf(boss));
    }
    watch.savePictures();
    return watch.result;
}

/// What one sees of a Player: all that lies between his flights, or each fifth minute of a flight.
template <class Doing>
Result watchPlayer(const std::string& name, Resolution screen, int seed, Doing doing) {
    Game game(screen);
    Player player(game.world, seed);
    Watch watch(name + "-" + std::to_string(seed));
    player.afterFrame = [&watch, seesFlights = name == "flights"] {
        const GameController& controller = *GameController::instance();
        const bool flies = controller.playerIsActive && controller.playlist->waveRun;
        if (Drawing::current().drawsUnseen)
            watch.look(calm, flies                         ? controller.playlist->waveRun->wave->name
                             : PanelUINavigation::active() ? PanelUINavigation::current()->object().name
                                                           : "");
        const bool isFifthMinute = int(controller.elapsedGameTime / 60) % 5 == 4;
        Drawing::current().drawsUnseen = seesFlights ? flies && isFifthMinute : !flies;
    };
    doing(player);
    watch.savePictures();
    return watch.result;
}

/// Each pilot has a boss of his own, so that each boss is met in several landscapes; SEED and the screen exchange them.
std::vector<Fight> allFights(Resolution screen, int seed) {
    const Game game(screen);
    const std::vector<std::string>& bosses = LootDropTableController::instance().allLootInTable("boss_spawn_table");
    std::vector<Fight> fights;
    for (const auto& pilot : SpecialCharacterController::instance()->orderedCharacters)
        fights.push_back(
            {bosses[(fights.size() * 3 + std::size_t(seed + (screen.width > screen.height))) % bosses.size()],
             pilot->characterID});
    return fights;
}

/// At once: there is much to draw.
Result tell(const Result& result) {
    for (const int flashes : result.flashes) std::printf("%5d ", flashes);
    std::printf("%5d  %s at %.1f s %s%s\n", result.secondsTooMany, result.name, result.at, result.during,
                result.areRed ? " (red)" : "");
    std::fflush(stdout);
    return result;
}

}  // namespace

int main(int count, char** arguments) {
    std::vector<std::string> wanted;
    Resolution screen = kWide;
    int scale = 1;
    for (int i = 1; i < count; ++i) {
        const std::string word = arguments[i];
        if (word == "wide" || word == "upright")
            screen = word == "wide" ? kWide : kUpright;
        else if (word == "large")
            scale = kLarge;
        else
            wanted.push_back(word);
    }
    screen.width *= scale, screen.height *= scale;
    if (wanted.empty()) wanted = {"fights", "flights", "screens"};

    engine::log::listen([](engine::log::Channel, const std::string&) {});
    std::printf("THE MOST FLASHES within a second, %s, and how many seconds had more than %d\n",
                screen.width > screen.height ? "wide" : "upright", FlashCounter::kBearable);
    std::printf(" else  hits parts death  over  and when there were most\n");
    std::fflush(stdout);
    setenv("LP_NUM_THREADS", "0", 0);  // where the processor draws: pictures this small are no work for many
    const char* wish = std::getenv("SEED");
    const int seed = wish ? std::atoi(wish) : 0, first = seed * 1000;
    for (const std::string& word : wanted) {
        std::vector<Fight> fights;
        if (word == "fights") fights = allFights(screen, seed);
        if (const std::size_t colon = word.find(':'); colon != word.npos)
            fights = {{word.substr(0, colon), word.substr(colon + 1)}};
        many(int(fights.size()), [&](int number) {
            return tell(fight(fights[std::size_t(number) - 1], screen, unsigned(first + number)));
        });
        if (word == "flights")
            many(2, [&](int number) {
                return tell(watchPlayer(word, screen, first + number,
                                        [](Player& player) { player.flyOnce(kExpert, Danger::never); }));
            });
        if (word == "screens")
            many(2, [&](int number) {
                return tell(watchPlayer(word, screen, first + number, [](Player& player) { player.playOn(0.25f); }));
            });
    }
}
