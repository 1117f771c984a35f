#pragma once
#include <filesystem>

namespace engine {

/// Keeps other starts of the game out of a data folder while it lives: two of them would overwrite each other's saves.
/// The system lets go of it however the program ends.
class FolderLock {
public:
    /// Makes the folder if need be, and clears it of half-written files. Throws std::runtime_error if it is taken.
    /// Where nothing can be written, the log says what to do, and the game goes on.
    explicit FolderLock(const std::filesystem::path& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

private:
    int handle_ = -1;
};

}  // namespace engine
