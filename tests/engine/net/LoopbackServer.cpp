/*
 * A small server on the loopback address for tests of network code. The constructor opens a port
 * and starts a thread that hands one connection after the other to a function; for plain HTTP that
 * is serve, which reads a request, notes it and sends the answer. The destructor ends the thread
 * before it closes what is left.
 */
#include "engine/net/LoopbackServer.h"

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstdlib>
#include <stdexcept>

namespace engine {

std::string LoopbackServer::receiveRequest(int socket) {
    std::string request;
    // Larger than any request until the end of the header is found, so the loop goes on reading.
    size_t wanted = std::string::npos;
    char piece[4096];
    while (request.size() < wanted) {
        const ssize_t size = ::recv(socket, piece, sizeof piece, 0);
        // The caller hung up, the connection failed or the time to receive ran out.
        if (size <= 0) return "";
        request.append(piece, size_t(size));
        const size_t end = request.find("\r\n\r\n");
        if (end == std::string::npos) continue;
        const size_t length = request.find("Content-Length: ");
        // The blank line takes 4 bytes. A header that ends at 60 and announces 7 bytes makes 71.
        // Without the field, length is npos and thus not below end, and the same words in the body
        // do not count either.
        wanted = end + 4 + (length < end ? std::strtoul(request.c_str() + length + 16, nullptr, 10) : 0);
    }
    return request;
}

LoopbackServer::LoopbackServer(std::function<void(int socket)> talk) : socket_(::socket(AF_INET, SOCK_STREAM, 0)) {
    sockaddr_in address = {};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    // The port is left at 0, so the system picks a free one and getsockname tells which.
    if (::bind(socket_, reinterpret_cast<sockaddr*>(&address), size) != 0 || ::listen(socket_, 16) != 0 ||
        ::getsockname(socket_, reinterpret_cast<sockaddr*>(&address), &size) != 0)
        throw std::runtime_error("no port for the test's server");
    port_ = ntohs(address.sin_port);
    // Started last, when the port and all members it uses are ready.
    thread_ = std::thread([this, talk = std::move(talk)] {
        constexpr timeval kPatience{.tv_sec = 10, .tv_usec = 0};  // whoever calls may neither ask nor listen
        // Ends when the destructor shuts the socket down and accept fails.
        for (int client; (client = ::accept(socket_, nullptr, nullptr)) >= 0;) {
            for (const int direction : {SO_RCVTIMEO, SO_SNDTIMEO})
                ::setsockopt(client, SOL_SOCKET, direction, &kPatience, sizeof kPatience);
            talk(client);
        }
    });
}

LoopbackServer::~LoopbackServer() {
    ::shutdown(socket_, SHUT_RDWR);
    // Must come before the closing: the thread uses the socket and adds to waiting_ without a
    // lock. The time limits on each connection keep a silent caller from holding it up for good.
    thread_.join();
    ::close(socket_);
    for (const int client : waiting_) ::close(client);
}

void LoopbackServer::serve(int client, const Answer& answer) {
    const std::string request = receiveRequest(client);
    if (request.empty()) return void(::close(client));
    {
        const std::lock_guard guard(lock_);
        requests_.push_back(request);
    }
    const std::string text = answer(request);
    // Kept open, so the caller sees a connection without an answer, not one that was hung up.
    if (text.empty()) return waiting_.push_back(client);
    ::send(client, text.data(), text.size(), MSG_NOSIGNAL);
    ::shutdown(client, SHUT_WR);
    ::close(client);
}

std::string LoopbackServer::address(const std::string& path, const std::string& scheme) const {
    return scheme + "://127.0.0.1:" + std::to_string(port_) + path;
}

std::vector<std::string> LoopbackServer::requests() const {
    const std::lock_guard guard(lock_);
    return requests_;
}

std::string LoopbackServer::answer(int status, const std::string& body, const std::string& headers) {
    // The blank line follows the given headers directly, so each of them has to end with its own
    // line break.
    return "HTTP/1.1 " + std::to_string(status) + " Any\r\nContent-Length: " + std::to_string(body.size()) +
           "\r\nConnection: close\r\n" + headers + "\r\n" + body;
}

}  // namespace engine
