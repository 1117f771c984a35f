/*
 * Runs web requests as coroutines on a host component and reports each result through callbacks.
 * Both routines send the request and then poll its done flag between short pauses, up to a limit.
 * After that one of the two callbacks is called, success only if the answer came in time and its
 * error text is empty.
 */
#include "foundation/device/DownloadHelper.h"

#include "engine/core/Component.h"
#include "engine/core/Text.h"
#include "foundation/debug/ZDebug.h"

namespace game::DownloadHelper {
namespace {

// The parameters are taken by value because the coroutine goes on after download has returned;
// references could dangle by then.
Routine downloading(std::string url, Completion completion, Failure error, std::string identifier, float timeout) {
    constexpr float pause = 0.25f;
    const auto answer = webRequests().send({.url = url, .followRedirects = true});
    ZDebug::Log("Loading: ", url);
    for (float left = timeout; !answer->done;) {
        ZDebug::Log("[WWW] loading ...", left);
        left -= pause;
        // Giving up takes one more pause after the time has run out. With a timeout of 15, left is
        // 0 at poll 60 and -0.25 at poll 61, so the failure comes after 15.25 seconds, even if the
        // answer arrives during that last pause.
        const bool bailed = left < 0;
        if (bailed) ZDebug::Log("[WWW] taking too long.. bailing");
        co_await seconds(pause);
        if (bailed) {
            error(identifier, "[WWW] URL Load:" + url + "  -->taking too long.. bailed");
            co_return;
        }
    }
    if (answer->error.empty()) {
        ZDebug::Log("loaded bytes: ", answer->body.size());
        completion(identifier, *answer);
    } else {
        ZDebug::Log("[WWW] ", answer->error);
        error(identifier, "[WWW] URL Load:" + url + "  -->ERROR:" + answer->error);
    }
}

Routine checkingConnection(std::string url, std::function<void()> success, std::function<void()> failure) {
    constexpr int mostPolls = 80;
    if (url.empty()) {
        // Waiting a frame keeps the failure callback from running inside the caller's own call.
        co_await nextFrame();
        failure();
        co_return;
    }
    const auto answer = webRequests().send({.url = url, .followRedirects = true, .sizeLimit = 4 << 20});
    ZDebug::Log("[WWW] trying to load file at ", url);
    bool bailed = false;
    for (int polls = 1; !answer->done && !bailed; ++polls) {
        // Poll 81 is the first above the limit and still waits its tenth of a second, so the check
        // gives up after about 8.1 seconds.
        bailed = polls > mostPolls;
        if (bailed) ZDebug::Log("[WWW] taking too long.. bailing");
        co_await seconds(0.1);
    }
    if (!bailed && answer->error.empty())
        success();
    else
        failure();
}

}  // namespace

void download(Component& host, std::string url, Completion completion, Failure error, std::string identifier,
              float timeout) {
    host.run(downloading(std::move(url), std::move(completion), std::move(error), std::move(identifier), timeout));
}

void checkInternetConnection(Component& host, std::string url, std::function<void()> success,
                             std::function<void()> failure) {
    host.run(checkingConnection(std::move(url), std::move(success), std::move(failure)));
}

}  // namespace game::DownloadHelper
