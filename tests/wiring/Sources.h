#pragma once
#include <map>
#include <set>
#include <string>
#include <vector>

namespace wiring {

/// A text in quotes in the sources.
struct Literal {
    std::string text;
    std::string call;  // the function that is given it, if any
    std::string where;
};

/// What the sources and the content say, read as text: the compiler does not see the names that join classes.
struct Sources {
    static const Sources& all();

    std::vector<Literal> literals;
    std::map<std::string, std::set<std::string>> methods;  // that each class declares and that return nothing
    std::set<std::string> used;      // all words and texts, but for where a method is declared or put into a table
    std::set<std::string> answered;  // the messages in the game's tables; those of test components are left out
    std::multiset<std::string> contentWords;  // in lower case
};

}  // namespace wiring
