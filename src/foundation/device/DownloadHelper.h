#pragma once
#include <functional>
#include <string>

#include "engine/net/WebRequests.h"

namespace engine {
class Component;
}

/// Web requests that are given up after a while. They live on their host: if it is hidden or destroyed, no answer
/// comes.
namespace game::DownloadHelper {

inline constexpr float downloadTimeout = 15;  // seconds of game time

/// Gets the caller's own name for the download back, and what came.
using Completion = std::function<void(const std::string& identifier, const engine::WebAnswer& answer)>;
using Failure = std::function<void(const std::string& identifier, const std::string& message)>;

void download(engine::Component& host, std::string url, Completion completion, Failure error, std::string identifier,
              float timeout = downloadTimeout);

/// Whether this page can be reached. An empty address counts as no connection.
void checkInternetConnection(engine::Component& host, std::string url, std::function<void()> success,
                             std::function<void()> failure);

}  // namespace game::DownloadHelper
