/*
 * Receives OSC messages through liblo on a thread of its own and turns the TUIO ones into listener
 * calls. Once connect() has started the thread, a message passes mayTouch(), then hear(), which
 * gives it to set() or keepOnly() or reports the end of a frame. The maps of known sessions decide
 * whether a set is an add or an update, and which sessions an alive message ends. A malformed
 * message throws out of Arguments and is dropped in the handler.
 */
#include "toolkit/io/touch/TuioClient.h"

#include <lo/lo.h>

#include <cmath>
#include <set>
#include <stdexcept>

#include "engine/core/Log.h"
#include "engine/core/Maths.h"
#include "toolkit/io/net/DevelopersServer.h"
#include "toolkit/io/net/LittleEndian.h"

namespace Tessera {

/// The arguments of one message. Asking for one that is not there, or is of another kind, throws.
class TuioClient::Arguments {
public:
    Arguments(const char* kinds, lo_arg** values) : kinds_(kinds), values_(values) {}

    std::size_t size() const { return kinds_.size(); }
    std::string_view text(std::size_t index) const { return at(index, LO_STRING); }
    int whole(std::size_t index) const { return read<std::int32_t>(at(index, LO_INT32)); }
    float number(std::size_t index) const {
        const float value = read<float>(at(index, LO_FLOAT));
        if (!std::isfinite(value)) throw std::invalid_argument("not a number");
        return value;
    }

private:
    const char* at(std::size_t index, char kind) const {
        // string_view::at throws beyond the last kind, so values_ is never read past its end.
        if (kinds_.at(index) != kind) throw std::invalid_argument("another kind of argument");
        return reinterpret_cast<const char*>(values_[index]);
    }
    /// Not through the library's union: an argument is not aligned as that would have to be.
    template <class T>
    static T read(const char* place) {
        std::string_view bytes(place, sizeof(T));
        return takeValue<T>(bytes);
    }

    std::string_view kinds_;
    lo_arg** values_;
};

void TuioClient::connect() {
    disconnect();
    const lo_server opened = lo_server_new(port_ ? std::to_string(port_).c_str() : nullptr, nullptr);
    if (!opened) return engine::log::warning("cannot listen for a touch table on port " + std::to_string(port_));
    const std::shared_ptr<void> server(opened, [](lo_server ended) { lo_server_free(ended); });
    lo_server_enable_queue(opened, false, true);  // whatever time a bundle names
    const lo_method_handler handler = [](const char* path, const char* kinds, lo_arg** values, int, lo_message message,
                                         void* self) {
        TuioClient& client = *static_cast<TuioClient*>(self);
        if (!client.mayTouch(lo_address_get_hostname(lo_message_get_source(message)))) return 0;
        try {
            client.hear(path, {kinds, values});
        } catch (const std::exception&) {}  // a message of another form is none of ours
        return 0;
    };
    // Null for path and kinds matches each message; hear() does the sorting out.
    lo_server_add_method(opened, nullptr, nullptr, handler, this);
    boundPort_ = lo_server_get_port(opened);
    // Set before the thread starts, as the handler reads it there without a lock.
    hearsAll_ = isOpenToNetwork();
    // The copy of server in this function keeps the liblo server alive for as long as the function
    // exists.
    thread_.start([server, opened](const SocketThread::Run& run) {
        while (!run.isOver())
            if (run.wait(lo_server_get_socket_fd(opened), POLLIN)) lo_server_recv_noblock(opened, 0);
    });
}

void TuioClient::disconnect() {
    // cursors_ and markers_ are kept: after a reconnect a session known from before comes as an
    // update, and the next alive message removes those that are gone.
    thread_.stop();
    boundPort_ = 0;
}

bool TuioClient::mayTouch(std::string_view sender) {
    // Matching the ending also admits the loopback address in its IPv4-mapped IPv6 form.
    if (hearsAll_ || sender.ends_with("127.0.0.1") || sender == "::1") return true;
    if (!std::exchange(hasRefused_, true))
        engine::log::warning("The touch table at " + std::string(sender) +
                             " is on another machine: it counts only with --set openToNetwork=yes");
    return false;
}

void TuioClient::hear(std::string_view path, const Arguments& arguments) {
    const bool isMarker = path == "/tuio/2Dobj";
    if (!isMarker && path != "/tuio/2Dcur") return;
    const std::string_view command = arguments.text(0);
    if (command == "set") set(isMarker, arguments);
    if (command == "alive") keepOnly(isMarker, arguments);
    if (command == "fseq") listener_.refresh(arguments.whole(1));
}

void TuioClient::set(bool isMarker, const Arguments& arguments) {
    constexpr std::size_t kMostSessions = 1024;
    // All arguments are read before a map changes, so a missing one leaves no half session.
    // Markers have their symbol at 2, which moves the place to 3 and 4; their angle comes in
    // radians, so 1.5708 becomes about 90.
    const TuioSession session = isMarker ? TuioSession{arguments.whole(1), arguments.number(3), arguments.number(4),
                                                       arguments.whole(2), arguments.number(5) * engine::kDegrees}
                                         : TuioSession{arguments.whole(1), arguments.number(2), arguments.number(3)};
    auto& known = isMarker ? markers_ : cursors_;
    // A full map refuses new ids only; the sessions in it still move and end.
    if (known.size() == kMostSessions && !known.contains(session.id)) return;
    if (known.insert_or_assign(session.id, session).second)
        isMarker ? listener_.addTuioObject(session) : listener_.addTuioCursor(session);
    else
        isMarker ? listener_.updateTuioObject(session) : listener_.updateTuioCursor(session);
}

void TuioClient::keepOnly(bool isMarker, const Arguments& alive) {
    std::set<std::int64_t> ids;
    for (std::size_t i = 1; i < alive.size(); ++i) ids.insert(alive.whole(i));
    // With 1, 2 and 3 known, "alive 1 3" removes 2, and an alive without ids removes all of that
    // kind. The listener gets the last known state before the entry goes.
    std::erase_if(isMarker ? markers_ : cursors_, [&](const auto& entry) {
        if (ids.contains(entry.first)) return false;
        isMarker ? listener_.removeTuioObject(entry.second) : listener_.removeTuioCursor(entry.second);
        return true;
    });
}

}  // namespace Tessera
