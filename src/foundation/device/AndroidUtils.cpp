/*
 * Asks the engine's Android services for the files folder, the write permission, the settings page
 * and the system version. The folder lookup and both requests catch exceptions and log them, while
 * the permission check and the version query let them through to the caller.
 */
#include "foundation/device/AndroidUtils.h"

#include "engine/data/DataFolder.h"
#include "engine/services/Android.h"
#include "foundation/debug/ZDebug.h"

namespace game::AndroidUtils {
namespace {

constexpr const char* kWriteFiles = "android.permission.WRITE_EXTERNAL_STORAGE";

}  // namespace

std::string GetInternalDataPath() {
    try {
        // An empty answer and a caught exception both end at the data folder below.
        if (const auto folder = engine::android().filesFolder()) return *folder;
    } catch (const std::exception&) { ZDebug::Log("Failed to get data path"); }
    return engine::dataFolder().string();
}

bool HasWritePermission() { return engine::android().hasPermission(kWriteFiles); }

void RequestWritePermission() {
    try {
        engine::android().askPermission(kWriteFiles);
    } catch (const std::exception&) { ZDebug::Log("Failed to request"); }
}

void StartAndroidSettings() {
    try {
        engine::android().showProgramSettings();
    } catch (const std::exception&) { ZDebug::Log("Settings failed"); }
}

int GetRunningSDK() { return engine::android().version(); }

}  // namespace game::AndroidUtils
