/*
 * Splits the text of an enumeration's members at commas and pairs each name with its value,
 * counting as C++ does. Both lookups then search that list from the front, so of two members with
 * one value the first gives the name.
 */
#include "engine/data/Enum.h"

#include <strings.h>

#include <charconv>

namespace engine {
namespace {

std::optional<int> wholeNumber(std::string_view text) {
    int number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

std::string_view trimmedMember(std::string_view text) {
    const auto first = text.find_first_not_of(" \n\t");
    return first == text.npos ? std::string_view() : text.substr(first, text.find_last_not_of(" \n\t") - first + 1);
}

}  // namespace

EnumNames::EnumNames(std::string_view members) {
    int next = 0;
    while (!members.empty()) {
        const std::string_view member = members.substr(0, members.find(','));
        members.remove_prefix(std::min(members.size(), member.size() + 1));
        const auto equals = member.find('=');
        const std::string_view name = trimmedMember(member.substr(0, equals));
        if (name.empty()) continue;
        // The right side may also name an earlier member. "none, opened = 1001, closed" gives 0,
        // 1001 and 1002, since next++ goes on from the last value.
        if (equals != member.npos) next = value(trimmedMember(member.substr(equals + 1))).value_or(next);
        members_.push_back({std::string(name), next++});
    }
}

std::optional<int> EnumNames::value(std::string_view name) const {
    // The sizes must agree first, or "op" would match "opened": strncasecmp looks no further than
    // the length of `name`.
    for (const Member& member : members_)
        if (member.name.size() == name.size() && strncasecmp(member.name.data(), name.data(), name.size()) == 0)
            return member.value;
    return wholeNumber(name);
}

std::string EnumNames::name(int value) const {
    for (const Member& member : members_)
        if (member.value == value) return member.name;
    return std::to_string(value);
}

}  // namespace engine
