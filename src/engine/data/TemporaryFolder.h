#pragma once
#include <stdlib.h>

#include <filesystem>
#include <string>

namespace engine {

/// An empty folder that goes, with all that was put into it, when this does.
class TemporaryFolder {
public:
    TemporaryFolder() {
        std::string name = std::filesystem::temp_directory_path() / "skies-XXXXXX";
        if (!::mkdtemp(name.data()))
            throw std::filesystem::filesystem_error("cannot make a folder", name,
                                                    std::error_code(errno, std::generic_category()));
        path = name;
    }
    ~TemporaryFolder() {
        std::error_code ignored;
        std::filesystem::remove_all(path, ignored);
    }
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;

    std::filesystem::path path;
};

}  // namespace engine
