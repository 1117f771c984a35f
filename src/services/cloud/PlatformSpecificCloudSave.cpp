/*
 * Gives the game one view of the cloud, whichever platform or store it runs on. bootstrap picks
 * the source: a file in the editor, a plugin on iOS, GPGSCloudSave on Google Play, or none. Their
 * content arrives through cloudStoreDidChange, which replaces cloudStore, the map that the reading
 * methods use. Writing goes the other way, through gpgsSaver or to the editor's file.
 * cloudHasBooted holds back saving and deleting until bootstrap or a first delivery has set it.
 */
#include "services/cloud/PlatformSpecificCloudSave.h"

#include "config/EnvironmentController.h"
#include "engine/core/PerRun.h"
#include "engine/core/Text.h"
#include "engine/data/Files.h"
#include "engine/data/PlatformFacts.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/collections/VJJSONParser.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/device/SystemHelper.h"
#include "services/cloud/GPGSCloudSave.h"
#include "services/cloud/ZiOSPluginSupport.h"
#include "store/EconomyController.h"

namespace game {
namespace {

bool cloudIsDisabled() { return EnvironmentController::boolForKey("disablePlatformCloud"); }

// Both must match. An Android device with a build for another marketplace gets no saver for the
// games service.
bool cloudIsOf(Platform platform, EnvironmentMarketplace store) {
    return platformFacts().platform == platform && EnvironmentController::marketplace() == store;
}

std::string editorCloudPath() { return SystemHelper::documentFilePath("fakeICloudSave"); }

}  // namespace

PlatformSpecificCloudSave& PlatformSpecificCloudSave::instance() {
    static engine::PerRun<PlatformSpecificCloudSave> sharedInstance;
    return *sharedInstance;
}

PlatformSpecificCloudSave::Content PlatformSpecificCloudSave::contentOf(const JsonValue& json) {
    Content content;
    if (const auto* members = json.as<JsonValue::Table>())
        for (const auto& [key, value] : *members) {
            const auto* text = value.as<std::string>();
            // Texts are taken as they are, and an empty value becomes an empty text. Anything
            // else, such as a list, is kept as its JSON text, so that every entry is a string.
            content.emplace_back(key, text ? *text : value.empty() ? "" : VJJSONParser::JsonEncode(value).value_or(""));
        }
    return content;
}

void PlatformSpecificCloudSave::bootstrap() {
    if (std::exchange(hasBeenBootstrapped, true)) return;
    ZDebug::Log("[PLATFORMCLOUD] Bootstrapping ", nameOf(platformFacts().platform),
                EnvironmentController::stringForKey("marketplaceForLinking"));
    const auto deliver = [](const Content& content) { instance().cloudStoreDidChange(content); };
    if (cloudIsDisabled()) {
        ZDebug::Log("[PLATFORMCLOUD] cloud disabled");
    } else if (isEditor()) {
        ZDebug::Log("[PLATFORMCLOUD] Bootstrapping EDITOR");
        // Returns before cloudHasBooted is set below. Until the delayed load has delivered,
        // saveToCloud does nothing and cannot replace the file with an empty store.
        return loadForEditorSoon("BOOTSTRAP");
    } else if (cloudIsOf(Platform::ios, EnvironmentMarketplace::ios)) {
        ZDebug::Log("[PLATFORMCLOUD] Bootstrapping IOS");
        if (const auto plugin = findComponent<ZiOSPluginSupport>()) plugin->storeDidChangeAction = deliver;
    } else if (cloudIsOf(Platform::android, EnvironmentMarketplace::googlePlay)) {
        ZDebug::Log("[PLATFORMCLOUD] Bootstrapping GPGS");
        // An empty delivery lets those who wait go on without the sign-in. gpgsSaver is not set
        // yet, so a save that this sets off writes nothing.
        cloudStoreDidChange({});
        gpgsSaver = std::make_shared<GPGSCloudSave>(deliver, [] {
            const PlatformSpecificCloudSave& self = instance();
            if (self.loadedFromCloud && self.cloudWillSaveAction) self.cloudWillSaveAction();
        });
    } else if (EnvironmentController::marketplace() == EnvironmentMarketplace::itchio) {
        ZDebug::Log("[PLATFORMCLOUD] Bootstrapping ITCH.IO");
    }
    cloudHasBooted = true;  // nobody is to wait for a cloud that may never report
}

void PlatformSpecificCloudSave::cloudStoreDidChange(const Content& content) {
    cloudStore.clear();
    // Lowered keys make lookups ignore case. If "Coins" and "coins" both arrive, they share one
    // entry and the later text wins.
    for (const auto& [key, text] : content) cloudStore[engine::lowered(key)] = text;
    ZDebug::Log("[PLATFORMCLOUD] cloudStoreDidChange: ", content.size());
    // On the first delivery in the editor or on Google Play this runs before cloudHasBooted is
    // set, so a saveToCloud from the action is ignored. Receivers of the notification below
    // already find the flag set.
    if (cloudDidUpdateAction) cloudDidUpdateAction();
    cloudHasBooted = true;
    post("CloudStoreDidUpdateNotification");
}

std::vector<std::string> PlatformSpecificCloudSave::cloudKeys() const {
    std::vector<std::string> keys;
    for (const auto& [key, text] : cloudStore) keys.push_back(key);
    return keys;
}

std::optional<std::string> PlatformSpecificCloudSave::stringForKey(std::string_view key) const {
    const std::string* text = cloudStore.find(engine::lowered(key));
    return text ? std::optional(*text) : std::nullopt;
}

// --- Writing

void PlatformSpecificCloudSave::setString(std::string_view key, std::string_view text) {
    // The text goes to the saver's cache, with the case of its key kept, and not to cloudStore.
    // stringForKey can find it only after a later delivery.
    if (canBeWritten()) gpgsSaver->setCloudString(std::string(key), std::string(text));
}

void PlatformSpecificCloudSave::saveToCloud() {
    if (!cloudHasBooted) return;
    ZDebug::LogLtBlue("[PLATFORMCLOUD] saveToCloud");
    if (gpgsSaver) gpgsSaver->saveCloudStore();
    if (isEditor()) saveForEditor();
}

void PlatformSpecificCloudSave::synchronise() {
    // Without its handle the saver must read before it writes, so one call fetches what other
    // devices have saved and then saves the merged result.
    if (gpgsSaver) gpgsSaver->forgetSavedGame();
    saveToCloud();
}

void PlatformSpecificCloudSave::deleteAll() {
    if (!cloudHasBooted) return;
    ZDebug::Log("[PLATFORMCLOUD] deleteAll!");
    // Clears only the saver's cache; the saved game itself changes with the next save. The read
    // before it does not bring the old texts back, because the saver still knows them as seen.
    // cloudStore keeps its entries here too.
    if (gpgsSaver) gpgsSaver->clearCloudStore();
    if (isEditor()) clearForEditor();
}

// --- Where the game is made

bool PlatformSpecificCloudSave::isEditor() { return platformFacts().editor && !cloudIsDisabled(); }

void PlatformSpecificCloudSave::forceRefresh() {
    if (isEditor()) loadForEditorSoon("FORCEREFRESH");
}

void PlatformSpecificCloudSave::loadForEditorSoon(const std::string& reason) {
    AnimationHelper::playAfterDelay(EconomyController::instance(), 0.25f, [reason] {
        ZDebug::LogOrange("STARTING LOGIN FROM ", reason);
        instance().loadForEditor();
    });
}

void PlatformSpecificCloudSave::loadForEditor() {
    const std::string text = files::read(editorCloudPath()).value_or("");
    if (!text.empty()) ZDebug::Log("[PLATFORMCLOUD] loadForEditor: ", editorCloudPath());
    bool isJson = false;
    const JsonValue json = VJJSONParser::JsonDecode(text, isJson);
    // A file that is missing or is no JSON counts as an empty cloud. The delivery still takes
    // place, since it sets cloudHasBooted and so lets later saves through.
    cloudStoreDidChange(isJson ? contentOf(json) : Content());
}

void PlatformSpecificCloudSave::saveForEditor() const {
    JsonValue::Table members;
    for (const auto& [key, text] : cloudStore) members[key] = text;
    const std::string json = VJJSONParser::JsonEncode(std::move(members)).value_or("");
    ZDebug::Log("[PLATFORMCLOUD] saveToCloud Editor: ", editorCloudPath());
    ZDebug::Log("[PLATFORMCLOUD] cloudStore: ", cloudStore.size());
    ZDebug::Log("[PLATFORMCLOUD] rawJSON: ", json);
    SystemHelper::saveStringToFile(json, editorCloudPath());
}

void PlatformSpecificCloudSave::clearForEditor() { SystemHelper::removeFileAtPath(editorCloudPath()); }

}  // namespace game
