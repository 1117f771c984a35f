/*
 * Keeps the values of all twiddles found at the start in step between editor and device, as one
 * JSON document. start() applies the saved snapshot, then listens in the editor or connects
 * elsewhere. The transports' threads only cut bytes into documents, leave the newest in
 * networkJson under lock_, or raise clientSend. update() picks these up once a frame, so the
 * network callbacks themselves never read or write a twiddle.
 */
#include "toolkit/io/tuning/TwiddleController.h"

#include <chrono>
#include <filesystem>
#include <set>

#include "engine/core/Log.h"
#include "engine/data/Files.h"
#include "engine/data/PlatformFacts.h"
#include "engine/input/Input.h"
#include "engine/interface/Overlay.h"
#include "foundation/collections/VJJSONParser.h"
#include "toolkit/io/net/DevelopersServer.h"
#include "toolkit/io/net/TcpClientConnection.h"
#include "toolkit/io/net/TcpServer.h"
#include "toolkit/io/tuning/NetworkTwiddle.h"

namespace Tessera {

COMPONENT(TwiddleController) {
    FIELD(saveFile);
    FIELD(blanket);
    FIELD(networkingEnabled);
    FIELD(serverIp);
    FIELD(serverPort);
}

// The snapshot goes in before the network opens, so documents received later land on top of it. A
// missing file is simply passed over. Twiddles are gathered once here; those created afterwards
// take no part.
void TwiddleController::start() {
    const auto found = object().world().findAll<NetworkTwiddle>();
    twiddles.assign(found.begin(), found.end());
    World::guarded(&object(), "reading the snapshot", [this] {
        if (const std::optional<std::string> snapshot = files::read(saveFile + ".txt")) FromJson(*snapshot);
    });
    checkIdentifiers();
    if (!networkingEnabled) return;
    if (platformFacts().editor)
        listen();
    else
        connect();
}

// Names are the keys of the document, so each twiddle needs one of its own. This only logs: the
// twiddles "a", "a" and "" give one duplicate and one empty name, and all three stay in the list.
void TwiddleController::checkIdentifiers() const {
    std::set<std::string> seen;
    for (const Ref<NetworkTwiddle>& twiddle : twiddles) {
        if (twiddle->Name().empty()) log::error("Empty tiwddle name: ", &twiddle->object());
        if (!seen.insert(twiddle->Name()).second) log::error("Duplicate twiddle name: ", &twiddle->object());
    }
}

void TwiddleController::listen() {
    // The handlers are added before Start(), so that they are in place for the first event.
    server = developersServer(serverPort);
    server->BytesReceivedEvent.add([this](auto bytes, const EndPoint& from) { ServerMessageReceived(bytes, from); });
    server->ClientDisconnectedEvent.add([this](const TcpStream& peer) { cutters_.erase(peer.remote()); });
    server->ServerFailedToStartEvent.add([](TcpServer&, const std::exception& why) { log::warning(why.what()); });
    server->Start();
}

void TwiddleController::connect() {
    client = std::make_shared<TcpClientConnection>(serverIp, serverPort);
    // Both handlers share ownership of this cutter. It is emptied on each new connection, or half
    // a document from the last one would be joined to the first bytes of the next.
    const auto cutter = std::make_shared<JsonCutter>();
    client->ServerConnectedEvent.add([cutter] { *cutter = {}; });
    client->BytesReceivedEvent.add(
        [this, cutter](auto bytes, const EndPoint&) { ClientMessageReceived(bytes, *cutter); });
    client->Start();
}

int TwiddleController::listeningPort() const { return server ? server->Port() : 0; }

// TCP keeps no message borders, so each peer has its own cutter, made when its first bytes arrive.
// Without that, pieces from two devices would mix.
void TwiddleController::ServerMessageReceived(std::string_view bytes, const EndPoint& from) {
    for (std::string& document : cutters_[from].cut(bytes)) {
        keep(std::move(document));
        log::info("Server received");
    }
}

void TwiddleController::ClientMessageReceived(std::string_view bytes, JsonCutter& cutter) {
    for (std::string& text : cutter.cut(bytes)) {
        // Only a flag is raised here, because ToJson() reads the scene and has to wait for
        // update().
        if (text == JsonCutter::kRequest)
            clientSend = true;
        else
            keep(std::move(text));
    }
}

// Overwrites a document not yet taken: of three that arrive within one frame, only the third is
// applied.
void TwiddleController::keep(std::string document) {
    const std::lock_guard hold(lock_);
    networkJson = std::move(document);
}

std::optional<std::string> TwiddleController::takeNewest() {
    const std::lock_guard hold(lock_);
    return std::exchange(networkJson, std::nullopt);
}

void TwiddleController::update() {
    showPanel();
    // Taken even while networking is disabled, so a document that arrives then is dropped instead
    // of being applied late.
    const std::optional<std::string> received = takeNewest();
    if (networkingEnabled) {
        if (server && server->NumClients() > 0) serve();
        // The answer goes out before the received document is applied, so it shows the state
        // before it. While networking is off the flag stays up, and the answer follows once it is
        // on again.
        if (client && clientSend.exchange(false)) client->Send(ToJson());
        if (received) FromJson(*received);
    }
    if (blanket && wasPressed(Key::W)) blanket->setActive(!blanket->isActive());
    if (wasPressed(Key::S)) save();
}

// Letters typed into a text field, such as the one for the server's address, must not set off the
// shortcuts.
bool TwiddleController::wasPressed(Key key) { return Input::key(key).wasPressed && !Overlay::isTyping(); }

// One action a frame: a frame with C or V pressed sends no document, and C wins over V.
void TwiddleController::serve() {
    if (wasPressed(Key::C))
        server->Send(JsonCutter::kRequest);
    else if (wasPressed(Key::V))
        sendingEnabled = !sendingEnabled;
    else if (sendingEnabled)
        server->Send(ToJson());
}

// Writes the same document twice: a stamped copy that stays, and the plain file that start()
// reads. The stamp counts ticks of 100 nanoseconds since 1601, so the start of 1970 would give
// 116444736000000000.
void TwiddleController::save() const {
    using Ticks = std::chrono::duration<std::int64_t, std::ratio<1, 10'000'000>>;
    constexpr std::chrono::seconds kFrom1601To1970{11'644'473'600};
    const auto sinceEpoch = std::chrono::duration_cast<Ticks>(std::chrono::system_clock::now().time_since_epoch());
    const std::string base = std::filesystem::absolute(saveFile), document = ToJson();
    files::write(base + "_" + std::to_string((sinceEpoch + kFrom1601To1970).count()) + ".txt", document);
    files::write(base + ".txt", document);
}

void TwiddleController::showPanel() {
    OverlayColumn column({20, 20, 200, 200});
    // The button only flips the flag that update() checks; open connections stay open.
    if (Overlay::button(column.next(), networkingEnabled ? "Disable Twiddling" : "Enable Twiddling"))
        networkingEnabled = !networkingEnabled;
    if (platformFacts().editor) return;
    Overlay::label(column.next(), client && client->IsConnected() ? "Connected to: " + serverIp : "Not connected.");
    constexpr float kLabelWidth = 76;
    const Rect row = column.next();
    Overlay::label({row.x, row.y, kLabelWidth, row.height}, "Server Ip");
    Overlay::textField({row.x + kLabelWidth, row.y, row.width - kLabelWidth, row.height}, serverIp);
    // An edited address takes effect only here, when connect() builds a new client from serverIp.
    if (Overlay::button(column.next(), "Reconnect")) connect();
}

std::string TwiddleController::ToJson() const {
    QZDataSet document;
    for (const Ref<NetworkTwiddle>& twiddle : twiddles)
        if (twiddle) document.Add(twiddle->Name(), twiddle->Encode());
    return game::VJJSONParser::JsonEncode(document.EncodeToCollection()).value();
}

// Text that is not JSON, or whose top level is not a table, changes nothing but logs a warning.
// Twiddles missing from the document keep their values, and names without a twiddle are ignored.
void TwiddleController::FromJson(const std::string& text) const {
    bool isJson = false;
    const game::JsonValue table = game::VJJSONParser::JsonDecode(text, isJson);
    if (!isJson || !table.as<game::JsonValue::Table>()) return log::warning("Failed to read twiddle data");
    const QZDataSet document(table, true);
    for (const Ref<NetworkTwiddle>& twiddle : twiddles)
        if (twiddle && document.Contains(twiddle->Name())) twiddle->Decode(*document.GetSet(twiddle->Name()));
}

}  // namespace Tessera
