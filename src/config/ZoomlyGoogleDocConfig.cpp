/*
 * Decides between the settings on the device and newer ones from a server, and starts loading
 * them. getLatestConfigFromCloud either loads at once or fetches a manifest with a version number;
 * a usable number starts the download of an archive, whose text is kept in a file before
 * loadConfiguration runs. Each failure ends in loadConfiguration too. _isBootstrapped closes the
 * entry once completion is due, and version passes from the manifest to the kept file.
 */
#include "config/ZoomlyGoogleDocConfig.h"

#include "engine/core/Text.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/device/DownloadHelper.h"
#include "foundation/device/SystemHelper.h"
#include "foundation/device/VJZipHelper.h"
#include "foundation/extensions/MathfExtensions.h"

namespace game {

COMPONENT(ZoomlyGoogleDocConfig) {
    FIELD(localConfigFile);
    FIELD(configurationUrl);
}

namespace {

constexpr float kManifestTimeout = 5, kBundleTimeout = 10;  // seconds

std::string addressBelow(const std::string& folder, const std::string& name) {
    // Adds a slash only where the folder lacks one, so "a" and "a/" both give "a/b".
    return folder + (folder.ends_with('/') ? "" : "/") + name;
}

}  // namespace

const std::string& ZoomlyGoogleDocConfig::configFile() const {
    ZDebug::LogRed("Loading factory configs for ", configurationName());
    return localConfigFile->text;
}

std::string ZoomlyGoogleDocConfig::localConfigCacheFilepath() const {
    return SystemHelper::documentFilePath(configurationName());
}

void ZoomlyGoogleDocConfig::getLatestConfigFromCloud(const std::function<void()>& completion) {
    // A call after that returns without calling its completion.
    if (_isBootstrapped) return;
    if (shouldLoadFromCloud())
        downloadManifest(completion);
    else
        loadFactoryText(completion);
}

void ZoomlyGoogleDocConfig::loadFactoryText(const std::function<void()>& completion) {
    loadConfiguration();
    // Set before completion runs, so that a call to getLatestConfigFromCloud from inside it
    // returns at once.
    _isBootstrapped = true;
    completion();
}

void ZoomlyGoogleDocConfig::reportFailure() const {
    ZDebug::LogRed("Cloud ", configurationName(), " failed to download.");
}

std::string ZoomlyGoogleDocConfig::versionFolder() const {
    const auto parts = split(bundleVersion(), '.');
    // Only the first two parts choose the folder: "1.4.2" gives "1.4" and "3" stays "3". The third
    // part is compared in manifestCame.
    return addressBelow(configurationUrl, parts.size() > 1 ? parts[0] + "." + parts[1] : parts[0]);
}

void ZoomlyGoogleDocConfig::downloadManifest(const std::function<void()>& completion) {
    ZDebug::LogGreen("[S3 CONFIG] ", object().name, " bundle version to check: ", bundleVersion());
    DownloadHelper::download(
        *this, addressBelow(versionFolder(), "manifest"),
        [this, completion](const std::string&, const WebAnswer& answer) { manifestCame(answer.body, completion); },
        [this, completion](const std::string&, const std::string&) {
            reportFailure();
            loadFactoryText(completion);
        },
        "downloadManifest", kManifestTimeout);
}

void ZoomlyGoogleDocConfig::manifestCame(const std::string& text, const std::function<void()>& completion) {
    // Text that is not a number becomes -1, which the test below treats as a failed download.
    version = MathfExtensions::tryParseInt(trimmed(text)).value_or(-1);
    const auto parts = split(bundleVersion(), '.');
    // For game version 1.4.2 a manifest of 1 is older than the game and is refused, while 2 or
    // more is fetched. A game version without a third part accepts any number from 0 up.
    if (version < 0 || (parts.size() > 2 && version < MathfExtensions::parseInt(parts[2]))) {
        reportFailure();
        return loadFactoryText(completion);
    }
    // On this path loadConfiguration is called only from the callbacks of the download, so
    // completion must not count on settings being loaded.
    downloadConfiguration();
    _isBootstrapped = true;
    completion();
}

void ZoomlyGoogleDocConfig::downloadConfiguration() {
    // An empty currentPlatform does no harm to the address: "1.4" becomes "1.4/", and the name
    // follows without a second slash.
    DownloadHelper::download(
        *this, addressBelow(addressBelow(versionFolder(), currentPlatform()), configurationName()),
        [this](const std::string&, const WebAnswer& answer) {
            // Kept before loading, so that loadConfiguration can already find the new file.
            keepTextOf(answer.body);
            loadConfiguration();
        },
        [this](const std::string&, const std::string&) {
            reportFailure();
            loadConfiguration();  // else the game would be left without a configuration
        },
        "downloadConfiguration", kBundleTimeout);
}

void ZoomlyGoogleDocConfig::keepTextOf(const std::string& bundle) const {
    const std::optional<std::string> text = VJZipHelper::textInArchive(bundle, localConfigFile->name);
    if (!text) return reportFailure();
    // The number is written only after the text, so a failed write does not label an old text with
    // the new version.
    if (SystemHelper::writeStringToFile(localConfigCacheFilepath(), *text))
        SystemHelper::writeStringToFile(localConfigCacheFilepath() + "_version", std::to_string(version));
}

}  // namespace game
