#include "toolkit/io/net/Socket.h"

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <stdexcept>
#include <system_error>

namespace Tessera {

namespace {

int succeeding(int result, const std::string& what) {
    if (result < 0) throw std::system_error(errno, std::generic_category(), what);
    return result;
}

}  // namespace

EndPoint EndPoint::parse(const std::string& address, int port) {
    sockaddr_in native = EndPoint{0, port}.native();
    if (inet_pton(AF_INET, address.c_str(), &native.sin_addr) != 1)
        throw std::invalid_argument("\"" + address + "\" is no address such as 127.0.0.1");
    return of(native);
}

sockaddr_in EndPoint::native() const {
    if (port < 0 || port > UINT16_MAX) throw std::invalid_argument(std::to_string(port) + " is no port");
    sockaddr_in native{};
    native.sin_family = AF_INET;
    native.sin_addr.s_addr = htonl(address);
    native.sin_port = htons(std::uint16_t(port));
    return native;
}

Socket::~Socket() {
    if (*this) ::close(descriptor_);
}

Socket Socket::open(int type) {
    return Socket(succeeding(::socket(AF_INET, type | SOCK_NONBLOCK | SOCK_CLOEXEC, 0), "cannot open a socket"));
}

void Socket::bind(int port, std::uint32_t address) const {
    const sockaddr_in place = EndPoint{address, port}.native();
    const std::string failure = "cannot take port " + std::to_string(port);
    succeeding(::bind(descriptor_, reinterpret_cast<const sockaddr*>(&place), sizeof place), failure);
}

void Socket::listen(int port, std::uint32_t address) const {
    const int yes = 1;  // or a restart would have to wait a minute for the last connections to be forgotten
    ::setsockopt(descriptor_, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    bind(port, address);
    succeeding(::listen(descriptor_, SOMAXCONN), "cannot listen");
}

int Socket::localPort() const {
    sockaddr_in place{};
    socklen_t size = sizeof place;
    succeeding(::getsockname(descriptor_, reinterpret_cast<sockaddr*>(&place), &size), "the socket has no port");
    return EndPoint::of(place).port;
}

int Socket::option(int name) const {
    int value = 0;
    socklen_t size = sizeof value;
    succeeding(::getsockopt(descriptor_, SOL_SOCKET, name, &value, &size), "cannot read an option of the socket");
    return value;
}

}  // namespace Tessera
