#pragma once
#include <poll.h>

#include <atomic>
#include <functional>
#include <memory>
#include <mutex>
#include <thread>
#include <vector>

#include "toolkit/io/net/Socket.h"

namespace Tessera {

/// The thread on which a transport waits for its sockets and raises its events. Its handlers may stop and start it, but
/// not destroy it.
class SocketThread {
public:
    /// From one start to its stop. What a stop has ended stays ended, whatever its work was doing then.
    class Run {
    public:
        Run();
        bool isOver() const { return isOver_; }
        /// Until a socket is ready, the run is woken or over, or so many milliseconds have passed.
        void wait(std::vector<pollfd>& sockets, int milliseconds = -1) const;
        /// For one socket; what it is ready for.
        short wait(int descriptor, short events, int milliseconds = -1) const;

    private:
        friend class SocketThread;

        std::atomic<bool> isOver_ = false;
        Socket bell_;
    };

    ~SocketThread() { stop(); }

    /// Stops the earlier run first.
    void start(std::function<void(const Run&)> work);
    /// Returns when the work has, unless the work itself is the caller.
    void stop();
    void wake();

private:
    /// Marks the run as over and gives the threads to wait for.
    std::vector<std::thread> endRun();

    std::mutex lock_;
    std::shared_ptr<Run> run_;
    std::vector<std::thread> threads_;
};

}  // namespace Tessera
