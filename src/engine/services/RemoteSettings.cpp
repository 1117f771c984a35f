/*
 * Keeps settings as texts by key and reads them as the type asked for. The constructor takes those
 * kept from the last run; `refresh` requests new ones, and `update`, called each frame, takes the
 * finished answer, writes it to the file and then tells the listeners. A failed or malformed
 * answer leaves the present values alone.
 */
#include "engine/services/RemoteSettings.h"

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/core/World.h"
#include "engine/data/Field.h"
#include "engine/data/Files.h"
#include "engine/net/WebRequests.h"

namespace engine {
namespace {

template <class T>
T read(const std::map<std::string, std::string>& values, const std::string& key, const T& otherwise) {
    const auto found = values.find(key);
    if (found == values.end()) return otherwise;
    // A value that does not parse as T counts as missing, so the caller's default is used.
    try {
        return parseField<T>(found->second);
    } catch (const std::invalid_argument&) { return otherwise; }
}

}  // namespace

RemoteSettings::RemoteSettings(std::filesystem::path file) : file_(std::move(file)) {
    World::guarded(nullptr, "the remote settings of the last time", [this] {
        if (const auto kept = files::read(file_); kept && !take(*kept))
            log::warning(file_.string() + " is damaged and left out");
    });
}

int RemoteSettings::getInt(const std::string& key, int otherwise) const { return read(values_, key, otherwise); }
float RemoteSettings::getFloat(const std::string& key, float otherwise) const { return read(values_, key, otherwise); }
bool RemoteSettings::getBool(const std::string& key, bool otherwise) const { return read(values_, key, otherwise); }
std::string RemoteSettings::getText(const std::string& key, const std::string& otherwise) const {
    return read(values_, key, otherwise);
}

// All or nothing: lines are gathered aside and replace `values_` only if each is a key, one tab
// and a value. Blank lines are skipped, a repeated key keeps its last value, and a text without
// settings is refused.
bool RemoteSettings::take(const std::string& text) {
    std::map<std::string, std::string> values;
    for (const std::string& line : split(text, '\n')) {
        if (trimmed(line).empty()) continue;
        const std::vector<std::string> parts = split(line, '\t');
        if (parts.size() != 2 || parts[0].empty()) return false;
        values[parts[0]] = trimmed(parts[1]);
    }
    if (values.empty()) return false;
    values_ = std::move(values);
    return true;
}

void RemoteSettings::refresh() {
    // Asking again replaces an answer still awaited, whose content is then not taken. The limit is
    // 1,048,576.
    if (!address.empty()) answer_ = webRequests().send({.url = address, .sizeLimit = 1 << 20});
}

// Only the returned pointer keeps the listener alive; a caller that drops it is no longer told.
std::shared_ptr<void> RemoteSettings::whenUpdated(std::function<void()> call) {
    const auto listener = std::make_shared<std::function<void()>>(std::move(call));
    listeners_.push_back(listener);
    return listener;
}

void RemoteSettings::update() {
    if (!answer_ || !answer_->done) return;
    // Emptied before anything else, so the answer is taken once and a listener may call `refresh`
    // without its new request being lost.
    const auto answer = std::exchange(answer_, nullptr);
    if (!answer->error.empty()) return log::warning("The remote settings stay as they are: " + answer->error);
    if (!take(answer->body))
        return log::warning("The remote settings stay as they are: " + address + " sent something else");
    World::guarded(nullptr, "keeping the remote settings", [&] { files::write(file_, answer->body); });
    std::erase_if(listeners_, [](const auto& listener) { return listener.expired(); });
    // Goes through a copy, because a listener may add others meanwhile. The lock keeps each one
    // alive during its call and skips those dropped by an earlier one.
    for (const auto& each : std::vector(listeners_))
        if (const auto listener = each.lock()) World::guarded(nullptr, "new remote settings", *listener);
}

}  // namespace engine
