#pragma once
#include <bit>
#include <cstring>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>

namespace Tessera {

static_assert(std::endian::native == std::endian::little, "values go over the wire as they lie in memory");

template <class T>
requires std::is_trivially_copyable_v<T>
void appendBytes(std::string& bytes, const T& value) {
    bytes.append(reinterpret_cast<const char*>(&value), sizeof value);
}

/// Takes so many from the front; throws when there are fewer.
inline std::string_view takeBytes(std::string_view& bytes, std::size_t count) {
    if (bytes.size() < count) throw std::invalid_argument("the message ends too early");
    const std::string_view taken = bytes.substr(0, count);
    bytes.remove_prefix(count);
    return taken;
}

template <class T>
requires std::is_trivially_copyable_v<T> T takeValue(std::string_view& bytes) {
    T value;
    std::memcpy(static_cast<void*>(&value), takeBytes(bytes, sizeof value).data(), sizeof value);
    return value;
}

}  // namespace Tessera
