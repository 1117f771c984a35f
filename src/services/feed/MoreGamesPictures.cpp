#include "services/feed/MoreGamesPictures.h"

#include <algorithm>
#include <utility>

#include "engine/core/Text.h"
#include "engine/data/DataFolder.h"
#include "engine/data/Files.h"
#include "engine/net/WebRequests.h"
#include "foundation/debug/ZDebug.h"

namespace game {

std::filesystem::path MoreGamesPictures::pathOf(const std::string& name) {
    const std::string file = split(name, '/').back();
    const auto isOdd = [](unsigned char c) { return c < ' ' || c == '\\' || c == ':'; };
    if (file.empty() || file == "." || file == ".." || std::ranges::any_of(file, isOdd)) return {};
    return dataFolder() / "moregames" / file;
}

void MoreGamesPictures::discoverOrDownload(const std::string& name) {
    if (name.empty()) return;
    File& file = localFileState[name];
    if (file.state != FileState::Missing) return;
    const std::filesystem::path path = pathOf(name);
    if (path.empty()) return ZDebug::LogError("[MoreGamesWorker] No picture can have the name ", name);
    std::error_code ignored;
    file.state = is_regular_file(path, ignored) ? FileState::OnDisk : FileState::Wanted;
}

std::shared_ptr<const WebAnswer> MoreGamesPictures::askFor(const std::string& name) const {
    constexpr std::size_t kLargestFile = 8 << 20;
    return webRequests().send(
        {.url = address_ + replaced(name, " ", "%20"), .followRedirects = true, .sizeLimit = kLargestFile});
}

bool MoreGamesPictures::collectDownloads() {
    constexpr int kAtATime = 4;  // each takes a connection, of which the program has not many
    int underWay = 0;
    for (auto& [name, file] : localFileState) {
        if (file.download && file.download->done)
            file.state = save(name, *std::exchange(file.download, nullptr)) ? FileState::OnDisk : FileState::Missing;
        underWay += file.download != nullptr;
    }
    for (auto& [name, file] : localFileState) {
        if (underWay == kAtATime) break;
        if (file.state != FileState::Wanted || file.download) continue;
        file.download = askFor(name);
        ++underWay;
    }
    return underWay > 0;
}

bool MoreGamesPictures::save(const std::string& name, const WebAnswer& answer) const {
    if (!answer.error.empty()) {
        ZDebug::LogError("[MoreGamesWorker] ", answer.error, " ", address_, name);
        return false;
    }
    const std::filesystem::path path = pathOf(name), folder = path.parent_path();
    try {
        Picture::decode({reinterpret_cast<const std::uint8_t*>(answer.body.data()), answer.body.size()});
        if (is_regular_file(folder)) {
            ZDebug::LogError(
                "[MoreGamesWorker] Somehow the save folder is a file instead of a directory. What? Deleting the file "
                "now with path: ",
                folder.string());
            std::filesystem::remove(folder);
        }
        create_directories(folder);
        files::write(path, answer.body);
    } catch (const std::exception& error) {  // a full disk, or half a picture, which would stay for good
        ZDebug::LogError("[MoreGamesWorker] ", name, ": ", error.what());
        return false;
    }
    ZDebug::Log("[MoreGamesWorker] Downloaded and saved ", name, " to ", path.string());
    return true;
}

bool MoreGamesPictures::has(const std::string& name) const {
    const auto found = localFileState.find(name);
    return name.empty() || (found != localFileState.end() && found->second.state == FileState::OnDisk);
}

Ref<Texture> MoreGamesPictures::getSprite(const std::string& name) {
    if (name.empty() || !has(name)) return nullptr;
    Ref<Texture>& sprite = localFileState[name].sprite;
    if (sprite) return sprite;
    try {
        sprite = Texture::make(Picture::load(pathOf(name)));
        sprite->name = "MoreGames-" + name;
    } catch (const std::exception&) {
        ZDebug::Log("[MoreGamesWorker] Failed to load ", name, " from disk.");
        std::error_code ignored;
        std::filesystem::remove(pathOf(name), ignored);
        localFileState[name].state = FileState::Missing;
    }
    return sprite;
}

}  // namespace game
