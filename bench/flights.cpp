// bench-flights [OPTION...] WHAT...: a pilot with human hands flies each WHAT some times, and tells how often it won,
// how long that took, how much of the goal it reached, and what struck it down. WHAT is the mission of a day, as
// 2027-03-05, those of a month or a year, as 2027-03, or all from one to another, as 2026..2031; what a day's line
// could say after its date, with commas for tabs and plus signs between rules, as
// goodguy_fox,city_terrain_table,daily_stroll,Parcels10,ShieldStartWith+BoostStingy; or an ordinary "flight".
// Options: --beginner, --expert, --wide, --easy, --hard, --tries N, --details.
// --hardest flies each day until it is won, upright and wide, and names only those that took more than 16 flights. It
// exits with 1 if one of them was not won in 32.
// --pictures FOLDER SECOND flies once and draws the flight from then on, four times a second. JOBS=2 keeps to two
// processes instead of 8.
#include <cstdio>
#include <cstdlib>
#include <map>

#include "Hangar.h"
#include "Pilot.h"
#include "Processes.h"
#include "config/CommandDispatch.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/core/Text.h"
#include "engine/services/Outside.h"
#include "foundation/NotificationServer.h"
#include "gameflow/DifficultyController.h"
#include "gameflow/daily/DailyMissionController.h"
#include "store/EconomyController.h"

using namespace game;

namespace {

using Mission = std::shared_ptr<DailyMission>;

constexpr double kFrame = 1 / 60.0;  // seconds
constexpr int kLongest = 240 * 60;   // frames
constexpr int kMostTries = 32;       // of a day that nobody wins

struct Options {
    Skill skill = kAverage;
    DifficultyLevel difficulty = DifficultyLevel::Medium;
    int width = 720, height = 1280, tries = 6;
    bool details = false, hardest = false;
    std::string pictures;
    double picturesFrom = 0;  // seconds
    std::vector<std::string> wanted;
};

Options parse(int count, char** arguments) {
    Options options;
    for (int i = 1; i < count; ++i) {
        const std::string word = arguments[i];
        const auto next = [&] { return i + 1 < count ? arguments[++i] : ""; };
        if (word == "--beginner")
            options.skill = kBeginner;
        else if (word == "--expert")
            options.skill = kExpert;
        else if (word == "--easy")
            options.difficulty = DifficultyLevel::Easy;
        else if (word == "--hard")
            options.difficulty = DifficultyLevel::Hard;
        else if (word == "--wide")
            std::swap(options.width, options.height);
        else if (word == "--tries")
            options.tries = std::max(1, std::atoi(next()));
        else if (word == "--details")
            options.details = true;
        else if (word == "--hardest")
            options.hardest = true;
        else if (word == "--pictures")
            options.pictures = next(), options.picturesFrom = std::atof(next());
        else
            options.wanted.push_back(word);
    }
    return options;
}

/// Up to the hangar of a player who is through the tutorial.
void boot(World& world, const Options& options) {
    Outside::current().set("date", "2027-01-15");
    const bool draws = !options.pictures.empty();
    Screen::open(draws ? Screen::Kind::picture : Screen::Kind::none, options.width, options.height);
    startGame(world);
    EconomyController::setPlayerStringForKey("last daily reward time", "2100-01-01");
    for (int frame = 0; frame < 120; ++frame) world.frame(kFrame);
    DifficultyController::instance()->changeDifficulty(options.difficulty);
}

struct Result {
    bool won = false;
    float seconds = 0, part = 0;  // of the goal
    int points = 0;
    char end[160] = "";  // how it was lost
};

void describeLoss(Result& result, const Pilot& pilot, bool details) {
    const PlayerController& plane = *GameController::instance()->player;
    const ObjectiveController& objective = *ObjectiveController::instance();
    const std::string killer = plane.killedByEnemyID.empty() ? "a bomb" : plane.killedByEnemyID;
    const std::string end = objective.playState == ObjectivePlayState::Failed ? "failed"
                            : plane.isDead                                    ? killer
                                                                              : "time";
    std::snprintf(result.end, sizeof result.end, "%s%s", end.c_str(),
                  details ? (": " + pilot.nearestDanger()).c_str() : "");
}

Result fly(World& world, const Options& options, const Mission& mission, unsigned seed) {
    Random::seed(seed * 7919);
    DailyMissionController::instance()->ResetPRNGsToUnknownKeys();
    const GameController& game = *GameController::instance();
    const ObjectiveController& objective = *ObjectiveController::instance();
    Pilot pilot(options.skill, seed);
    if (mission)
        GameController::instance()->playDailyMission(mission);
    else
        post("FirstPlayerInputNotification");
    Result result;
    int frame = 0;
    const auto isOver = [&] {
        return frame > 90 && (game.player->isDead || (mission && objective.playState != ObjectivePlayState::Playing));
    };
    for (; frame < kLongest && !isOver(); ++frame) {
        if (frame > 60) pilot.act();
        if (!options.pictures.empty() && frame >= options.picturesFrom * 60 && frame % 15 == 0)
            Screen::capture(options.pictures + "/" + std::to_string(100000 + frame) + ".png");
        world.frame(kFrame);
    }
    result.won = objective.playState == ObjectivePlayState::Completed;
    result.seconds = float(frame * kFrame);
    result.part = objective.completedFraction();
    result.points = EconomyController::playerCurrentScore();
    if (!result.won) describeLoss(result, pilot, options.details);
    return result;
}

std::vector<Result> flyAll(World& world, const Options& options, const Mission& mission) {
    if (!options.pictures.empty()) return {fly(world, options, mission, 1)};
    return many(options.tries, [&](int seed) { return fly(world, options, mission, unsigned(seed)); });
}

void tell(const std::string& what, std::vector<Result> results, bool details) {
    if (results.empty()) return void(std::printf("%s: no flight came to an end\n", what.c_str()));
    std::ranges::sort(results, {}, &Result::seconds);
    std::map<std::string, int> ends;
    for (const Result& each : results)
        if (!each.won) ++ends[std::string(each.end).substr(0, std::string(each.end).find(':'))];
    const Result& middle = results[results.size() / 2];
    std::printf("%2ld/%-2zu %5.1f s %3.0f%%  %s", long(std::ranges::count(results, true, &Result::won)), results.size(),
                middle.seconds, 100 * middle.part, what.c_str());
    for (const auto& [end, count] : ends) std::printf(" | %d %s", count, end.c_str());
    std::printf("\n");
    for (const Result& each : results)
        if (details)
            std::printf("      %5.1f s, %d points, %s\n", each.seconds, each.points, each.won ? "won" : each.end);
}

// --- The whole calendar

std::string textOf(const Mission& mission) { return engine::replaced(mission->tsvString(), "\t", " "); }

/// All from one to another; both may be only a year, or a month.
std::vector<Mission> missionsOf(const std::string& days) {
    const std::size_t dots = days.find("..");
    const std::string first = days.substr(0, dots), last = dots == days.npos ? days : days.substr(dots + 2);
    std::vector<Mission> found;
    for (const auto& [date, mission] : DailyMissionController::instance()->dailyMissionsByDate) {
        const std::string day = mission->tsvString().substr(0, 10);
        if (day >= first && day.substr(0, last.size()) <= last) found.push_back(mission);
    }
    if (found.empty()) std::printf("%s: no day with a mission\n", days.c_str());
    return found;
}

/// A day on one shape of screen.
struct Challenge {
    Mission mission;
    bool isWide;
    float wins = 0;

    void add(const Result& flight) {
        const bool allTriesAddUp = mission->objective->cumulativeScore;
        wins += flight.won ? 1 : allTriesAddUp ? flight.part : 0;
    }
};

/// Most days are won at once, so each round flies only what nobody has won yet, as often as all rounds before it.
std::vector<Challenge> findHardest(World& world, const Options& options, const std::vector<Mission>& missions) {
    std::vector<Challenge> left;
    for (const Mission& each : missions) left.insert(left.end(), {{each, false}, {each, true}});
    struct Flight {
        std::size_t challenge;
        Result result;
    };
    for (int flown = 0, tries = 1; flown < kMostTries; flown += tries, tries = flown) {
        std::erase_if(left, [](const Challenge& each) { return each.wins >= 1; });
        const int count = int(left.size());
        if (count == 0) break;
        std::printf("%d not won yet, upright or wide: %d flights\n", count, count * tries);
        const auto flights = many(count * tries, [&](int number) {
            const std::size_t place = std::size_t((number - 1) % count);
            const bool isWide = left[place].isWide;
            Screen::resize(isWide ? 1280 : 720, isWide ? 720 : 1280, false);
            world.frame(kFrame);
            return Flight{place, fly(world, options, left[place].mission, unsigned(flown + 1 + (number - 1) / count))};
        });
        for (const Flight& each : flights) left[each.challenge].add(each.result);
    }
    return left;
}

/// Whether each was won.
bool tellHardest(World& world, const Options& options, const std::vector<Mission>& missions) {
    const std::vector<Challenge> hardest = findHardest(world, options, missions);
    for (const Challenge& each : hardest)
        std::printf("%2.0f/%d %s %s\n", std::floor(each.wins), kMostTries, each.isWide ? "wide   " : "upright",
                    textOf(each.mission).c_str());
    const long unwon = std::ranges::count_if(hardest, [](const Challenge& each) { return each.wins < 1; });
    std::printf("%zu days upright and wide: nobody won %ld\n", missions.size(), unwon);
    return unwon == 0;
}

/// On a day that has none yet.
Mission write(const std::string& line) {
    using namespace std::chrono;
    static unsigned day = 0;
    const DailyMission::Date date(sys_days(2040y / January / 1) + days(day++));
    char text[16];
    std::snprintf(text, sizeof text, "%d-%02u-%02u", int(date.year()), unsigned(date.month()), unsigned(date.day()));
    const std::string rest = engine::replaced(engine::replaced(line, ",", "\t"), "+", ", ");
    CommandDispatch::execute(std::string("dailymission\t") + text + "\t" + rest);
    return DailyMissionController::instance()->missionOn(date);
}

}  // namespace

int main(int count, char** arguments) {
    const Options options = parse(count, arguments);
    engine::log::listen([](engine::log::Channel, const std::string&) {});
    std::setvbuf(stdout, nullptr, _IOLBF, 0);  // each process would print what others have left
    World world;
    boot(world, options);
    bool allWereWon = true;
    for (const std::string& what : options.wanted) {
        if (what == "flight" || what.find(',') != what.npos) {
            const Mission mission = what == "flight" ? nullptr : write(what);
            if (mission || what == "flight")
                tell(what, flyAll(world, options, mission), options.details);
            else
                std::printf("%s: there is no such objective\n", what.c_str());
            continue;
        }
        const std::vector<Mission> missions = missionsOf(what);
        if (options.hardest)
            allWereWon &= tellHardest(world, options, missions);
        else
            for (const Mission& each : missions) tell(textOf(each), flyAll(world, options, each), options.details);
    }
    return allWereWon ? 0 : 1;
}
