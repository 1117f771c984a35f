/*
 * Checks one command line against a table that tells what each of its words must be.
 * `checkWordsOfCommand` takes the first row that fits the command and its first argument, then
 * goes through the row's kinds and the line's words side by side. Plain words, such as numbers,
 * and choices are judged at once, and a wrong one is logged with its place. Names are only
 * mentioned in `Assets` under their kind and are judged when `Assets::checkNames` runs for it, so
 * each kind of name used here needs a check there.
 */
#include "gameflow/WordsOfCommands.h"

#include <algorithm>
#include <exception>
#include <utility>

#include "config/Command.h"
#include "config/CommandDispatch.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/Assets.h"
#include "engine/data/Field.h"
#include "foundation/extensions/MathfExtensions.h"

namespace game {
namespace {

/// What the words behind a command are, in their order: names of a kind that `UnknownNames.cpp` checks, what
/// `kPlainWords` can tell, one of the words between "|", or anything ("-"). A line may end before a kind with a
/// "?", and "..." holds for all that follow. The first row that fits a line counts; "*" is any beginning of the
/// first argument.
constexpr struct {
    // Rows are tried from the top, and an empty `argument` fits any line, so such a row must stand
    // behind the others of its command. "lootentry coin_drops" thus needs a blueprint next, while
    // a table without a row of its own may have anything there. Commands and arguments are
    // compared exactly and are written in lower case. A kind cannot hold a comma, because `words`
    // is split at commas.
    std::string_view command, argument, words;
} kCommands[] = {
    {"run", "", "script"},
    {"showstatus", "", "text"},
    {"announceboss", "", "text"},
    {"showpanel", "", "panel, ?a number"},
    {"hidepanel", "", "panel"},
    {"wait", "", "a number"},
    {"changeterrain", "", "landscape"},
    {"changeship", "", "plane"},
    {"droppowerup", "", "blueprint"},
    {"droppowerupinradius", "", "blueprint, a number"},

    {"enablecharacter", "",
     "head+text+portrait+voice, plane, landscape, backdrop, a whole number, unlocked|locked|secret|info, yes or no, "
     "a whole number, -, a whole number, ?landscape, -, landscape, plane, ability"},
    {"setcharacterblock", "", "world"},
    {"enableitem", "", "boost, a whole number, yes or no, a whole number, a whole number"},
    {"enemyconfig", "", "-, a number, a whole number, ?enemy tag..."},
    {"enableterraincollectable", "", "landscape, table of blueprints, enemy, a number, pilot, -"},
    {"enablecharactercollectable", "", "pilot, table of blueprints, enemy, a number, pilot, -"},
    {"newcomer", "", "newcomer, deed, a whole number, ?text, text, newcomer"},
    {"loaddifficulty", "",
     "difficulty, -, a number, a number, a whole number, a number, a number, low|medium|high|off, a whole number"},
    {"dailyreward", "", "a whole number, a whole number, ?yes or no, -"},
    {"dailymission", "", "-, pilot, landscape, quest, -, ?modifier"},
    {"defineachievement", "",
     "text, text, medal, achievement type, thing to count, whole numbers, yes or no, yes or no, yes or no, yes or no, "
     "yes or no, -, -, difficulty, yes or no"},
    {"defineachievementlevel", "", "achievement, yes or no, ?-"},
    {"merchadinfo", "", "-, -, -, -, picture of merchandise"},
    {"setscoresegmenttiers", "",
     "segmentscorelowertier|segmentscoremediumtier|segmentscorehighertier|segmentscoreextremetier, a range"},

    {"adjustweighting", "", "mission, enemy, table of missions, -, -, a number"},
    {"lootentry", "powerup_drops", "-, blueprint, a whole number"},
    {"lootentry", "coin_drops", "-, blueprint, a whole number"},
    {"lootentry", "powerup_spawn_table", "-, table of enemies, a whole number"},
    {"lootentry", "gameover_offers", "-, panel, a whole number"},
    {"lootentry", "boostsstartwithany", "-, upgrade, a whole number"},
    {"lootentry", "daily_free_boost_table", "-, boost, a whole number"},
    {"lootentry", "powerup_spawn_point", "-, spawn point, a whole number"},
    {"lootentry", "main_quest_table", "-, quest, a whole number"},
    {"lootentry", "auto_upgrade_weapon_table", "-, gun, a whole number"},
    {"lootentry", "merch_ad_table", "-, piece of merchandise, a whole number"},
    {"lootentry", "daily_gift_range", "-, a range, a whole number"},
    {"lootentry", "gameover_offers_show_share_thumbnail", "-, yes or no, a whole number"},
    {"lootentry", "gameover_offers_show_free_gift_time", "-, yes or no, a whole number"},
    {"lootentry", "post_game_boost_offer_type", "-, coins|ads, a whole number"},
    {"lootentry", "*_terrain_table", "-, blueprint, a whole number"},
    {"lootentry", "*_landmarks", "-, blueprint, a whole number"},
    {"lootentry", "", "-, -, a whole number"},
    {"chunkedlootentry", "weapon_upgrades", "-, a whole number, upgrade, a whole number"},
    {"chunkedlootentry", "quest_gift_boost_item", "-, a whole number, boost, a whole number"},
    {"chunkedlootentry", "quest_gift_type", "-, a whole number, coins|boost, a whole number"},
    {"chunkedlootentry", "quest_gift_coin_amount", "-, a whole number, a whole number, a whole number"},
    {"chunkedlootentry", "free_gift_interval_seconds", "-, a whole number, a whole number, a whole number"},
    {"chunkedlootentry", "free_gift_amount", "-, a whole number, a whole number, a whole number"},
    {"chunkedlootentry", "mystery_box_unlock_amount_1.3", "-, a whole number, a whole number, a whole number"},
    {"chunkedlootentry", "wingcats", "-, a whole number, wingman, a whole number"},
    {"chunkedlootentry", "powerup_double_wingcat", "-, a whole number, yes or no, a whole number"},
    {"chunkedlootentry", "", "-, a whole number, -, a whole number"},

    {"setconfig", "uitutorialflow", "-, panel"},
    {"setconfig", "uitutorialflowpc", "-, panel"},
    {"setconfig", "xmas_secret_unlock_character_id", "-, pilot"},
    {"setconfig", "start_daily_missions", "-, a date"},
    {"setconfig", "logopositionforminratio", "-, a place"},
    {"setconfig", "logopositionformaxratio", "-, a place"},
    {"setconfig", "*mystery box cost", "-, a price"},
    {"setconfig", "* cost unique", "-, a price"},
    {"setconfig", "* cost random", "-, a price"},
    {"setconfig", "enemy tags", "-, -"},
    {"setconfig", "*_table_tag", "-, enemy tag"},
    {"setconfig", "* loot table", "-, loot table"},
    {"setconfig", "*blueprint", "-, blueprint"},
    {"setconfig", "* key", "-, blueprint"},
    {"setconfig", "* cost growth", "-, a curve"},
    {"setconfig", "* cost unique growth", "-, a curve"},
    {"setconfig", "", "-, a number or yes or no"},  // a new setting that is a text needs a row of its own
};

/// In play all commas are skipped, so "0,9" would count as 9. Here they must separate thousands.
bool hasOddCommas(const std::string& word) {
    std::size_t comma = word.find(',');
    if (comma == word.npos) return false;
    // The first group must begin with a digit other than 0 and have at most three digits. In "0,9"
    // the first such digit stands behind the comma, and in "1200,000" the comma is 4 places behind
    // it, so both are odd. Starting at that digit keeps a sign out of the count.
    const std::size_t start = word.find_first_of("123456789");
    if (start > comma || comma - start > 3) return true;
    // Three digits must follow each comma, and then the end or something that is no digit. In
    // "1,200" the comma is at 1 and the digits end at 5, which is 1 + 4; in "1,20" they end at 4,
    // so it is odd. `min` turns the `npos` of digits that run to the end into the size of the
    // word.
    for (; comma != word.npos; comma = word.find(',', comma + 1))
        if (std::min(word.find_first_not_of("0123456789", comma + 1), word.size()) != comma + 4) return true;
    return false;
}

bool isNumber(const std::string& word) { return MathfExtensions::tryParseFloat(word) && !hasOddCommas(word); }
bool isWholeNumber(const std::string& word) { return MathfExtensions::tryParseInt(word) && !hasOddCommas(word); }
bool isYesOrNo(const std::string& word) {
    // The words for no are listed because `parseBool` gives false both for them and for words it
    // does not know. Its true is enough to accept a yes.
    return word == "no" || word == "false" || word == "n" || word == "0" || MathfExtensions::parseBool(word);
}
bool areNumbersOrYesOrNo(const std::string& word) {
    // A setting may hold several values between "|", and each is judged by itself, so "1|0.5|no"
    // passes.
    return std::ranges::all_of(split(word, '|'), [](const auto& each) { return isNumber(each) || isYesOrNo(each); });
}
template <char separator>
bool areWholeNumbers(const std::string& word) {
    // Tests each part but not their number, which lets one function serve for lists, ranges and
    // dates; "10-20" is tested as "10" and "20".
    return std::ranges::all_of(split(word, separator), isWholeNumber);
}

/// As "(0.5, 0.7, 20)".
bool isPlace(const std::string& word) {
    // The brackets are taken out first, so that the commas leave bare numbers. The opening one is
    // then looked for in the word as it was, and there must be exactly three numbers: "(0.5, 0.7)"
    // gives two and fails.
    const std::vector<std::string> numbers = split(replaced(replaced(word, "(", ""), ")", ""), ',');
    return numbers.size() == 3 && word.starts_with('(') && std::ranges::all_of(numbers, isNumber);
}

bool isCurve(const std::string& word) {
    try {
        // The curve itself is not kept; all that matters is whether reading it throws.
        parseField<Curve>(word);
        return true;
    } catch (const std::exception&) { return false; }
}

/// In play any other word would count as 0 or no.
constexpr std::pair<std::string_view, bool (*)(const std::string& word)> kPlainWords[] = {
    {"a number", isNumber},
    {"a whole number", isWholeNumber},
    {"a price", [](const std::string& word) { return isWholeNumber(word) && MathfExtensions::parseInt(word) > 0; }},
    {"whole numbers", areWholeNumbers<','>},
    {"a range", areWholeNumbers<'-'>},
    {"a date", areWholeNumbers<'-'>},
    {"a place", isPlace},
    {"yes or no", isYesOrNo},
    {"a number or yes or no", areNumbersOrYesOrNo},
    {"a curve", isCurve},
};

bool fits(const std::string& word, std::string_view argument) {
    // Behind a "*" only the end of the word is compared, so "city_landmarks" fits "*_landmarks".
    // An empty argument fits any word, and anything else must be equal.
    return argument.starts_with('*') ? word.ends_with(argument.substr(1)) : argument.empty() || word == argument;
}

void mentionNames(const std::string& kind, Outline entry) {
    // One word may hold several names, so "|" and spaces are turned into commas before the split:
    // "a|b c" gives "a", "b" and "c". The split is done before the loop starts, so `entry.text`
    // can be overwritten for each name.
    for (const std::string& name : split(replaced(replaced(entry.text, "|", ","), " ", ","), ',')) {
        entry.text = name;
        // "--" and "none" stand for no name at all, so they are not passed on to be checked.
        if (name != "--" && name != "none") Assets::current().mention(kind, entry);
    }
}

void checkWord(const std::string& kind, const Outline& entry) {
    const auto plain = std::ranges::find(kPlainWords, kind, [](const auto& each) { return each.first; });
    const bool isChoice = kind.find('|') != kind.npos;
    if (kind == "-") return;
    // A kind that is neither in `kPlainWords` nor a choice is taken for a kind of name. A
    // misspelled plain kind in the table would therefore end up here and not be reported as a
    // wrong word.
    if (plain == std::end(kPlainWords) && !isChoice) return mentionNames(kind, entry);
    // `plain` is used only if the kind is no choice; by then the line above has made sure that it
    // was found. A choice must equal one of its words exactly.
    if (isChoice ? std::ranges::count(split(kind, '|'), entry.text) == 0 : !plain->second(entry.text))
        log::error(entry.where() + ": \"" + entry.text + "\" should be " + kind);
}

}  // namespace

void checkWordsOfCommand(const std::string& line, Outline entry) {
    const Command command(line);
    if (!CommandDispatch::dispatcher().knows(command[0]))
        return log::error(entry.where() + ": there is no command \"" + command[0] + "\"");
    const auto row = std::ranges::find_if(
        kCommands, [&](const auto& each) { return command[0] == each.command && fits(command[1], each.argument); });
    // A command that is known but has no row is left unchecked.
    if (row == std::end(kCommands)) return;
    bool mayEnd = false;
    // Word 0 is the command itself, so the first kind belongs to word 1.
    int place = 1;
    for (std::string kinds : split(row->words, ',')) {
        kinds = trimmed(kinds);
        // Once set, `mayEnd` holds for all kinds that follow, so only the first one that may be
        // missing needs a "?".
        if (kinds.starts_with('?')) mayEnd = true, kinds.erase(0, 1);
        // A kind usually covers one word, but with "..." it covers all that are left. In
        // "enemyconfig fly 2 5 city -forest" there are 6 words, so from place 4 both "city" and
        // "-forest" are tested as enemy tags.
        const int end = kinds.ends_with("...") ? command.argCount() : place + 1;
        if (place >= command.argCount()) {
            // `place` is at least 1 here, so there is a word before the gap to name in the
            // message.
            if (!mayEnd) log::error(entry.where() + ": missing behind \"" + command[place - 1] + "\": " + kinds);
            // The line has ended, so later kinds have nothing to test, and a short line is
            // reported only once.
            return;
        }
        for (; place < end; ++place) {
            entry.text = command[place];
            // Kinds joined by "+" must all hold for the same word: the first argument of
            // "enablecharacter" has to be known as a head, a text, a portrait and a voice.
            for (const std::string& kind : split(replaced(kinds, "...", ""), '+')) checkWord(kind, entry);
        }
    }
}

}  // namespace game
