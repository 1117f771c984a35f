#pragma once
#include <list>

#include "toolkit/io/net/UdpSender.h"

namespace Tessera {

/// Sends each datagram to all of its end points, one after the other. They are added before the sending begins.
class UdpMulticastServer {
public:
    /// Throws unless the address is one in numbers.
    void AddEndPoint(const std::string& address, int port) { connections.emplace_back(address, port); }
    void Send(std::string_view bytes) {
        for (UdpSender& sender : connections) sender.Send(bytes);
    }

    // It has nothing to start or stop, but can be used like the other transports.
    void Start() {}
    void Stop() {}

private:
    std::list<UdpSender> connections;
};

}  // namespace Tessera
