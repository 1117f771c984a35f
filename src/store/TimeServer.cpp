/*
 * Asks a time server over UDP, in the NTP format, what time it is. The name is resolved and its
 * addresses are asked in turn until one gives a usable answer. A question carries a random stamp,
 * and only a packet that repeats it counts; the time in that packet plus half the round trip is
 * the result. The caller is blocked meanwhile, and a failure comes back as an empty value.
 */
#include "store/TimeServer.h"

#include <netdb.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <array>
#include <cstdint>
#include <memory>
#include <random>

namespace game {
namespace {

using Clock = std::chrono::steady_clock;
using Packet = std::array<unsigned char, 48>;
constexpr size_t kOriginate = 24, kTransmit = 40;  // where the two stamps stand

/// Seconds since 1900, wrapping in 2036, and their 32-bit fraction.
std::optional<std::chrono::system_clock::time_point> stampAt(const Packet& packet, size_t at) {
    uint64_t stamp = 0;
    for (size_t i = 0; i < 8; ++i) stamp = stamp << 8 | packet[at + i];
    if (stamp == 0) return {};
    constexpr int64_t from1900To1970 = 2208988800, era = int64_t(1) << 32;
    // 3913056000 - 2208988800 = 1704067200, the start of 2024. A value below 2147483648 is taken
    // as counted after the wrap: 0 becomes 2085978496, in February 2036.
    const int64_t seconds = static_cast<int64_t>(stamp >> 32);
    const bool after2036 = seconds < era / 2;
    const std::chrono::microseconds fraction((stamp & 0xFFFFFFFF) * 1000000 >> 32);
    return std::chrono::system_clock::time_point(
        std::chrono::seconds(seconds - from1900To1970 + (after2036 ? era : 0)) + fraction);
}

/// Only a synchronised server that repeats the stamp of our question is believed: anyone can send us a packet.
bool answers(const Packet& answer, const Packet& question) {
    const int leap = answer[0] >> 6, mode = answer[0] & 7, stratum = answer[1];
    return leap != 3 && mode == 4 && stratum >= 1 && stratum <= 15 &&
           std::equal(&question[kTransmit], &question[kTransmit] + 8, &answer[kOriginate]);
}

std::optional<std::chrono::system_clock::time_point> ask(const addrinfo& address, std::chrono::milliseconds timeout) {
    const int handle = ::socket(address.ai_family, SOCK_DGRAM | SOCK_CLOEXEC, 0);
    if (handle < 0) return {};
    const std::unique_ptr<const int, void (*)(const int*)> closer(&handle, [](const int* open) { ::close(*open); });
    // For UDP this sends nothing, but `recv` then takes packets from this address alone.
    if (::connect(handle, address.ai_addr, address.ai_addrlen) != 0) return {};

    Packet question{0x23};  // version 4, client
    std::random_device random;
    for (size_t i = 0; i < 8; ++i) question[kTransmit + i] = static_cast<unsigned char>(random());
    const auto sent = Clock::now();
    if (::send(handle, question.data(), question.size(), 0) < 0) return {};

    for (;;) {
        // Counted from the sending, so packets that are passed over do not prolong the wait.
        const auto left = std::chrono::duration_cast<std::chrono::milliseconds>(sent + timeout - Clock::now()).count();
        pollfd waiting{handle, POLLIN, 0};
        if (left <= 0 || ::poll(&waiting, 1, static_cast<int>(left)) <= 0) return {};
        Packet answer;
        const ssize_t size = ::recv(handle, answer.data(), answer.size(), 0);
        if (size < 0) return {};
        if (size < ssize_t(answer.size()) || !answers(answer, question)) continue;
        const auto time = stampAt(answer, kTransmit);
        if (!time) return {};
        // An answer after 80 ms adds 40, as if both ways took equally long.
        return *time + std::chrono::duration_cast<std::chrono::microseconds>(Clock::now() - sent) / 2;
    }
}

}  // namespace

std::optional<std::chrono::system_clock::time_point> askTimeServer(const std::string& server,
                                                                   std::chrono::milliseconds timeout) {
    const size_t colon = server.find(':');
    // An IPv6 address has more than one colon, so it is taken whole, with port 123.
    const bool hasPort = colon != std::string::npos && server.find(':', colon + 1) == std::string::npos;
    const std::string name = hasPort ? server.substr(0, colon) : server;
    const std::string port = hasPort ? server.substr(colon + 1) : "123";
    addrinfo wanted{}, *found = nullptr;
    wanted.ai_socktype = SOCK_DGRAM;
    if (::getaddrinfo(name.c_str(), port.c_str(), &wanted, &found) != 0) return {};
    const std::unique_ptr<addrinfo, decltype(&::freeaddrinfo)> addresses(found, &::freeaddrinfo);

    // Each address gets the full timeout, so three silent ones take three times as long.
    for (const addrinfo* address = found; address; address = address->ai_next)
        if (const auto time = ask(*address, timeout)) return time;
    return {};
}

}  // namespace game
