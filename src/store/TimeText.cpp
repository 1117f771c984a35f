#include "store/TimeText.h"

#include <cstdio>
#include <ctime>
#include <iomanip>
#include <sstream>

#include "engine/core/Text.h"

namespace game {

namespace chrono = std::chrono;

LocalTime toLocalTime(chrono::system_clock::time_point utc) {
    const std::time_t time = chrono::floor<chrono::seconds>(utc).time_since_epoch().count();
    std::tm parts{};
    ::localtime_r(&time, &parts);
    return LocalTime(chrono::seconds(time + parts.tm_gmtoff));
}

std::string timeText(LocalTime time) {
    const chrono::hh_mm_ss clock(time - chrono::floor<chrono::days>(time));
    char text[32];
    std::snprintf(text, sizeof text, " %02d:%02d:%02d", int(clock.hours().count()), int(clock.minutes().count()),
                  int(clock.seconds().count()));
    return dateText(time) + text;
}

std::string dateText(LocalTime time) {
    const chrono::year_month_day date(chrono::floor<chrono::days>(time));
    char text[32];
    std::snprintf(text, sizeof text, "%04d-%02u-%02u", int(date.year()), unsigned(date.month()), unsigned(date.day()));
    return text;
}

std::string formattedTime(LocalTime time, const char* pattern) {
    const std::time_t seconds = time.time_since_epoch().count();
    std::tm parts{};
    ::gmtime_r(&seconds, &parts);
    std::ostringstream text;
    text.imbue(std::locale::classic());
    text << std::put_time(&parts, pattern);
    return text.str();
}

std::optional<LocalTime> parseLocalTime(std::string_view text) {
    const std::string line = engine::trimmed(text);
    int years = 0, months = 0, dayOfMonth = 0, hour = 0, minute = 0, second = 0, end = 0;
    const int count = std::sscanf(line.c_str(), "%4d-%2d-%2d%n %2d:%2d:%2d%n", &years, &months, &dayOfMonth, &end,
                                  &hour, &minute, &second, &end);
    const chrono::year_month_day date{chrono::year(years), chrono::month(unsigned(months)),
                                      chrono::day(unsigned(dayOfMonth))};
    const bool whole = (count == 3 || count == 6) && size_t(end) == line.size();
    const auto within = [](int value, int limit) { return value >= 0 && value < limit; };
    if (!whole || !date.ok() || !within(hour, 24) || !within(minute, 60) || !within(second, 60)) return {};
    return chrono::local_days(date) + chrono::seconds((hour * 60 + minute) * 60 + second);
}

}  // namespace game
