/*
 * Packs a NodeMessage into bytes and unpacks it again, and compares single values. Encoding
 * appends to one string; decoding moves a string_view forward, each take function removing what it
 * read from the front, so reads must run in exactly the order of the writes. The variant indices
 * serve as tags on the wire, which ties both directions to the order of the types in NodeValue.
 */
#include "toolkit/io/tuning/NodeData.h"

#include <utility>

#include "toolkit/io/net/LittleEndian.h"

namespace Tessera {

namespace {

// The text "ab" becomes the bytes 02 00 00 00 61 62.
void appendText(std::string& bytes, const std::string& text) {
    appendBytes(bytes, std::uint32_t(text.size()));
    bytes += text;
}

std::string takeText(std::string_view& bytes) { return std::string(takeBytes(bytes, takeValue<std::uint32_t>(bytes))); }

template <class T>
void append(std::string& bytes, const T& value) {
    if constexpr (isSerializableType<T>)
        std::visit([&](const auto& restored) { appendBytes(bytes, restored); }, value.Restore());
    else
        appendBytes(bytes, value);
}

template <class T>
T take(std::string_view& bytes) {
    if constexpr (isSerializableType<T>)
        return T(takeValue<typename T::Value>(bytes));
    else
        return takeValue<T>(bytes);
}

// Turns a runtime tag into a compile-time type by counting Tag up from 1 until the two agree: 10
// gives a float. With 18 kinds, a tag of 18 or more reaches the end and throws.
template <std::size_t Tag = 1>
NodeValue takeTagged(std::string_view& bytes, std::size_t tag) {
    if (tag == 0) return takeValue<std::uint8_t>(bytes) != 0;  // not every byte is a bool
    if constexpr (Tag == std::variant_size_v<NodeValue>)
        throw std::invalid_argument("the message holds an unknown kind of value");
    else if (tag == Tag)
        return NodeValue(std::in_place_index<Tag>, take<std::variant_alternative_t<Tag, NodeValue>>(bytes));
    else
        return takeTagged<Tag + 1>(bytes, tag);
}

std::vector<NodeData> takeNodes(std::string_view& bytes) {
    std::vector<NodeData> nodes;
    for (auto count = takeValue<std::uint32_t>(bytes); count > 0; --count) {
        NodeData& node = nodes.emplace_back();
        node.nodeId = takeText(bytes);
        for (auto entries = takeValue<std::uint32_t>(bytes); entries > 0; --entries) {
            // Key and value need two statements: in a single assignment C++ evaluates the right
            // side first, which would read the value before its key.
            NodeValue& value = node.data[takeText(bytes)];
            value = takeTagged(bytes, takeValue<std::uint8_t>(bytes));
        }
    }
    return nodes;
}

template <class T>
bool nearlyEqual(const T& one, const T& other) {
    if constexpr (std::is_same_v<T, float>)
        return engine::approximately(one, other);
    else
        return one == other;
}

}  // namespace

// The index check comes first because std::get throws when the other value holds a different kind.
// An int32 5 and a float 5 are therefore unequal.
bool isNearlyEqual(const NodeValue& one, const NodeValue& other) {
    return one.index() == other.index() &&
           std::visit([&]<class T>(const T& value) { return nearlyEqual(value, std::get<T>(other)); }, one);
}

std::string encodeNodeMessage(const NodeMessage& message) {
    std::string bytes(1, char(message.index()));
    if (const std::string* command = std::get_if<std::string>(&message)) {
        appendText(bytes, *command);
        return bytes;
    }
    const auto& nodes = std::get<std::vector<NodeData>>(message);
    appendBytes(bytes, std::uint32_t(nodes.size()));
    for (const NodeData& node : nodes) {
        appendText(bytes, node.nodeId);
        appendBytes(bytes, std::uint32_t(node.data.size()));
        for (const auto& [key, value] : node.data) {
            appendText(bytes, key);
            bytes += char(value.index());
            std::visit([&](const auto& held) { append(bytes, held); }, value);
        }
    }
    return bytes;
}

NodeMessage decodeNodeMessage(std::string_view bytes) {
    // Kind 0 is a command and 1 a list of nodes, the variant indices that encodeNodeMessage
    // writes.
    const auto kind = takeValue<std::uint8_t>(bytes);
    if (kind > 1) throw std::invalid_argument("the message is neither a command nor a list of nodes");
    NodeMessage message = kind == 0 ? NodeMessage(takeText(bytes)) : NodeMessage(takeNodes(bytes));
    if (!bytes.empty()) throw std::invalid_argument("bytes are left over after the message");
    return message;
}

}  // namespace Tessera
