#include "engine/data/Files.h"

#include <fcntl.h>
#include <unistd.h>

#include <atomic>
#include <cerrno>
#include <string>
#include <utility>

namespace engine::files {
namespace {

/// An open file that is closed when it goes.
class OpenFile {
public:
    OpenFile(const std::filesystem::path& path, int flags)
        : path_(path), handle_(::open(path.c_str(), flags | O_CLOEXEC, 0666)) {
        if (handle_ < 0) fail("cannot open");
    }
    ~OpenFile() {
        if (handle_ >= 0) ::close(handle_);
    }
    OpenFile(const OpenFile&) = delete;
    OpenFile& operator=(const OpenFile&) = delete;

    std::string read() {
        std::string content;
        char piece[1 << 16];
        while (const ssize_t size = ::read(handle_, piece, sizeof piece)) {
            if (size > 0)
                content.append(piece, size_t(size));
            else if (errno != EINTR)
                fail("cannot read");
        }
        return content;
    }

    void write(std::string_view content) {
        while (!content.empty()) {
            const ssize_t size = ::write(handle_, content.data(), content.size());
            if (size >= 0)
                content.remove_prefix(size_t(size));
            else if (errno != EINTR)
                fail("cannot write");
        }
    }

    /// Waits until it is on the disk.
    void flush() {
        if (::fsync(handle_) != 0) fail("cannot write");
    }

    /// Only now do some file systems tell that they were full.
    void close() {
        if (::close(std::exchange(handle_, -1)) != 0) fail("cannot write");
    }

private:
    [[noreturn]] void fail(const char* what) const {
        throw std::filesystem::filesystem_error(what, path_, std::error_code(errno, std::generic_category()));
    }

    const std::filesystem::path path_;
    int handle_;
};

/// Beside the target, so that the last step is a rename within one file system.
std::filesystem::path temporaryFor(std::filesystem::path path) {
    static std::atomic<unsigned> count = 0;
    return path += "." + std::to_string(::getpid()) + "-" + std::to_string(++count) + ".new";
}

/// By the whole form of the name: the folder may be one that holds other people's files, too.
bool isTemporary(const std::filesystem::path& path) {
    const std::string numbers = path.stem().extension().string();
    return path.extension() == ".new" && numbers.find('-') != numbers.npos &&
           numbers.find_first_not_of(".-0123456789") == numbers.npos;
}

void replace(const std::filesystem::path& path, std::string_view content, bool flushFirst) {
    const std::filesystem::path temporary = temporaryFor(path);
    try {
        OpenFile file(temporary, O_WRONLY | O_CREAT | O_TRUNC);
        file.write(content);
        if (flushFirst) file.flush();
        file.close();
        std::filesystem::rename(temporary, path);
    } catch (...) {
        std::error_code ignored;
        std::filesystem::remove(temporary, ignored);
        throw;
    }
}

/// A new name, too, has to outlast a power cut; a file system that cannot promise it is no reason to fail.
void flushFolderOf(const std::filesystem::path& path) {
    const std::filesystem::path folder = path.has_parent_path() ? path.parent_path() : ".";
    if (const int handle = ::open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC); handle >= 0) {
        ::fsync(handle);
        ::close(handle);
    }
}

}  // namespace

std::optional<std::string> read(const std::filesystem::path& path) {
    if (!std::filesystem::exists(path)) return {};
    return OpenFile(path, O_RDONLY).read();
}

void write(const std::filesystem::path& path, std::string_view content) {
    replace(path, content, true);
    flushFolderOf(path);
}

void writeQuickly(const std::filesystem::path& path, std::string_view content) { replace(path, content, false); }

void flush(const std::filesystem::path& path) {
    OpenFile(path, O_RDONLY).flush();
    flushFolderOf(path);
}

void append(const std::filesystem::path& path, std::string_view content) {
    OpenFile file(path, O_WRONLY | O_CREAT | O_APPEND);
    file.write(content);
    file.close();
}

std::error_code writeErrorOf(const std::filesystem::path& folder) {
    const bool isOpen = ::access((folder / ".").c_str(), W_OK | X_OK) == 0;
    return {isOpen ? 0 : errno, std::generic_category()};
}

void removeHalfWritten(const std::filesystem::path& folder) {
    std::error_code unlisted, ignored;
    for (std::filesystem::directory_iterator each(folder, unlisted), end; each != end; each.increment(unlisted))
        if (isTemporary(each->path())) std::filesystem::remove(each->path(), ignored);
}

}  // namespace engine::files
