/*
 * Runs the TCP and UDP transports against each other and against raw sockets on the local machine.
 * Events arrive on the transports' own threads, so the tests collect them in Heard or in atomics
 * and wait with eventually() rather than reading at once. Objects that handlers write to are
 * declared before the transport that calls them, so they are destroyed after it. Beyond plain
 * delivery the tests cover restarts, stops from inside a handler, leaked sockets, and peers that
 * do not read.
 */
#include <dlfcn.h>
#include <gtest/gtest.h>
#include <netdb.h>
#include <sys/socket.h>

#include <filesystem>

#include "Eventually.h"
#include "toolkit/io/net/TcpClientConnection.h"
#include "toolkit/io/net/TcpServer.h"
#include "toolkit/io/net/UdpListener.h"
#include "toolkit/io/net/UdpMulticastServer.h"

namespace {

constexpr const char* kSlowName = "slow.test";
std::atomic<int> slowLookUps = 0;
std::atomic<bool> nameServerAnswers = false;

}  // namespace

/// Stands before the system's, and asks for one name until the test has had enough.
extern "C" int getaddrinfo(const char* name, const char* service, const addrinfo* hints, addrinfo** found) {
    if (name && std::string_view(name) == kSlowName) {
        ++slowLookUps;
        // The limit of about five seconds lets the program end even if the test fails before it
        // sets the flag.
        for (int i = 0; i < 5000 && !nameServerAnswers; ++i) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        --slowLookUps;
        return EAI_NONAME;
    }
    // A function in the program is found before the one in the C library, so asking for the next
    // one reaches the real look-up. Calling getaddrinfo by name here would only call this function
    // again.
    static const auto systems = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
    return systems(name, service, hints, found);
}

namespace Tessera {

namespace {

/// All that an event has brought. It stands before its transport, so that it outlives it.
class Heard {
public:
    void listenTo(BytesReceived& event) {
        event.add([this](std::string_view bytes, const EndPoint& from) {
            const std::lock_guard hold(lock_);
            // The count changes under the same lock as the bytes, so whoever has seen the text
            // also finds its read counted.
            bytes_ += bytes, from_ = from, ++reads;
        });
    }
    // The whole text must match, so bytes that are repeated or out of order make this fail in the
    // end. How TCP cut the text into reads does not matter.
    bool becomes(const std::string& wanted) {
        return eventually([&] {
            const std::lock_guard hold(lock_);
            return bytes_ == wanted;
        });
    }
    EndPoint lastSender() {
        const std::lock_guard hold(lock_);
        return from_;
    }

    std::atomic<int> reads = 0;

private:
    std::mutex lock_;
    std::string bytes_;
    EndPoint from_;
};

// A failed ASSERT leaves only this helper and not the test that called it.
void connectTo(TcpClientConnection& client) {
    client.Start();
    ASSERT_TRUE(eventually([&] { return client.IsConnected(); }));
}

TEST(Tcp, CarriesLongMessagesBothWaysToAllOrToOne) {
    Heard atServer, atFirst, atSecond;
    std::atomic<int> dispatched = 0;
    TcpServer server(0);
    // Added first on purpose: the handler after it must still receive the bytes.
    server.BytesReceivedEvent.add([](auto, auto) { throw std::runtime_error("costs nobody else anything"); });
    atServer.listenTo(server.BytesReceivedEvent);
    server.Start();
    TcpClientConnection first("localhost", server.Port()), second("127.0.0.1", server.Port());
    atFirst.listenTo(first.BytesReceivedEvent);
    atSecond.listenTo(second.BytesReceivedEvent);
    first.BytesDispatchedEvent.add([&] { ++dispatched; });
    // This must show up nowhere, neither in the server's text nor among the two dispatches counted
    // below.
    first.Send("dropped: not connected yet");
    connectTo(first);
    connectTo(second);
    ASSERT_TRUE(eventually([&] { return server.NumClients() == 2; }));

    std::string longOne(6 << 20, '\0');
    // Pieces usually have a size that is a power of two. 251 is a prime, so a lost or swapped
    // piece shifts the pattern and shows.
    for (std::size_t i = 0; i < longOne.size(); ++i) longOne[i] = char(i % 251);
    first.Send(longOne);
    first.Send("end");
    EXPECT_TRUE(atServer.becomes(longOne + "end"));
    EXPECT_TRUE(eventually([&] { return dispatched == 2; }));
    EXPECT_EQ(atServer.lastSender().port, first.Port());

    // Only the first client gets "you ", while "all" goes to both, so the first must read the two
    // in the order sent.
    server.Send("you ", atServer.lastSender());
    server.Send("all");
    EXPECT_TRUE(atFirst.becomes("you all"));
    EXPECT_TRUE(atSecond.becomes("all"));
}

TEST(Tcp, AClientWaitsForItsServerAndComesBackAfterALoss) {
    std::atomic<int> connections = 0, losses = 0, leavers = 0, failures = 0;
    TcpServer first(0);
    first.Start();
    // It shares the port of a server that is already listening, so its first Start fails, and the
    // failure is reported before Start returns.
    TcpServer server(first.Port());
    TcpClientConnection client("127.0.0.1", first.Port());
    server.ServerFailedToStartEvent.add([&](auto&, auto&) { ++failures; });
    server.ClientDisconnectedEvent.add([&](auto&) { ++leavers; });
    server.Start();
    EXPECT_EQ(failures, 1);
    first.Stop();

    client.ServerConnectedEvent.add([&] { ++connections; });
    client.ServerDisconnectedEvent.add([&] { ++losses; });
    client.Start();
    for (int round = 1; round <= 2; ++round) {
        server.Start();
        // Either side may notice the connection first, so both are waited for.
        ASSERT_TRUE(eventually([&] { return connections == round && server.NumClients() == 1; }));
        // Only this stop counts as a loss. The server's own count is complete when Stop returns,
        // while the client learns of it later and then tries again until round two.
        if (round == 1) server.Stop();
        EXPECT_EQ(leavers, 1);
        ASSERT_TRUE(eventually([&] { return losses == 1; }));
    }
    client.Stop();
    EXPECT_TRUE(eventually([&] { return server.NumClients() == 0; }));
    // A client that stops by itself has lost nothing, so the count stays at 1.
    EXPECT_EQ(losses, 1);
}

TEST(Tcp, AStopWaitsForTheHandlerUnlessItIsTheHandlers) {
    std::atomic<bool> isInside = false, isThrough = false;
    std::atomic<int> restarts = 0;
    TcpServer server(0);
    server.BytesReceivedEvent.add([&](auto, auto) {
        isInside = true;
        std::this_thread::sleep_for(std::chrono::milliseconds(30));
        // A stop from inside the handler cannot wait for that handler, or it would wait for itself
        // for ever.
        server.Stop();
        server.Start();  // the stop from outside holds all the same
        isThrough = true;
    });
    server.Start();
    TcpClientConnection client("127.0.0.1", server.Port(), false);
    client.ServerConnectedEvent.add([&] {
        // The client restarts itself twice from its own handler, and only the third connection
        // sends the byte that starts the server's handler.
        if (++restarts < 3) return client.Start();
        client.Send("x");
    });
    client.Start();
    ASSERT_TRUE(eventually([&] { return isInside.load(); }));
    // This stop comes while the handler sleeps and must wait for it to finish. Port 0 afterwards
    // shows that the Start inside the handler did not bring the server back.
    server.Stop();
    EXPECT_TRUE(isThrough);
    EXPECT_EQ(server.Port(), 0);
}

TEST(Tcp, ConnectionsThatComeAndGoLeaveNoSockets) {
    // Listing the folder opens a descriptor of its own, but it is part of both counts and so
    // cancels out.
    const auto openFiles = [] { return std::distance(std::filesystem::directory_iterator("/proc/self/fd"), {}); };
    TcpServer server(0);
    server.Start();
    const auto before = openFiles();
    TcpClientConnection client("127.0.0.1", server.Port());
    for (int round = 0; round < 30; ++round) {
        // The client is started again without a stop, so each round replaces a live connection,
        // and the server may be writing to the old one just then.
        connectTo(client);
        server.Send("for a peer that is about to vanish");
    }
    client.Stop();
    EXPECT_TRUE(eventually([&] { return openFiles() <= before && server.NumClients() == 0; }));
}

TEST(Tcp, AServerThatHangsUpIsNotCalledAgainAtOnce) {
    const Socket server = Socket::open(SOCK_STREAM);
    server.listen(0);
    TcpClientConnection client("127.0.0.1", server.localPort());
    client.Start();
    int calls = 0;
    const auto end = std::chrono::steady_clock::now() + std::chrono::milliseconds(550);
    while (std::chrono::steady_clock::now() < end) {
        // The accepted socket closes at the end of the if, so the caller is cut off at once. In
        // 550 milliseconds a client that pauses between attempts gets through a few times, while
        // one without a pause would far exceed 6.
        if (const Socket caller(::accept(server.descriptor(), nullptr, nullptr)); caller) ++calls;
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    EXPECT_GE(calls, 2);
    EXPECT_LE(calls, 6);
}

TEST(Tcp, AStopDoesNotWaitForTheNameServer) {
    TcpClientConnection client(kSlowName, 1);
    client.Start();
    ASSERT_TRUE(eventually([&] { return slowLookUps == 1; }));
    client.Stop();
    // The look-up still runs although Stop has returned, which proves that it was not waited for.
    // The flag then lets it finish before the test ends.
    EXPECT_EQ(slowLookUps, 1) << "it is still being asked";
    nameServerAnswers = true;
    EXPECT_TRUE(eventually([&] { return slowLookUps == 0; }));
}

TEST(Tcp, PeersThatNeverReadShareOneBoundAndCostTheOthersNothing) {
    constexpr std::size_t kPiece = 1 << 20;
    Heard atReader;
    TcpServer server(0);
    server.Start();
    std::vector<Socket> mute;
    for (int i = 0; i < 12; ++i) {
        mute.push_back(Socket(::socket(AF_INET, SOCK_STREAM, 0)));
        // Set before connecting, since the window a socket offers is settled then. With little
        // room in the kernel, most of what is sent must wait in the server.
        const int small = 1 << 16;
        ::setsockopt(mute.back().descriptor(), SOL_SOCKET, SO_RCVBUF, &small, sizeof small);
        const sockaddr_in place = EndPoint::parse("127.0.0.1", server.Port()).native();
        ASSERT_EQ(::connect(mute.back().descriptor(), reinterpret_cast<const sockaddr*>(&place), sizeof place), 0);
    }
    TcpClientConnection reader("127.0.0.1", server.Port());
    atReader.listenTo(reader.BytesReceivedEvent);
    connectTo(reader);
    ASSERT_TRUE(eventually([&] { return server.NumClients() == 13; }));

    std::string all;
    for (int round = 0; round < 20; ++round) {
        const std::string piece(kPiece, char('a' + round));
        server.Send(piece);
        all += piece;
        // The reader must have each piece before the next is sent, so any delay caused by the mute
        // peers fails in the round where it happens.
        ASSERT_TRUE(atReader.becomes(all)) << round;
    }
    std::size_t heldForTheMute = 0;
    std::string read(kPiece, ' ');
    for (const Socket& each : mute) {
        pollfd waiting{each.descriptor(), POLLIN, 0};
        // Reading now brings out whatever was still kept for these peers, until 200 milliseconds
        // pass with nothing new.
        while (::poll(&waiting, 1, 200) > 0) {
            const ssize_t size = ::recv(each.descriptor(), read.data(), read.size(), 0);
            if (size <= 0) break;
            heldForTheMute += std::size_t(size);
        }
    }
    // The limit is 144 MiB for the twelve together. A separate allowance of 16 MiB for each peer
    // would let 192 MiB through.
    EXPECT_LT(heldForTheMute, 12 * 12 * kPiece) << "each had its own 16";
}

TEST(Tcp, HoweverManyPeersNeverReadWhatWaitsForThemIsBounded) {
    const std::string message(8 << 20, 'x');
    std::deque<TcpStream> mute;
    int waiting = 0;
    for (int i = 0; i < 30; ++i) {
        // These sockets are connected to nobody, so nothing can leave. Of 30 messages of 8 MiB
        // fewer than 10 may be kept, which is under 80 MiB in total. The deque keeps the streams
        // alive and in place while others are added.
        mute.emplace_back(Socket::open(SOCK_STREAM), EndPoint()).queue(message);
        waiting += mute.back().waitingWrites();
    }
    EXPECT_LT(waiting, 10);
}

TEST(Udp, EachEndPointGetsEachDatagram) {
    Heard heard[2];
    UdpListener listeners[2] = {UdpListener(0), UdpListener(0)};
    UdpMulticastServer server;
    for (int i = 0; i < 2; ++i) {
        heard[i].listenTo(listeners[i].BytesReceivedEvent);
        listeners[i].Start();
        // The port is known only after Start, since the listener asked for port 0.
        server.AddEndPoint("127.0.0.1", listeners[i].Port());
    }
    // An empty datagram is still a datagram. It adds nothing to the text, but the two reads below
    // include it.
    server.Send("");
    server.Send("two\nlines");
    for (Heard& each : heard) {
        EXPECT_TRUE(each.becomes("two\nlines"));
        EXPECT_EQ(each.reads, 2);
    }
    // An end point must be given as a numeric address; names are not looked up here.
    EXPECT_THROW(server.AddEndPoint("localhost", 9), std::invalid_argument);
    EXPECT_THROW(UdpListener(listeners[0].Port()).Start(), std::system_error);

    std::atomic<int> sent = 0, failed = 0;
    UdpSender sender("127.0.0.1", listeners[0].Port());
    sender.OnSendComplete.add([&](std::error_code error) { ++(error ? failed : sent); });
    sender.Send("short");
    // A UDP datagram over IPv4 carries at most 65507 bytes, so 70000 cannot go out, and the error
    // has to arrive through the same event as a success.
    sender.Send(std::string(70000, 'x'));
    EXPECT_TRUE(eventually([&] { return sent == 1 && failed == 1; }));
}

}  // namespace

}  // namespace Tessera
