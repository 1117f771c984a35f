#include "toolkit/io/net/UdpSender.h"

#include <sys/socket.h>

namespace Tessera {

UdpSender::UdpSender(const std::string& address, int port)
    : ep(EndPoint::parse(address, port)), sock(Socket::open(SOCK_DGRAM)) {}

void UdpSender::Send(std::string_view bytes) {
    const sockaddr_in to = ep.native();
    const ssize_t count =
        ::sendto(sock.descriptor(), bytes.data(), bytes.size(), 0, reinterpret_cast<const sockaddr*>(&to), sizeof to);
    const std::error_code outcome(count < 0 ? errno : 0, std::generic_category());
    if (!OnSendComplete.empty()) report(outcome);
}

void UdpSender::report(std::error_code outcome) {
    {
        const std::lock_guard hold(lock_);
        outcomes_.push_back(outcome);
    }
    std::call_once(reporting_, [this] {
        thread_.start([this](const SocketThread::Run& run) {
            for (; !run.isOver(); run.wait(-1, 0))
                for (const std::error_code each : takeOutcomes()) OnSendComplete.raiseQuietly(each);
        });
    });
    thread_.wake();
}

std::vector<std::error_code> UdpSender::takeOutcomes() {
    const std::lock_guard hold(lock_);
    return std::exchange(outcomes_, {});
}

}  // namespace Tessera
