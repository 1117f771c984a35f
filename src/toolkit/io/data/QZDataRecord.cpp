/*
 * Converts a single typed value to a JSON table of texts and back. The type name picks an
 * alternative of the variant, and layOut then names the entries for it; handed a TableWriter it
 * fills the table, handed a TableReader it fills the value, so both directions share one layout.
 * Numbers go through numberIn and the ToString functions, which do not depend on the locale. The
 * type, the variant's index and the position in the two tables below must stay the same number.
 */
#include "toolkit/io/data/QZDataRecord.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/core/Text.h"

namespace Tessera {

namespace {

using game::JsonValue;
using Record = QZDataRecord;

#define QZ_NAME(name, type) , #name
// Comes from the same list of kinds as the table of empty values, with the uninitialised state at
// position 0. These spellings are what is stored under "type", so changing one makes older data
// unreadable.
constexpr std::string_view allTypesStrings[] = {"Unintialised" QZ_DATA_KINDS(QZ_NAME)};
#undef QZ_NAME
#define QZ_EMPTY(name, type) \
    , type {}
// Decoding copies an entry from here to get a variant that already holds the right alternative.
// The entry for a curve is a null pointer, so decoded records do not share a curve.
const Record::Data kEmptyOfEachType[] = {std::monostate{} QZ_DATA_KINDS(QZ_EMPTY)};
#undef QZ_EMPTY

template <class T>
T numberIn(std::string_view written) {
    std::string text = engine::trimmed(written);
    // from_chars accepts no plus sign, so "+5" loses it. "+-5" keeps it and is refused below
    // instead of passing as -5.
    if (text.starts_with('+') && !text.starts_with("+-")) text.erase(0, 1);
    if constexpr (std::is_floating_point_v<T>) {
        // A single comma without a point is a decimal comma: "1,5" is 1.5, and "1,234" is 1.234.
        // Otherwise commas only group digits: "1,234.5" is 1234.5 and "1,234,567" is 1234567.
        const bool commaIsThePoint = std::ranges::count(text, ',') == 1 && text.find('.') == text.npos;
        text = engine::replaced(text, ",", commaIsThePoint ? "." : "");
    }
    T value{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // "300" for a byte ends here, as an overflow_error and not as an invalid_argument; callers
    // that catch errors have to expect both.
    if (error == std::errc::result_out_of_range)
        throw std::overflow_error("\"" + text + "\" is too large for its kind");
    // The whole text must be used up: for "12x" the reading stops after the 2, and the text is
    // refused.
    if (error != std::errc() || end != text.data() + text.size())
        throw std::invalid_argument("\"" + text + "\" is not a number of its kind");
    return value;
}

std::string printed(double value, std::chars_format format, int precision) {
    // Large enough for the calls below: fixed notation is asked for only when the value is under a
    // million.
    char buffer[64];
    return {buffer, std::to_chars(buffer, buffer + sizeof buffer, value, format, precision).ptr};
}

// from_chars reads these words back, so such values survive the way through JSON.
std::string nameOfNonNumber(double value) { return std::isnan(value) ? "NaN" : value > 0 ? "Infinity" : "-Infinity"; }

// --- The layout of each kind is said once, for a writer and a reader alike.

struct TableWriter {
    JsonValue::Table table;

    void operator()(const std::string& key, bool value) { table[key] = Record::BoolToString(value); }
    // A byte is also written as a number, 65 as "65" and not as a letter.
    void operator()(const std::string& key, std::integral auto value) { table[key] = std::to_string(value); }
    void operator()(const std::string& key, float value) { table[key] = Record::FloatToString(value); }
    void operator()(const std::string& key, double value) { table[key] = Record::DoubleToString(value); }
    void operator()(const std::string& key, WrapMode mode) { table[key] = Record::WrapModeToString(mode); }
    // Without a text the key is left out, so that no text and an empty text stay different.
    void operator()(const std::string& key, const std::optional<std::string>& text) {
        if (text) table[key] = *text;
    }
    void length(const std::vector<QZAnimationCurve::Keyframe>& keys) { (*this)("length", keys.size()); }
};

struct TableReader {
    const JsonValue& table;

    const std::string& textAt(const std::string& key) const {
        if (const std::string* text = table[key].as<std::string>()) return *text;
        throw std::invalid_argument("the record has no text under \"" + key + "\"");
    }
    void operator()(const std::string& key, bool& value) const { value = Record::StringToBool(textAt(key)); }
    template <class Number>
    void operator()(const std::string& key, Number& value) const {
        value = numberIn<Number>(textAt(key));
    }
    void operator()(const std::string& key, WrapMode& mode) const {
        mode = Record::StringToWrapMode(table[key].empty() ? "" : textAt(key));
    }
    void operator()(const std::string& key, std::optional<std::string>& text) const {
        if (!table[key].empty()) text = textAt(key);
    }
    void length(std::vector<QZAnimationCurve::Keyframe>& keys) const {
        const int count = numberIn<int>(textAt("length"));
        // Every key takes five entries, so a true count is always below the size of the table: two
        // keys come with 14 entries. The check keeps a false count from claiming a lot of memory
        // in resize.
        if (count < 0 || std::size_t(count) > table.as<JsonValue::Table>()->size())
            throw std::invalid_argument("the curve cannot have " + std::to_string(count) + " keys");
        keys.resize(std::size_t(count));
    }
};

void layOutCurve(auto& entry, QZAnimationCurve& curve) {
    // Must come first: a reader sizes the keys here, and the loop below runs over that size. A
    // writer only notes the number.
    entry.length(curve.keys);
    entry("preWrapMode", curve.preWrapMode);
    entry("postWrapMode", curve.postWrapMode);
    for (std::size_t i = 0; i < curve.keys.size(); ++i) {
        const std::string key = "k" + std::to_string(i);
        entry(key + "_time", curve.keys[i].time);
        entry(key + "_value", curve.keys[i].value);
        entry(key + "_inTangent", curve.keys[i].inTangent);
        entry(key + "_outTangent", curve.keys[i].outTangent);
        entry(key + "_tangentMode", curve.keys[i].tangentMode);
    }
}

template <class T>
void layOut(auto& entry, T& value) {
    if constexpr (std::is_same_v<T, std::shared_ptr<QZAnimationCurve>>) {
        // A reader starts with a null pointer and needs a curve to fill; for a writer, a missing
        // curve is written as one without keys.
        if (!value) value = std::make_shared<QZAnimationCurve>();
        layOutCurve(entry, *value);
    } else if constexpr (requires { value.r; }) {
        entry("r", value.r), entry("g", value.g), entry("b", value.b), entry("a", value.a);
    } else if constexpr (requires { value.x; }) {
        entry("x", value.x), entry("y", value.y);
        if constexpr (requires { value.z; }) entry("z", value.z);
        if constexpr (requires { value.w; }) entry("w", value.w);
    } else if constexpr (!std::is_same_v<T, std::monostate>) {
        entry("data", value);
    }
}

}  // namespace

QZDataRecord QZDataRecord::FromHashtable(const JsonValue& table) {
    QZDataRecord record;
    record.DecodeFromCollection(table);
    return record;
}

void QZDataRecord::SetValue(Data value) {
    data = std::move(value);
    // The type follows from the alternative that the variant now holds, so the two agree after
    // every call.
    type = DataType(data.index());
}

JsonValue QZDataRecord::EncodeToCollection() const {
    TableWriter writer;
    writer.table["type"] = std::string(allTypesStrings[int(type)]);
    // Leaves before the check below, because decoding an unknown type keeps the older value in
    // data.
    if (type == DataType::Unintialised) return writer.table;
    if (DataType(data.index()) != type) throw std::invalid_argument("the record's value is not of its type");
    // The value is taken as a copy: layOut needs something it may change, and this method is
    // const.
    std::visit([&](auto value) { layOut(writer, value); }, data);
    return writer.table;
}

void QZDataRecord::DecodeFromCollection(const JsonValue& table) {
    const std::string* name = table["type"].as<std::string>();
    // A missing or unknown type name is no error; the record becomes uninitialised.
    type = StringToDataType(name ? *name : "");
    if (type == DataType::Unintialised) return;
    const TableReader reader{table};
    // Filled apart from the record and moved in only when complete, so an entry that throws leaves
    // no half-read value in data.
    Data read = kEmptyOfEachType[int(type)];
    std::visit([&](auto& value) { layOut(reader, value); }, read);
    data = std::move(read);
}

QZDataRecord::DataType QZDataRecord::StringToDataType(std::string_view text) {
    const auto found = std::ranges::find(allTypesStrings, text);
    return found == std::end(allTypesStrings) ? DataType::Unintialised : DataType(found - allTypesStrings);
}

bool QZDataRecord::StringToBool(std::string_view text) {
    // Blanks around the word and its case do not matter: " TRUE " is true, but "1" throws.
    const std::string word = engine::lowered(engine::trimmed(text));
    if (word != "true" && word != "false") throw std::invalid_argument("\"" + word + "\" is neither true nor false");
    return word == "true";
}

std::int16_t QZDataRecord::StringToShort(std::string_view text) { return numberIn<std::int16_t>(text); }
std::int32_t QZDataRecord::StringToInt(std::string_view text) { return numberIn<std::int32_t>(text); }
std::int64_t QZDataRecord::StringToLong(std::string_view text) { return numberIn<std::int64_t>(text); }
float QZDataRecord::StringToFloat(std::string_view text) { return numberIn<float>(text); }
double QZDataRecord::StringToDouble(std::string_view text) { return numberIn<double>(text); }
std::uint8_t QZDataRecord::StringToByte(std::string_view text) { return numberIn<std::uint8_t>(text); }

WrapMode QZDataRecord::StringToWrapMode(std::string_view text) {
    // The name must match exactly. Unlike a bad number, an unknown one is not refused but gives
    // the default mode.
    for (const auto& [name, value] : enumNames(WrapMode()).members())
        if (name == text) return WrapMode(value);
    return WrapMode::Default;
}

// Writes a float with seven significant digits and at most nine decimals, without an exponent and
// always with a point: 0.1 gives "0.1", 5 gives "5." and 12345678 gives "12345680.". Anything that
// rounds to zero at nine decimals gives "0.".
std::string QZDataRecord::FloatToString(float value) {
    constexpr int kDigits = 7, kDecimals = 9;
    if (!std::isfinite(value)) return nameOfNonNumber(value);
    // Rounding to seven digits happens here, in scientific notation, where the digits and the
    // exponent can be taken apart: 12345678 becomes "1.234568e+07", whose exponent 7 asks for one
    // more zero behind the seven digits.
    const std::string rounded = printed(value, std::chars_format::scientific, kDigits - 1);
    const std::size_t e = rounded.find('e');
    // In a large number a double would fill the places beyond the seventh with digits of its own.
    if (const int zeros = numberIn<int>(rounded.substr(e + 1)) - (kDigits - 1); zeros >= 0)
        return engine::replaced(rounded.substr(0, e), ".", "") + std::string(std::size_t(zeros), '0') + ".";
    std::string text = printed(numberIn<double>(rounded), std::chars_format::fixed, kDecimals);
    // Only zeros at the end go and the point stays, so 5 turns from "5.000000000" into "5.".
    text.erase(text.find_last_not_of('0') + 1);
    // Negative zero, and small negative values that were rounded away, lose their sign.
    return text == "-0." ? "0." : text;
}

std::string QZDataRecord::DoubleToString(double value) {
    if (!std::isfinite(value)) return nameOfNonNumber(value);
    // Fifteen digits hide the noise of binary fractions: 0.1 + 0.2 gives "0.3". Large values get
    // an exponent with a capital letter, as in "1E+20".
    return engine::replaced(printed(value, std::chars_format::general, 15), "e", "E");
}

}  // namespace Tessera
