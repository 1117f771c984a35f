#include "store/VorlanCurrency.h"

#include <algorithm>
#include <limits>
#include <vector>

#include "engine/core/Text.h"
#include "engine/data/DeviceClock.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/extensions/MathfExtensions.h"

namespace game {

void VorlanCurrency::AddTransaction(int32_t amount) {
    const auto now = engine::deviceClock().now().time_since_epoch();
    AddTransaction(std::chrono::duration_cast<std::chrono::seconds>(now).count(), amount);
}

void VorlanCurrency::AddTransaction(int64_t second, int32_t amount) {
    constexpr int64_t plausible = 100;
    const int64_t asked = second;
    while (transactionList_.contains(second)) ++second;
    if (second - asked >= plausible)
        ZDebug::LogError("[VorlanCurrency] Something went very wrong and the world has ended.");
    transactionList_[second] = amount;
    total_ += amount;
}

int32_t VorlanCurrency::Total() const {
    using Limits = std::numeric_limits<int32_t>;
    return static_cast<int32_t>(std::clamp<int64_t>(total_, Limits::min(), Limits::max()));
}

std::string VorlanCurrency::SaveToString() const {
    std::string text;
    for (const auto& [second, amount] : transactionList_)
        text.append(text.empty() ? "" : ",").append(std::to_string(second)).append(",").append(std::to_string(amount));
    ZDebug::Log("[VorlanCurrency] data.Count: ", transactionList_.size());
    ZDebug::Log("[VorlanCurrency] builder: ", text);
    return text;
}

void VorlanCurrency::LoadFromString(std::string_view text) {
    if (text.empty()) ZDebug::LogYellow("[VorlanCurrency] Unable to load null or empty string. (new save game?)");
    transactionList_ = transactionsIn(text);
    recalcTotal();
}

void VorlanCurrency::MergeString(std::string_view text) {
    if (text.empty()) {
        ZDebug::Log("[VorlanCurrency] Unable to merge null or empty string. (new save game?)");
        return;
    }
    ZDebug::Log("[VorlanCurrency] Merging string: ", text);
    for (const auto& [second, amount] : transactionsIn(text)) transactionList_[second] = amount;
    recalcTotal();
}

VorlanCurrency::Transactions VorlanCurrency::transactionsIn(std::string_view text) {
    const std::vector<std::string> parts = engine::split(text, ',');
    Transactions transactions;
    for (size_t i = 0; i + 1 < parts.size(); i += 2) {
        const int64_t second = MathfExtensions::parseLong(parts[i]);
        if (transactions.contains(second)) {
            ZDebug::LogError("[VorlanCurrency] Unreadable, the second ", parts[i], " comes twice: ", text);
            return {};
        }
        transactions[second] = MathfExtensions::parseInt(parts[i + 1]);
    }
    return transactions;
}

/// A player who spent tickets that a lost copy had earned starts again at 0.
void VorlanCurrency::recalcTotal() {
    total_ = 0;
    for (const auto& [second, amount] : transactionList_) total_ += amount;
    while (total_ < 0)
        AddTransaction(static_cast<int32_t>(std::min<int64_t>(-total_, std::numeric_limits<int32_t>::max())));
}

}  // namespace game
