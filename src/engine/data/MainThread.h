#pragma once
#include <functional>
#include <memory>
#include <utility>

namespace engine {

/// Work that is to run on the main thread, at the start of the next frame, in the order in which it came.
/// Copies share one queue: a thread takes a copy, so that it may outlive the game.
class MainThread {
public:
    MainThread();

    /// From any thread.
    void post(std::function<void()> work) const;
    /// Posts an answer, if anybody waits for it.
    template <class... Arguments, class... Given>
    void answer(std::function<void(Arguments...)> done, Given... given) const {
        if (done) post([done = std::move(done), given...] { done(given...); });
    }
    /// Once a frame. What is posted meanwhile waits for the next; an error in one piece is logged and spares the
    /// others.
    void run();
    /// At the end of the game: drops what waits and whatever still comes.
    void close();

private:
    struct Queue;
    std::shared_ptr<Queue> queue_;
};

/// The running game's own.
MainThread& mainThread();

}  // namespace engine
