#pragma once
#include <atomic>
#include <deque>
#include <map>
#include <memory>
#include <mutex>
#include <optional>

#include "foundation/SingletonActor.h"
#include "toolkit/io/net/Socket.h"
#include "toolkit/io/tuning/MessageCutters.h"
#include "toolkit/io/tuning/NodeData.h"

namespace Tessera {

class NetworkSettingsNode;
class TcpClientConnection;
class TcpServer;

/// Lets what changes in the editor flow to the same scene on a device, which can keep it in a file for its next start.
/// The device listens, the editor (`--set editor=yes`) connects. Both begin a second after their start.
class NetworkSettingsController : public game::SingletonActor<NetworkSettingsController> {
public:
    float stopAfterSecondsIfNoConnection = 300;  // real ones, without data
    bool neverStopListening = false;
    std::string targetIp = "127.0.0.1";  // the device, as the editor sees it
    int targetPort = 3506;
    std::string dataFile = "NetworkSettings.data";

    void enabled() override { run(startAfterASecond()); }
    void update() override;
    void disabled() override { tcpClient = nullptr, tcpServer = nullptr; }

    /// In the editor, the device saves too.
    void SaveToDisk();
    void SendSaveMessage();
    void SendAllNodes() { SendNodeData(true); }
    void SendNodeData(bool withUnchanged);
    void LoadSpecificNode(NetworkSettingsNode& node) const;
    /// Fixes the identifiers as they are now. Of two with the same one only the first is tuned.
    void AssertNodesAreUnique();

    /// The port that the device really has; 0 while it does not listen.
    int listeningPort() const;

private:
    Routine startAfterASecond();
    void gatherNodes();
    void listen();
    void connect();
    std::vector<NodeData> storedNodes() const;
    std::vector<NodeData> encodeNodes(bool withUnchanged) const;
    void apply(const std::vector<NodeData>& records) const;
    void serveOneMessage();
    std::optional<std::string> takeMessage();

    // These two run on the transports' threads.
    void BytesReceivedEvent(std::string_view bytes, const EndPoint& from);
    void SendCompleteEvent() { requiresSend = true; }

    std::vector<Ref<NetworkSettingsNode>> allNodes;
    std::atomic<bool> requiresSend = false;  // no message is under way
    bool isServer = false;
    std::map<EndPoint, LengthCutter> cutters_;  // only for the server's thread
    std::mutex lock_;
    std::deque<std::string> receivedBytes;
    std::size_t waitingBytes_ = 0;
    std::atomic<float> lastDataReceivedTime = 0;
    std::shared_ptr<TcpClientConnection> tcpClient;
    std::shared_ptr<TcpServer> tcpServer;
};

}  // namespace Tessera
