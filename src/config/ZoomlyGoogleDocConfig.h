#pragma once
#include <functional>
#include <string>

#include "engine/data/TextAsset.h"

namespace game {

/// A text of settings that comes with the game, and of which a server may have a newer one.
class ZoomlyGoogleDocConfig : public Component {
public:
    Ref<TextAsset> localConfigFile;
    std::string configurationUrl;  // below it the server has a folder for each version of the game

    int version = -1;  // of the server's text, once its manifest has come

    virtual void loadConfiguration() = 0;
    virtual std::string configurationName() const = 0;
    virtual bool shouldLoadFromCloud() const = 0;
    virtual std::string bundleVersion() const = 0;
    /// The server's folder for this kind of device.
    virtual std::string currentPlatform() const { return {}; }

    /// Loads the text, then calls `completion`; does nothing once that is done. Where the server has a newer text,
    /// `completion` does not wait for it: the text is loaded when the download is over.
    void getLatestConfigFromCloud(const std::function<void()>& completion);
    /// The text that came with the game.
    const std::string& configFile() const;
    /// Where a downloaded text is kept.
    std::string localConfigCacheFilepath() const;

private:
    void downloadManifest(const std::function<void()>& completion);
    void manifestCame(const std::string& text, const std::function<void()>& completion);
    void downloadConfiguration();
    void keepTextOf(const std::string& bundle) const;
    void loadFactoryText(const std::function<void()>& completion);
    void reportFailure() const;
    std::string versionFolder() const;

    bool _isBootstrapped = false;
};

}  // namespace game
