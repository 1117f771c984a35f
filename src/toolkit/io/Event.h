#pragma once
#include <functional>
#include <map>
#include <mutex>

namespace Tessera {

/// Handlers that are called in the order of their coming, on the thread that raises the event. Any thread may add and
/// remove them, also a handler itself; that counts from the next raising.
template <class... Arguments>
class Event {
public:
    using Handler = std::function<void(Arguments...)>;

    /// Gives what `remove` takes.
    int add(Handler handler) {
        const std::lock_guard hold(lock_);
        handlers_[++lastSubscription_] = std::move(handler);
        return lastSubscription_;
    }
    void remove(int subscription) {
        const std::lock_guard hold(lock_);
        handlers_.erase(subscription);
    }
    bool empty() const { return handlers().empty(); }

    void raise(Arguments... arguments) const {
        for (const auto& [subscription, handler] : handlers()) handler(arguments...);
    }
    /// For threads on which nobody would catch an error: it costs only the handler that made it.
    void raiseQuietly(Arguments... arguments) const {
        for (const auto& [subscription, handler] : handlers()) try {
                handler(arguments...);
            } catch (...) {}
    }

private:
    std::map<int, Handler> handlers() const {
        const std::lock_guard hold(lock_);
        return handlers_;
    }

    mutable std::mutex lock_;
    std::map<int, Handler> handlers_;
    int lastSubscription_ = 0;
};

}  // namespace Tessera
