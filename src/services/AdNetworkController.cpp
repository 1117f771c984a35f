/*
 * Answers whether a rewarded video or an interstitial can be shown, and shows one through the
 * engine's advert service. Both ways of showing meet in show(), which lowers the game's volume,
 * puts the caller's completion behind the service's event handler and starts the advert. From then
 * on the service's events reach the caller as GameAdEvents. Nothing here turns the volume up
 * again, so that is left to whoever waits for the end.
 */
#include "services/AdNetworkController.h"

#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "foundation/AnimationHelper.h"
#include "gameflow/GameController.h"
#include "services/ZoomlyWelkinAnalyticsController.h"
#include "world/SoundController.h"

namespace game {

using engine::AdvertEvent;
using engine::AdvertFormat;

AdNetworkController& AdNetworkController::instance() {
    static PerRun<AdNetworkController> sharedInstance;
    return *sharedInstance;
}

bool AdNetworkController::isVideoAvailable() const {
    return !EnvironmentController::isPCversion() && engine::adverts().isReady(AdvertFormat::rewarded);
}

bool AdNetworkController::canShowInterstitial() const {
    return !ConfigurationController::KioMode() && !EnvironmentController::isPCversion() &&
           engine::adverts().isReady(AdvertFormat::interstitial);
}

void AdNetworkController::showVideoAd(Completion completion, const std::string& placement) {
    isAdReward = false;
    show(AdvertFormat::rewarded, placement, std::move(completion));
}

// The start follows half a second after the request, whether or not the advert has opened or ended
// by then.
void AdNetworkController::showInterstitialBeforeFitout(std::function<void()> start, Completion completion) {
    const Ref<GameController> game = GameController::instance();
    game->showPanelWithName("darkDropAds");
    show(AdvertFormat::interstitial, GameAdPlacement::BEFORE_FITOUT, std::move(completion));
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_INTERSTITIAL_SHOW ", {{"source", std::string("game_over")}});
    AnimationHelper::playAfterDelay(game, 0.5f, std::move(start));
}

void AdNetworkController::showInterstitialAfterGameOver(std::function<void()> completion) {
    ZDebug::LogBlue("show interstitial: After gameover? Skipping");
    AnimationHelper::playOnNextFrame(GameController::instance(), std::move(completion));
}

void AdNetworkController::show(AdvertFormat format, const std::string& placement, Completion completion) {
    if (const Ref<SoundController> sounds = SoundController::instance()) sounds->turnDownVolumeForAd();
    // The handler is set before show() below, so that no early event is lost. There is one handler
    // for both formats: a new advert takes it over from the last.
    engine::adverts().onEvent = [format, placement, completion = std::move(completion)](const AdvertEvent& event) {
        using Kind = AdvertEvent::Kind;
        // Events of the other format are not for this caller.
        if (event.format != format) return;
        if (event.kind == Kind::opened) completion(GameAdEvent::AdOpened, placement);
        if (event.kind == Kind::rewardEarned) completion(GameAdEvent::AdReward, placement);
        if (event.kind == Kind::openFailed) completion(GameAdEvent::AdOpenFail, placement);
        if (event.kind == Kind::closed) completion(GameAdEvent::AdClosed, placement);
    };
    engine::adverts().show(format, placement, {});
}

}  // namespace game
