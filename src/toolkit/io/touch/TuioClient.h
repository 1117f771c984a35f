#pragma once
#include <cstdint>
#include <map>
#include <string_view>

#include "toolkit/io/net/SocketThread.h"

namespace Tessera {

/// A finger on a table, or with a symbol and an angle a marker. Places go from 0 to 1, from the upper left corner.
struct TuioSession {
    std::int64_t id = 0;
    float x = 0, y = 0;
    std::int64_t symbolId = 0;
    float angle = 0;  // degrees
};

/// Is called on the client's thread.
class TuioListener {
public:
    virtual ~TuioListener() = default;
    virtual void addTuioObject(const TuioSession& marker) = 0;
    virtual void updateTuioObject(const TuioSession& marker) = 0;
    virtual void removeTuioObject(const TuioSession& marker) = 0;
    virtual void addTuioCursor(const TuioSession& cursor) = 0;
    virtual void updateTuioCursor(const TuioSession& cursor) = 0;
    virtual void removeTuioCursor(const TuioSession& cursor) = 0;
    /// The source's frame is over.
    virtual void refresh(int /*frame*/) {}
};

/// Hears "/tuio/2Dcur" and "/tuio/2Dobj" over OSC. Each message counts as it comes, so one is enough to try it out:
/// `oscsend 127.0.0.1 3333 /tuio/2Dcur siff set 1 0.3 0.4`. A table on another machine needs `--set openToNetwork=yes`.
class TuioClient {
public:
    TuioClient(int port, TuioListener& listener) : port_(port), listener_(listener) {}

    /// Port 0 takes a free one. Where the port cannot be had it says so, and stays unconnected.
    void connect();
    void disconnect();
    bool isConnected() const { return boundPort_ != 0; }
    int port() const { return boundPort_; }

private:
    class Arguments;

    /// Says once whom it does not listen to.
    bool mayTouch(std::string_view sender);
    void hear(std::string_view path, const Arguments& arguments);
    void set(bool isMarker, const Arguments& arguments);
    void keepOnly(bool isMarker, const Arguments& alive);

    const int port_;
    int boundPort_ = 0;
    TuioListener& listener_;
    bool hearsAll_ = false;
    bool hasRefused_ = false;                                // only for the thread
    std::map<std::int64_t, TuioSession> cursors_, markers_;  // only for the thread
    SocketThread thread_;
};

}  // namespace Tessera
