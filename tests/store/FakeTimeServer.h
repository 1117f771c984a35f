/*
 * Answers NTP requests over UDP from a thread of its own, always with the time it was given. The
 * constructor binds the socket before it starts the thread, so requests can be sent to name() at
 * once. The destructor shuts the socket down to end the thread's wait.
 */
#pragma once
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdint>
#include <functional>
#include <string>
#include <thread>
#include <vector>

namespace game {

/// A time server on this machine whose time stands still, and whose answers a test may spoil.
class FakeTimeServer {
public:
    using Packet = std::vector<unsigned char>;
    using Time = std::chrono::system_clock::time_point;

    // `spoil` is copied into the thread and runs there, not on the thread of the test.
    explicit FakeTimeServer(
        Time time, std::function<void(Packet&)> spoil = [](Packet&) {})
        : handle_(::socket(AF_INET, SOCK_DGRAM, 0)) {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        // The port was left at zero, so the system picks a free one, which getsockname then tells.
        socklen_t size = sizeof address;
        ::bind(handle_, reinterpret_cast<sockaddr*>(&address), size);
        ::getsockname(handle_, reinterpret_cast<sockaddr*>(&address), &size);
        port_ = ntohs(address.sin_port);
        thread_ = std::thread([this, time, spoil] {
            while (answer(time, spoil)) {}
        });
    }
    ~FakeTimeServer() {
        ::shutdown(handle_, SHUT_RDWR);
        // Joined before the handle is closed, so the thread never waits on a number that may
        // already belong to another file.
        thread_.join();
        ::close(handle_);
    }
    // The thread holds `this`, and a copy would close the same handle again.
    FakeTimeServer(const FakeTimeServer&) = delete;

    std::string name() const { return "127.0.0.1:" + std::to_string(port_); }

private:
    bool answer(Time time, const std::function<void(Packet&)>& spoil) {
        Packet packet(48);
        sockaddr_in client{};
        socklen_t size = sizeof client;
        if (::recvfrom(handle_, packet.data(), packet.size(), 0, reinterpret_cast<sockaddr*>(&client), &size) <= 0)
            return false;
        // The client's sending time goes back as the origin, by which it knows its answer. This
        // must come before bytes 40 to 43 are overwritten.
        std::copy_n(packet.begin() + 40, 8, packet.begin() + 24);
        // No leap warning, version 4, mode 4 for a server; the next byte is the stratum.
        packet[0] = 0x24;
        packet[1] = 2;
        // NTP counts from 1900, 2208988800 seconds before 1970, with the highest byte first.
        const auto seconds = uint32_t(std::chrono::system_clock::to_time_t(time) + 2208988800);
        for (int i = 0; i < 4; ++i) packet[40 + i] = static_cast<unsigned char>(seconds >> (24 - 8 * i));
        // Comes last, so it can change any field and even the length.
        spoil(packet);
        ::sendto(handle_, packet.data(), packet.size(), 0, reinterpret_cast<sockaddr*>(&client), size);
        return true;
    }

    const int handle_;
    int port_ = 0;
    std::thread thread_;
};

}  // namespace game
