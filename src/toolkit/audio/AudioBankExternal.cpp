#include "toolkit/audio/AudioBankExternal.h"

#include <filesystem>
#include <stdexcept>
#include <string_view>
#include <utility>

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/Assets.h"
#include "engine/data/Files.h"
#include "foundation/collections/VJJSONParser.h"

namespace Tessera {

COMPONENT(AudioBankExternal) {
    FIELD(fileLocation);
    FIELD(filename);
}

namespace {

constexpr std::string_view kFileScheme = "file://";

}  // namespace

void AudioBankExternal::start() {
    log::info("Looking for Audio here " + fileLocation);
    const std::string folder = std::string(kFileScheme) + fileLocation + "/ogg/";
    log::info("trying to load " + folder + filename);
    try {
        readBanks(read(folder + filename), folder);
    } catch (const std::exception& error) { log::error(folder + filename + ": " + error.what(), &object()); }
}

void AudioBankExternal::readBanks(const std::string& list, const std::string& folder) {
    using Table = game::JsonValue::Table;
    bool isJson = false;
    const game::JsonValue root = game::VJJSONParser::JsonDecode(list, isJson);
    const Table* banks = root["BANKS"].as<Table>();
    if (!isJson || !banks) throw std::runtime_error("it is no JSON with a table \"BANKS\"");
    for (const auto& [bankName, sounds] : *banks) {
        if (!sounds.as<Table>()) throw std::runtime_error("the bank \"" + bankName + "\" is no table");
        StreamingBank bank{bankName, {}};
        for (const auto& [key, sound] : *sounds.as<Table>()) {
            const auto* file = sound["file"].as<std::string>();
            if (!file) throw std::runtime_error("the sound \"" + key + "\" names no \"file\"");
            bank.files[key] = folder + *file;
        }
        streamingBanks.push_back(std::move(bank));
    }
}

std::optional<std::string> AudioBankExternal::GetClipStreamByFileName(const std::string& name) const {
    const std::string part = lowered(name);
    for (const StreamingBank& bank : streamingBanks)
        for (const auto& [key, address] : bank.files)
            if (lowered(address).find(part) != std::string::npos) return address;
    return {};
}

std::string AudioBankExternal::read(const std::string& address) {
    auto content = files::read(std::filesystem::path(Assets::current().folder()) / address.substr(kFileScheme.size()));
    if (!content) throw std::runtime_error("there is no such file");
    return std::move(*content);
}

}  // namespace Tessera
