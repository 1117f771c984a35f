#pragma once
#include <string>

// What the services' logs and records have in common.
namespace engine {
struct WebAnswer;
}

namespace game {

/// A random identifier: lower-case hexadecimal digits in groups of 8, 4, 4, 4 and 12.
std::string newGuid();

/// Why a request failed, for the log.
std::string failureOf(const engine::WebAnswer& answer);

}  // namespace game
