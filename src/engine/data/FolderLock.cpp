/*
 * Takes an exclusive, non-blocking flock on the folder itself and holds it through the open handle
 * until that is closed.
 */
#include "engine/data/FolderLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <stdexcept>

#include "engine/core/Log.h"
#include "engine/data/Files.h"

namespace engine {

FolderLock::FolderLock(const std::filesystem::path& folder) {
    std::error_code trouble;
    std::filesystem::create_directories(folder, trouble);
    if (!trouble) trouble = files::writeErrorOf(folder);
    if (trouble)
        log::error("The game cannot be saved in " + folder.string() + ": " + trouble.message() +
                   ". Make it a folder that you may write to, or name another one: ./play --data FOLDER");
    // O_CLOEXEC matters: a program started from the game would otherwise inherit the handle and
    // keep the lock after the game has ended.
    handle_ = ::open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (handle_ >= 0 && ::flock(handle_, LOCK_EX | LOCK_NB) == 0) {
        // Only with the lock held is it certain that no other start of the game is writing these
        // files.
        files::removeHalfWritten(folder);
    } else if (errno == EWOULDBLOCK) {
        ::close(handle_);
        // The destructor does not run when a constructor throws, hence the close by hand just
        // before.
        throw std::runtime_error("The game is running already, with its saves in " + folder.string() +
                                 ". Close that one first.");
    } else if (!trouble) {  // a file system without locks is no reason not to play
        log::warning(folder.string() + " cannot be locked: do not start the game twice");
    }
}

FolderLock::~FolderLock() {
    if (handle_ >= 0) ::close(handle_);
}

}  // namespace engine
