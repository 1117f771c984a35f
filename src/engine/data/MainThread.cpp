/*
 * Collects work from other threads under a mutex and runs it in batches on the thread that calls
 * `run`.
 */
#include "engine/data/MainThread.h"

#include <mutex>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Log.h"

namespace engine {

struct MainThread::Queue {
    std::mutex lock;
    std::vector<std::function<void()>> work;
    bool closed = false;
};

MainThread::MainThread() : queue_(std::make_shared<Queue>()) {}

void MainThread::post(std::function<void()> work) const {
    const std::lock_guard guard(queue_->lock);
    if (!queue_->closed) queue_->work.push_back(std::move(work));
}

void MainThread::run() {
    std::vector<std::function<void()>> due;
    {
        const std::lock_guard guard(queue_->lock);
        // Takes the batch out, so that the work runs without the lock and may itself call `post`.
        due.swap(queue_->work);
    }
    for (const auto& work : due) {
        try {
            work();
        } catch (const std::exception& error) {
            log::error(std::string("Work handed to the main thread: ") + error.what());
        }
    }
}

void MainThread::close() {
    // Declared before the guard, so that the dropped work is destroyed after unlocking; its
    // destructors may then post.
    std::vector<std::function<void()>> dropped;
    const std::lock_guard guard(queue_->lock);
    queue_->closed = true;
    dropped.swap(queue_->work);
}

}  // namespace engine
