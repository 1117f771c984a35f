#pragma once
#include <cstdint>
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

}  // namespace game::VJZipHelper
