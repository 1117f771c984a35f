#pragma once
#include <string>

namespace game::AndroidUtils {

/// Where Android keeps files for the game alone; without such a place, the folder of the game.
std::string GetInternalDataPath();
bool HasWritePermission();
void RequestWritePermission();
void StartAndroidSettings();
/// Throws on any other device.
int GetRunningSDK();

}  // namespace game::AndroidUtils
