#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "engine/core/OrderedMap.h"

namespace game {

/// A purse that knows each payment by the second in which it was made, so that two copies of it, from two devices, can
/// be merged again and again without counting anything twice.
class VorlanCurrency {
public:
    VorlanCurrency() = default;
    explicit VorlanCurrency(std::string_view text) { LoadFromString(text); }

    /// Now, by the device's clock. A negative amount spends.
    void AddTransaction(int32_t amount);
    /// In the next second that is free.
    void AddTransaction(int64_t second, int32_t amount);
    int32_t Total() const;

    /// "second,amount,second,amount"
    std::string SaveToString() const;
    void LoadFromString(std::string_view text);
    /// Adds the payments of another copy; where both have the same second, the other's amount counts.
    void MergeString(std::string_view text);

private:
    using Transactions = engine::OrderedMap<int64_t, int32_t>;

    static Transactions transactionsIn(std::string_view text);
    void recalcTotal();

    Transactions transactionList_;
    int64_t total_ = 0;
};

}  // namespace game
