/*
 * Unpacks zip archives held in memory with libzip. The public functions all end in extract, which
 * opens the archive, picks a target path for each entry, reads the entry whole and then writes it.
 * An exception on the way is logged and ends the loop, but the files written before it stay on
 * disk and in the returned list. All entries of one archive draw on a single size budget.
 */
#include "foundation/device/VJZipHelper.h"

#include <zip.h>

#include <filesystem>
#include <memory>
#include <optional>
#include <stdexcept>

#include "engine/core/Log.h"
#include "engine/data/Files.h"
#include "engine/data/TemporaryFolder.h"

namespace game::VJZipHelper {
namespace {

namespace fs = std::filesystem;

using Archive = std::unique_ptr<zip_t, void (*)(zip_t*)>;

// The archive reads straight from bytes without a copy: the 0 tells libzip not to free the buffer.
// The caller must therefore keep the bytes alive as long as the archive.
Archive openArchive(std::string_view bytes) {
    zip_error_t error;
    zip_error_init(&error);
    zip_source_t* source = zip_source_buffer_create(bytes.data(), bytes.size(), 0, &error);
    zip_t* archive = source ? zip_open_from_source(source, ZIP_RDONLY, &error) : nullptr;
    if (!archive) {
        // The message belongs to the error object, so it is copied before zip_error_fini releases
        // it. The source is freed here because libzip takes it over only when opening succeeds.
        const std::string reason = zip_error_strerror(&error);
        zip_source_free(source);
        zip_error_fini(&error);
        throw std::runtime_error(reason);
    }
    // Nothing is changed in the archive, so it is discarded rather than closed with a write.
    return Archive(archive, zip_discard);
}

/// `room` is what may still come out of the archive.
std::string readEntry(zip_t* archive, zip_uint64_t index, std::size_t& room) {
    const auto failed = [](const char* reason) { return std::runtime_error(reason); };
    const std::unique_ptr<zip_file_t, int (*)(zip_file_t*)> file(zip_fopen_index(archive, index, 0), zip_fclose);
    if (!file) throw failed(zip_strerror(archive));
    std::string content;
    char piece[4096];
    // zip_fread gives 0 at the end of the entry, which ends the loop, and a negative number on an
    // error.
    while (const zip_int64_t size = zip_fread(file.get(), piece, sizeof piece)) {
        if (size < 0) throw failed(zip_file_strerror(file.get()));
        // Tested before the subtraction, as room is unsigned and would wrap round to a huge
        // number. The caller passes the same room for each entry, so the limit holds for the sum
        // of their sizes.
        if (std::size_t(size) > room) throw failed("it holds too much");
        room -= std::size_t(size);
        content.append(piece, size_t(size));
    }
    return content;
}

/// None for a folder and for a name that leads out of the output folder.
std::optional<fs::path> targetOf(const std::string& name, const fs::path& outputFolder) {
    if (name.empty() || name.back() == '/') return {};
    // Normalising moves any ".." that is left in a relative name to its front, so one look at the
    // first part is enough: a/../b becomes b and is accepted, a/../../b becomes ../b and is
    // refused.
    const fs::path inside = fs::path(name).lexically_normal();
    // An absolute path must go too, because joining it with / would replace the output folder.
    if (inside.is_absolute() || *inside.begin() == "..") return {};
    return outputFolder / inside;
}

/// All files, or those of one name, whatever their ending.
std::vector<std::string> extract(std::string_view bytes, const std::string& password, const fs::path& outputFolder,
                                 bool namesEntries, const std::optional<std::string>& wanted = {}) {
    std::vector<std::string> written;
    std::size_t room = 64 << 20;  // a small archive can unpack to more than any disk holds
    try {
        const Archive archive = openArchive(bytes);
        if (!password.empty()) zip_set_default_password(archive.get(), password.c_str());
        for (zip_int64_t i = 0; i < zip_get_num_entries(archive.get(), 0); ++i) {
            const char* name = zip_get_name(archive.get(), zip_uint64_t(i), 0);
            if (!name) throw std::runtime_error(zip_strerror(archive.get()));
            if (namesEntries) engine::log::info("zipentry from bytes: " + std::string(name));
            const auto target = targetOf(name, outputFolder);
            // The stem has neither folder nor ending, so "data" matches docs/data.json as well as
            // data.txt. Skipped entries are not unpacked and use up no room.
            if (!target || (wanted && target->stem() != *wanted)) continue;
            // The entry is read to its end before a file is made, so a broken or oversized entry
            // leaves no partial file.
            const std::string content = readEntry(archive.get(), zip_uint64_t(i), room);
            fs::create_directories(target->parent_path());
            engine::files::writeQuickly(*target, content);  // for thousands of files the disk would need a minute
            written.push_back(target->string());
        }
    } catch (const std::exception& error) { engine::log::error(std::string("EXCEPTION IN ZIP: ") + error.what()); }
    return written;
}

}  // namespace

std::vector<std::string> extractZipFile(const std::string& archiveFilePath, const std::string& password,
                                        const std::string& outputFolder) {
    std::optional<std::string> bytes;
    try {
        bytes = engine::files::read(archiveFilePath);
        if (!bytes) throw std::runtime_error("there is no file " + archiveFilePath);
    } catch (const std::exception& error) {
        engine::log::error(std::string("EXCEPTION IN ZIP: ") + error.what());
        return {};
    }
    engine::log::info("FILESTREAM: " + std::to_string(bytes->size()));
    // The bytes stay in this function's local variable while extract runs, as the opened archive
    // points into them.
    return extract(*bytes, password, outputFolder, false);
}

std::vector<std::string> extractZipFileFromBytes(std::span<const std::uint8_t> archive, const std::string& password,
                                                 const std::string& outputFolder) {
    return extract({reinterpret_cast<const char*>(archive.data()), archive.size()}, password, outputFolder, true);
}

std::optional<std::string> textInArchive(const std::string& archive, const std::string& name) {
    const engine::TemporaryFolder unpacked;
    const std::vector<std::string> found = extract(archive, "", unpacked.path, true, name);
    // If several entries share the name, the first in archive order counts. The text is read
    // before the temporary folder object goes out of scope.
    return found.empty() ? std::nullopt : engine::files::read(found.front());
}

}  // namespace game::VJZipHelper
