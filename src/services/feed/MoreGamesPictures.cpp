/*
 * Fetches pictures from disk or server and turns them into textures. A name goes from Missing to
 * Wanted by discoverOrDownload, and to OnDisk once its texture is made; collect, called once a
 * frame, drives this through begin, goOn, keep and finish. Other threads only read, decode and
 * write files, working on copies of the path and a shared answer, so the map needs no lock.
 */
#include "services/feed/MoreGamesPictures.h"

#include <algorithm>
#include <chrono>
#include <utility>

#include "engine/core/Text.h"
#include "engine/data/DataFolder.h"
#include "engine/data/Files.h"
#include "engine/net/WebRequests.h"
#include "foundation/debug/ZDebug.h"

namespace game {

// Only the part after the last slash counts: "icons/fox.png" is kept as "fox.png" in the moregames
// folder, and "icons/.." gives an empty path.
std::filesystem::path MoreGamesPictures::pathOf(const std::string& name) {
    const std::string file = split(name, '/').back();
    const auto isOdd = [](unsigned char c) { return c < ' ' || c == '\\' || c == ':'; };
    if (file.empty() || file == "." || file == ".." || std::ranges::any_of(file, isOdd)) return {};
    return dataFolder() / "moregames" / file;
}

void MoreGamesPictures::discoverOrDownload(const std::string& name) {
    if (name.empty()) return;
    File& file = localFileState[name];
    // A name that is wanted or loaded already is left alone; one that failed earlier gets another
    // try.
    if (file.state != FileState::Missing) return;
    if (pathOf(name).empty()) return ZDebug::LogError("[MoreGamesWorker] No picture can have the name ", name);
    file.state = FileState::Wanted;
}

// With six wanted, the first call begins four; when two of them are done, a later call counts two
// and begins the last two. It returns false only when nothing is under way or wanted.
bool MoreGamesPictures::collect() {
    constexpr int kAtATime = 4;  // each takes a connection, of which the program has not many
    int underWay = 0;
    for (auto& [name, file] : localFileState) {
        if (file.isUnderWay()) goOn(name, file);
        // Asked again after goOn, so that a picture just finished frees its place in this same
        // call.
        underWay += file.isUnderWay();
    }
    for (auto& [name, file] : localFileState) {
        if (underWay == kAtATime) break;
        if (file.state != FileState::Wanted || file.isUnderWay()) continue;
        begin(name, file);
        ++underWay;
    }
    return underWay > 0;
}

void MoreGamesPictures::begin(const std::string& name, File& file) const {
    const std::filesystem::path path = pathOf(name);
    std::error_code ignored;
    // A picture read from disk has no download, which is how finish later tells it from a new one.
    if (is_regular_file(path, ignored))
        file.reading = std::async(std::launch::async, [path] { return Picture::load(path); });
    else
        file.download = webRequests().send({.url = address_ + replaced(name, " ", "%20"), .followRedirects = true});
}

void MoreGamesPictures::goOn(const std::string& name, File& file) const {
    // Must be asked first: the download stays set while its bytes are decoded, and keep would
    // otherwise start again every frame.
    if (file.reading.valid()) {
        if (file.reading.wait_for(std::chrono::seconds(0)) == std::future_status::ready) finish(name, file);
    } else if (file.download->done && file.download->error.empty()) {
        keep(name, file);
    } else if (file.download->done) {
        ZDebug::LogError("[MoreGamesWorker] ", file.download->error, " ", address_, name);
        file.download = nullptr;
        // Missing, not Wanted, or collect would request it again without end.
        file.state = FileState::Missing;
    }
}

void MoreGamesPictures::keep(const std::string& name, File& file) const {
    const std::filesystem::path path = pathOf(name), folder = path.parent_path();
    std::error_code ignored;  // what is wrong with the folder shows when the file is written
    if (is_regular_file(folder, ignored)) {
        ZDebug::LogError(
            "[MoreGamesWorker] Somehow the save folder is a file instead of a directory. What? Deleting the file "
            "now with path: ",
            folder.string());
        std::filesystem::remove(folder, ignored);
    }
    create_directories(folder, ignored);
    // If decoding throws, nothing is written, and the exception comes out of get() in finish.
    file.reading = std::async(std::launch::async, [path, answer = file.download] {
        const std::string& bytes = answer->body;
        Picture picture = Picture::decode({reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size()});
        files::write(path, bytes);  // only now: half a picture would stay for good
        return picture;
    });
}

void MoreGamesPictures::finish(const std::string& name, File& file) const {
    // Clearing the download here and emptying the future by get() ends isUnderWay, whether the
    // picture is good or not.
    const bool isNew = std::exchange(file.download, nullptr) != nullptr;
    const std::filesystem::path path = pathOf(name);
    try {
        file.sprite = Texture::make(file.reading.get());
        file.sprite->name = "MoreGames-" + name;
        file.state = FileState::OnDisk;
        if (isNew) ZDebug::Log("[MoreGamesWorker] Downloaded and saved ", name, " to ", path.string());
    } catch (const std::exception& error) {
        isNew ? ZDebug::LogError("[MoreGamesWorker] ", name, ": ", error.what())
              : ZDebug::Log("[MoreGamesWorker] Failed to load ", name, " from disk.");
        std::error_code ignored;
        // A broken file is deleted and then downloaded anew. If it cannot be deleted it is given
        // up, as it would be read again for ever; so is a bad download.
        const bool canComeAgain = !isNew && std::filesystem::remove(path, ignored);
        file.state = canComeAgain ? FileState::Wanted : FileState::Missing;
    }
}

bool MoreGamesPictures::has(const std::string& name) const {
    const auto found = localFileState.find(name);
    return name.empty() || (found != localFileState.end() && found->second.state == FileState::OnDisk);
}

Ref<Texture> MoreGamesPictures::getSprite(const std::string& name) const {
    const auto found = localFileState.find(name);
    return found == localFileState.end() ? nullptr : found->second.sprite;
}

}  // namespace game
