/*
 * Turns the text of content into field values and back. Plain types have a pair of parseField and
 * printField; enumerations and references have kinds that work on the bare address of a field.
 * readRecord takes the lines below a node one by one, finds the field row for each key and lets
 * the row's kind read the line, with a Resolver to find what references name. The parsers know
 * nothing of files and throw invalid_argument; readRecordField adds the key and the line to such
 * an error.
 */
#include "engine/data/Field.h"

#include <array>
#include <charconv>
#include <cstring>
#include <stdexcept>

#include "engine/core/Component.h"
#include "engine/core/Layers.h"

namespace engine {
namespace {

std::string trimmedField(std::string_view text) {
    const auto first = text.find_first_not_of(" \t");
    return first == text.npos ? "" : std::string(text.substr(first, text.find_last_not_of(" \t") - first + 1));
}

// An empty text gives no pieces, and a separator at the very end adds none: "a," is one piece. One
// in the middle does count: "a,,b" is three, the second empty.
std::vector<std::string> splitField(std::string_view text, char separator) {
    std::vector<std::string> pieces;
    while (!text.empty()) {
        const std::string_view piece = text.substr(0, text.find(separator));
        text.remove_prefix(std::min(text.size(), piece.size() + 1));
        pieces.push_back(trimmedField(piece));
    }
    return pieces;
}

/// Numbers with blanks (or commas) between them.
template <std::size_t N>
std::array<float, N> readNumbers(const std::string& text, const char* form, std::size_t least = N) {
    // Starts as zeros, so numbers that the text may leave out are 0: with `least` 2, "0.5 1" gives
    // 0.5, 1, 0, 0.
    std::array<float, N> numbers{};
    std::size_t count = 0;
    const char *at = text.data(), *end = at + text.size();
    for (;;) {
        while (at != end && (*at == ' ' || *at == ',' || *at == '\t')) ++at;
        if (at == end) break;
        // Stands after the skipping of blanks, so that blanks at the end are not taken for one
        // number too many, and before the write, which would otherwise go past the array.
        if (count == N) throw std::invalid_argument("\"" + text + "\" is longer than " + form);
        const auto [next, error] = std::from_chars(at, end, numbers[count++]);
        if (error != std::errc()) throw std::invalid_argument("\"" + text + "\" is not " + form);
        at = next;
    }
    if (count < least) throw std::invalid_argument("\"" + text + "\" is shorter than " + form);
    return numbers;
}

template <class... Numbers>
std::string printNumbers(Numbers... numbers) {
    // Each argument goes through its own printField, so it may be a whole vector as well as a
    // number.
    std::string text;
    ((text += (text.empty() ? "" : " ") + printField(numbers)), ...);
    return text;
}

}  // namespace

// --- Plain kinds

template <class T>
void parseNumber(const std::string& text, T& value) {
    // Read into a local first, so a bad text leaves the field as it was. The whole text has to be
    // used up: an int takes neither "1.5" nor "12 ", nor a number too large for it.
    T number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size())
        throw std::invalid_argument("\"" + text + "\" is not a number of the kind wanted here");
    value = number;
}

template <class T>
std::string printNumber(T value) {
    // to_chars writes the shortest form that reads back as the same value, which fits well into 64
    // characters. It adds no closing zero, so the string is built from the two ends.
    char buffer[64];
    return {buffer, std::to_chars(buffer, buffer + sizeof buffer, value).ptr};
}

// An unsigned char is a number here and not a letter: "200" gives 200, and "256" is refused as out
// of range.
#define ENGINE_NUMBER_FIELD(T)                                                       \
    void parseField(const std::string& text, T& value) { parseNumber(text, value); } \
    std::string printField(T value) { return printNumber(value); }
ENGINE_NUMBER_FIELD(int)
ENGINE_NUMBER_FIELD(unsigned)
ENGINE_NUMBER_FIELD(long)
ENGINE_NUMBER_FIELD(long long)
ENGINE_NUMBER_FIELD(unsigned char)
ENGINE_NUMBER_FIELD(float)
ENGINE_NUMBER_FIELD(double)

void parseField(const std::string& text, bool& value) {
    // Compared exactly, so "Yes" is refused, unlike the names of enumerations, where case does not
    // matter.
    if (text == "yes" || text == "true" || text == "1") return void(value = true);
    if (text == "no" || text == "false" || text == "0") return void(value = false);
    throw std::invalid_argument("\"" + text + "\" is neither yes nor no");
}
std::string printField(bool value) { return value ? "yes" : "no"; }

void parseField(const std::string& text, std::string& value) { value = text; }
std::string printField(const std::string& value) { return value; }

void parseField(const std::string& text, Name& value) { value = text; }
std::string printField(const Name& value) { return value.text(); }

void parseField(const std::string& text, Vector2& value) {
    const auto n = readNumbers<2>(text, "two numbers");
    value = {n[0], n[1]};
}
std::string printField(const Vector2& v) { return printNumbers(v.x, v.y); }

void parseField(const std::string& text, Vector3& value) {
    const auto n = readNumbers<3>(text, "three numbers");
    value = {n[0], n[1], n[2]};
}
std::string printField(const Vector3& v) { return printNumbers(v.x, v.y, v.z); }

void parseField(const std::string& text, Vector4& value) {
    const auto n = readNumbers<4>(text, "four numbers");
    value = {n[0], n[1], n[2], n[3]};
}
std::string printField(const Vector4& v) { return printNumbers(v.x, v.y, v.z, v.w); }

void parseField(const std::string& text, Rect& value) {
    const auto n = readNumbers<4>(text, "four numbers: left, bottom, width, height");
    value = {n[0], n[1], n[2], n[3]};
}
std::string printField(const Rect& r) { return printNumbers(r.x, r.y, r.width, r.height); }

void parseField(const std::string& text, Bounds& value) {
    const auto n = readNumbers<6>(text, "six numbers: the middle and half the size");
    value = {{n[0], n[1], n[2]}, {n[3], n[4], n[5]}};
}
// The middle and the half size print three numbers each, which together make the six that
// parseField expects.
std::string printField(const Bounds& b) { return printNumbers(b.center, b.extents); }

void parseField(const std::string& text, Quaternion& value) {
    const auto n = readNumbers<3>(text, "three angles");
    value = Quaternion::euler(n[0], n[1], n[2]);
}
std::string printField(const Quaternion& q) { return printField(q.eulerAngles()); }

void parseField(const std::string& text, Color& value) {
    if (!text.starts_with('#')) {
        const auto n = readNumbers<4>(text, "a colour: #rrggbb, #rrggbbaa or three or four numbers from 0 to 1", 3);
        value = {n[0], n[1], n[2], splitField(text, ' ').size() > 3 ? n[3] : 1};
        return;
    }
    // The digits are read as one number to base 16. The check of the size is needed besides, since
    // from_chars would take "#fff" as well.
    std::uint32_t bits = 0;
    const auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), bits, 16);
    if (error != std::errc() || end != text.data() + text.size() || (text.size() != 7 && text.size() != 9))
        throw std::invalid_argument("\"" + text + "\" is not a colour: #rrggbb or #rrggbbaa");
    // Without an alpha the colour is moved up one byte and made opaque: #ff8000 becomes ff8000ff,
    // and the channels are 1, about 0.502, 0 and 1.
    if (text.size() == 7) bits = bits << 8 | 255;
    const auto channel = [&](int shift) { return float(bits >> shift & 255) / 255; };
    value = {channel(24), channel(16), channel(8), channel(0)};
}
std::string printField(const Color& c) { return printNumbers(c.r, c.g, c.b, c.a); }

void parseField(const std::string& text, Curve& value) {
    // "0 0, 1 1": times and values with smooth slopes; "0 0 0 2, 1 1 0 0" gives the slopes, too.
    std::vector<std::string> keys = splitField(text, ',');
    Curve::Wrap wrap = Curve::Wrap::hold;
    // The word for the wrap has to be last and is removed before the keys are read, as it is no
    // number. "0 0, 1 1, loop" leaves two keys.
    if (!keys.empty() && (keys.back() == "loop" || keys.back() == "pingPong")) {
        wrap = keys.back() == "loop" ? Curve::Wrap::loop : Curve::Wrap::pingPong;
        keys.pop_back();
    }
    // Not a number marks a slope that the text did not give. Zero could not serve, since it is a
    // valid slope.
    constexpr float kNone = std::numeric_limits<float>::quiet_NaN();
    value = Curve({}, wrap, wrap);
    for (const std::string& key : keys) {
        const auto n = readNumbers<4>(key, "a key: time, value and perhaps the slopes before and after it", 2);
        const bool hasSlopes = splitField(key, ' ').size() == 4;
        value.addKey({n[0], n[1], hasSlopes ? n[2] : kNone, hasSlopes ? n[3] : kNone});
    }
    // Runs only when every key has been added, and leaves the keys with given slopes alone.
    for (std::size_t i = 0; i < value.keys().size(); ++i)
        if (std::isnan(value.keys()[i].in)) value.smoothKey(int(i));
}
std::string printField(const Curve& curve) {
    std::vector<std::string> keys;
    // The slopes are always written, so computed ones come back as given ones and are not smoothed
    // again.
    for (const Curve::Key& key : curve.keys()) keys.push_back(printNumbers(key.time, key.value, key.in, key.out));
    if (curve.after != Curve::Wrap::hold) keys.push_back(curve.after == Curve::Wrap::loop ? "loop" : "pingPong");
    return detail::joinEntries(keys);
}

void parseField(const std::string& text, LayerMask& value) {
    LayerMask mask;
    // The layers are joined bit by bit, so a repeated name does no harm, and an empty text gives
    // an empty mask.
    for (const std::string& name : splitField(text, ',')) mask.bits |= name == "all" ? ~0u : layerNamed(name).bits;
    value = mask;
}
std::string printField(const LayerMask& mask) {
    std::vector<std::string> names;
    // A bit whose layer has no name is left out, since no text could stand for it.
    for (int layer = 0; layer < 32; ++layer)
        if (mask.has(layer) && !Layers::current().name(layer).empty()) names.push_back(Layers::current().name(layer));
    return detail::joinEntries(names);
}

// --- The others

void FieldKind::assign(void* field, const Value& value) const {
    // The value takes the same way as content, through its text and read(). A text alone has no
    // place in a scene from which a path could start, so this resolver refuses each reference.
    struct NoReferences : Resolver {
        Object* find(std::string_view reference, const TypeInfo&, const Outline&) override {
            throw std::invalid_argument("\"" + std::string(reference) +
                                        "\" leads nowhere here: give the object itself");
        }
    } resolver;
    Outline node;
    node.text = value.toText();
    // One file name shared by all calls; it takes the place of a path in errors about such values.
    static const auto file = std::make_shared<const std::string>("a value given in code");
    node.file = file;
    read(field, node, resolver);
}

namespace detail {

void EnumKind::read(void* field, const Outline& node, Resolver&) const {
    const std::optional<int> value = names_.value(node.text);
    if (!value) {
        std::vector<std::string> members;
        for (const EnumNames::Member& member : names_.members()) members.push_back(member.name);
        throw ContentError(node, "\"" + node.text + "\" is none of " + joinEntries(members));
    }
    // The field is known only by its address. Copying an int's bytes is right for enumerations of
    // ENUM, as an enum class has int beneath it unless it says otherwise.
    std::memcpy(field, &*value, sizeof(int));
}

std::string EnumKind::write(const void* field) const {
    int value;
    std::memcpy(&value, field, sizeof value);
    return names_.name(value);
}

void EnumKind::copy(void* to, const void* from, const CopyMap&) const { std::memcpy(to, from, sizeof(int)); }

void RefKind::read(void* field, const Outline& node, Resolver& resolver) const {
    // An empty text and "none" both clear the reference without asking the resolver. It gets the
    // wanted type and the node, too, to judge the name by them.
    Object* found = node.text.empty() || node.text == "none" ? nullptr : resolver.find(node.text, type_, node);
    *static_cast<AnyRef*>(field) = AnyRef(found);
}

std::string RefKind::write(const void* field) const {
    const Object* target = static_cast<const AnyRef*>(field)->object();
    // A blueprint is written by name with the @ that content uses, an object in the scene by its
    // path. A component gives the path of its object, without its own type.
    if (const auto* object = dynamic_cast<const SceneObject*>(target))
        return object->isBlueprint() ? "@" + object->name : object->path();
    if (const auto* component = dynamic_cast<const Component*>(target)) return component->object().path();
    if (const auto* asset = dynamic_cast<const Asset*>(target)) return asset->name;
    return "none";
}

// The map has its say before the reference is stored, so the copy may point to another object than
// the original does.
void RefKind::copy(void* to, const void* from, const CopyMap& map) const {
    *static_cast<AnyRef*>(to) = map.mapped(*static_cast<const AnyRef*>(from));
}

void RefKind::assign(void* field, const Value& value) const {
    // Takes the object itself, with no detour through text. An empty value clears the reference;
    // one that holds something other than an object is refused.
    if (!value.empty() && !value.object())
        throw std::invalid_argument("\"" + value.toText() + "\" is no " + std::string(type_.name));
    *static_cast<AnyRef*>(field) = AnyRef(value.object());
}

void readRecordField(const TypeInfo& type, void* record, const Outline& node, const Outline& line, Resolver& resolver) {
    const FieldRow* row = type.field(line.key);
    if (!row) throw ContentError(line, std::string(type.name) + " has no field \"" + line.key + "\"");
    // Compares addresses, so `line` must be the very child of `node` and not a copy of it. The
    // first line with a key finds itself; a second one finds the first and is reported.
    if (const Outline* first = node.child(line.key); first != &line)
        throw ContentError(line, line.key + " is set already, in line " + std::to_string(first->line));
    try {
        row->kind->read(row->address(record), line, resolver);
    } catch (const ContentError&) { throw; } catch (const std::exception& error) {
        // A ContentError passes unchanged, as it already names its own line, perhaps one deeper
        // down. Others get the key and this line.
        throw ContentError(line, line.key + ": " + error.what());
    }
    if (!row->naming.empty())
        for (const Outline& entry : listEntries(line)) {
            // An entry may be a record of its own; then the name stands in its line "key",
            // otherwise the entry is the name.
            const Outline* key = entry.child("key");
            resolver.mention(row->naming, key ? *key : entry);
        }
}

void readRecord(const TypeInfo& type, void* record, const Outline& node, Resolver& resolver) {
    // A field without a line is not touched and keeps the value it had before.
    for (const Outline& line : node.children) readRecordField(type, record, node, line, resolver);
}

std::string writeRecord(const TypeInfo& type, const void* record) {
    std::string text = "{";
    for (const FieldRow& row : type.fields)
        text += std::string(text.size() > 1 ? "; " : "") + std::string(row.name) + " " +
                row.kind->write(row.address(const_cast<void*>(record)));
    return text + "}";
}

void copyRecordReferences(const TypeInfo& type, void* to, const void* from, const CopyMap& map) {
    // Both records must be of this type, as one row gives the address in each. The kind of the
    // field decides how it is copied.
    for (const FieldRow& row : type.fields) row.kind->copy(row.address(to), row.address(const_cast<void*>(from)), map);
}

std::vector<Outline> listEntries(const Outline& node) {
    // Lines below the node win over text on its own line. From "a, b" come two entries, which take
    // over line and file so that errors about them can still say where they stand.
    if (!node.children.empty()) return node.children;
    std::vector<Outline> entries;
    for (std::string& text : splitField(node.text, ',')) {
        Outline& entry = entries.emplace_back();
        entry.text = std::move(text);
        entry.line = node.line;
        entry.file = node.file;
    }
    return entries;
}

// The blank after the comma is lost again in splitField, which trims its pieces, so "a, b" comes
// back as "a" and "b".
std::string joinEntries(const std::vector<std::string>& entries) {
    std::string text;
    for (const std::string& entry : entries) text += (text.empty() ? "" : ", ") + entry;
    return text;
}

}  // namespace detail
}  // namespace engine
