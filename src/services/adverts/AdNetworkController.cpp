#include "services/adverts/AdNetworkController.h"

#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "engine/services/RemoteSettings.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "services/adverts/GameAdTracker.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "ui/panels/PanelHelper.h"
#include "world/sound/SoundController.h"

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

void AdNetworkController::showVideoInTheDark(const std::string& placement, std::function<void(bool)> over) {
    isAdReward = false;
    if (EnvironmentController::boolForKey("autoplay is active"))
        GameController::instance()->showPanelWithName("PregameLoadScreen");
    post("VideoAdWillShowNotification");
    showInTheDark(AdvertFormat::rewarded, placement,
                  [over = std::move(over)](GameAdEvent last) { over(videoEnded(last)); });
}

void AdNetworkController::showInterstitialInTheDark(const std::string& placement,
                                                    std::function<void(GameAdEvent)> over) {
    showInTheDark(
        AdvertFormat::interstitial, placement, over ? std::move(over) : [](GameAdEvent) {});
}

void AdNetworkController::showInTheDark(AdvertFormat format, const std::string& placement,
                                        std::function<void(GameAdEvent)> over) {
    GameController::instance()->showPanelWithName("darkDropAds");
    show(format, placement, [format, over = std::move(over)](GameAdEvent event, const std::string& where) {
        const bool failed = event == GameAdEvent::AdError || event == GameAdEvent::AdOpenFail;
        if (event == GameAdEvent::AdOpened || failed) GameAdTracker::TrackAdShow(format, !failed, where);
        if (event == GameAdEvent::AdReward) isAdReward = true;
        if (!failed && event != GameAdEvent::AdClosed) return;
        endDarkness();
        over(event);
    });
}

/// Also what has not come in yet: a failure can be quicker than the panels.
void AdNetworkController::endDarkness() {
    PanelHelper& panels = *GameController::instance()->interfacePanels;
    panels.withdrawPanelWithName("darkDropAds");
    if (EnvironmentController::boolForKey("autoplay is active")) panels.withdrawPanelWithName("PregameLoadScreen");
    if (const Ref<SoundController> sounds = SoundController::instance()) sounds->turnUpVolumeAfterAd();
}

/// Whether it has earned its reward.
bool AdNetworkController::videoEnded(GameAdEvent last) {
    const bool closed = last == GameAdEvent::AdClosed, rewarded = std::exchange(*isAdReward, false) && closed;
    if (rewarded) post("VideoAdWasCompletedNotification");
    ZoomlyWelkinAnalyticsController::logEventPamba(rewarded ? "PAMBA_VIDEO_SUCCESSED "
                                                   : closed ? "PAMBA_VIDEO_CLOSE "
                                                            : "PAMBA_VIDEO_FAILED ");
    return rewarded;
}

int AdNetworkController::videoRewardAmount() const { return remoteSettings().getInt("video_reward_coins", 225); }

void AdNetworkController::showInterstitialAfterMysteryBoxBanner(std::function<void()> completion) {
    AnimationHelper::playOnNextFrame(GameController::instance(), std::move(completion));
}

void AdNetworkController::showInterstitialBeforeFitout(std::function<void()> start) {
    showInterstitialInTheDark(GameAdPlacement::BEFORE_FITOUT);
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_INTERSTITIAL_SHOW ", {{"source", std::string("game_over")}});
    AnimationHelper::playAfterDelay(GameController::instance(), 0.5f, std::move(start));
}

void AdNetworkController::showInterstitialAfterGameOver(std::function<void()> completion) {
    ZDebug::LogBlue("show interstitial: After gameover? Skipping");
    AnimationHelper::playOnNextFrame(GameController::instance(), std::move(completion));
}

void AdNetworkController::show(AdvertFormat format, const std::string& placement, Completion completion) {
    if (const Ref<SoundController> sounds = SoundController::instance()) sounds->turnDownVolumeForAd();
    completion_ = std::move(completion);
    placement_ = placement;
    engine::adverts().onEvent = [this, format](const AdvertEvent& event) {
        using Kind = AdvertEvent::Kind;
        if (event.format != format) return;
        if (event.kind == Kind::opened) tell(GameAdEvent::AdOpened);
        if (event.kind == Kind::rewardEarned) tell(GameAdEvent::AdReward);
        if (event.kind == Kind::openFailed) tell(GameAdEvent::AdOpenFail);
        if (event.kind == Kind::closed) tell(GameAdEvent::AdClosed);
    };
    if (const Ref<GameController> game = GameController::instance()) game->startAdTimer();
    engine::adverts().show(format, placement, {});
}

/// Whoever waits hears of one end only, whatever the service says after it.
void AdNetworkController::tell(GameAdEvent event) {
    constexpr float kLongestAdvert = 120;  // seconds
    if (!completion_) return;
    const bool ends = event != GameAdEvent::AdOpened && event != GameAdEvent::AdReward;
    if (const Ref<GameController> game = GameController::instance()) {
        if (ends) game->stopAdTimer();
        if (event == GameAdEvent::AdOpened) game->startAdTimer(kLongestAdvert);
    }
    const Completion completion = ends ? std::exchange(completion_, nullptr) : completion_;
    completion(event, std::string(placement_));
}

}  // namespace game
