#pragma once
#include <chrono>
#include <optional>
#include <string>

namespace game {

/// Asks a network time server what time it is (UTC), by SNTP, and waits for the answer: not for the main thread.
/// `server` is a name or an address, with ":port" behind it if it is not the usual one. Nothing when no server of that
/// name gives a proper answer in time.
std::optional<std::chrono::system_clock::time_point> askTimeServer(const std::string& server,
                                                                   std::chrono::milliseconds timeout);

}  // namespace game
