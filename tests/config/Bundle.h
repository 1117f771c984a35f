#pragma once
#include <zip.h>

#include "engine/data/DataFolder.h"
#include "engine/data/Files.h"

namespace game {

/// The bytes of a ZIP file with that one text in it.
inline std::string bundleWith(const char* name, std::string_view text) {
    const std::filesystem::path file = engine::dataFolder() / "bundle.zip";
    zip_t* zip = zip_open(file.c_str(), ZIP_CREATE, nullptr);
    zip_file_add(zip, name, zip_source_buffer(zip, text.data(), text.size(), 0), 0);
    zip_close(zip);
    return *engine::files::read(file);
}

}  // namespace game
