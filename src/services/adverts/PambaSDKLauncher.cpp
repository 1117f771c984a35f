/*
 * Boots the advert service and keeps a load going for both formats. A finished start asks for one
 * advert of each, a failed load asks again after a pause, and a shown advert that closes or fails
 * to open asks for the next. Callbacks hold a Ref and test it first, because the shared adBase can
 * outlast the component.
 */
#include "services/adverts/PambaSDKLauncher.h"

#include <algorithm>

#include "config/EnvironmentController.h"
#include "engine/services/Analytics.h"
#include "services/adverts/GameAdOrlix.h"
#include "store/EconomyController.h"

namespace game {

// The two load methods are listed because loadLater calls them by name, so a renamed method must
// change here and there.
COMPONENT(PambaSDKLauncher) {
    MESSAGE(bootstrap);
    MESSAGE(LoadInterstitialAd);
    MESSAGE(LoadRewardAd);
}

void PambaSDKLauncher::SetUserProfile() {
    analytics("pamba").setProfile({{"current_coins", EconomyController::playerWallet()},
                                   {"current_tickets", EconomyController::playerGoldenTickets()}});
}

void PambaSDKLauncher::bootstrap() {
    // A second boot in the same run stops here, leaving the first service and the first instance
    // in place.
    if (*adBase) return;
    instance = this;
    adBase = std::make_shared<GameAdOrlix>();
    (*adBase)->Initialize([self = Ref(*this)] {
        if (!self) return;
        self->LoadInterstitialAd();
        self->LoadRewardAd();
    });
    analytics("pamba").start(EnvironmentController::stringForKey("APP_KEY"), {});
}

void PambaSDKLauncher::load(GameAdFormat format) {
    if (!*adBase) return;
    (*adBase)->LoadAd(format, [self = Ref(*this), format](GameAdEvent event) {
        if (self && event == GameAdEvent::AdLoadFail) self->loadLater(format);
    });
}

void PambaSDKLauncher::loadLater(GameAdFormat format) {
    // Attempt 3 gives 1 << 3, or 8 seconds; from attempt 6 on it stays at 64. The cap also keeps
    // the shift within the width of an int.
    const int pause = 1 << std::min(6, (*adBase)->RetryAttempt(format));
    if (format == GameAdFormat::Rewarded)
        later("LoadRewardAd", pause);
    else
        later("LoadInterstitialAd", pause);
}

void PambaSDKLauncher::ShowInterstitialAd(const std::string& placement) {
    show(GameAdFormat::Interstitial, placement.empty() ? "ZoomlyDefaultIV" : placement);
}

void PambaSDKLauncher::ShowRewardedAd(const std::string& placement) {
    show(GameAdFormat::Rewarded, placement.empty() ? "ZoomlyDefaultRV" : placement);
}

void PambaSDKLauncher::show(GameAdFormat format, const std::string& placement) {
    if (!isReady(format)) return;
    (*adBase)->ShowAd(format, placement, [self = Ref(*this), format](GameAdEvent event, const std::string& where) {
        if (self) self->forward(format, event, where);
    });
}

void PambaSDKLauncher::forward(GameAdFormat format, GameAdEvent event, const std::string& placement) {
    // A reference, so that clearing it below clears the member itself.
    GameAdBase::DisplayDelegate& held = format == GameAdFormat::Rewarded ? rewardedAdDelegate : interAdDelegate;
    // Copied before the member is emptied, so the listener still hears the last event, and may set
    // a new delegate while it runs without having it wiped afterwards.
    const GameAdBase::DisplayDelegate listener = held;
    // First, so that a screen that fails on the news does not end the supply.
    if (event == GameAdEvent::AdClosed || event == GameAdEvent::AdOpenFail) {
        held = nullptr;
        load(format);
    }
    if (listener) listener(event, placement);
}

}  // namespace game
