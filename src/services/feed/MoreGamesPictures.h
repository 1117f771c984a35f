#pragma once
#include <filesystem>
#include <future>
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
    /// Goes on with what was asked for, a few at a time; true while there is more to come. Other threads read and keep
    /// them: a large one takes longer than a frame.
    bool collect();
    /// An empty name asks for nothing, and has it.
    bool has(const std::string& name) const;
    /// None if it is not there.
    Ref<Texture> getSprite(const std::string& name) const;

private:
    enum class FileState { Missing, Wanted, OnDisk };
    struct File {
        FileState state = FileState::Missing;
        std::shared_ptr<const WebAnswer> download;  // none if the device has had it all along
        std::future<Picture> reading;
        Ref<Texture> sprite;

        bool isUnderWay() const { return download || reading.valid(); }
    };

    /// Empty for a name that would lead anywhere else than into the folder.
    static std::filesystem::path pathOf(const std::string& name);
    void begin(const std::string& name, File& file) const;
    void goOn(const std::string& name, File& file) const;
    void keep(const std::string& name, File& file) const;
    void finish(const std::string& name, File& file) const;

    const std::string address_;
    std::map<std::string, File> localFileState;
};

}  // namespace game
