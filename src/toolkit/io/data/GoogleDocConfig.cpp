/*
 * Fetches a newer settings text from a server in two steps and falls back to a stored one when a
 * step fails. The manifest gives the number of the server's text; if that is not too old for this
 * program, the archive is downloaded, its text is cached on the device, and the subclass loads its
 * configuration. All failures run through one callback, which loads without the download and then
 * reports completion. configFile is where the cached text is preferred to the one that comes with
 * the program.
 */
#include "toolkit/io/data/GoogleDocConfig.h"

#include "engine/core/Text.h"
#include "engine/data/Files.h"
#include "engine/net/WebRequests.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/device/DownloadHelper.h"
#include "foundation/device/SystemHelper.h"
#include "foundation/device/VJZipHelper.h"
#include "foundation/extensions/MathfExtensions.h"

namespace Tessera {

using game::ZDebug;

COMPONENT(GoogleDocConfig) {
    FIELD(configGoogleDocIDs);
    FIELD(localConfigFile);
    FIELD(configID);
    FIELD(configurationUrl);
}

void GoogleDocConfig::getLatestConfigFromCloud(const Completion& completion) {
    if (_isBootstrapped) return;
    ZDebug::LogGreen("[S3 CONFIG] ", object().name, " bundle version to check: ", bundleVersion());
    // The one way out for every failed step. The flag is set here too, so a failure is final for
    // this object and later calls return at once.
    const Failure failure = [this, completion](const std::string&) {
        ZDebug::LogRed("Cloud ", configurationName(), " failed to download.");
        loadConfiguration();
        _isBootstrapped = true;
        completion();
    };
    // Checked before any address is built, because the version parts are read with at(), which
    // throws. A version such as "2.1" thus ends in the normal fallback.
    if (split(bundleVersion(), '.').size() < 3) return failure("The version has fewer than three numbers.");
    downloadManifest(
        [this, completion, failure](const std::string& manifest) {
            version = game::MathfExtensions::parseInt(trimmed(manifest));
            downloadCloudConfig(completion, failure);
        },
        failure);
}

void GoogleDocConfig::downloadCloudConfig(const Completion& completion, const Failure& failure) {
    // A negative number stands for no version, like the initial -1.
    if (version < 0) {
        ZDebug::LogLtBlue("[ASSET BUNDLE] failed to get version");
        return failure("Failed to get version number from manifest.");
    }
    // For the program version "2.1.5" the minor number is 5: a server text numbered 4 is refused,
    // while 5 or 6 is downloaded.
    if (const int minor = game::MathfExtensions::parseInt(minorVersionNumber()); version < minor) {
        ZDebug::LogLtBlue("[ASSET BUNDLE] asset version:", version, " is older than our minor version:", minor);
        return failure("Asset version is too old.");
    }
    downloadConfiguration([this, failure](const std::string& bundle) { bundleCame(bundle, failure); },
                          [failure](const std::string&) {
                              ZDebug::LogLtBlue("[ASSET BUNDLE] www download error:");
                              failure("WWW download had an error:");
                          });
    // Set without waiting for the archive, so that another call in the meantime starts no second
    // download.
    _isBootstrapped = true;
    completion();
}

void GoogleDocConfig::bundleCame(const std::string& bundle, const Failure& failure) {
    ZDebug::LogLtBlue("[ASSET BUNDLE] www download complete");
    ZDebug::LogLtBlue("[ASSET BUNDLE] www download: ", bundle.size(), " bytes");
    // The archive is searched for an entry with the name of the built-in text, so both must be
    // named alike.
    const std::optional<std::string> text = game::VJZipHelper::textInArchive(bundle, localConfigFile->name);
    if (!text) {
        ZDebug::LogLtBlue("[ASSET BUNDLE] null bundle. getting out.");
        return failure("Error loading bundle. Failing..");
    }
    // The number is written only after the text was saved; a failed save leaves the old number in
    // place. The load below follows in either case.
    if (game::SystemHelper::saveStringToFile(*text, localConfigCacheFilepath()))
        game::SystemHelper::saveStringToFile(std::to_string(version), localConfigCacheFilepath() + "_version");
    ZDebug::LogRed("Loading ", configurationName(), " version ", version, " from cloud");
    loadConfiguration();
}

std::string GoogleDocConfig::configFile() const {
    // A cached text wins whatever its version; the number beside it is read for the log only, and
    // may be missing.
    if (std::optional<std::string> cached = files::read(localConfigCacheFilepath())) {
        ZDebug::LogRed("Loading locally saved configs for ", configurationName(),
                       " version: ", files::read(localConfigCacheFilepath() + "_version").value_or(""));
        return std::move(*cached);
    }
    ZDebug::LogRed("Loading factory configs for ", configurationName());
    return localConfigFile->text;
}

void GoogleDocConfig::downloadManifest(Arrival arrival, Failure failure) {
    download(manifestUrl(), "downloadManifest", 5, std::move(arrival), std::move(failure));
}

void GoogleDocConfig::downloadConfiguration(Arrival arrival, Failure failure) {
    download(configurationUri(), "downloadConfiguration", 10, std::move(arrival), std::move(failure));
}

// Shared by both downloads: it strips the helper's answer down to the body or the error message,
// which is all that the callers' callbacks take.
void GoogleDocConfig::download(const std::string& url, const std::string& id, float timeout, Arrival arrival,
                               Failure failure) {
    ZDebug::LogGreen("[S3 CONFIG] Downloading manifest: ", url);
    game::DownloadHelper::download(
        *this, url, [arrival](const std::string&, const WebAnswer& answer) { arrival(answer.body); },
        [failure](const std::string&, const std::string& message) { failure(message); }, id, timeout);
}

std::string GoogleDocConfig::localConfigCacheFilepath() const {
    return game::SystemHelper::documentFilePath(configurationName());
}

std::vector<std::string> GoogleDocConfig::versionNumbers() const { return split(bundleVersion(), '.'); }

// Gives "2.1" for "2.1.5"; the server keeps its files under this pair.
std::string GoogleDocConfig::majorVersionNumber() const {
    return versionNumbers().at(0) + "." + versionNumbers().at(1);
}

std::string GoogleDocConfig::minorVersionNumber() const { return versionNumbers().at(2); }

// Puts one slash between parts unless a part brings its own: {"a/", "b", "c"} gives "a/b/c". An
// empty part still adds its slash, so {"a", "", "b"} gives "a//b". A part without a value is
// logged and replaced by a placeholder, not refused.
std::string GoogleDocConfig::formatUrl(const std::vector<std::optional<std::string>>& parts) {
    std::string url;
    for (std::size_t i = 0; i < parts.size(); ++i) {
        if (!parts[i]) ZDebug::LogWarning("URL parameter ", i, "is null, this may break the URL");
        const std::string part = parts[i].value_or("UNKNOWN_PARAMETER");
        url += part + (i + 1 == parts.size() || part.ends_with('/') ? "" : "/");
    }
    return url;
}

}  // namespace Tessera
