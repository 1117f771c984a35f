#pragma once
#include <string>

namespace game {

/// The days on which the game was opened, and how many of them come in a row up to today.
class CalendarController {
public:
    int daysInARow = 0;

    CalendarController() { calculateCalendar(); }
    void calculateCalendar();

    // Days count from 1 within their year.
    void registerNow();
    void registerDay(int year, int day);
    bool didRegisterOnDay(int year, int day) const;
    static std::string dayKey(int year, int day);
    static std::string collectedDayKey(int year, int day);

    static std::string todayCollectedKey();
    bool hasCollectedTodaysDailyReward() const;
    void collectTodaysDailyReward();

    // For developers.
    void registerDayFromNow(int offset);
    void clearRecentRegistrations();

private:
    void calculateDaysInARow();
};

}  // namespace game
