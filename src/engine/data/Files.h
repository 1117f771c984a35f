#pragma once
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <system_error>

/// Whole files. What goes wrong is thrown as a std::filesystem::filesystem_error that names the file.
namespace engine::files {

/// Nothing if there is no such file.
std::optional<std::string> read(const std::filesystem::path& path);

/// Replaces the file in one step: after a crash or on a full disk it holds the old content or the new one, whole.
void write(const std::filesystem::path& path, std::string_view content);

/// The same without waiting for the disk. A crash of the program does no harm; a power cut may leave neither the old
/// content nor the new one, until `flush` has returned.
void writeQuickly(const std::filesystem::path& path, std::string_view content);
/// Waits until the disk has all of the file.
void flush(const std::filesystem::path& path);

/// Adds to the end of the file, which may be new. It does not wait for the disk: a power cut may cost what came last.
void append(const std::filesystem::path& path, std::string_view content);

/// What keeps files from being made in the folder; none if nothing does.
std::error_code writeErrorOf(const std::filesystem::path& folder);

/// Removes what writes into the folder left behind when the program was killed. Nobody may be writing there. It throws
/// nothing.
void removeHalfWritten(const std::filesystem::path& folder);

}  // namespace engine::files
