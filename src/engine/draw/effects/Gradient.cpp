/*
 * Blends colours between timed keys, and turns gradients and ranges into content text and back.
 * `at` searches by halves and so relies on sorted keys, which the parser sees to; code that fills
 * `keys` itself must keep that order.
 */
#include "engine/draw/effects/Gradient.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/Text.h"

namespace engine {

Color Gradient::at(float time) const {
    if (keys.empty()) return Color::white;
    // The first key later than `time`, so `next` is strictly later than `before` and the division
    // below is never by zero. Keys at 0 and 0.7 asked for 0.35 blend by 0.5.
    const auto next = std::ranges::upper_bound(keys, time, {}, &Key::time);
    if (next == keys.begin()) return next->color;
    if (next == keys.end()) return keys.back().color;
    const Key& before = *(next - 1);
    return lerp(before.color, next->color, (time - before.time) / (next->time - before.time));
}

void parseField(const std::string& text, Gradient& gradient) {
    gradient.keys.clear();
    for (const std::string& entry : split(text, ',')) {
        const std::string key = trimmed(entry);
        const std::size_t blank = key.find(' ');
        if (key.empty()) continue;
        if (blank == std::string::npos) throw std::invalid_argument("\"" + key + "\" is not a time and a colour");
        gradient.keys.push_back(
            {parseField<float>(key.substr(0, blank)), parseField<Color>(trimmed(key.substr(blank)))});
    }
    // Keys with equal times keep their written order, which makes a hard step: from that time on
    // the last of them counts.
    std::ranges::stable_sort(gradient.keys, {}, &Gradient::Key::time);
}
std::string printField(const Gradient& gradient) {
    std::string text;
    for (const Gradient::Key& key : gradient.keys)
        text += (text.empty() ? "" : ", ") + printField(key.time) + " " + printField(key.color);
    return text;
}

void parseField(const std::string& text, Range& range) {
    const std::size_t blank = std::min(text.find(' '), text.size());
    // One number sets both bounds, so "2" is 2 to 2; a second one then replaces `to`.
    range = parseField<float>(text.substr(0, blank));
    if (blank < text.size()) range.to = parseField<float>(trimmed(text.substr(blank)));
}
std::string printField(const Range& range) { return printField(range.from) + " " + printField(range.to); }

}  // namespace engine
