#pragma once
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace game {

/// Whole-number expressions of the scripts, such as "questcount > 3". Never fails: what makes no sense is 0.
///
/// From tightest to loosest: & and |, then < > <= >=, then * / = !=, then + and -. So comparisons bind tighter than
/// sums, and "a = 1 & b = 2" needs brackets. Scripts rely on it.
class LogicEvaluator {
public:
    using VariableRule = std::function<int(const std::string& name)>;

    LogicEvaluator();

    /// What a name in an expression stands for.
    VariableRule intForVariable;

    int evaluateString(std::string_view expression);
    int evaluateString(std::string_view expression, VariableRule rule);

private:
    using Tokens = std::vector<std::string>;

    static Tokens tokenize(std::string_view expression);
    /// None when brackets do not match.
    static std::optional<Tokens> convertToPostfix(const Tokens& tokens);
    /// None when an operand is missing.
    std::optional<int> evaluateExpression(const Tokens& postfix) const;
    int evaluateToken(const std::string& token) const;
    static int evaluateOperation(int left, int right, std::string_view operation);
    static bool isOperator(std::string_view token) { return operatorPrecendence(token) > 0; }
    /// 0 for what is no operator.
    static int operatorPrecendence(std::string_view token);
};

}  // namespace game
