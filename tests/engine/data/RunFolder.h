#pragma once
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <charconv>
#include <csignal>
#include <filesystem>
#include <string>
#include <string_view>

/// Holds all that this process puts down for a while. A run that is killed leaves it behind, and the next one removes
/// it: its name tells whose it was.
class RunFolder {
public:
    explicit RunFolder(const std::filesystem::path& place) : path(place / (kName + std::to_string(::getpid()))) {
        std::filesystem::create_directory(path);
    }
    ~RunFolder() {
        std::error_code ignored;
        std::filesystem::remove_all(path, ignored);
    }
    RunFolder(const RunFolder&) = delete;
    RunFolder& operator=(const RunFolder&) = delete;

    /// Leaves alone what belongs to other users, and to runs that are under way.
    static void removeForsaken(const std::filesystem::path& place) {
        std::error_code ignored;
        for (const auto& each : std::filesystem::directory_iterator(place, ignored)) {
            const std::string name = each.path().filename();
            if (!name.starts_with(kName)) continue;
            pid_t owner = 0;
            const char* const end = name.data() + name.size();
            const auto [rest, error] = std::from_chars(name.data() + kName.size(), end, owner);
            if (error != std::errc() || rest != end || owner <= 0) continue;
            struct stat facts {};
            const bool isOurs = ::lstat(each.path().c_str(), &facts) == 0 && facts.st_uid == ::geteuid();
            const bool isGone = ::kill(owner, 0) != 0 && errno == ESRCH;
            if (isOurs && isGone) std::filesystem::remove_all(each.path(), ignored);
        }
    }

    const std::filesystem::path path;

private:
    static inline const std::string kName = "skies-tests-";
};
