#pragma once
#include "toolkit/io/net/SocketThread.h"
#include "toolkit/io/net/TcpStream.h"

namespace Tessera {

/// Receives datagrams on a port of this machine, and hands them over on a thread of its own.
class UdpListener {
public:
    /// Port 0 takes a free one.
    explicit UdpListener(int port) : endPoint{0, port} {}
    ~UdpListener() { Stop(); }

    /// Throws when the port cannot be had.
    void Start();
    void Stop() { thread_.stop(); }
    /// Of the last start.
    int Port() const { return boundPort_; }

    BytesReceived BytesReceivedEvent;

private:
    void receive(const Socket& socket, const SocketThread::Run& run) const;

    const EndPoint endPoint;
    std::atomic<int> boundPort_ = 0;
    SocketThread thread_;
};

}  // namespace Tessera
