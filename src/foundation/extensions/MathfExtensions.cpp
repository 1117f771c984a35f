/*
 * Parses numbers, flags and vectors from text, and adds small numeric helpers. Number parsing has
 * two stages: DecimalReader checks the notation and reduces it to a sign, digits and an exponent,
 * then parseWhole or parseReal writes these as a plain text for std::from_chars. The try functions
 * report failure as an empty optional, and the other number parsers turn it into 0.
 */
#include "foundation/extensions/MathfExtensions.h"

#include <algorithm>
#include <charconv>
#include <optional>
#include <string>

namespace game::MathfExtensions {
namespace {

constexpr std::string_view kBlanks = " \t\n\v\f\r";
// Two bytes long in UTF-8, so it is matched as a string and not as a single char.
constexpr std::string_view kCurrency = "\u00a4";

std::string_view trimmed(std::string_view text) {
    const size_t first = text.find_first_not_of(kBlanks);
    // Once a first non-blank is found there is also a last one, so the sum cannot start from npos.
    // For "  5 " both are at 2 and the length is 1.
    return first == text.npos ? "" : text.substr(first, text.find_last_not_of(kBlanks) + 1 - first);
}

bool isDigit(char c) { return c >= '0' && c <= '9'; }

/// Takes `mark` off the front of `text`.
bool skip(std::string_view& text, std::string_view mark) {
    if (!text.starts_with(mark)) return false;
    text.remove_prefix(mark.size());
    return true;
}

/// 0.`digits` times 10 to the power of `exponent`, without zeros at either end of the digits.
struct Decimal {
    // "1,250.0" becomes digits 125 with exponent 4, and "0.05" becomes digits 5 with exponent -1.
    // Zero has no digits at all, which the parsers test for.
    bool negative = false;
    std::string digits;
    int64_t exponent = 0;
};

struct DecimalReader {
    std::string_view rest;
    Decimal number;
    // These record what has been taken already, so that a mark before the number rules out the
    // same mark after it.
    bool bracket = false, sign = false, currency = false;

    // The order of the steps is the grammar, and text left over at the end makes the parse fail.
    // "(5)" and "5-" both give -5; "+5-" fails because the sign was already used.
    std::optional<Decimal> read() {
        marks("+-(");
        if (!digits()) return {};
        exponent();
        rest = trimmed(rest);
        if (bracket && !skip(rest, ")")) return {};
        marks("+-");
        if (!rest.empty()) return {};
        return std::move(number);
    }

    /// Signs and the currency mark stand before or after the digits, each once.
    void marks(std::string_view signs) {
        // Repeats until a pass takes nothing, so the sign and the currency mark may come in either
        // order with blanks between them.
        for (bool more = true; more;) {
            more = false;
            if (!sign && !rest.empty() && signs.find(rest[0]) != signs.npos) {
                sign = more = true;
                bracket = rest[0] == '(';
                number.negative = rest[0] != '+';
                rest.remove_prefix(1);
            } else if (!currency && skip(rest, kCurrency)) {
                currency = more = true;
            }
            rest = trimmed(rest);
        }
    }

    bool digits() {
        bool any = false, fraction = false;
        for (; !rest.empty(); rest.remove_prefix(1)) {
            const char c = rest[0];
            if (isDigit(c)) {
                any = true;
                // Zeros before the first other digit are not stored; after the point each lowers
                // the exponent instead. In "0.05" the first zero changes nothing, the second makes
                // the exponent -1, and the 5 is stored without changing it.
                if (c == '0' && number.digits.empty()) {
                    number.exponent -= fraction;
                } else {
                    number.digits += c;
                    number.exponent += !fraction;
                }
            } else if (c == '.' && !fraction) {
                fraction = true;
            } else if (c != ',' || !any || fraction) {
                break;
            }
        }
        // With no digits stored, find_last_not_of gives npos, and adding 1 wraps it to 0, which
        // fits the empty text.
        number.digits.resize(number.digits.find_last_not_of('0') + 1);
        return any;
    }

    void exponent() {
        if (!rest.starts_with('e') && !rest.starts_with('E')) return;
        std::string_view tail = rest.substr(1);
        const bool down = skip(tail, "-");
        if (!down) skip(tail, "+");
        // An e without digits is left in rest, so read fails on it as leftover text.
        if (tail.empty() || !isDigit(tail[0])) return;
        int64_t value = 0;
        // The cap keeps a long row of exponent digits from overflowing. Such a value is still far
        // beyond what the number types can hold.
        for (; !tail.empty() && isDigit(tail[0]); tail.remove_prefix(1))
            value = std::min<int64_t>(value * 10 + (tail[0] - '0'), 1'000'000'000);
        number.exponent += down ? -value : value;
        rest = tail;
    }
};

std::optional<Decimal> readDecimal(std::string_view text) { return DecimalReader{trimmed(text), {}}.read(); }

template <class T>
std::optional<T> readPlain(const std::string& plain) {
    T value = 0;
    // from_chars ignores the locale and reports a number too large for T as an error. It takes no
    // leading plus, so the callers write only a minus.
    if (std::from_chars(plain.data(), plain.data() + plain.size(), value).ec != std::errc()) return {};
    return value;
}

// Accepts any notation whose value is whole: "1.5e1" has digits 15 and exponent 2 and gives 15,
// while "1.5" has exponent 1, fewer than its two digits, and fails. For "1,200" the digits 12 with
// exponent 4 get two zeros back.
template <class T>
std::optional<T> parseWhole(std::string_view text) {
    const auto number = readDecimal(text);
    if (!number) return {};
    if (number->digits.empty()) return 0;
    const auto size = int64_t(number->digits.size());
    // The largest int64_t has 19 digits, so anything longer is refused before a long row of zeros
    // is built.
    if (number->exponent < size || number->exponent > 19) return {};
    return readPlain<T>((number->negative ? "-" : "") + number->digits +
                        std::string(size_t(number->exponent - size), '0'));
}

// The three special words must match in letter case. Other text is rebuilt from its parts, so
// "1250" reaches from_chars as 0.125e4. Zero returns early and loses its minus sign.
template <class T>
std::optional<T> parseReal(std::string_view text) {
    const std::string_view word = trimmed(text);
    if (word == "NaN") return std::numeric_limits<T>::quiet_NaN();
    if (word == "Infinity") return std::numeric_limits<T>::infinity();
    if (word == "-Infinity") return -std::numeric_limits<T>::infinity();
    const auto number = readDecimal(text);
    if (!number) return {};
    if (number->digits.empty()) return 0;
    return readPlain<T>((number->negative ? "-0." : "0.") + number->digits + "e" + std::to_string(number->exponent));
}

}  // namespace

std::optional<int32_t> tryParseInt(std::string_view text) { return parseWhole<int32_t>(text); }
std::optional<float> tryParseFloat(std::string_view text) { return parseReal<float>(text); }
// The result does not tell a real 0 from text that failed; callers who need to know use
// tryParseInt.
int32_t parseInt(std::string_view text) { return tryParseInt(text).value_or(0); }
int64_t parseLong(std::string_view text) { return parseWhole<int64_t>(text).value_or(0); }
float parseFloat(std::string_view text) { return tryParseFloat(text).value_or(0); }
double parseDouble(std::string_view text) { return parseReal<double>(text).value_or(0); }

bool parseBool(std::string_view text) {
    const auto is = [text](std::string_view word) {
        // Only the letters A to Z are lowered, and blanks are not trimmed, so " yes" is false.
        return std::ranges::equal(text, word, {}, [](char c) { return c >= 'A' && c <= 'Z' ? char(c + 32) : c; });
    };
    return is("yes") || is("true") || is("y") || is("1");
}

engine::Vector2 parseVector2(std::string_view text) {
    const engine::Vector3 v = parseVector3(text);
    return {v.x, v.y};
}

engine::Vector3 parseVector3(std::string_view text) {
    text = trimmed(text);
    // Without this the first part of "(1,2,3)" would be "(1", an unclosed bracket that parses as
    // 0.
    if (text.starts_with('(') && text.ends_with(')')) text = text.substr(1, text.size() - 2);
    engine::Vector3 result;
    for (int axis = 0; axis < 3; ++axis) {
        const size_t comma = std::min(text.find(','), text.size());
        result[axis] = parseFloat(text.substr(0, comma));
        // Stops at the end of the text, so missing parts are read as empty and become 0: "(1, 2)"
        // gives 1, 2, 0. Parts after the third are ignored.
        text.remove_prefix(std::min(comma + 1, text.size()));
    }
    return result;
}

// These four dereference the iterator they find, so values must hold at least one element.
float Min(std::span<const float> values) { return *std::ranges::min_element(values); }
float Max(std::span<const float> values) { return *std::ranges::max_element(values); }
int Min(std::span<const int> values) { return *std::ranges::min_element(values); }
int Max(std::span<const int> values) { return *std::ranges::max_element(values); }

// Squares the base for each binary digit of the exponent and multiplies it in where that digit is
// 1. For 2 to the power of 5, binary 101, the result goes from 1 to 2 and, with base 16, to 32.
double Pow(double base, int exponent) {
    double result = 1;
    for (; exponent > 0; exponent >>= 1, base *= base)
        if (exponent & 1) result *= base;
    return result;
}

engine::Vector2 GetUnitOnCircle(float degrees, float radius) {
    const float angle = Radians(degrees);
    return engine::Vector2{std::cos(angle), std::sin(angle)} * radius;
}

engine::Vector3 Map(const engine::Vector3& value, const engine::Vector3& istart, const engine::Vector3& istop,
                    const engine::Vector3& ostart, const engine::Vector3& ostop) {
    return {Map(value.x, istart.x, istop.x, ostart.x, ostop.x), Map(value.y, istart.y, istop.y, ostart.y, ostop.y),
            Map(value.z, istart.z, istop.z, ostart.z, ostop.z)};
}

int MapInt(int value, int leftMin, int leftMax, int rightMin, int rightMax) {
    // An empty source range would divide by zero below.
    if (leftMin == leftMax) return rightMin;
    // Widened to 64 bits since a product such as 100,000 times 100,000 does not fit an int. The
    // division drops the fraction: 1 from 0..3 to 0..10 gives 3. Nothing is clamped, so 12 from
    // 0..10 to 0..100 gives 120.
    const int64_t product = (int64_t(value) - leftMin) * (int64_t(rightMax) - rightMin);
    return int(product / (int64_t(leftMax) - leftMin) + rightMin);
}

bool Approximately(const engine::Vector4& a, const engine::Vector4& b) {
    return Approximately(a.x, b.x) && Approximately(a.y, b.y) && Approximately(a.z, b.z) && Approximately(a.w, b.w);
}
// Compares the parts, not the rotations: a quaternion and its negative turn alike but count as
// different here.
bool Approximately(const engine::Quaternion& a, const engine::Quaternion& b) {
    return Approximately(a.x, b.x) && Approximately(a.y, b.y) && Approximately(a.z, b.z) && Approximately(a.w, b.w);
}
bool Approximately(const engine::Color& a, const engine::Color& b) {
    return Approximately(a.r, b.r) && Approximately(a.g, b.g) && Approximately(a.b, b.b) && Approximately(a.a, b.a);
}

}  // namespace game::MathfExtensions
