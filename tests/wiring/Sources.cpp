/*
 * Reads the code and the content as text and gathers the names in them, for tests that look for
 * the two ends of a name. It takes two passes: the first cuts the .h and .cpp files into tokens
 * and learns which text each constant stands for, and the second puts these texts in and collects
 * literals, methods and uses. The second can start only when the first is through, as a constant
 * may be defined in another file than the one that uses it. Other content gives only its words.
 * The result is built once and shared.
 */
#include "wiring/Sources.h"

#include <algorithm>
#include <cctype>
#include <filesystem>
#include <fstream>
#include <map>
#include <sstream>

#include "engine/core/Text.h"

namespace wiring {
namespace {

struct Token {
    std::string text;
    bool isQuoted = false;
    int line = 0;

    bool is(std::string_view word) const { return !isQuoted && text == word; }
};

bool isOfAWord(char letter) { return std::isalnum(static_cast<unsigned char>(letter)) || letter == '_'; }

std::string textOfFile(const std::filesystem::path& path) {
    std::ostringstream text;
    text << std::ifstream(path).rdbuf();
    return text.str();
}

/// Words, texts in quotes and single signs; no comments.
std::vector<Token> tokensOf(std::string_view rest) {
    std::vector<Token> tokens;
    for (int line = 1; !rest.empty();) {
        // How much to take off in this round. A comment that ends the file without a newline finds
        // npos, which is cut down to the rest below.
        std::size_t length = 1;
        if (rest.starts_with("//")) {
            length = rest.find('\n');
        } else if (rest.starts_with("R\"(")) {
            length = rest.find(")\"") + 2;
        } else if (rest[0] == '"' || rest[0] == '\'') {
            while (length < rest.size() && rest[length] != rest[0]) length += rest[length] == '\\' ? 2 : 1;
            if (rest[0] == '"') tokens.push_back({std::string(rest.substr(1, length - 1)), true, line});
            ++length;
        } else if (isOfAWord(rest[0])) {
            // The quote in 20'000 belongs to the number and must not open a character.
            const bool isNumber = std::isdigit(static_cast<unsigned char>(rest[0]));
            while (length < rest.size() && (isOfAWord(rest[length]) || (isNumber && rest[length] == '\''))) ++length;
            tokens.push_back({std::string(rest.substr(0, length)), false, line});
        } else if (rest[0] != ' ' && rest[0] != '\n') {
            tokens.push_back({std::string(1, rest[0]), false, line});
        }
        length = std::min(length, rest.size());
        // Counted only now, so a token has the line where it begins, and a raw text over several
        // lines still moves the count on.
        line += int(std::count(rest.begin(), rest.begin() + long(length), '\n'));
        rest.remove_prefix(length);
    }
    return tokens;
}

/// The texts behind names like BALL_BOUNCED_NOTIFICATION.
using Constants = std::map<std::string, std::string>;

bool isInCapitals(const std::string& word) {
    return word.find('_') != word.npos &&
           std::ranges::none_of(word, [](unsigned char each) { return std::islower(each); });
}

// Kept by the bare name, without its owner: when two classes use one name, the text read last
// stands for both.
void collectConstants(const std::vector<Token>& tokens, Constants& into) {
    for (std::size_t i = 2; i < tokens.size(); ++i)
        if (tokens[i].isQuoted && tokens[i - 1].is("=") && isInCapitals(tokens[i - 2].text))
            into[tokens[i - 2].text] = tokens[i].text;
}

/// With the text itself in the place of `Owner::NAME`, and without the lines that say what the names mean.
std::vector<Token> withConstantsReplaced(const std::vector<Token>& tokens, const Constants& constants) {
    std::vector<Token> replaced;
    for (std::size_t i = 0; i < tokens.size(); ++i) {
        const auto constant = tokens[i].isQuoted ? constants.end() : constants.find(tokens[i].text);
        if (constant == constants.end()) {
            replaced.push_back(tokens[i]);
        } else if (i + 2 < tokens.size() && tokens[i + 1].is("=") && tokens[i + 2].isQuoted) {
            i += 2;
        } else {
            // `Ball::BOUNCED_NOTE` has already left Ball and two colons in the result; these three
            // go, and one quoted text takes the place of four tokens.
            if (i > 2 && tokens[i - 1].is(":") && tokens[i - 2].is(":")) replaced.resize(replaced.size() - 3);
            replaced.push_back({constant->second, true, tokens[i].line});
        }
    }
    return replaced;
}

/// For the texts that a loop goes through: the observing that is done with each.
std::string callInLoop(const std::vector<Token>& tokens, std::size_t at) {
    for (; at < tokens.size() && !tokens[at].is(";"); ++at)
        if (tokens[at].is("addObserver") || tokens[at].is("observe")) return tokens[at].text;
    return {};
}

void collectLiterals(const std::vector<Token>& tokens, const std::string& file, Sources& into) {
    std::vector<std::string> open = {""};  // for each bracket, the call that it belongs to
    for (std::size_t i = 2; i + 1 < tokens.size(); ++i) {
        const Token &token = tokens[i], &before = tokens[i - 1];
        // In `Name sent("x")` the type stands two before the bracket, so the call is noted as Name
        // and not as the variable.
        if (token.is("(")) open.push_back(tokens[i - 2].is("Name") ? "Name" : before.text);
        // A list within the brackets of a for keeps that mark, so its texts are looked up by
        // callInLoop(); in other braces a text belongs to no call.
        if (token.is("{")) open.push_back(open.back() == "for" ? "for" : "");
        if ((token.is(")") || token.is("}")) && open.size() > 1) open.pop_back();
        if (!token.isQuoted) continue;
        // A text that is joined or assigned is not the whole name that a call gets. It is kept
        // without a call, and WiringTest may take it for a piece of a key.
        const bool isAPiece = before.is("+") || tokens[i + 1].is("+") || before.is("=");
        const std::string call = isAPiece ? "" : open.back() == "for" ? callInLoop(tokens, i) : open.back();
        into.literals.push_back({token.text, call, file + ":" + std::to_string(token.line)});
    }
}

void collectMethods(const std::vector<Token>& tokens, Sources& into) {
    std::string owner;
    int depth = 0, depthOfOwner = -1;
    for (std::size_t i = 0; i + 2 < tokens.size(); ++i) {
        if (tokens[i].is("{")) ++depth;
        // The old depth is compared, and then it falls: a class opened at depth 1 has its members
        // at 2 and ends with the brace that leads from 2 back to 1.
        if (tokens[i].is("}") && depth-- == depthOfOwner) depthOfOwner = -1;
        if (depthOfOwner < 0 && tokens[i].is("class") && tokens[i + 2].is(":"))
            owner = tokens[i + 1].text, depthOfOwner = depth + 1;
        if (depth == depthOfOwner && tokens[i].is("void") && tokens[i + 2].is("("))
            into.methods[owner].insert(tokens[i + 1].text);
    }
}

void collectUses(const std::vector<Token>& tokens, Sources& into) {
    for (std::size_t i = 4; i < tokens.size(); ++i) {
        // Covers `void name` and `void Owner::name`; in the second, void stands four tokens before
        // the name.
        const bool isDeclared = tokens[i - 1].is("void") || (tokens[i - 1].is(":") && tokens[i - 4].is("void"));
        const bool isInATable = tokens[i - 2].is("MESSAGE") || tokens[i - 2].is("ANSWER");
        if (isInATable)
            into.answered.insert(tokens[i].text);
        else if (!isDeclared)
            into.used.insert(tokens[i].text);
    }
}

void collectWords(const std::string& text, Sources& into) {
    for (const std::string& line : engine::split(engine::lowered(text), '\n')) {
        const std::string said = engine::trimmed(line);
        if (said.starts_with("#") || said.starts_with("//") || said.starts_with("blueprint ")) continue;
        for (auto at = said.begin(); at != said.end();) {
            const auto end = std::find_if_not(at, said.end(), isOfAWord);
            // A name after @ is left out, as are the lines that begin with blueprint, so neither
            // counts as a use of the word.
            const bool isABlueprint = at != said.begin() && at[-1] == '@';
            if (end != at && !isABlueprint) into.contentWords.emplace(at, end);
            at = end == at ? end + 1 : end;
        }
    }
}

Sources readAllSources() {
    Sources sources;
    std::map<std::string, std::vector<Token>> code;
    Constants constants;
    for (const char* top : {"src", "content"})
        for (const auto& entry : std::filesystem::recursive_directory_iterator(top)) {
            const std::filesystem::path& path = entry.path();
            const std::string ending = path.extension();
            if (ending == ".content" || ending == ".scene" || ending == ".txt") collectWords(textOfFile(path), sources);
            if (ending != ".h" && ending != ".cpp") continue;
            collectConstants(code[path] = tokensOf(textOfFile(path)), constants);
        }
    for (const auto& [file, written] : code) {
        const std::vector<Token> tokens = withConstantsReplaced(written, constants);
        collectLiterals(tokens, file, sources);
        collectMethods(tokens, sources);
        collectUses(tokens, sources);
    }
    return sources;
}

}  // namespace

const Sources& Sources::all() {
    // Read at the first call and kept until the program ends, so references into it stay good. The
    // folders src and content must lie in the working directory by then.
    static const Sources sources = readAllSources();
    return sources;
}

}  // namespace wiring
