/*
 * Keeps one flag per day in the player store, under a key made of the year and the day of the
 * year, and counts back from today to find the streak. Today is taken from CloudTime's local time,
 * not straight from the device's clock. The constructor registers today at once, so the store must
 * be loaded before a controller is made.
 */
#include "store/CalendarController.h"

#include "foundation/debug/ZDebug.h"
#include "store/CloudTime.h"
#include "store/EconomyController.h"

namespace game {
namespace {

struct CalendarDay {
    int year, day;
};

// Cuts the time down to midnight and counts the days since 1 January, plus one: 1 February gives
// 31 + 1 = 32.
CalendarDay today() {
    const auto date = std::chrono::floor<std::chrono::days>(CloudTime::LocalNow());
    const auto year = std::chrono::year_month_day(date).year();
    const auto newYear = std::chrono::local_days(year / std::chrono::January / 1);
    return {int(year), int((date - newYear).count()) + 1};
}

}  // namespace

void CalendarController::registerNow() { registerDay(today().year, today().day); }

void CalendarController::calculateCalendar() {
    registerNow();
    calculateDaysInARow();
}

void CalendarController::calculateDaysInARow() {
    auto [year, day] = today();
    // Also after continue the loop adds one, so each registered day counts once: flags on days 3,
    // 2 and 1, but none at the end of last year, give 3.
    for (daysInARow = 0; didRegisterOnDay(year, day); ++daysInARow) {
        if (--day > 0) continue;
        --year;
        day = didRegisterOnDay(year, 366) ? 366 : 365;
    }
}

void CalendarController::registerDay(int year, int day) {
    EconomyController::setPlayerFlagForKey(dayKey(year, day), true);
}

bool CalendarController::didRegisterOnDay(int year, int day) const {
    return EconomyController::playerFlagForKey(dayKey(year, day));
}

std::string CalendarController::dayKey(int year, int day) {
    return "registered_" + std::to_string(year) + "_" + std::to_string(day);
}

// The prefix differs from dayKey's, so collecting a reward never touches the streak.
std::string CalendarController::collectedDayKey(int year, int day) {
    return "collected_" + std::to_string(year) + "_" + std::to_string(day);
}

std::string CalendarController::todayCollectedKey() { return collectedDayKey(today().year, today().day); }

bool CalendarController::hasCollectedTodaysDailyReward() const {
    return EconomyController::playerFlagForKey(todayCollectedKey());
}

void CalendarController::collectTodaysDailyReward() {
    EconomyController::setPlayerFlagForKey(todayCollectedKey(), true);
}

void CalendarController::registerDayFromNow(int offset) {
    const auto [year, day] = today();
    registerDay(year, day + offset);
    ZDebug::LogPink("REGISTER FAKEY: ", year, " ", day + offset);
    calculateDaysInARow();
}

// With today's flag gone the recount gives 0, until registerNow runs again.
void CalendarController::clearRecentRegistrations() {
    const auto [year, day] = today();
    for (int back = 0; back < 20; ++back)
        if (didRegisterOnDay(year, day - back)) EconomyController::setPlayerFlagForKey(dayKey(year, day - back), false);
    calculateDaysInARow();
}

}  // namespace game
