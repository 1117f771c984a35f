/*
 * Sends the values of the scene's nodes from the editor to a device and stores them in a file.
 * startAfterASecond() gathers the nodes, applies the file and then either listens or connects. On
 * the device the transport's thread cuts bytes into messages and queues them under lock_, and
 * update() takes out one at a time and applies it or saves. In the editor update() sends the
 * changed nodes while requiresSend is set, which happens on connecting and when a write completes.
 */
#include "toolkit/io/tuning/NetworkSettingsController.h"

#include <algorithm>
#include <filesystem>

#include "engine/core/Log.h"
#include "engine/core/World.h"
#include "engine/data/Files.h"
#include "engine/data/PlatformFacts.h"
#include "foundation/device/QZTime.h"
#include "toolkit/io/net/DevelopersServer.h"
#include "toolkit/io/net/TcpClientConnection.h"
#include "toolkit/io/net/TcpServer.h"
#include "toolkit/io/tuning/NetworkSettingsNode.h"

namespace Tessera {

COMPONENT(NetworkSettingsController) {
    FIELD(stopAfterSecondsIfNoConnection);
    FIELD(neverStopListening);
    FIELD(targetIp);
    FIELD(targetPort);
    FIELD(dataFile);
}

namespace {

constexpr const char* kSaveCommand = "SaveToDisk";

/// A record that does not fit costs only its own node.
void decodeIfItFits(NetworkSettingsNode& node, const NodeTable& table) try {
    node.Decode(table);
} catch (const std::exception&) {}

}  // namespace

Routine NetworkSettingsController::startAfterASecond() {
    co_await seconds(1);
    isServer = !platformFacts().editor;
    gatherNodes();
    if (std::filesystem::exists(dataFile)) {
        apply(storedNodes());
        log::info("Finished deserializing data: " + dataFile);
    }
    // The component may have been switched off during the second or by applying the file.
    if (!isActive()) co_return;
    if (isServer)
        listen();
    else
        connect();
}

// Takes a snapshot: nodes made later are not in it, and a Ref in it may have become empty, hence
// the tests in the loops over allNodes.
void NetworkSettingsController::gatherNodes() {
    const auto found = object().world().findAll<NetworkSettingsNode>();
    allNodes.assign(found.begin(), found.end());
}

void NetworkSettingsController::listen() {
    // Silence is counted from here. With 0 left in it, a server started 400 seconds into the run
    // would be over the limit of 300 at once.
    lastDataReceivedTime = QZTime::SecondsSinceStart();
    tcpServer = developersServer(targetPort);
    tcpServer->BytesReceivedEvent.add([this](auto bytes, const EndPoint& from) { BytesReceivedEvent(bytes, from); });
    // A later connection from the same address and port must not continue a message left half
    // done.
    tcpServer->ClientDisconnectedEvent.add([this](const TcpStream& client) { cutters_.erase(client.remote()); });
    tcpServer->ServerFailedToStartEvent.add([](TcpServer&, const std::exception& why) { log::warning(why.what()); });
    tcpServer->Start();
}

void NetworkSettingsController::connect() {
    tcpClient = std::make_shared<TcpClientConnection>(targetIp, targetPort);
    tcpClient->BytesDispatchedEvent.add([this] { SendCompleteEvent(); });
    // A write that was under way when the connection broke never completes.
    tcpClient->ServerConnectedEvent.add([this] { requiresSend = true; });
    tcpClient->Start();
}

int NetworkSettingsController::listeningPort() const { return tcpServer ? tcpServer->Port() : 0; }

void NetworkSettingsController::update() {
    if (tcpServer) serveOneMessage();
    if (requiresSend) SendNodeData(false);
}

// --- The device

void NetworkSettingsController::BytesReceivedEvent(std::string_view bytes, const EndPoint& from) {
    constexpr std::size_t kMostMessages = 1024, kMostBytes = 4 * kLongestTuningMessage;
    for (std::string& message : cutters_[from].cut(bytes)) {
        const std::lock_guard hold(lock_);
        // The test comes before the adding, so with just 16 MiB waiting one more message of up to
        // 4 MiB still goes in. Beyond that, the remaining messages of this read are dropped.
        if (receivedBytes.size() == kMostMessages || waitingBytes_ > kMostBytes) break;
        waitingBytes_ += message.size();
        receivedBytes.push_back(std::move(message));
    }
    lastDataReceivedTime = QZTime::SecondsSinceStart();
}

std::optional<std::string> NetworkSettingsController::takeMessage() {
    const std::lock_guard hold(lock_);
    // No value means that nothing waits; an empty string is a message of its own, from a length
    // that cannot be.
    if (receivedBytes.empty()) return {};
    std::string oldest = std::move(receivedBytes.front());
    receivedBytes.pop_front();
    waitingBytes_ -= oldest.size();
    return oldest;
}

void NetworkSettingsController::serveOneMessage() {
    const std::optional<std::string> bytes = takeMessage();
    if (!bytes) {
        const float silence = QZTime::SecondsSinceStart() - lastDataReceivedTime;
        // Reached only with an empty queue, so messages that still wait are served before the end.
        if (!neverStopListening && silence > stopAfterSecondsIfNoConnection) destroy(this);
        return;
    }
    const NodeMessage message = decodeNodeMessage(*bytes);
    if (const auto* records = std::get_if<std::vector<NodeData>>(&message))
        apply(*records);
    else if (std::get<std::string>(message) == kSaveCommand)
        SaveToDisk();
}

void NetworkSettingsController::apply(const std::vector<NodeData>& records) const {
    for (const NodeData& record : records) {
        // The first match wins; a record whose node is not found is passed over.
        const auto node = std::ranges::find_if(allNodes, [&](const Ref<NetworkSettingsNode>& each) {
            return each && each->Identifier() == record.nodeId;
        });
        if (node != allNodes.end()) decodeIfItFits(**node, record.data);
    }
}

// --- The editor

void NetworkSettingsController::SendNodeData(bool withUnchanged) {
    if (!tcpClient || !tcpClient->IsConnected()) return;  // before any node takes its values for sent
    std::vector<NodeData> records = encodeNodes(withUnchanged);
    // If requiresSend was set it stays so, and the next update() looks again.
    if (records.empty()) return;
    requiresSend = false;  // first: the write may complete at once
    tcpClient->Send(LengthCutter::withLength(encodeNodeMessage(std::move(records))));
}

void NetworkSettingsController::SendSaveMessage() {
    if (tcpClient) tcpClient->Send(LengthCutter::withLength(encodeNodeMessage(kSaveCommand)));
}

std::vector<NodeData> NetworkSettingsController::encodeNodes(bool withUnchanged) const {
    std::vector<NodeData> records;
    for (const Ref<NetworkSettingsNode>& node : allNodes)
        if (node && (withUnchanged || node->HasUpdated())) records.push_back({node->Identifier(), node->Encode()});
    return records;
}

// --- The file

void NetworkSettingsController::SaveToDisk() {
    SendNodeData(false);  // writing the file takes all values for sent
    // Follows the changes, so that the device has them when it saves. On the device itself there
    // is no tcpClient, and only the file is written.
    SendSaveMessage();
    files::write(std::filesystem::absolute(dataFile), encodeNodeMessage(encodeNodes(true)));
}

// What throws in decoding, or turns out to be a command, gives no records, so the scene keeps its
// own values.
std::vector<NodeData> NetworkSettingsController::storedNodes() const try {
    return std::get<std::vector<NodeData>>(decodeNodeMessage(files::read(dataFile).value_or("")));
} catch (const std::exception&) { return {}; }

// The file is read anew at each call, and only the first record with the identifier counts.
void NetworkSettingsController::LoadSpecificNode(NetworkSettingsNode& node) const {
    for (const NodeData& record : storedNodes())
        if (record.nodeId == node.Identifier()) return decodeIfItFits(node, record.data);
}

void NetworkSettingsController::AssertNodesAreUnique() {
    if (allNodes.empty()) gatherNodes();
    // Identifier() is called for its effect: the first call builds the identifier and keeps it,
    // whatever is renamed later.
    for (const Ref<NetworkSettingsNode>& node : allNodes)
        if (node) node->Identifier();
}

}  // namespace Tessera
