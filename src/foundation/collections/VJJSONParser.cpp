/*
 * Reads a text into a tree of JsonValue and writes such a tree back as text. Reading is recursive:
 * `value` looks at the head of the remaining text and picks a reader, and tables and lists call
 * `value` again for what they hold. Every reader cuts what it has used off the front of `rest_`,
 * so the position is shared by them all. Trouble in either direction is thrown as NoJson and
 * turned into a plain result by the two public functions.
 */
#include "foundation/collections/VJJSONParser.h"

#include <charconv>
#include <cmath>
#include <cstdio>
#include <stdexcept>

#include "engine/core/Text.h"

namespace game {
namespace {

struct NoJson : std::runtime_error {
    NoJson() : std::runtime_error("no JSON") {}
};

// Keeps only a view, so the text must outlive the reader. One reader serves one decoding: after a
// throw neither `rest_` nor `depth_` is put back.
class JsonReader {
public:
    explicit JsonReader(std::string_view text) : rest_(text) {}

    JsonValue value() {
        constexpr int deepest = 200;  // or a hostile text could use up the stack
        // `depth_` counts the open tables and lists that have entries. A number inside 199 lists
        // is read, one inside 200 is refused.
        if (depth_ == deepest) throw NoJson();
        skipBlanks();
        if (skip("null")) return {};
        if (skip("true")) return true;
        if (skip("false")) return false;
        if (rest_.starts_with('"')) return text();
        if (rest_.starts_with('{')) return table();
        if (rest_.starts_with('[')) return list();
        return number();
    }

private:
    JsonValue table() {
        JsonValue::Table table;
        entries("{", "}", [&] {
            // Unlike `value`, `text` does not skip blanks itself, so it is done here before the
            // key.
            skipBlanks();
            std::string key = text();
            skipBlanks();
            expect(":");
            table[key] = value();
        });
        return table;
    }

    JsonValue list() {
        JsonValue::List list;
        entries("[", "]", [&] { list.push_back(value()); });
        return list;
    }

    template <class Entry>
    void entries(std::string_view open, std::string_view close, Entry entry) {
        expect(open);
        skipBlanks();
        // An empty table or list ends here, before the depth is raised.
        if (skip(close)) return;
        ++depth_;
        // A comma must be followed by another entry: in `[1,]` the second round meets the bracket,
        // `number` finds no digit and throws.
        do {
            entry();
            skipBlanks();
        } while (skip(","));
        --depth_;
        expect(close);
    }

    std::string text() {
        expect("\"");
        std::string result;
        while (!skip("\"")) {
            if (rest_.starts_with("\\u")) {
                std::u16string units;  // two may be halves of one letter
                while (skip("\\u")) units += unit();
                result += engine::toUtf8(units);
            } else if (skip("\\")) {
                constexpr std::string_view marks = "\"\\/bfnrt", meanings = "\"\\/\b\f\n\r\t";
                // The two strings run in parallel: `n` is at index 5 of the marks, and index 5 of
                // the meanings is the line feed.
                const size_t mark = marks.find(next());
                if (mark == marks.npos) throw NoJson();
                result += meanings[mark];
            } else {
                // Bytes are copied as they are, so UTF-8 passes through unchanged. In a text
                // without a closing quote, `next` throws at the end and so ends the loop.
                result += next();
            }
        }
        return result;
    }

    char16_t unit() {
        unsigned value = 0;
        const char* end = rest_.data() + std::min<size_t>(4, rest_.size());
        // All four hexadecimal digits are required: with `00g1` the conversion stops after two,
        // and the pointer does not match. Four digits give at most 0xFFFF, which fits the unit.
        if (std::from_chars(rest_.data(), end, value, 16).ptr != rest_.data() + 4) throw NoJson();
        rest_.remove_prefix(4);
        return char16_t(value);
    }

    JsonValue number() {
        // Index of the first digit: 1 after a minus, otherwise 0. The check comes first because
        // from_chars would also take `inf` and `nan`.
        const size_t digit = rest_.starts_with('-');
        if (digit >= rest_.size() || rest_[digit] < '0' || rest_[digit] > '9') throw NoJson();
        double value = 0;
        const auto [end, error] = std::from_chars(rest_.data(), rest_.data() + rest_.size(), value);
        // A number beyond the range of double, such as 1e999, is refused too.
        if (error != std::errc()) throw NoJson();
        rest_.remove_prefix(size_t(end - rest_.data()));
        return value;
    }

    char next() {
        if (rest_.empty()) throw NoJson();
        const char c = rest_[0];
        rest_.remove_prefix(1);
        return c;
    }
    bool skip(std::string_view mark) {
        if (!rest_.starts_with(mark)) return false;
        rest_.remove_prefix(mark.size());
        return true;
    }
    void expect(std::string_view mark) {
        if (!skip(mark)) throw NoJson();
    }
    // When only blanks are left the search gives npos, which the minimum cuts down to the
    // remaining length.
    void skipBlanks() { rest_.remove_prefix(std::min(rest_.find_first_not_of(" \t\r\n"), rest_.size())); }

    std::string_view rest_;
    int depth_ = 0;
};

// A visitor for the kinds of value. Nested values are visited with `*this`, so all levels append
// to the same text.
struct JsonWriter {
    std::string text;

    void operator()(std::monostate) { text += "null"; }
    void operator()(bool flag) { text += flag ? "true" : "false"; }
    void operator()(double number) {
        if (!std::isfinite(number)) throw NoJson();
        text += engine::toText(number);
    }
    void operator()(const std::string& plain) {
        text += '"';
        for (const char c : plain) {
            if (c == '"' || c == '\\') {
                text += {'\\', c};
            } else if (static_cast<unsigned char>(c) < 0x20) {
                char code[7];
                std::snprintf(code, sizeof code, "\\u%04x", unsigned(c));
                text += code;
            } else {
                text += c;
            }
        }
        text += '"';
    }
    void operator()(const JsonValue::List& list) {
        text += '[';
        for (const JsonValue& value : list) {
            if (&value != &list.front()) text += ',';
            std::visit(*this, value.held);
        }
        text += ']';
    }
    void operator()(const JsonValue::Table& table) {
        text += '{';
        for (const auto& [key, value] : table) {
            // The text ends in an open brace only before the first entry: a string value ends in
            // its quote and an empty table in its closing brace.
            if (text.back() != '{') text += ',';
            (*this)(key);
            text += ':';
            std::visit(*this, value.held);
        }
        text += '}';
    }
};

}  // namespace

JsonValue VJJSONParser::JsonDecode(std::optional<std::string_view> text, bool& success) {
    success = true;
    // No text at all counts as success and gives a default value, whereas an empty text is a
    // failure.
    if (!text) return {};
    try {
        return JsonReader(*text).value();
    } catch (const NoJson&) {
        success = false;
        return {};
    }
}

std::optional<std::string> VJJSONParser::JsonEncode(const JsonValue& value) {
    try {
        JsonWriter writer;
        std::visit(writer, value.held);
        // A member is not moved by a plain return, so it is moved by hand to spare a copy.
        return std::move(writer.text);
    } catch (const NoJson&) { return {}; }
}

}  // namespace game
