#pragma once
#include <cstddef>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

/// What is asked of a web server.
struct WebRequest {
    using Pairs = std::vector<std::pair<std::string, std::string>>;

    std::string url;  // http or https; the server's certificate is always checked
    std::string method = "GET";
    Pairs headers = {};
    std::string body = {};
    Pairs form = {};     // is sent in place of the body, as a browser sends a simple form
    float timeout = 60;  // seconds, for the whole of it
    bool followRedirects = false;
    std::size_t sizeLimit = 8 << 20;  // a longer answer is an error, and nothing of it is kept
};

/// What came of a request. It fills while the frames pass: look at it once a frame until it is done.
struct WebAnswer {
    bool done = false;
    int status = 0;     // 0 as long as no server has answered
    std::string error;  // empty if all went well; otherwise why no answer came, or the status that means failure
    std::string body;   // also that of a failure
    WebRequest::Pairs headers;
    std::size_t expectedSize = 0;  // 0 if the server does not tell

    bool networkError() const { return !error.empty() && status < 400; }
    bool httpError() const { return status >= 400; }
    /// 0 to 1; 0 as long as the size is not known.
    float progress() const;
    /// In any spelling; empty if there is none.
    std::string_view header(std::string_view name) const;
};

/// The program's requests to web servers. They go on by themselves while the frames pass, whether or not anyone keeps
/// the answer.
class WebRequests {
public:
    WebRequests();
    ~WebRequests();
    WebRequests(const WebRequests&) = delete;
    WebRequests& operator=(const WebRequests&) = delete;

    std::shared_ptr<const WebAnswer> send(const WebRequest& request);
    /// Once a frame; never waits.
    void update();

    /// As on a device without a network: every request fails in the next frame.
    bool offline = false;

private:
    struct Transfer;

    void* const multi_;
    std::vector<std::unique_ptr<Transfer>> transfers_;
};

/// The running game's own.
WebRequests& webRequests();

}  // namespace engine
