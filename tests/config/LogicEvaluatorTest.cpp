/*
 * Checks the whole-number expressions of the scripts, row by row, for value and precedence; what
 * cannot be read or calculated yields 0.
 */
#include "config/LogicEvaluator.h"

#include <gtest/gtest.h>

#include <map>

namespace game {
namespace {

int evaluated(std::string_view expression) {
    // Here -a is a name of its own, so -a + 1 looks up 40 and gives 41 rather than 0.
    static const std::map<std::string, int> variables{{"a", 1}, {"b", 2}, {"-a", 40}};
    LogicEvaluator evaluator;
    return evaluator.evaluateString(expression, [](const std::string& name) {
        const auto found = variables.find(name);
        return found == variables.end() ? 0 : found->second;
    });
}

TEST(LogicEvaluator, ReadsExpressionsAsTheScriptsMeanThem) {
    const struct {
        const char* expression;
        int value;
    } rows[] = {
        {"1 + 2 * 3", 7},
        {"(1 + 2) * 3", 9},
        {"10 - 3 - 2", 5},
        {"5-3", 2},
        {"-5 * 2", -10},
        {"3*-2", -6},
        {"7 / -2", -3},
        {"1,000 + 1e1", 1010},
        {"8 != 3", 1},
        {"3 != 3", 0},
        {"3>=3", 1},
        {"4<=3", 0},
        {"2 > 1 + 1", 2},      // a comparison binds tighter than a sum
        {"a = 1 & b = 2", 0},  // & binds tightest
        {"(a = 1) & (b = 2)", 1},
        {"0 | b", 1},
        {"-a + 1", 41},  // the sign belongs to the name
        {"5 3", 3},
        {"unknown", 0},
        {"2147483647 + 1", -2147483647 - 1},
        {"99999999999", 0},
    };
    // A sum past the largest int wraps round to the smallest, but a literal too large for an int
    // reads as 0. Of two numbers in a row the last one wins.
    for (const auto& row : rows) EXPECT_EQ(evaluated(row.expression), row.value) << row.expression;
}

TEST(LogicEvaluator, GivesZeroForWhatMakesNoSense) {
    // The last two divisions are undefined in C++, as 2147483648 does not fit an int, so they must
    // be caught before dividing.
    for (const char* expression : {"", "()", "+ 5", "5 +", "--5", "(5", "5)", "5) + (3", "10 / 0", "-2147483648 / -1"})
        EXPECT_EQ(evaluated(expression), 0) << expression;
}

}  // namespace
}  // namespace game
