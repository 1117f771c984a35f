#pragma once
#include <netinet/in.h>

#include <compare>
#include <cstdint>
#include <string>
#include <utility>

namespace Tessera {

/// An IPv4 address and a port.
struct EndPoint {
    std::uint32_t address = 0;  // 0 is every address of this machine
    int port = 0;

    /// Takes only numbers, as in "127.0.0.1"; throws std::invalid_argument.
    static EndPoint parse(const std::string& address, int port);
    static EndPoint of(const sockaddr_in& native) { return {ntohl(native.sin_addr.s_addr), ntohs(native.sin_port)}; }
    /// Throws std::invalid_argument if the port is none.
    sockaddr_in native() const;

    friend auto operator<=>(const EndPoint&, const EndPoint&) = default;
};

/// Owns a descriptor that never blocks. What goes wrong is thrown as a std::system_error.
class Socket {
public:
    Socket() = default;
    explicit Socket(int descriptor) : descriptor_(descriptor) {}
    Socket(Socket&& other) noexcept : descriptor_(std::exchange(other.descriptor_, -1)) {}
    ~Socket();

    /// SOCK_STREAM or SOCK_DGRAM.
    static Socket open(int type);
    /// At one address of this machine, or at all of them; port 0 takes a free one.
    void bind(int port, std::uint32_t address = 0) const;
    void listen(int port, std::uint32_t address = 0) const;

    explicit operator bool() const { return descriptor_ >= 0; }
    int descriptor() const { return descriptor_; }
    int localPort() const;
    int option(int name) const;

private:
    int descriptor_ = -1;
};

}  // namespace Tessera
