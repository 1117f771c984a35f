// bench-players [FLIGHTS [CAREERS [HOURS]]] [wide] [easy|medium|hard|extreme] [boss] [rise]: how long flights last for
// players of three skills and who stops them, how often a plane is hit that nothing brings down, and for how long
// somebody who plays on and on still meets something new, how often the same mission, and what never.
// Prints two tables. JOBS=2 keeps to two processes instead of 8, SEED=2 flies other flights.
// DIARY=1 also writes down when each career met what; PICTURES=FOLDER only draws minutes 1, 5, 15 and 40 of one.
// While one works on the flights: "boss" only fights the first boss, "rise" only counts who hits an average pilot, and
// any setting can be given, as firstQuest=quest_raid.
#include <cstdio>
#include <cstdlib>
#include <functional>
#include <map>
#include <numeric>
#include <set>
#include <span>

#include "Player.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "gameflow/DifficultyController.h"

using namespace game;

namespace {

// One row of the tables: the name printed in front and the skill that Player::flyOnce flies with.
struct NamedSkill {
    const char* name;
    Skill skill;
};
// The tables show their rows in this order. The first two skills are shared constants; the third
// is spelled out here.
constexpr NamedSkill kSkills[] = {
    {"beginner", kBeginner}, {"average", kAverage}, {"good", {0.28f, 6, 0.22f, 0.15f, 0.85f}}};

// --- Tables

std::string setting() {
    // Read at the time of printing, so it names the level that obey() has set. Call it only once
    // boot() and obey() are through.
    return std::to_string(Screen::width()) + " x " + std::to_string(Screen::height()) + ", " +
           nameOf(DifficultyController::instance()->currentDifficulty);
}

/// The value that this part of all stays below.
template <class Results, class Value>
float quantile(const Results& results, float part, Value value) {
    // Takes the nearest value by rank and does not interpolate. Of 120 results, part 0.25 gives
    // 0.25 * 119 + 0.5 = 30.25, so the one at index 30. Of 8 results, part 0.5 gives index 4, the
    // upper of the two in the middle. Part 0 is the smallest value, and no results give 0. The
    // part must lie between 0 and 1, or the index leaves the vector.
    std::vector<float> all;
    for (const auto& each : results) all.push_back(float(value(each)));
    std::ranges::sort(all);
    return all.empty() ? 0 : all[std::size_t(part * float(all.size() - 1) + 0.5f)];
}
template <class Results, class Value>
float median(const Results& results, Value value) {
    return quantile(results, 0.5f, value);
}
template <class Results, class Value>
float mean(const Results& results, Value value) {
    float sum = 0;
    for (const auto& each : results) sum += float(value(each));
    // Dividing by at least 1 makes the mean of no results 0 instead of not a number.
    return sum / float(std::max<std::size_t>(1, results.size()));
}

// Flies twice for each skill: first with Danger::always, for how long flights last, then an eighth
// as many with Danger::never, to count hits in later minutes as well. 120 flights thus give 15 for
// the second table; fewer than 8 give none, and its means print as 0.
void tellFlights(World& world, int count) {
    std::printf("%d FLIGHTS OF EACH SKILL at %s, %d minutes at most, any landscape\n", count, setting().c_str(),
                kMinutes);
    std::printf("          seconds: quarter, half, three quarters | coins, points | met and beat boss 1, 2, 3\n");
    for (const auto& [name, skill] : kSkills) {
        const auto flights = many(count, [&](int seed) { return Player(world, seed).flyOnce(skill, Danger::always); });
        const auto seconds = [](const Flight& each) { return each.seconds; };
        std::printf("%-9s %5.0f %5.0f %5.0f | %5.0f %5.0f |", name, quantile(flights, 0.25f, seconds),
                    median(flights, seconds), quantile(flights, 0.75f, seconds),
                    median(flights, [](const Flight& each) { return each.coins; }),
                    median(flights, [](const Flight& each) { return each.points; }));
        // Each pair counts the flights that met, and that beat, at least so many bosses. A flight
        // that met two counts under boss 1 and boss 2, so the numbers can only stay or fall from
        // left to right.
        for (int boss = 1; boss <= kBosses; ++boss)
            std::printf("  %3ld %3ld",
                        long(std::ranges::count_if(flights, [&](auto& each) { return each.bossesMet >= boss; })),
                        long(std::ranges::count_if(flights, [&](auto& each) { return each.bossesBeaten >= boss; })));
        std::printf("\n");
    }
    std::printf("\nHITS A MINUTE that would have been the end, in minutes 1, 2, 3, 5, 10, 15; %d flights\n", count / 8);
    for (const auto& [name, skill] : kSkills) {
        const auto flights =
            many(count / 8, [&](int seed) { return Player(world, seed).flyOnce(skill, Danger::never); });
        std::printf("%-9s", name);
        // Minutes count from 1 and the array from 0: minute 15 reads hits[14]. Whoever adds a
        // minute here must check that hits is long enough.
        for (const int minute : {1, 2, 3, 5, 10, 15})
            std::printf(" %5.1f", mean(flights, [&](const Flight& each) { return each.hits[minute - 1]; }));
        std::printf("\n");
    }
}

/// Players reach the boss unhurt. What their planes carry is what they have caught on the way.
void tellFirstBoss(World& world, int count) {
    std::printf(
        "THE FIRST BOSS at %s: who beat him in %d flights, when he came, how long it took, over which landscape\n",
        setting().c_str(), count);
    for (const auto& [name, skill] : kSkills) {
        const auto flights = many(count, [&](int seed) { return Player(world, seed).flyOnce(skill, Danger::atBoss); });
        std::map<std::string, std::pair<int, int>> landscapes;  // won, met
        for (const Flight& each : flights) {
            // A new landscape starts at 0 and 0, and each comparison adds 0 or 1. A flight that
            // ended before the boss came adds nothing, but its landscape is still listed, as 0/0
            // if no other flight met him there.
            landscapes[each.landscape].first += each.bossesBeaten > 0;
            landscapes[each.landscape].second += each.bossesMet > 0;
        }
        std::printf("%-9s %3ld of %zu, %3.0f s, %3.0f s |", name,
                    long(std::ranges::count_if(flights, [](const Flight& each) { return each.bossesBeaten > 0; })),
                    flights.size(), median(flights, [](const Flight& each) { return each.secondsToBoss; }),
                    median(flights, [](const Flight& each) { return each.secondsOfBoss; }));
        // Only what stands before the first underscore is printed. Without one, find() gives npos
        // and substr() keeps the whole name.
        for (const auto& [landscape, score] : landscapes)
            std::printf(" %s %d/%d", landscape.substr(0, landscape.find('_')).c_str(), score.first, score.second);
        std::printf("\n");
    }
}

/// The hits on an average pilot whom nothing brings down.
void tellHits(World& world, int count) {
    // One set of flights feeds all three lists: the mean of each minute, the hits a minute over
    // each landscape, and the count for each culprit.
    const auto flights = many(count, [&](int seed) { return Player(world, seed).flyOnce(kAverage, Danger::never); });
    std::printf("HITS at %s in %zu flights; in each minute of one\n", setting().c_str(), flights.size());
    std::map<std::string, std::vector<float>> landscapes;
    std::map<std::string, int> culprits;
    for (int minute = 0; minute < kMinutes; ++minute)
        std::printf(" %4.1f", mean(flights, [&](const Flight& each) { return each.hits[minute]; }));
    for (const Flight& each : flights) {
        // All hits of the flight divided by kMinutes, however they are spread over it. Each flight
        // adds one number to its landscape, so size() is later the number of flights there.
        landscapes[each.landscape].push_back(float(std::accumulate(each.hits, std::end(each.hits), 0)) / kMinutes);
        // Empty entries are places that no hit has filled. The map's key is a std::string, so
        // equal names count together wherever their characters are stored.
        for (const char* culprit : each.hitBy)
            if (*culprit) ++culprits[culprit];
    }
    std::printf("\na minute over");
    for (const auto& [landscape, hits] : landscapes)
        std::printf(" %s %.1f (%zu)", landscape.substr(0, landscape.find('_')).c_str(),
                    mean(hits, [](float each) { return each; }), hits.size());
    // The count comes first in each pair, so sorting with std::greater puts the most frequent
    // culprit in front; equal counts fall back on the name, in reverse order.
    std::vector<std::pair<int, std::string>> worst;
    for (const auto& [culprit, hits] : culprits) worst.emplace_back(hits, culprit);
    std::ranges::sort(worst, std::greater());
    std::printf("\nby");
    for (const auto& [hits, culprit] : worst) std::printf(" %s %d", culprit.c_str(), hits);
    std::printf("\n");
}

void tellMissions(const std::vector<Career>& careers, int hours) {
    std::printf("\nTHE MOST FREQUENT MISSION of each hour, percent of its flight time: the middle career, the worst\n");
    for (int hour = 0; hour < hours; ++hour) {
        const auto share = [hour](const Career& each) { return each.mostOfHour[hour]; };
        // The worst career is the one with the highest share in this hour, so it may be another
        // one in each row. max_element is dereferenced unchecked: careers must not be empty, which
        // main() ensures by asking for no table when the number is 0.
        const Career& worst = *std::ranges::max_element(careers, {}, share);
        std::printf("%2d: %4.1f %4.1f %s\n", hour + 1, 100 * median(careers, share), 100 * share(worst),
                    worst.mostFrequent[hour]);
    }
}

void tellWhatWasMet(const std::vector<Career>& careers) {
    std::printf("\nMET OF ALL, percent: the middle career, the worst; and what half of them or more never met\n");
    for (const Part part : {allMissions, allWaves, allBosses}) {
        const std::vector<std::string> names = namesOf(part);
        // Bit i of met[part] belongs to names[i], so the set bits divided by the number of names
        // are the share that was met.
        const auto share = [&](const Career& each) { return float(each.met[part].count()) / float(names.size()); };
        std::printf("%-8s of %2zu: %4.0f %4.0f |", kParts[part], names.size(), 100 * median(careers, share),
                    100 * quantile(careers, 0, share));
        // Doubling the count avoids halving an odd number of careers: of 8, 4 that never met it
        // are enough, and of 5 it takes 3.
        for (std::size_t i = 0; i < names.size(); ++i)
            if (2 * std::ranges::count_if(careers, [&](const Career& each) { return !each.met[part][i]; }) >=
                std::ssize(careers))
                std::printf(" %s", names[i].c_str());
        std::printf("\n");
    }
}

void tellCareers(World& world, int count, float hours) {
    // Each career gets its own Player and seed. All tables below are drawn from this one set, so
    // their rows can be compared with each other.
    const auto careers = many(count, [&](int seed) { return Player(world, seed).playOn(hours); });
    std::printf("\n%zu CAREERS of %.1f hours at %s, a beginner who is average after one; median of %.0f flights\n",
                careers.size(), hours, setting().c_str(),
                median(careers, [](const Career& each) { return each.flights; }));
    // Zero or less means that a career never got there. Such careers count as 1e9 minutes, so they
    // sort behind all others instead of looking like the fastest. If 4 of 8 never got there, index
    // 4 is already 1e9 and "never" is printed.
    const auto tellMinutes = [&](const std::string& to, auto minutes) {
        const float middle =
            median(careers, [&](const Career& each) { return minutes(each) > 0 ? minutes(each) : 1e9f; });
        std::printf("  %s: %s", to.c_str(), middle < 1e9f ? std::to_string(int(middle + 0.5f)).c_str() : "never");
    };
    std::printf("minutes to pilot");
    for (const int pilot : {1, 2, 5, 10, 20})
        tellMinutes(std::to_string(pilot), [&](const Career& each) { return each.minutesToPilot[pilot - 1]; });
    tellMinutes("all that coins buy", [](const Career& each) { return each.minutesToAll; });
    std::printf("\n");
    std::printf("longest time without anything new: %.0f minutes, until minute %.0f\n",
                median(careers, [](const Career& each) { return each.longestWait; }),
                median(careers, [](const Career& each) { return each.waitedUntil; }));

    // A half hour that is only begun gets a column too: 2.25 hours make 5. The limit keeps i
    // within the arrays of a Career, whatever HOURS was asked for.
    const int halfHours = std::min(int(std::ceil(hours * 2)), kHalfHours);
    // Prints one value for each half hour. The format reads a double, so value must return a float
    // or double, never an int; hence the conversion in the first row.
    const auto row = [&](const char* name, const auto& value) {
        std::printf("%-17s", name);
        for (int i = 0; i < halfHours; ++i) std::printf(" %6.0f", value(i));
        std::printf("\n");
    };
    row("until minute", [](int i) { return float(30 * (i + 1)); });
    for (std::size_t kind = 0; kind < std::size(kKinds); ++kind)
        row(kKinds[kind], [&](int i) { return mean(careers, [&](const Career& each) { return each.news[i][kind]; }); });
    // Adds up all kinds within a career first, then takes the mean over the careers.
    row("all that is new", [&](int i) {
        return mean(careers, [&](const Career& each) {
            int sum = 0;
            for (const int number : each.news[i]) sum += number;
            return sum;
        });
    });
    row("coins in hand", [&](int i) { return median(careers, [&](const Career& each) { return each.coins[i]; }); });
    row("tickets in hand", [&](int i) { return median(careers, [&](const Career& each) { return each.tickets[i]; }); });
    // Half hours are rounded up to hours: 5 of them make 3 rows, the last of which was flown only
    // in part.
    tellMissions(careers, (halfHours + 1) / 2);
    tellWhatWasMet(careers);
}

/// A level, and settings.
void obey(const std::set<std::string>& words) {
    // The key stands before the first "=", while the function takes the value first:
    // firstQuest=quest_raid passes "quest_raid", then "firstQuest". The set has sorted the words,
    // so the order on the command line is lost.
    for (const std::string& word : words)
        if (const std::size_t sign = word.find('='); sign != word.npos)
            EnvironmentController::addEnvironmentValueForKey(word.substr(sign + 1), word.substr(0, sign));
    // Level names are lowered but the words are not, so a level must be typed in small letters. If
    // several are given, the last in the order of the enum wins.
    for (const EnumNames::Member& level : enumNames(DifficultyLevel()).members())
        if (words.contains(lowered(level.name)))
            DifficultyController::instance()->changeDifficulty(DifficultyLevel(level.value));
}

}  // namespace

int main(int count, char** arguments) {
    std::vector<float> numbers;
    std::set<std::string> words;
    // What begins with a digit is a number, all else a word, so numbers and words may be mixed
    // freely. Only the order of the numbers among themselves counts.
    for (const char* each : std::span(arguments, std::size_t(count)).subspan(1))
        if (std::isdigit(*each))
            numbers.push_back(float(std::atof(each)));
        else
            words.insert(each);
    const auto number = [&](std::size_t place, float standard) {
        return numbers.size() > place ? numbers[place] : standard;
    };
    engine::log::listen([](engine::log::Channel, const std::string&) {});
    // Has to come before the first output, since the buffering of a stream may only be set before
    // it is used.
    std::setvbuf(stdout, nullptr, _IOLBF, 0);  // each process would print what others have left
    World world;
    // Settings follow the boot and come before any flight, so that pictures, flights and careers
    // all run under them.
    boot(world, words.contains("wide"));
    obey(words);
    // 45 minutes of play, enough to reach the last picture at minute 40. The exit code is 1 if not
    // a single flight came about.
    if (std::getenv("PICTURES")) return Player(world, 1).playOn(0.75f).flights == 0;
    const int flights = int(number(0, 120));
    if (words.contains("boss")) tellFirstBoss(world, flights);
    if (words.contains("rise")) tellHits(world, flights);
    // These two quick views replace both long tables; given together, both are printed.
    if (words.contains("boss") || words.contains("rise")) return 0;
    if (flights) tellFlights(world, flights);
    // A 0 skips its part: "0 8 5" flies only careers, "120 0" only flights.
    if (const int careers = int(number(1, 8))) tellCareers(world, careers, number(2, 5));
}
