/*
 * Sorts the device into a quality level by the name of its graphics chip, and answers questions
 * about platform, store and screen shape. In bootstrap() the level must be found first, because it
 * serves as the initial explosion setting and decides the frame rate. These results stay in the
 * object's fields, while the static checks read the platform facts or the screen anew on each
 * call.
 */
#include "world/LODController.h"

#include "config/EnvironmentController.h"
#include "engine/core/Text.h"
#include "engine/data/PlatformFacts.h"
#include "engine/data/Preferences.h"
#include "engine/draw/Screen.h"
#include "foundation/extensions/MathfExtensions.h"

namespace game {

COMPONENT(LODController) {
    FIELD(forceIPhoneX);
    MESSAGE(bootstrap);
}

void LODController::bootstrap() {
    quality = getQualityLevel(platformFacts().graphicsName);
    setExplosionQuality();
    setupPlatform();
    Screen::setTargetFrameRate(quality == DeviceQualityLevel::Low ? 30 : 60);
    DeviceModelName = replaced(platformFacts().deviceModel, ",", "_");
    const bool isTested = EnvironmentController::stringForKey("marketplaceForLinking") == "osx" &&
                          EnvironmentController::boolForKey("autoTestingMode");
    // A portrait window under automatic testing goes on from here, and its lower rate replaces the
    // one set above.
    if (!isTested || Screen::height() <= Screen::width()) return;
    Screen::setTargetFrameRate(30);
    Screen::setVerticalSync(2);
}

// The first rule that matches decides, and a name that none settles reaches the last line. "Adreno
// (TM) 330" becomes "adreno(tm)330" with the number 330, which gives High.
DeviceQualityLevel LODController::getQualityLevel(const std::string& graphicsName) const {
    using enum DeviceQualityLevel;
    std::string name = lowered(graphicsName);
    ZDebug::Log("[LODCONTROLLER] This device is coming up as a - ", name);
    name = replaced(name, " ", "");
    ZDebug::Log("[LODCONTROLLER] This device is coming up as a - ", name);
    const auto has = [&](const char* part) { return name.find(part) != name.npos; };
    // All digits of the name are joined into one number, wherever they stand.
    const int number = MathfExtensions::parseInt(onlyDigits(name));

    if (has("adreno")) {
        // 306 and 320 are named singly because the limits alone would make them Medium.
        if (number == 306 || number == 320 || number < 200) return Low;
        return number >= 330 ? High : Medium;
    }
    if (has("mali")) {
        // The G families must be settled before the number limits: Mali-G71 gives 71, which would
        // count as Low further down.
        if (has("g7")) return High;
        if (has("g5") || (number <= 622 && has("t6")) || (number <= 720 && has("t7"))) return Medium;
        // A T8 above 830, such as Mali-T880, is not settled here and falls through to the last
        // line.
        if (has("t8")) {
            if (number <= 830) return Medium;
        } else if (number <= 600) {
            return number <= 500 ? Low : Medium;
        }
    }
    if (has("tegra") && has("2")) return Medium;
    if (has("vivente") && number <= 7000) return number <= 2000 ? Low : Medium;
    if (has("powervr")) {
        if (has("vxd370") || has("sgx540")) return Low;
        if (has("sgx544mp2") || has("sgx544mp3")) return Medium;
    }
    // An unknown chip counts as High unless the device is one of the models known to be weak.
    return IsWeakAmazonDeviceCheck() ? Low : High;
}

// A word that is not listed, the empty one included, gives High.
DeviceQualityLevel LODController::getLODFromString(const std::string& word) {
    if (word == "low") return DeviceQualityLevel::Low;
    if (word == "medium") return DeviceQualityLevel::Medium;
    return word == "off" ? DeviceQualityLevel::Off : DeviceQualityLevel::High;
}

void LODController::setExplosionQuality() {
    // The device's own level is stored just the first time. After that the stored setting wins,
    // even if the chip would now be judged otherwise.
    if (!preferences().has("ExplosionQuality")) preferences().setInt("ExplosionQuality", int(quality));
    // The setting is kept as a number, so reordering the enum would change the meaning of what
    // players have stored.
    explosionQuality = DeviceQualityLevel(preferences().getInt("ExplosionQuality", 2));
}

void LODController::setupPlatform() {
    const PlatformFacts& facts = platformFacts();
    const std::string store = EnvironmentController::stringForKey("marketplaceforlinking");
    IsIOS = facts.platform == Platform::ios;
    IsGooglePlay = facts.platform == Platform::android && store == "google";
    IsAmazon = facts.platform == Platform::android && store == "amazon";
    IsAppleTV = facts.platform == Platform::tvos;
}

// Both ways of holding a device count: 1080 by 2400 pixels give 2.22 upright and 0.45 on the side.
// 1080 by 1920 give 1.78 and 0.56, which is not narrow.
bool LODController::isNarrowPhone() {
    const float shape = SafeScreenHeight() / SafeScreenWidth();
    return shape < 0.5f || shape > 2.1f;
}

bool LODController::IsFireTV() { return platformFacts().deviceModel.find("Amazon AFT") != std::string::npos; }
// The platform's own answer comes first; the model name decides where that does not say
// television.
bool LODController::DetectAndroidTV() {
    if (platformFacts().platform == Platform::android && platformFacts().television) return true;
    const std::string& model = platformFacts().deviceModel;
    const bool isNamedSo = model.find("Android TV") != model.npos || model == "Google ADT-1";
    if (isNamedSo) ZDebug::Log("This is an AndroidTV device (FALLBACK)");
    return isNamedSo;
}
bool LODController::IsTVDevice() {
    return IsFireTV() || DetectAndroidTV() || platformFacts().platform == Platform::tvos;
}

namespace {
// Compares whole names, so a model that merely begins with a listed name does not match.
bool modelIsOneOf(std::initializer_list<const char*> models) {
    return std::ranges::any_of(models, [](const char* model) { return platformFacts().deviceModel == model; });
}
}  // namespace

bool LODController::isKindle2ndGenCheck() { return modelIsOneOf({"KFJWA", "KFJWI", "KFTT", "KFOT"}); }
bool LODController::IsWeakAmazonDeviceCheck() {
    return modelIsOneOf({"Amazon AFTM", "Amazon KFOT", "Amazon Kindle Fire"});
}

float LODController::SafeScreenInsetLeft() { return float(platformFacts().safeLeft); }
float LODController::SafeScreenInsetRight() { return float(platformFacts().safeRight); }
float LODController::SafeScreenInsetTop() { return float(platformFacts().safeTop); }
float LODController::SafeScreenInsetBottom() { return float(platformFacts().safeBottom); }

// The insets are added up, so a single edge with one is enough, however the device is held.
bool LODController::IsIPhoneX() {
    return SafeScreenInsetLeft() + SafeScreenInsetRight() + SafeScreenInsetTop() + SafeScreenInsetBottom() > 0;
}

float LODController::SafeScreenWidth() { return float(Screen::width()); }
float LODController::SafeScreenHeight() { return float(Screen::height()); }

// Keeps the digits in their order: "mali-t720" gives "720", and text without digits gives an empty
// string.
std::string LODController::onlyDigits(const std::string& text) {
    std::string digits;
    for (const char c : text)
        if (c >= '0' && c <= '9') digits += c;
    return digits;
}

}  // namespace game
