/*
 * Splits marked text into letters, each with its byte offset and the number of its style. `read`
 * walks the source once and offers what stands between angle brackets to `readTag`, which keeps a
 * stack of open tags. What is not accepted as a tag stays in the text as ordinary letters. Style 0
 * is the plain one.
 */
#include "engine/draw/text/TextMarkup.h"

#include <unicode/utf8.h>

#include <algorithm>
#include <charconv>

#include "engine/core/Text.h"

namespace engine {

namespace {

constexpr struct {
    std::string_view name;
    std::uint32_t rgb;
} kColorNames[] = {
    {"aqua", 0x00ffff},     {"black", 0x000000},   {"blue", 0x0000ff},   {"brown", 0xa52a2a},  {"cyan", 0x00ffff},
    {"darkblue", 0x0000a0}, {"fuchsia", 0xff00ff}, {"green", 0x008000},  {"grey", 0x808080},   {"lightblue", 0xadd8e6},
    {"lime", 0x00ff00},     {"magenta", 0xff00ff}, {"maroon", 0x800000}, {"navy", 0x000080},   {"olive", 0x808000},
    {"orange", 0xffa500},   {"purple", 0x800080},  {"red", 0xff0000},    {"silver", 0xc0c0c0}, {"teal", 0x008080},
    {"white", 0xffffff},    {"yellow", 0xffff00},
};

Color fromRgba(std::uint32_t rgba) {
    return {float(rgba >> 24) / 255, float(rgba >> 16 & 255) / 255, float(rgba >> 8 & 255) / 255,
            float(rgba & 255) / 255};
}

// True only if the number takes up the whole text, so "12px" and an empty value are both refused.
template <class T>
bool readWhole(std::string_view text, T& value, auto... how) {
    const auto result = std::from_chars(text.data(), text.data() + text.size(), value, how...);
    return result.ec == std::errc() && result.ptr == text.data() + text.size();
}

}  // namespace

bool readColor(std::string_view text, Color& color) {
    if (text.starts_with('#')) {
        std::uint32_t digits = 0;
        if ((text.size() != 7 && text.size() != 9) || !readWhole(text.substr(1), digits, 16)) return false;
        // Six digits get full alpha: "#ff0000" becomes 0xff0000ff. With eight, the last two are
        // the alpha.
        color = fromRgba(text.size() == 7 ? digits << 8 | 255 : digits);
        return true;
    }
    for (const auto& known : kColorNames) {
        if (known.name.size() == text.size() && known.name == lowered(text)) {
            color = fromRgba(known.rgb << 8 | 255);
            return true;
        }
    }
    return false;
}

void MarkedText::read(std::string_view source, bool withTags) {
    letters.clear();
    styles.assign(1, {});
    open_.clear();
    style_ = 0;
    const int length = int(source.size());
    for (int at = 0; at < length;) {
        const std::size_t end = withTags && source[at] == '<' ? source.find('>', at) : source.npos;
        if (end != source.npos && readTag(source.substr(at + 1, end - at - 1))) {
            at = int(end) + 1;
            continue;
        }
        const int begin = at;
        UChar32 code;
        U8_NEXT_OR_FFFD(source.data(), at, length, code);
        // Carriage returns are dropped, so "\r\n" counts as one line break. Offsets still refer to
        // the source with its tags.
        if (code != '\r') letters.push_back({char32_t(code), begin, style_});
    }
}

bool MarkedText::readTag(std::string_view tag) {
    const bool closes = tag.starts_with('/');
    const std::string_view name = tag.substr(closes, tag.find('=') - closes);
    if (name != "b" && name != "i" && name != "color" && name != "size") return false;
    if (closes) {
        // Only the tag opened last can be closed. In "<b><i></b>" the closing tag does not match
        // and is shown as text. One letter is enough to tell the four names apart.
        if (open_.empty() || open_.back().tag != name[0]) return false;
        style_ = open_.back().styleBefore;
        open_.pop_back();
        return true;
    }
    // Starts from a copy of the current style, so nested tags add up, and a refused value leaves
    // everything as it was.
    LetterStyle style = styles[std::size_t(style_)];
    // The skipped letter is the "=". A tag without a value, as in "b", would start past its end,
    // hence the limit.
    const std::string_view value = tag.substr(std::min(tag.size(), name.size() + 1));
    if (name == "color") {
        if (!readColor(value, style.color)) return false;
        style.hasColor = true;
    } else if (name == "size") {
        if (!readWhole(value, style.size) || !(style.size > 0 && style.size < 10000)) return false;
    } else {
        (name == "b" ? style.bold : style.italic) = true;
    }
    open_.push_back({name[0], style_});
    style_ = styleNumber(style);
    return true;
}

// Equal styles share a number, so "<b>a</b><b>b</b>" has one bold style and `TextLayout` can shape
// both letters in one run.
int MarkedText::styleNumber(const LetterStyle& style) {
    const auto known = std::find(styles.begin(), styles.end(), style);
    if (known != styles.end()) return int(known - styles.begin());
    styles.push_back(style);
    return int(styles.size()) - 1;
}

}  // namespace engine
