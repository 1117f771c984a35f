#pragma once
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <vector>

/// Unpacks archives. What is returned are the files that were written, whole; an error ends it and stands in the log.
/// Nothing is ever written outside the folder.
namespace game::VJZipHelper {

std::vector<std::string> extractZipFile(const std::string& archiveFilePath, const std::string& password,
                                        const std::string& outputFolder);
std::vector<std::string> extractZipFileFromBytes(std::span<const std::uint8_t> archive, const std::string& password,
                                                 const std::string& outputFolder);
/// What the file of that name holds, whatever its ending. None when the archive is broken or has no such file.
std::optional<std::string> textInArchive(const std::string& archive, const std::string& name);

}  // namespace game::VJZipHelper
