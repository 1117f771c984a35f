/*
 * Sets the height of the logo when the panel is about to move in and lets it glide to its resting
 * height on "GameShouldRestartNotification". The flag animateLogo rules both: without it the logo
 * is put at rest at once and glide() does nothing.
 */
#include "screens/hangar/LogoPanelAnimator.h"

#include <algorithm>

#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"

namespace game {

COMPONENT(LogoPanelAnimator) {
    FIELD(lerpTime);
    FIELD(startFitoutOffset);
    FIELD(normalizedFitoutOffset);
    FIELD(rootCanvas);
    FIELD(logo);
    FIELD(animateLogo);
    MESSAGE(panelWillMoveIn);
}

void LogoPanelAnimator::start() {
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "LogoShouldAnimateNotification", &LogoPanelAnimator::logoShouldAnimate);
    server.addObserver(*this, "LogoShouldNotAnimateNotification", &LogoPanelAnimator::logoShouldNotAnimate);
    server.addObserver(*this, "GameShouldRestartNotification", &LogoPanelAnimator::glide);
}

void LogoPanelAnimator::panelWillMoveIn() {
    Vector3 place = logo->localPosition();
    // The offsets are shares of the canvas height, so 0.25 on a canvas 1000 high gives 250.
    place.y = rootCanvas->height() * (animateLogo ? startFitoutOffset : normalizedFitoutOffset);
    logo->setLocalPosition(place);
}

void LogoPanelAnimator::glide() {
    if (!animateLogo) return;
    // The glide starts from the present place and changes y alone.
    const Vector3 from = logo->localPosition(), to{from.x, rootCanvas->height() * normalizedFitoutOffset, from.z};
    AnimationHelper::lerpMe(this, lerpTime, [this, from, to](float value) {
        logo->setLocalPosition(from + (to - from) * std::clamp(value, 0.0f, 1.0f));
    });
}

}  // namespace game
