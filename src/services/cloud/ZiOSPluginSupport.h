#pragma once
#include <functional>
#include <string>

#include "foundation/SingletonNode.h"
#include "services/cloud/PlatformSpecificCloudSave.h"

namespace game {

/// Where the key-value cloud of iOS sends its messages. The plug-in that would send them is no part of this build.
class ZiOSPluginSupport : public SingletonNode<ZiOSPluginSupport> {
public:
    std::function<void(const PlatformSpecificCloudSave::Content&)> storeDidChangeAction;

    void startPluginSupport();
    void logTest(const std::string& message);
    /// All of the cloud, as a JSON object.
    void cloudStoreDidChange(const std::string& json);
};

}  // namespace game
