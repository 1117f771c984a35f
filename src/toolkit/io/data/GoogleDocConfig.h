#pragma once
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/data/TextAsset.h"
#include "toolkit/io/data/GoogleDocUri.h"

namespace Tessera {

/// Base for a text of settings that comes with a program, and that a newer one from a server replaces for good. For
/// each major version the server has a "manifest" with the number of its text, and a ZIP file that holds the text.
class GoogleDocConfig : public Component {
public:
    using Completion = std::function<void()>;
    using Failure = std::function<void(const std::string& message)>;

    std::vector<GoogleDocUri> configGoogleDocIDs;  // for the spreadsheet tool
    Ref<TextAsset> localConfigFile;                // the text in the ZIP file has its name
    std::string configID = "config";
    std::string configurationUrl;
    int version = -1;  // of the server's text, once the manifest has come

    virtual void loadConfiguration() = 0;
    virtual std::string configurationName() const = 0;
    virtual bool shouldLoadFromCloud() const = 0;
    /// Three numbers, as in "2.1.5".
    virtual std::string bundleVersion() const = 0;
    virtual std::string currentPlatform() const { return {}; }

    /// Does nothing once a text was chosen. The completion does not wait for a newer text: it comes as the download
    /// starts, and once more if that fails.
    void getLatestConfigFromCloud(const Completion& completion);
    /// The text that was downloaded last, or else the program's own.
    std::string configFile() const;

    std::string localConfigCacheFilepath() const;
    // These four throw when the version has too few numbers.
    std::string majorVersionNumber() const;
    std::string minorVersionNumber() const;
    std::string manifestUrl() const { return formatUrl({configurationUrl, majorVersionNumber(), "manifest"}); }
    std::string configurationUri() const {
        return formatUrl({configurationUrl, majorVersionNumber(), currentPlatform(), configurationName()});
    }
    static std::string formatUrl(const std::vector<std::optional<std::string>>& parts);

private:
    using Arrival = std::function<void(const std::string& body)>;

    void downloadManifest(Arrival arrival, Failure failure);
    void downloadConfiguration(Arrival arrival, Failure failure);
    void download(const std::string& url, const std::string& id, float timeout, Arrival arrival, Failure failure);
    void downloadCloudConfig(const Completion& completion, const Failure& failure);
    void bundleCame(const std::string& bundle, const Failure& failure);
    std::vector<std::string> versionNumbers() const;

    bool _isBootstrapped = false;
};

}  // namespace Tessera
