#pragma once
#include <string>

#include "foundation/OnlyOne.h"
#include "world/DeviceQualityLevel.h"

namespace game {

/// What the device can show, and what the player wants of it.
class LODController : public Component {
public:
    static Ref<LODController> instance() { return onlyOne<LODController>(); }

    void bootstrap();
    DeviceQualityLevel getQualityLevel(const std::string& graphicsName) const;
    static DeviceQualityLevel getLODFromString(const std::string& word);
    void setExplosionQuality();
    void setupPlatform();
    static bool isNarrowPhone();
    static bool IsFireTV();
    static bool DetectAndroidTV();
    static bool IsTVDevice();
    static bool isKindle2ndGenCheck();
    static bool IsWeakAmazonDeviceCheck();
    /// The screen has a notch or rounded corners, which take so many pixels of it.
    static bool IsIPhoneX();
    static float SafeScreenInsetLeft();
    static float SafeScreenInsetRight();
    static float SafeScreenInsetTop();
    static float SafeScreenInsetBottom();
    static float SafeScreenWidth();
    static float SafeScreenHeight();
    static std::string onlyDigits(const std::string& text);

    bool forceIPhoneX = false;  // shows a notch, to try out the screens with one
    std::string DeviceModelName;
    DeviceQualityLevel quality = DeviceQualityLevel::High;
    DeviceQualityLevel explosionQuality = DeviceQualityLevel::High;
    bool IsIOS = false, IsGooglePlay = false, IsAmazon = false, IsAppleTV = false;
};

}  // namespace game
