/*
 * Wraps the standard file system calls with fixed rules for paths that are missing, already there
 * or nested in each other. A tree is copied by a function that calls itself for each directory and
 * handles the files of a level before its subdirectories.
 */
#include "toolkit/io/data/FileUtils.h"

#include <algorithm>

#include "engine/core/Log.h"

namespace Tessera {

namespace FileUtils {
namespace {

namespace fs = std::filesystem;

std::vector<Path> entriesOf(const Path& directory) { return {fs::directory_iterator(directory), {}}; }

/// `copy` is the top of what is being made: where it lies inside the source, it is not a part of it.
void copyLevel(const Path& source, const Path& target, const Path& copy) try {
    CreateDirectoryAtPath(target);
    // The listing is complete before any entry is copied, so new entries do not disturb the walk.
    const std::vector<Path> entries = entriesOf(source);
    for (const Path& entry : entries)
        if (!fs::is_directory(entry))
            fs::copy_file(entry, target / entry.filename(), fs::copy_options::overwrite_existing);
    // Copying a to a/b first makes a/b, which the listing of a then shows; without this test it
    // would be copied into itself without end.
    for (const Path& entry : entries)
        if (fs::is_directory(entry) && !fs::equivalent(entry, copy)) copyLevel(entry, target / entry.filename(), copy);
} catch (const fs::filesystem_error& error) {
    // A refused permission passes up through every level and ends the whole copy; other file
    // system errors stop only the directory they arose in.
    if (error.code() == std::errc::permission_denied) throw;
    engine::log::error(std::string("Exception: ") + error.what());
}

}  // namespace

std::string MakeSafeFileName(std::string name) {
    constexpr std::string_view kUnsafe = " /?<>\\:*|\"";
    std::ranges::replace_if(
        name, [&](char sign) { return kUnsafe.find(sign) != kUnsafe.npos; }, '_');
    return name;
}

bool DoesDirectoryExists(const Path& directory) {
    // With an error code, a path that cannot be examined counts as no directory instead of
    // throwing.
    std::error_code unreachable;
    return fs::is_directory(directory, unreachable);
}

void CreateDirectoryAtPath(const Path& directory) { fs::create_directories(directory); }

void EnsureDirectoryExists(const std::vector<std::string>& pieces) {
    std::string joined;
    // No separator is added: {"a", "/b"} makes a and then a/b, while {"a", "b"} makes a and then
    // ab.
    for (const std::string& piece : pieces) CreateDirectoryAtPath(joined += piece);
}

void DeleteExistingDirectoryAtPath(const Path& directory) {
    if (!DoesDirectoryExists(directory)) return;
    for (const Path& entry : entriesOf(directory)) fs::remove_all(entry);
}

void CopyFile(const std::string& sourceFolder, const std::string& name, const std::string& targetFolder,
              bool overwrite) {
    const std::string source = sourceFolder + "/" + name;
    if (!fs::is_regular_file(source)) return engine::log::error("File does not exist to copy: " + source);
    if (!DoesDirectoryExists(targetFolder)) {
        engine::log::warning("Target directory does not exist: " + targetFolder + ". Cannot copy file: " + source);
        return CreateDirectoryAtPath(targetFolder);
    }
    // Without overwrite, a file of that name in the target folder makes this throw.
    fs::copy_file(source, targetFolder + "/" + name,
                  overwrite ? fs::copy_options::overwrite_existing : fs::copy_options::none);
}

void RenameFile(const Path& source, const Path& target) {
    if (!fs::is_regular_file(source)) return;
    // A plain rename can silently replace an existing file, so the target is checked first.
    if (fs::exists(target))
        throw fs::filesystem_error("cannot rename", source, target, std::make_error_code(std::errc::file_exists));
    fs::rename(source, target);
}

void CopyAll(const Path& source, const Path& target) { copyLevel(source, target, target); }

}  // namespace FileUtils

}  // namespace Tessera
