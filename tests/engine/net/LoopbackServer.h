#pragma once
#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

namespace engine {

/// A web server of the test's own, on this machine only. It answers one request after the other.
class LoopbackServer {
public:
    /// Gets the whole request and gives the whole answer; an empty one leaves the caller waiting.
    using Answer = std::function<std::string(const std::string& request)>;

    explicit LoopbackServer(Answer answer) : LoopbackServer([this, answer](int socket) { serve(socket, answer); }) {}
    /// For anything that is no plain HTTP: `talk` gets each connection.
    explicit LoopbackServer(std::function<void(int socket)> talk);
    ~LoopbackServer();

    std::string address(const std::string& path = "/", const std::string& scheme = "http") const;
    /// What was asked so far.
    std::vector<std::string> requests() const;

    /// The header and as much of a body as the header announces. Empty if not all of it came: hang up then, since an
    /// answer would tell the caller that it had been heard.
    static std::string receiveRequest(int socket);
    static std::string answer(int status, const std::string& body, const std::string& headers = "");

private:
    void serve(int socket, const Answer& answer);

    int socket_;
    int port_;
    mutable std::mutex lock_;
    std::vector<std::string> requests_;
    std::vector<int> waiting_;  // connections that get no answer
    std::thread thread_;
};

}  // namespace engine
