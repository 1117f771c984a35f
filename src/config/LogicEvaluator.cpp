/*
 * Computes whole-number expressions such as "(coins+5)>=20" in three steps: split into tokens,
 * reorder to postfix, then evaluate with a stack of values. Names are resolved through
 * `intForVariable`, which callers can replace. Comparisons and logic give 1 or 0. A syntax error
 * that a step detects comes back as an empty optional, which `evaluateString` logs and turns into
 * 0.
 */
#include "config/LogicEvaluator.h"

#include <algorithm>
#include <cstdint>
#include <utility>

#include "foundation/debug/ZDebug.h"
#include "foundation/extensions/MathfExtensions.h"

namespace game {
namespace {

struct Operator {
    std::string_view written, name;
    int level;  // a higher one binds tighter
};
// Longer spellings come first, or ">=" would be read as ">" and "=". Spellings that share a name
// must share its level, since levels are looked up by name. The levels differ from those of C++:
// "2+2=4" is 2+(2=4), which gives 2, and only "(2+2)=4" gives 1.
constexpr Operator kOperators[] = {
    {">=", ">=", 3}, {"<=", "<=", 3}, {"!=", "!=", 2}, {"$", ">=", 3}, {"#", "<=", 3},
    {"~", "!=", 2},  {"&", "&", 4},   {"|", "|", 4},   {"<", "<", 3},  {">", ">", 3},
    {"*", "*", 2},   {"/", "/", 2},   {"=", "=", 2},   {"+", "+", 1},  {"-", "-", 1},
};

}  // namespace

LogicEvaluator::LogicEvaluator()
    : intForVariable([](const std::string& name) {
          ZDebug::Log("CANNOT PARSE TOKEN: ", name);
          return 0;
      }) {}

// The rule stays in place for later calls without one.
int LogicEvaluator::evaluateString(std::string_view expression, VariableRule rule) {
    intForVariable = std::move(rule);
    return evaluateString(expression);
}

int LogicEvaluator::evaluateString(std::string_view expression) {
    const auto postfix = convertToPostfix(tokenize(expression));
    const auto result = postfix ? evaluateExpression(*postfix) : std::nullopt;
    if (!result) ZDebug::Log("Cannot evaluate expression. Syntax Error. ", expression);
    return result.value_or(0);
}

LogicEvaluator::Tokens LogicEvaluator::tokenize(std::string_view expression) {
    Tokens tokens;
    std::string operand;
    const auto endOperand = [&] {
        if (!operand.empty()) tokens.push_back(std::exchange(operand, {}));
    };
    while (!expression.empty()) {
        const char c = expression[0];
        const auto found = std::ranges::find_if(kOperators, [&](auto& o) { return expression.starts_with(o.written); });
        // A minus is a sign where an operand is due: in "3*-2" it starts "-2", in "3-2" and "3 -
        // 2" it subtracts.
        const bool isSign =
            c == '-' && operand.empty() && (tokens.empty() || tokens.back() == "(" || isOperator(tokens.back()));
        if (found != std::end(kOperators) && !isSign) {
            endOperand();
            tokens.emplace_back(found->name);
            // Steps over the spelling, not the name: "$" is one character, its name ">=" two.
            expression.remove_prefix(found->written.size());
            continue;
        }
        if (c == ' ' || c == '(' || c == ')') endOperand();
        if (c == '(' || c == ')')
            tokens.emplace_back(1, c);
        else if (c != ' ')
            operand += c;
        expression.remove_prefix(1);
    }
    endOperand();
    return tokens;
}

std::optional<LogicEvaluator::Tokens> LogicEvaluator::convertToPostfix(const Tokens& tokens) {
    Tokens postfix, waiting;
    const auto emitWaiting = [&] {
        postfix.push_back(std::move(waiting.back()));
        waiting.pop_back();
    };
    for (const std::string& token : tokens) {
        // Taking out equal levels too makes operators group from the left: "8-3-2" becomes 8 3 - 2
        // - and gives 3, not 7. A "(" has level 0 and stops the loop.
        if (isOperator(token)) {
            while (!waiting.empty() && operatorPrecendence(waiting.back()) >= operatorPrecendence(token)) emitWaiting();
            waiting.push_back(token);
        } else if (token == "(") {
            waiting.push_back(token);
        } else if (token == ")") {
            while (!waiting.empty() && waiting.back() != "(") emitWaiting();
            if (waiting.empty()) return {};
            waiting.pop_back();
        } else {
            postfix.push_back(token);
        }
    }
    // A bracket still waiting here was never closed.
    for (; !waiting.empty(); emitWaiting())
        if (waiting.back() == "(") return {};
    return postfix;
}

std::optional<int> LogicEvaluator::evaluateExpression(const Tokens& postfix) const {
    std::vector<int> values;
    for (const std::string& token : postfix) {
        if (!isOperator(token)) {
            values.push_back(evaluateToken(token));
            continue;
        }
        if (values.size() < 2) return {};
        // The right operand was pushed last, so it comes off first; the result takes the place of
        // the left one.
        const int right = values.back();
        values.pop_back();
        values.back() = evaluateOperation(values.back(), right, token);
    }
    if (values.empty()) return {};
    return values.back();
}

int LogicEvaluator::evaluateToken(const std::string& token) const {
    const auto number = MathfExtensions::tryParseInt(token);
    return number ? *number : intForVariable(token);
}

int LogicEvaluator::evaluateOperation(int left, int right, std::string_view operation) {
    const int64_t a = left, b = right;  // wide, so that the results wrap instead of overflowing
    if (operation == "+") return int(a + b);
    if (operation == "-") return int(a - b);
    if (operation == "*") return int(a * b);
    // The smallest int divided by -1 is 2147483648, which does not fit and gives 0, as does
    // division by zero. Otherwise fractions are cut: 7/2 gives 3.
    if (operation == "/") return b == 0 || a / b > INT32_MAX ? 0 : int(a / b);
    if (operation == "=") return a == b;
    if (operation == "!=") return a != b;
    if (operation == "<") return a < b;
    if (operation == ">") return a > b;
    if (operation == "<=") return a <= b;
    if (operation == ">=") return a >= b;
    if (operation == "&") return a && b;
    // Both sides are already evaluated, so nothing is skipped. An operation that matches none of
    // the above ends up here and is treated as "|".
    return a || b;
}

int LogicEvaluator::operatorPrecendence(std::string_view token) {
    const auto found = std::ranges::find(kOperators, token, &Operator::name);
    return found == std::end(kOperators) ? 0 : found->level;
}

}  // namespace game
