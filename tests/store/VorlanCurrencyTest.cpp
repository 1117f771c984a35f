/*
 * Drives a purse that keeps its payments as pairs of second and amount, saved as one
 * comma-separated string. The tests cover payments that fall on the same second, merging with
 * another saved copy, and totals that leave the range from 0 to the largest int.
 */
#include "store/VorlanCurrency.h"

#include "TestScene.h"
#include "engine/data/DeviceClock.h"

namespace game {
namespace {

TEST(VorlanCurrency, PaymentsWithinOneSecondTakeTheNextOnes) {
    TestScene scene;
    deviceClock().changeTimeOfDay(std::chrono::system_clock::from_time_t(5'000'000'000));  // after 2038, too
    VorlanCurrency purse;
    // The clock stands still here, so the second and third payments move on to seconds 5000000001
    // and 5000000002.
    for (const int amount : {5, -2, 4}) purse.AddTransaction(amount);
    EXPECT_EQ(purse.SaveToString(), "5000000000,5,5000000001,-2,5000000002,4");
    EXPECT_EQ(purse.Total(), 7);
}

TEST(VorlanCurrency, NoPaymentIsLostHoweverBusyTheSeconds) {
    TestScene scene;
    VorlanCurrency purse;
    // The first argument is the second, the other the amount: 300 payments of 1, all meant for
    // second 100.
    for (int i = 0; i < 300; ++i) purse.AddTransaction(100, 1);
    EXPECT_EQ(VorlanCurrency(purse.SaveToString()).Total(), 300);
}

TEST(VorlanCurrency, MergesCopiesWithoutCountingTwice) {
    // Seconds identify payments: 3 and 5 at second 100 merge to 5, not 8. A copy that names second
    // 200 twice adds nothing, an unpaired number at the end is dropped, and an unreadable second
    // counts as 0.
    const struct {
        const char *ours, *theirs, *merged;
        int total;
    } rows[] = {
        {"100,5,101,-2", "100,5,101,-2", "100,5,101,-2", 3},
        {"100,5", "200,7", "100,5,200,7", 12},
        {"100,3", "100,5", "100,5", 5},
        {"100,3", "", "100,3", 3},
        {"100,3", "200,1,200,2", "100,3", 3},
        {"", "100,5,101", "100,5", 5},
        {"", "x,5", "0,5", 5},
    };
    for (const auto& row : rows) {
        TestScene scene;
        VorlanCurrency purse(row.ours);
        purse.MergeString(row.theirs);
        EXPECT_EQ(purse.SaveToString(), row.merged);
        EXPECT_EQ(purse.Total(), row.total);
    }
}

TEST(VorlanCurrency, StartsAgainAtNothingWhenMoreWasSpentThanEarned) {
    TestScene scene;
    VorlanCurrency purse("100,5");
    purse.AddTransaction(101, -8);
    // A debt stays visible in the running purse, 5 - 8 = -3, and becomes 0 when the purse is
    // loaded again.
    EXPECT_EQ(purse.Total(), -3);
    purse = VorlanCurrency(purse.SaveToString());
    EXPECT_EQ(purse.Total(), 0);
    // Summed in 32 bits, the first two amounts would wrap to 0.
    EXPECT_EQ(VorlanCurrency("1,-2147483648,2,-2147483648,3,-9").Total(), 0);
    EXPECT_EQ(VorlanCurrency("1,2147483647,2,2147483647").Total(), 2147483647);
}

}  // namespace
}  // namespace game
