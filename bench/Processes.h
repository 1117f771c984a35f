#pragma once
// For benches that try the same thing many times. JOBS=2 keeps to two processes instead of 8.
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <iterator>
#include <map>
#include <thread>
#include <utility>
#include <vector>

namespace game {

/// Threads don't survive a copy of their process. One that is just writing a save would be awaited there for ever.
inline void awaitThreads() {
    const auto threads = [] { return std::distance(std::filesystem::directory_iterator("/proc/self/task"), {}); };
    while (threads() > 1) std::this_thread::sleep_for(std::chrono::milliseconds(1));
}

/// Calls `task(1)` to `task(count)`, each in a copy of this process, so that all begin alike.
template <class Task>
auto many(int count, Task task) {
    using Result = decltype(task(1));
    const char* wish = std::getenv("JOBS");
    const std::size_t jobs = std::size_t(std::max(1, wish ? std::atoi(wish) : 8));
    std::map<int, Result> results;                 // in the order of the tasks, whichever ends first
    std::map<pid_t, std::pair<int, int>> running;  // its task, and where it answers
    awaitThreads();
    for (int number = 1; number <= count || !running.empty(); ++number) {
        if (number <= count) {
            int ends[2];
            if (pipe(ends) != 0) std::exit(1);
            const pid_t child = fork();
            if (child == 0) {
                const Result result = task(number);
                std::fflush(stdout);
                _exit(write(ends[1], &result, sizeof result) == sizeof result ? 0 : 1);
            }
            close(ends[1]);
            running[child] = {number, ends[0]};
            if (running.size() < jobs) continue;
        }
        const auto [ended, answer] = running.extract(wait(nullptr)).mapped();
        if (Result result; read(answer, &result, sizeof result) == sizeof result) results.emplace(ended, result);
        close(answer);
    }
    std::vector<Result> all;
    for (const auto& [number, result] : results) all.push_back(result);
    return all;
}

}  // namespace game
