#pragma once
#include <filesystem>
#include <string>
#include <vector>

namespace Tessera {

/// What the file system refuses reaches the caller as a std::filesystem::filesystem_error.
namespace FileUtils {

using Path = std::filesystem::path;

/// With "_" for each blank and for each sign that some system does not take in a name.
std::string MakeSafeFileName(std::string name);

bool DoesDirectoryExists(const Path& directory);
/// With all that is missing above it.
void CreateDirectoryAtPath(const Path& directory);
inline void EnsureDirectoryExists(const Path& directory) { CreateDirectoryAtPath(directory); }
/// The pieces are joined as they are, and each step of that is made.
void EnsureDirectoryExists(const std::vector<std::string>& pieces);
/// Empties it; the directory itself stays.
void DeleteExistingDirectoryAtPath(const Path& directory);

/// Into a folder that is missing nothing is copied: it is made, for the next call.
void CopyFile(const std::string& sourceFolder, const std::string& name, const std::string& targetFolder,
              bool overwrite);
/// Does nothing without the source, and replaces nothing.
void RenameFile(const Path& source, const Path& target);
/// The whole tree, over what is there. An error of reading or writing is logged and costs the rest of its directory.
void CopyAll(const Path& source, const Path& target);

}  // namespace FileUtils

}  // namespace Tessera
