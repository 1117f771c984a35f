#pragma once
#include <filesystem>
#include <map>
#include <memory>
#include <string>

#include "engine/draw/Texture.h"

namespace engine {
struct WebAnswer;
}

namespace game {

/// The pictures of the feed, by their names there. Each is fetched once and kept on the device for good.
class MoreGamesPictures {
public:
    /// `address` is that of their folder on the server.
    explicit MoreGamesPictures(std::string address) : address_(std::move(address)) {}

    void discoverOrDownload(const std::string& name);
    /// Saves those that have come and asks for the next, a few at a time; true while some are still missing.
    bool collectDownloads();
    /// An empty name asks for nothing, and has it.
    bool has(const std::string& name) const;
    /// None if it is not there, or is no picture.
    Ref<Texture> getSprite(const std::string& name);

private:
    enum class FileState { Missing, Wanted, OnDisk };
    struct File {
        FileState state = FileState::Missing;
        std::shared_ptr<const WebAnswer> download;  // while it is on its way
        Ref<Texture> sprite;
    };

    /// Empty for a name that would lead anywhere else than into the folder.
    static std::filesystem::path pathOf(const std::string& name);
    std::shared_ptr<const WebAnswer> askFor(const std::string& name) const;
    bool save(const std::string& name, const WebAnswer& answer) const;

    const std::string address_;
    std::map<std::string, File> localFileState;
};

}  // namespace game
