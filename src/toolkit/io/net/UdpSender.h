#pragma once
#include <string_view>
#include <system_error>

#include "toolkit/io/Event.h"
#include "toolkit/io/net/SocketThread.h"

namespace Tessera {

/// Sends datagrams to one end point, from any thread and without waiting.
class UdpSender {
public:
    /// Throws unless the address is one in numbers.
    UdpSender(const std::string& address, int port);

    void Send(std::string_view bytes);
    int Port() const { return ep.port; }

    /// With no error when the datagram left. Raised on a thread that is there only if somebody listens.
    Event<std::error_code> OnSendComplete;

private:
    void report(std::error_code outcome);
    std::vector<std::error_code> takeOutcomes();

    const EndPoint ep;
    const Socket sock;
    std::mutex lock_;
    std::vector<std::error_code> outcomes_;
    std::once_flag reporting_;
    SocketThread thread_;
};

}  // namespace Tessera
