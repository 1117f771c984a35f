/*
 * Places the title through two nested objects: this one stands at a point of the camera's picture,
 * while the geometry within carries the offset of a slide. The immediate moves set both and stop a
 * running slide; the timed ones go through slide(), which keeps one slide at a time. The backdrop
 * fades by a separate routine, so it can change during a slide. The top place is worked out by
 * updateTopPosition() from screen ratio, settings and mask, and isAtTop tells whether a change of
 * screen must move the title.
 */
#include "screens/hangar/LogoMover.h"

#include <algorithm>
#include <optional>

#include "config/EnvironmentController.h"
#include "engine/core/Log.h"
#include "engine/data/PlatformFacts.h"
#include "engine/data/Preferences.h"
#include "engine/draw/Camera.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/extensions/StringExtensions.h"
#include "ui/display/WidescreenUIMask.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(LogoMover) {
    FIELD(geometry);
    FIELD(backdrop);
    FIELD(ornament);
    FIELD(moveInOffset);
    FIELD(moveOutOffset);
    FIELD(homeScreenPosition);
    FIELD(homeScreenTopPosition);
    FIELD(homeScreenRotation);
    FIELD(homeScreenTopRotation);
    FIELD(homeScreenScale);
    FIELD(myCamera);
    FIELD(logo_EN);
    FIELD(logo_CN);
    FIELD(logo_HK);
}

void LogoMover::start() {
    for (const char* change : {"UpdateTicketsVisibilityNotification", "ScreenResolutionChanged"})
        NotificationServer::instance().addObserver(*this, change, &LogoMover::surroundingsDidChange);
    const Ref<LocalizationController> localization = LocalizationController::instance();
    ShowTargetLogo(localization ? localization->currentLanguage : loadSystemLanguage());
}

SystemLanguage LogoMover::loadSystemLanguage() {
    const std::string chosen = preferences().getText("VORLAN_PLAYER_LANGUAGE");
    // The player's stored choice goes before the language of the platform, and a name that is not
    // recognised ends as English.
    const auto language =
        LocalizationController::systemLanguageFromString(chosen.empty() ? platformFacts().language : chosen);
    // ShowTargetLogo() tests for the simplified and traditional forms only, so plain Chinese would
    // otherwise get the English logo.
    if (language == SystemLanguage::Chinese) return SystemLanguage::ChineseSimplified;
    return language.value_or(SystemLanguage::English);
}

void LogoMover::ShowTargetLogo(SystemLanguage language) {
    if (!logo_EN || !logo_CN || !logo_HK) return;
    logo_CN->setActive(language == SystemLanguage::ChineseSimplified);
    logo_HK->setActive(language == SystemLanguage::ChineseTraditional);
    // English stands in for all languages without a logo of their own, so exactly one of the three
    // is switched on.
    logo_EN->setActive(!logo_CN->activeSelf() && !logo_HK->activeSelf());
}

void LogoMover::surroundingsDidChange() {
    currentRatio = 0;  // makes the next frame measure the screen anew
    // Away from the top nothing moves now; the new ratio is measured when updateTopPosition() is
    // next called. At the top a running slide is cut short and the title jumps to its new place.
    if (isAtTop) goToScreenTop();
}

// --- At once. A move that is still on its way ends.

void LogoMover::setPlace(const Vector3& viewportPoint) {
    object().setPosition(myCamera->viewportToWorld(viewportPoint));
}

void LogoMover::bringIntoView() {
    geometry->setActive(true);
    myCamera->setEnabled(true);
}

void LogoMover::showOrnament(bool shown) {
    if (ornament) ornament->setActive(shown);
}

void LogoMover::goToOffscreenStart() {
    showOrnament(true);
    stop(sliding);
    setPlace(homeScreenPosition);
    object().setLocalEulerAngles(homeScreenRotation);
    geometry->setLocalPosition(moveInOffset);
    isAtTop = false;
}

void LogoMover::goToOffscreenEnd() {
    stop(sliding);
    setPlace(activeTopPosition);
    geometry->setLocalPosition(moveOutOffset);
    isAtTop = false;
}

void LogoMover::goToScreenCenter(bool updateForEnding) {
    if (updateForEnding) updateTopPosition();
    // This stops the slide and sets place and rotation, but also the offset for moving in, which
    // the next line takes back.
    goToOffscreenStart();
    geometry->setLocalPosition({});
    bringIntoView();
}

void LogoMover::jumpToTop() {
    showOrnament(false);
    stop(sliding);
    setPlace(homeScreenTopPosition);
    object().setLocalEulerAngles(homeScreenTopRotation);
    object().setLocalScale(homeScreenScale);
    geometry->setLocalPosition({});
    bringIntoView();
    isAtTop = false;
}

void LogoMover::goToScreenTop() {
    updateTopPosition();
    jumpToTop();
    // jumpToTop() uses the plain top position and clears isAtTop, so the place for this screen and
    // the flag must be set after it.
    setPlace(activeTopPosition);
    isAtTop = true;
}

void LogoMover::hideBackdrop() {
    stop(fading);
    backdrop->color.a = 0;
    backdrop->setEnabled(false);
}

void LogoMover::showBackdrop() {
    stop(fading);
    backdrop->color.a = 1;
    backdrop->setEnabled(true);
}

// --- In a moment

void LogoMover::slide(float time, std::function<void(float)> step, std::function<void()> completion) {
    // Two slides at once would both write the same position.
    stop(sliding);
    sliding = AnimationHelper::lerpMe(
        this, time, [step = std::move(step)](float value) { step(std::clamp(value, 0.0f, 1.0f)); },
        std::move(completion));
}

void LogoMover::slideIn(float time) {
    geometry->setLocalPosition(moveInOffset);
    bringIntoView();
    // The offset shrinks to nothing: at 0.25 three quarters of it are left, at 1 the letters are
    // at their place.
    slide(time, [this](float value) { geometry->setLocalPosition(moveInOffset * (1 - value)); });
}

void LogoMover::moveIn(bool updateEndPosition) {
    if (updateEndPosition) updateTopPosition();
    goToOffscreenStart();
    ZDebug::Log("DemoAnnouncementControllerON sending");
    post("DemoAnnouncementControllerON");
    slideIn(0.25f);
}

void LogoMover::moveInAtTop() {
    showOrnament(false);
    updateTopPosition();
    setPlace(activeTopPosition);
    isAtTop = true;
    slideIn(0.15f);
}

void LogoMover::moveToTopScreen() {
    showOrnament(false);
    updateTopPosition();
    bringIntoView();
    geometry->setLocalPosition({});
    isAtTop = true;
    // Both ends are turned into world positions once, before the slide, and the steps only blend
    // between them.
    const Vector3 from = myCamera->viewportToWorld(homeScreenPosition),
                  to = myCamera->viewportToWorld(activeTopPosition);
    slide(0.35f, [this, from, to](float value) {
        object().setPosition(from + (to - from) * value);
        object().setLocalEulerAngles(homeScreenRotation + (homeScreenTopRotation - homeScreenRotation) * value);
        object().setLocalScale(object().localScale() + (homeScreenScale - object().localScale()) * value);
    });
}

void LogoMover::moveOut() {
    isAtTop = false;
    // Starting from where the letters are now lets a title that is still sliding in turn round
    // without a jump.
    const Vector3 from = geometry->localPosition();
    slide(
        0.35f, [this, from](float value) { geometry->setLocalPosition(from + (moveOutOffset - from) * value); },
        [this] {
            // Geometry and camera stay on until the slide is through, or the title would vanish at
            // its first step. bringIntoView() switches both on again.
            geometry->setActive(false);
            myCamera->setEnabled(false);
        });
}

void LogoMover::fadeInBackdrop() {
    bringIntoView();
    backdrop->setEnabled(true);
    stop(fading);
    fading = AnimationHelper::lerpMe(
        this, 0.1f, [this](float value) { backdrop->color.a = std::clamp(value, 0.0f, 1.0f); }, nullptr);
}

void LogoMover::fadeOutBackdrop() {
    stop(fading);
    fading = AnimationHelper::lerpMe(
        this, 0.35f, [this](float value) { backdrop->color.a = 1 - std::clamp(value, 0.0f, 1.0f); },
        [this] {
            backdrop->setEnabled(false);
            ZDebug::Log("DemoAnnouncementControllerOFF sending");
            // Sent when the fade has ended, so the demo announcement stays as long as the backdrop
            // can be seen.
            post("DemoAnnouncementControllerOFF");
        });
}

// --- The place at the top depends on the shape of the screen

static std::optional<Vector3> placeFromSetting(const char* key) {
    const std::string text = EnvironmentController::stringForKey(key);
    // A setting left empty is no error and gives no place; a malformed one is logged and gives
    // none either. The caller then keeps homeScreenTopPosition.
    if (text.empty()) return {};
    try {
        return StringExtensions::ToVector3(text);
    } catch (const std::exception&) {
        log::error("the setting " + std::string(key) + " is no place like \"(0.5, 0.7, 20)\": " + text);
        return {};
    }
}

void LogoMover::updateTopPosition() {
    // The ratio is kept between calls, and zero asks for a new measure. A picture of 2400 by 1000
    // gives 2.4 for both ratios; a mask with maxAspect 2 then lowers currentRatio to 2.
    if (currentRatio == 0) {
        const Rect picture = myCamera->pixelRect();
        screenRatio = currentRatio = picture.width / picture.height;
        uiMask = findComponent<WidescreenUIMask>();
        if (uiMask) currentRatio = std::min(uiMask->maxAspect, currentRatio);
    }
    activeTopPosition = homeScreenTopPosition;
    using Settings = EnvironmentController;
    const std::optional<Vector3> from = placeFromSetting("logoPositionForMinRatio"),
                                 to = placeFromSetting("logoPositionForMaxRatio");
    // All four settings must be there, as a place without its ratio, or the reverse, gives nothing
    // to blend between.
    if (from && to && !Settings::stringForKey("logoMinRatio").empty() &&
        !Settings::stringForKey("logoMaxRatio").empty()) {
        const float least = Settings::floatForKey("logoMinRatio"), most = Settings::floatForKey("logoMaxRatio");
        // With ratios from 1.5 to 2.5 a screen of 2 lies at 0.5, halfway between the places.
        // Screens beyond either end get the place of that end, and equal ratios are kept from
        // dividing by zero.
        const float part = least == most ? 0 : std::clamp((currentRatio - least) / (most - least), 0.0f, 1.0f);
        activeTopPosition = *from + (*to - *from) * part;
        activeTopPosition.x = 0.5f;
    }
    if (uiMask) {
        const float used = currentRatio / screenRatio, padding = std::clamp(uiMask->paddingProportion, 0.0f, 1.0f);
        // Turns x within the masked part into x on the whole picture. With ratios 2 and 2.5 the
        // part used is 0.8, so 0.25 becomes 0.25 * 0.8 + 0.2 * 0.5 = 0.3, while the middle stays
        // at 0.5.
        activeTopPosition.x = activeTopPosition.x * used + (1 - used) * 0.5f;
        activeTopPosition.x += (0.5f - activeTopPosition.x) * padding;
        // Padding draws the place towards the middle: at 0.1 a y of 0.8 becomes 0.77.
        activeTopPosition.y += (0.5f - activeTopPosition.y) * padding;
    }
}

}  // namespace game
