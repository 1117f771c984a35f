#include "toolkit/io/net/SocketThread.h"

#include <sys/eventfd.h>

namespace Tessera {

namespace {
thread_local const SocketThread* ownerOfThisThread = nullptr;
}

SocketThread::Run::Run() : bell_(eventfd(0, EFD_NONBLOCK | EFD_CLOEXEC)) {}

void SocketThread::Run::wait(std::vector<pollfd>& sockets, int milliseconds) const {
    sockets.push_back({bell_.descriptor(), POLLIN, 0});
    if (!isOver_) ::poll(sockets.data(), sockets.size(), milliseconds);
    eventfd_t rings;
    if (sockets.back().revents) eventfd_read(bell_.descriptor(), &rings);
    sockets.pop_back();
}

short SocketThread::Run::wait(int descriptor, short events, int milliseconds) const {
    std::vector<pollfd> one = {{descriptor, events, 0}};
    wait(one, milliseconds);
    return isOver_ ? 0 : one[0].revents;
}

void SocketThread::start(std::function<void(const Run&)> work) {
    stop();
    const std::lock_guard hold(lock_);
    run_ = std::make_shared<Run>();
    threads_.emplace_back([this, run = run_, work = std::move(work)] {
        ownerOfThisThread = this;
        work(*run);
    });
}

void SocketThread::stop() {
    // A handler that was waited for may have started another run.
    for (auto ending = endRun(); !ending.empty(); ending = endRun())
        for (std::thread& thread : ending) thread.join();
}

std::vector<std::thread> SocketThread::endRun() {
    const std::lock_guard hold(lock_);
    if (const std::shared_ptr<Run> run = std::move(run_)) {
        run->isOver_ = true;
        eventfd_write(run->bell_.descriptor(), 1);
    }
    if (ownerOfThisThread == this) return {};
    return std::exchange(threads_, {});
}

void SocketThread::wake() {
    const std::lock_guard hold(lock_);
    if (run_) eventfd_write(run_->bell_.descriptor(), 1);
}

}  // namespace Tessera
