#pragma once
#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/core/OrderedMap.h"
#include "toolkit/io/tuning/EngineSerializableType.h"

namespace Tessera {

/// A member of an enumeration, by its number.
enum class EnumValue : std::int32_t {};

/// The order is that of the tags on the wire and in the data file: add at the end.
using NodeValue =
    std::variant<bool, std::int8_t, std::uint8_t, std::int16_t, std::uint16_t, std::int32_t, std::uint32_t,
                 std::int64_t, std::uint64_t, char16_t, float, double, EnumValue, Vector2Serializable,
                 Vector3Serializable, Vector4Serializable, QuaternionSerializable, RectSerializable>;
using NodeTable = engine::OrderedMap<std::string, NodeValue>;

/// Throws when the key is missing or holds another kind.
template <class T>
T valueAt(const NodeTable& table, const std::string& key) {
    const NodeValue* value = table.find(key);
    if (!value || !std::holds_alternative<T>(*value)) throw std::invalid_argument("no fitting value for " + key);
    return std::get<T>(*value);
}

/// Of one kind and equal; single floats, also those inside vectors and the like, only nearly.
bool isNearlyEqual(const NodeValue& one, const NodeValue& other);

/// The values of one tuned component.
struct NodeData {
    std::string nodeId;
    NodeTable data;
};

/// What the editor sends: a command, or values. The data file holds one message of values.
///
/// Little-endian. A byte says which of the two it is. A text is a 32-bit length and UTF-8; a list a 32-bit count and
/// its entries; a node its id and a list of key, tag and value.
using NodeMessage = std::variant<std::string, std::vector<NodeData>>;
std::string encodeNodeMessage(const NodeMessage& message);
/// Throws unless the bytes are just one whole message.
NodeMessage decodeNodeMessage(std::string_view bytes);

}  // namespace Tessera
