/*
 * Looks for names that join two parts of the game only as text and have lost one end: messages,
 * notifications, screens, panels, settings and the calls of buttons. Most tests gather a map from
 * name to place, take out the names whose other end is found, and hand the rest to
 * expectOnlyTheExcused(). One end usually comes from the text that Sources has read; the other
 * comes from there as well, or from the type tables, the assets or the booted scene. Where a key
 * may be put together from pieces, the match is a guess from the words in it.
 */
#include <fstream>

#include "engine/core/Calls.h"
#include "engine/core/Text.h"
#include "gameflow/MainScene.h"
#include "progression/offers/OfferPanel.h"
#include "screens/sidepanels/MerchAdPanel.h"
#include "ui/menus/MenuScreen.h"
#include "ui/panels/PanelHelper.h"
#include "ui/panels/PanelMover.h"
#include "wiring/Sources.h"

namespace wiring {
namespace {

using namespace engine;
using Calls = std::set<std::string>;
/// Names with one end only, and where that end is.
using Findings = std::map<std::string, std::string>;

constexpr const char* kListOfExcuses = "tests/wiring/one-ended.txt";
const Calls kSending = {"send", "sendUp", "broadcast", "later", "cancelLater"};
const Calls kPosting = {"post", "postNotification", "AddToThreadSafeNotificationQueue"};
const Calls kObserving = {"addObserver", "observe"};
const Calls kMovingPanels = {"showPanelWithName",    "hidePanelWithName", "moveInPanelWithName",      "panelWithName",
                             "moveOutPanelWithName", "panelIsShowing",    "suppressPanelNextMoveOut", "showBanner",
                             "withdrawPanelWithName"};

/// The findings must be just those that the list excuses under this heading.
void expectOnlyTheExcused(const std::string& heading, Findings found) {
    // Works in both directions: a finding that is not listed fails, and so does a listed name that
    // is no longer found, which keeps the list from outliving its reasons. Names count only when
    // indented by a blank under their heading, so other lines are free for explanations. A name
    // listed twice under one heading fails at the second, as the first has used it up.
    std::ifstream list(kListOfExcuses);
    std::string under;
    for (std::string line; std::getline(list, line);) {
        if (line.starts_with("[")) under = line.substr(1, line.find(']') - 1);
        if (under != heading || !line.starts_with(" ")) continue;
        if (!found.erase(trimmed(line)))
            ADD_FAILURE() << kListOfExcuses << ": take " << trimmed(line) << " out of [" << heading << "]";
    }
    for (const auto& [name, where] : found)
        ADD_FAILURE() << "[" << heading << "] " << name << " (" << where << "): mend it, or give the reason in "
                      << kListOfExcuses;
}

Findings givenTo(const Calls& calls) {
    // A name given in several places keeps the first of them, as emplace() does not overwrite.
    Findings found;
    for (const Literal& literal : Sources::all().literals)
        if (calls.contains(literal.call) && !literal.text.empty()) found.emplace(literal.text, literal.where);
    return found;
}

/// Takes out what content names, or the sources in any other place than these calls: that may be the other end.
Findings namedOnlyIn(Calls calls) {
    Findings found = givenTo(calls);
    // These calls prove no other end: a name that is posted and otherwise only logged or no longer
    // observed is still heard by nobody.
    calls.insert({"removeObserver", "Log", "bootLog"});
    std::set<std::string> elsewhere;
    for (const Literal& literal : Sources::all().literals)
        if (!calls.contains(literal.call)) elsewhere.insert(lowered(literal.text));
    std::erase_if(found, [&](const auto& each) {
        return elsewhere.contains(lowered(each.first)) || Sources::all().contentWords.contains(lowered(each.first));
    });
    return found;
}

TEST(Wiring, EveryMessageIsAnswered) {
    Findings unanswered = givenTo(kSending);
    for (const std::string& name : Sources::all().answered) unanswered.erase(name);
    expectOnlyTheExcused("sent, never answered", unanswered);
}

TEST(Wiring, WhoHasTheMethodOfAMessageListsItInItsTable) {
    TestScene scene;
    const Findings sent = givenTo({"send", "sendUp", "broadcast", "tell"});
    Findings unlisted;
    for (const auto& [owner, methods] : Sources::all().methods) {
        const TypeInfo* type = TypeInfo::named(owner);
        // Classes with no registered type of that name, and types that are no component, are
        // passed over.
        if (!type || type->family != TypeInfo::Family::component) continue;
        for (const std::string& method : methods)
            if (sent.contains(method) && !type->message(method)) unlisted[owner + "::" + method] = sent.at(method);
    }
    expectOnlyTheExcused("not in the table", unlisted);
}

TEST(Wiring, EveryAnswerIsAskedFor) {
    const Sources& sources = Sources::all();
    Findings found;
    for (const std::string& name : sources.answered)
        if (!sources.used.contains(name) && !sources.contentWords.contains(lowered(name))) found[name] = "in a table";
    expectOnlyTheExcused("answered, never sent", found);
}

TEST(Wiring, EveryNotificationIsPostedAndHeard) {
    expectOnlyTheExcused("posted, never heard", namedOnlyIn(kPosting));
    expectOnlyTheExcused("heard, never posted", namedOnlyIn(kObserving));
}

bool isAnEnd(char letter) { return letter == '_' || letter == ' '; }

bool sourcesSay(const std::string& key) {
    return std::ranges::any_of(Sources::all().literals,
                               [&](const Literal& literal) { return lowered(literal.text) == key; });
}

/// A number, or a word that stands elsewhere, too.
bool isKnown(const std::string& word) {
    static const std::set<std::string> used = [] {
        std::set<std::string> lower;
        for (const std::string& each : Sources::all().used) lower.insert(lowered(each));
        return lower;
    }();
    // An empty word counts as known, since it holds nothing but digits. Content must have the word
    // twice, as one of the two may be the very key that is being looked at.
    return word.find_first_not_of("0123456789") == word.npos || used.contains(word) ||
           Sources::all().contentWords.count(word) > 1;
}

bool areKnown(const std::string& words) {
    return std::ranges::all_of(split(words, ' '), [](const std::string& word) {
        return isKnown(word) || (word.find('_') != word.npos && std::ranges::all_of(split(word, '_'), isKnown));
    });
}

/// Whether a key is put together from this text and something else, as from "levelRequirement_" and "_tag".
bool isAPieceOf(const std::string& key, const Literal& literal) {
    // For the key "levelrequirement_fox_tag" the literal "levelRequirement_" matches the start and
    // ends in an underscore, so "fox_tag" remains, which must be known as a whole or as fox and
    // tag. A literal that is given to a call, or is as long as the key, is no piece.
    const std::string text = lowered(literal.text);
    if (text.empty() || text.size() >= key.size() || !literal.call.empty()) return false;
    if (key.starts_with(text))
        return (isAnEnd(text.back()) || isAnEnd(key[text.size()])) && areKnown(key.substr(text.size()));
    return isAnEnd(text.front()) && key.ends_with(text) && areKnown(key.substr(0, key.size() - text.size()));
}

bool isReadBySources(const std::string& key) {
    // In the example the type must exist and "speed" must stand in quotes somewhere. Without a
    // blank, substr(0, npos) is the whole key, and the condition about the type cannot hold.
    const std::size_t blank = key.find(' ');  // "MovementWaitThenTurn speed"
    const bool isOfAType = std::ranges::any_of(
        TypeInfo::all(), [&](const TypeInfo* type) { return lowered(type->name) == key.substr(0, blank); });
    return sourcesSay(key) || (isOfAType && blank != key.npos && sourcesSay(key.substr(blank + 1))) ||
           std::ranges::any_of(Sources::all().literals, [&](const Literal& each) { return isAPieceOf(key, each); });
}

TEST(Wiring, EverySettingAndLootTableOfTheConfigurationIsRead) {
    TestScene scene;
    const std::string file = "content/texts/configuration.txt";
    std::ifstream text(file);
    std::map<std::string, std::vector<int>> linesThatFill;
    int number = 0;
    for (std::string line; std::getline(text, line);) {
        ++number;
        const std::vector<std::string> words = split(lowered(line), '\t');
        if (words[0] == "setconfig" || words[0] == "lootentry" || words[0] == "chunkedlootentry")
            linesThatFill[words[1]].push_back(number);
    }
    // An empty map would let the loop below pass without a look at anything.
    EXPECT_FALSE(linesThatFill.empty());
    // Each line that fills a name already counts as one mention in the content. With two lootentry
    // lines, a count of 2 means that nothing else there names it, and 3 means that something does.
    for (const auto& [name, lines] : linesThatFill)
        if (!isReadBySources(name) && Sources::all().contentWords.count(name) <= lines.size())
            ADD_FAILURE() << file << ":" << lines[0] << ": nobody reads \"" << name << '"';
}

std::set<std::string> panelsOfScreens() {
    std::set<std::string> panels;
    Assets& assets = Assets::current();
    for (const std::string& name : assets.names(TypeOf<game::MenuScreen>::info)) {
        const Ref<game::MenuScreen> screen = assets.get<game::MenuScreen>(name);
        for (const std::string& panel :
             {screen->panel, screen->backdrop, screen->backButton, screen->backButtonToFitout})
            panels.insert(lowered(panel));
    }
    return panels;
}

using WiringOfTheGame = game::MainScene;

TEST_F(WiringOfTheGame, EveryScreenThatTheSourcesOpenIsInTheTable) {
    const Findings opened = givenTo({"showScreenWithName"});
    EXPECT_FALSE(opened.empty());
    for (const auto& [name, where] : opened)
        EXPECT_TRUE(Assets::current().has(name, TypeOf<game::MenuScreen>::info)) << where << ": " << name;
}

TEST_F(WiringOfTheGame, EveryPanelExistsAndIsMoved) {
    bootIntoTheHangar();
    Findings missing = givenTo(kMovingPanels);
    // Asked of the panels in the running game, so the hangar must have been booted before.
    std::erase_if(missing, [&](const auto& each) { return bool(game->interfacePanels->panelWithName(each.first)); });
    expectOnlyTheExcused("moved, no such panel", missing);

    // A panel counts as moved when a screen among the assets or a quoted text in the sources names
    // it, in whichever case the letters are.
    std::set<std::string> named = panelsOfScreens();
    for (const Literal& literal : Sources::all().literals) named.insert(lowered(literal.text));
    Findings unmoved;
    for (const Ref<game::PanelMover>& panel : game->interfacePanels->myPanels) {
        // These panels are found by what they are, not by name.
        if (panel->object().component<game::OfferPanel>() || panel->object().component<game::MerchAdPanel>()) continue;
        const std::string name = lowered(panel->object().name);
        if (!named.contains(name) && Sources::all().contentWords.count(name) < 2)  // once where it is placed
            unmoved[panel->object().name] = panel->object().path();
    }
    expectOnlyTheExcused("panel, never moved", unmoved);
}

/// Whether the object answers, or for a call that goes upwards anything above it.
bool reachesAnAnswer(const Call& call) {
    // Without goesUp the loop ends after one object; with it, it climbs until there is no parent.
    // A call without an object reaches nobody and gives false.
    for (const SceneObject* object = call.object; object; object = call.goesUp ? object->parent() : nullptr)
        for (const Component* component : object->components())
            if (component->type().message(call.message)) return true;
    return false;
}

// Goes down the whole tree below the object. Several dead calls of one message share an entry,
// which keeps the path of the last one found.
void collectDeadCalls(SceneObject& object, Findings& into) {
    for (Component* component : object.components())
        for (const FieldRow& row : component->type().fields) {
            // The cast to CallList below is right only because the kind of the field is compared
            // here.
            if (row.kind != &fieldKind<CallList>()) continue;
            for (const Call& call : static_cast<CallList*>(row.address(static_cast<Object*>(component)))->calls)
                if (!reachesAnAnswer(call)) into[call.message.text()] = object.path();
        }
    for (SceneObject* child : object.children()) collectDeadCalls(*child, into);
}

TEST_F(WiringOfTheGame, EveryButtonReachesSomebody) {
    bootIntoTheHangar();
    Findings dead;
    for (SceneObject* root : scene.world.topLevel()) collectDeadCalls(*root, dead);
    expectOnlyTheExcused("clicked, never answered", dead);
}

}  // namespace
}  // namespace wiring
