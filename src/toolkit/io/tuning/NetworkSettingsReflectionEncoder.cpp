/*
 * Reads and writes the fields of one chosen component through its type's field table, so values
 * travel as a NodeTable without code for each component type. created() finds the component by
 * componentType and takes a first reading; after that current() does the reading for both Encode
 * and HasUpdated, while Decode writes. lastValues holds what created() or Encode last read, and
 * HasUpdated compares against it. carrierOf decides which fields take part: those without a
 * carrier are left out.
 */
#include "toolkit/io/tuning/NetworkSettingsReflectionEncoder.h"

#include <cstring>
#include <optional>

#include "engine/core/Log.h"

namespace Tessera {

COMPONENT(NetworkSettingsReflectionEncoder) {
    BASE(NetworkSettingsNode);
    FIELD(componentType);
}

namespace {

/// A value of the kind that carries this field, if one does.
std::optional<NodeValue> carrierOf(const FieldRow& row) {
    // std::int64_t is long on some platforms and long long on others, so both have a row and share
    // one carrier.
    static const std::pair<const FieldKind*, NodeValue> carriers[] = {
        {&fieldKind<bool>(), false},
        {&fieldKind<unsigned char>(), std::uint8_t{}},
        {&fieldKind<int>(), std::int32_t{}},
        {&fieldKind<unsigned>(), std::uint32_t{}},
        {&fieldKind<std::int64_t>(), std::int64_t{}},
        {&fieldKind<long long>(), std::int64_t{}},
        {&fieldKind<float>(), 0.0f},
        {&fieldKind<double>(), 0.0},
        {&fieldKind<Vector2>(), Vector2Serializable()},
        {&fieldKind<Vector3>(), Vector3Serializable()},
        {&fieldKind<Vector4>(), Vector4Serializable()},
        {&fieldKind<Quaternion>(), QuaternionSerializable()},
        {&fieldKind<Rect>(), RectSerializable()},
    };
    // Enumerations are told by the class of their kind, since the list compares kinds by address
    // and has no row for them.
    if (dynamic_cast<const engine::detail::EnumKind*>(row.kind)) return EnumValue{};
    for (const auto& [kind, carrier] : carriers)
        if (kind == row.kind) return carrier;
    return {};
}

template <class T>
void record(T& value, const void* field) {
    if constexpr (isSerializableType<T>)
        value = *static_cast<const typename T::Value*>(field);
    else
        std::memcpy(&value, field, sizeof value);
}

template <class T>
void store(void* field, const T& value) {
    if constexpr (isSerializableType<T>)
        std::visit([&](const auto& restored) { store(field, restored); }, value.Restore());
    else
        std::memcpy(field, &value, sizeof value);
}

/// An enumeration must have the member: code that tells its members apart counts on that.
bool fits(const NodeValue& value, const FieldRow& row) {
    // Nothing is converted: an int32 for an unsigned field is refused. An enumeration value whose
    // written form holds only digits and minus signs, such as "7", counts as having no member and
    // is refused too.
    const std::optional<NodeValue> carrier = carrierOf(row);
    if (!carrier || carrier->index() != value.index()) return false;
    const EnumValue* member = std::get_if<EnumValue>(&value);
    const auto isNumber = [](const std::string& name) { return name.find_first_not_of("-0123456789") == name.npos; };
    return !member || !isNumber(row.kind->write(member));
}

}  // namespace

void NetworkSettingsReflectionEncoder::created() {
    // The first matching component wins; later ones are passed over.
    if (const TypeInfo* type = TypeInfo::named(componentType))
        for (Component* each : object().components())
            if (!component && each->type().is(*type)) component = each;
    if (!component) log::error(object().path() + " has no component \"" + componentType + "\" to tune");
    lastValues = current();
}

NodeTable NetworkSettingsReflectionEncoder::current() const {
    NodeTable table;
    if (!component) return table;
    for (const FieldRow& row : component->type().fields) {
        std::optional<NodeValue> value = carrierOf(row);
        if (!value) continue;
        const void* field = row.address(static_cast<Object*>(component.get()));
        std::visit([&](auto& held) { record(held, field); }, *value);
        table[std::string(row.name)] = *value;
    }
    return table;
}

// Names that match no field are ignored, and fields absent from the table keep their values. A
// value that does not fit throws midway, with the earlier fields already written. lastValues stays
// as it was, so HasUpdated reports the change until the next Encode.
void NetworkSettingsReflectionEncoder::Decode(const NodeTable& table) {
    for (const FieldRow& row : component->type().fields) {
        const NodeValue* value = table.find(std::string(row.name));
        if (!value) continue;
        if (!fits(*value, row)) throw std::invalid_argument("no fitting value for " + std::string(row.name));
        void* field = row.address(static_cast<Object*>(component.get()));
        std::visit([&](const auto& held) { store(field, held); }, *value);
    }
}

bool NetworkSettingsReflectionEncoder::HasUpdated() const {
    for (const auto& [name, value] : current()) {
        const NodeValue* last = lastValues.find(name);
        if (!last || !isNearlyEqual(*last, value)) return true;
    }
    return false;
}

}  // namespace Tessera
