/*
 * Receives the iOS cloud's messages and turns the JSON of a store change into key and text pairs
 * for storeDidChangeAction.
 */
#include "services/cloud/ZiOSPluginSupport.h"

#include "foundation/collections/VJJSONParser.h"
#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(ZiOSPluginSupport) {
    MESSAGE(startPluginSupport);
    MESSAGE(logTest);
    MESSAGE(cloudStoreDidChange);
}

void ZiOSPluginSupport::startPluginSupport() { ZDebug::LogBlue("[ZiOSPluginSupport] startup."); }

void ZiOSPluginSupport::logTest(const std::string& message) { ZDebug::Log("[ZiOSPluginSupport] FROM IOS: ", message); }

void ZiOSPluginSupport::cloudStoreDidChange(const std::string& json) {
    ZDebug::Log("cloudStoreDidChange ", json);
    bool isJson = false;
    const JsonValue store = VJJSONParser::JsonDecode(json, isJson);
    // Text that cannot be decoded still reaches the listener, as empty content, because contentOf
    // returns nothing for a default JsonValue.
    if (storeDidChangeAction) storeDidChangeAction(PlatformSpecificCloudSave::contentOf(isJson ? store : JsonValue()));
}

}  // namespace game
