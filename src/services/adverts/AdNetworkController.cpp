#include "services/adverts/AdNetworkController.h"

#include <utility>

#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "devtools/debug/DebugStatusController.h"
#include "engine/core/Text.h"
#include "engine/data/MainThread.h"
#include "engine/data/PlatformFacts.h"
#include "engine/data/Preferences.h"
#include "engine/services/RemoteSettings.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "services/GameOnlineParameter.h"
#include "services/adverts/GameAdTracker.h"
#include "services/adverts/PambaSDKLauncher.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "ui/panels/PanelHelper.h"
#include "world/sound/SoundController.h"

namespace game {
namespace {

// Counts, in the preferences, the opportunities let pass at the beginning; see
// interstitialIsDue().
constexpr const char* kOpportunitiesSparedKey = "pamba_complete_gametimes";

// Without a launcher no advert is ready, so callers need no check of their own.
bool advertIsReady(GameAdFormat format) {
    const Ref<PambaSDKLauncher> launcher = PambaSDKLauncher::Instance();
    return launcher &&
           (format == GameAdFormat::Rewarded ? launcher->RewardedAdReady() : launcher->InterstitialAdReady());
}

// The listener is handed over before the advert is started, so that it hears even an event that
// comes during the call. Without a launcher nothing happens and the listener hears nothing, which
// is why show() asks advertIsReady() first.
void launchAdvert(GameAdFormat format, const std::string& placement, AdNetworkController::Completion listener) {
    const Ref<PambaSDKLauncher> launcher = PambaSDKLauncher::Instance();
    if (!launcher) return;
    if (format == GameAdFormat::Rewarded) {
        launcher->rewardedAdDelegate = std::move(listener);
        launcher->ShowRewardedAd(placement);
    } else {
        launcher->interAdDelegate = std::move(listener);
        launcher->ShowInterstitialAd(placement);
    }
}

}  // namespace

AdNetworkController& AdNetworkController::instance() {
    static PerRun<AdNetworkController> sharedInstance;
    return *sharedInstance;
}

void AdNetworkController::bootstrap() {
    if (EnvironmentController::isPCversion()) return ZDebug::Log("Desktop Zoomly - disabling ads");
    if (EnvironmentController::boolForKey("disableAds")) return ZDebug::Log("AD NETWORK DISABLED RUNNING IN DEMO MODE");
    ZDebug::Log("STARTING AD NETWORK!!");
    PambaSDKLauncher::SetUserProfile();
}

// --- Videos

bool AdNetworkController::isVideoAvailable(bool track, bool checkFirstAdTime, const std::string& placement) const {
    const Ref<GameController> game = GameController::instance();
    if (!game || !game->internetIsAvailable || EnvironmentController::isPCversion()) return false;
    // The editor skips pacing and tracking: show() has a panel to put in place of a missing video
    // there.
    if (platformFacts().editor) return true;
    if (const Platform platform = platformFacts().platform;
        platform == Platform::windows || platform == Platform::macos) {
        ZDebug::LogRed("isVideoAvailable : Running in Desktop build");
        return true;
    }
    // Pacing comes before the launcher is asked, so a video refused for being too early is not
    // tracked as one that was missing.
    if (!videoIsDue(checkFirstAdTime)) return false;
    const bool isReady = advertIsReady(GameAdFormat::Rewarded);
    ZDebug::Log("isVideoAvailable : isAdReady = ", trueOrFalse(isReady));
    if (track) GameAdTracker::TrackAdFill(*GameAdBase::AdPlatform, GameAdFormat::Rewarded, isReady, placement);
    return isReady;
}

// Two waits, both in seconds since the scene was loaded: one before the first video, which the
// caller can waive, and one between videos.
bool AdNetworkController::videoIsDue(bool checkFirstAdTime) const {
    const double now = Time::sinceSceneLoaded();
    if (checkFirstAdTime && EnvironmentController::floatForKey("seconds til first ad") > now) {
        ZDebug::LogRed("isVideoAvailable : Not enought time till first ad");
        return false;
    }
    const float between = EnvironmentController::floatForKey("seconds between ads");
    // With 60 seconds between videos and the last one at 100, the answer is no at 150 and yes from
    // 160 on. While lastAdTime is 0 the wait counts from the loading of the scene.
    if (between <= now - lastAdTime) return true;
    ZDebug::LogRed("isVideoAvailable : Not enought Time between ads : diff ", float(now - lastAdTime), " : lastAdTime ",
                   float(lastAdTime), " : secondsBetweenAds ", between);
    return false;
}

int AdNetworkController::videoRewardAmount() const { return remoteSettings().getInt("video_reward_coins", 225); }

void AdNetworkController::showVideoAd(Completion completion, const std::string& placement) {
    // Cleared for each video, so that a reward left over from an earlier one cannot pay for this.
    isAdReward = false;
    // The wait for the next video starts with the request, even if this one then fails to open.
    lastAdTime = Time::sinceSceneLoaded();
    ZDebug::Log("Pamba AD ready to show.");
    show(GameAdFormat::Rewarded, placement, std::move(completion));
}

void AdNetworkController::showVideoInTheDark(const std::string& placement, std::function<void(bool)> over) {
    if (EnvironmentController::boolForKey("autoplay is active"))
        GameController::instance()->showPanelWithName("PregameLoadScreen");
    post("VideoAdWillShowNotification");
    const auto ended = [over = std::move(over)](GameAdEvent last) { over(videoEnded(last)); };
    // The argument is evaluated first, so the dark panel is asked for before the advert starts or
    // can fail.
    showVideoAd(inTheDark(GameAdFormat::Rewarded, ended), placement);
}

/// Whether the video has earned its reward.
bool AdNetworkController::videoEnded(GameAdEvent last) {
    // The flag is read and cleared in any case, but counts only if the advert closed. A reward
    // followed by an error gives false and is logged as failed; a close without a reward is logged
    // as closed.
    const bool closed = last == GameAdEvent::AdClosed, rewarded = std::exchange(*isAdReward, false) && closed;
    if (rewarded) post("VideoAdWasCompletedNotification");
    ZoomlyWelkinAnalyticsController::logEventPamba(rewarded ? AnalyticsEvent::PAMBA_VIDEO_SUCCESSED
                                                   : closed ? AnalyticsEvent::PAMBA_VIDEO_CLOSE
                                                            : AnalyticsEvent::PAMBA_VIDEO_FAILED);
    return rewarded;
}

// --- Interruptions

bool AdNetworkController::canShowInterstitial(bool ignoreCountdown, const std::string& placement) {
    ZDebug::Log("[Ironsource] show interstitial: before fitout?");
    if (ConfigurationController::KioMode() || EnvironmentController::isPCversion()) return false;
    // The countdown moves on before readiness is known, so an opportunity counts even if no advert
    // is loaded.
    if (!interstitialIsDue(ignoreCountdown)) return false;
    const bool isReady = advertIsReady(GameAdFormat::Interstitial);
    GameAdTracker::TrackAdFill(*GameAdBase::AdPlatform, GameAdFormat::Interstitial, isReady, placement);
    return isReady;
}

// Four hurdles in a row: opportunities spared at the beginning, game time since the start, time
// since the last interstitial, and the countdown. A refusal at one leaves the later ones
// untouched.
bool AdNetworkController::interstitialIsDue(bool ignoreCountdown) {
    using Online = GameOnlineParameter;
    const int completeGameTimes = preferences().getInt(kOpportunitiesSparedKey);
    // With the default of 3, the stored count goes 0, 1, 2 and each of these calls is refused; the
    // fourth finds 3 and goes on. The count never rises beyond the limit.
    if (completeGameTimes < Online::GetInt(Online::INTERSTITIAL_GAMETIMES_AFTER_TUTORIAL, 3)) {
        preferences().setInt(kOpportunitiesSparedKey, completeGameTimes + 1);
        return false;
    }
    if (Time::now < Online::GetInt(Online::NO_INTERSTITIAL_FOR_START, 30)) return false;
    // lastInterstitialTime begins at -999, so with the default interval of 60 the first
    // interstitial is not held back here.
    if (Time::now < lastInterstitialTime + Online::GetFloat(Online::INTERSTITIAL_INTERVAL, 60)) return false;
    // A countdown of 3 refuses three calls, going to 2, 1 and 0, and the fourth is let through.
    // Callers that ignore the countdown do not use it up either.
    if (ignoreCountdown || interstitialCountdown <= 0) return true;
    --interstitialCountdown;
    return false;
}

void AdNetworkController::showInterstitialInTheDark(const std::string& placement, Ended over) {
    show(GameAdFormat::Interstitial, placement, inTheDark(GameAdFormat::Interstitial, std::move(over)));
}

// The only place that restarts the interval and the countdown; the interstitials after a daily
// mission or a new bubble leave both as they are.
void AdNetworkController::showInterstitialBeforeFitout(std::function<void()> start) {
    ZDebug::Log("[IronSource] show interstitial: Yes Please!");
    showInterstitialInTheDark(GameAdPlacement::BEFORE_FITOUT);
    interstitialCountdown = GameOnlineParameter::GetInt(GameOnlineParameter::INTERSTITIAL_COUNTDOWN, 3);
    lastInterstitialTime = Time::now;
    reportInterstitial("game_over");
    // Does not wait for the advert's end: the game starts behind it.
    AnimationHelper::playAfterDelay(GameController::instance(), 0.5f, std::move(start));
}

void AdNetworkController::showInterstitialAfterDailyMission(Ended over) {
    showInterstitialInTheDark(GameAdPlacement::AFTER_DAILY_MISSION, std::move(over));
    reportInterstitial("daily_mission_complete");
}

void AdNetworkController::showInterstitialAfterNewBubble(Ended over) {
    showInterstitialInTheDark(GameAdPlacement::AFTER_NEW_BUBBLE, std::move(over));
    reportInterstitial("new_bubble");
}

void AdNetworkController::showInterstitialAfterGameOver(std::function<void()> completion) {
    ZDebug::LogBlue("[IronSource] show interstitial: After gameover? Skipping");
    // Called in the next frame rather than at once, so the caller has finished its own work by
    // then.
    AnimationHelper::playOnNextFrame(GameController::instance(), std::move(completion));
}

void AdNetworkController::showInterstitialAfterMysteryBoxBanner(std::function<void()> completion) {
    ZDebug::LogBlue("[IronSource] show interstitial: After Myster box banner? Skipping");
    AnimationHelper::playOnNextFrame(GameController::instance(), std::move(completion));
}

void AdNetworkController::reportInterstitial(const std::string& source) {
    ZoomlyWelkinAnalyticsController::logEventPamba(AnalyticsEvent::PAMBA_INTERSTITIAL_SHOW, {{"source", source}});
}

// --- From the start of an advert to its end

/// Darkens the screen; what it gives ends the darkness with the advert.
AdNetworkController::Completion AdNetworkController::inTheDark(GameAdFormat format, Ended over) {
    GameController::instance()->showPanelWithName("darkDropAds");
    return [format, over = std::move(over)](GameAdEvent event, const std::string& where) {
        const bool failed = event == GameAdEvent::AdError || event == GameAdEvent::AdOpenFail;
        if (event == GameAdEvent::AdOpened || failed)
            GameAdTracker::TrackAdShow(*GameAdBase::AdPlatform, format, !failed, where);
        // Only noted here: videoEnded() decides on it when the advert has closed.
        if (event == GameAdEvent::AdReward) isAdReward = true;
        if (!failed && event != GameAdEvent::AdClosed) return;
        // The darkness goes first, because `over` may show panels or ask for another advert, whose
        // dark panel would otherwise be withdrawn with this one.
        endDarkness();
        if (over) over(event);
    };
}

/// Also takes back panels that have not come in yet: a failure can be quicker than they are.
void AdNetworkController::endDarkness() {
    PanelHelper& panels = *GameController::instance()->interfacePanels;
    panels.withdrawPanelWithName("darkDropAds");
    // The counterpart of showVideoInTheDark(), which shows this panel under the same condition.
    if (EnvironmentController::boolForKey("autoplay is active")) panels.withdrawPanelWithName("PregameLoadScreen");
    if (const Ref<SoundController> sounds = SoundController::instance()) sounds->turnUpVolumeAfterAd();
}

// Completion, placement and format are kept for one advert at a time, whichever its format. A
// second call before the first has ended takes the first one's completion away, so callers must
// wait for the end.
void AdNetworkController::show(GameAdFormat format, const std::string& placement, Completion completion) {
    if (const Ref<SoundController> sounds = SoundController::instance()) sounds->turnDownVolumeForAd();
    completion_ = std::move(completion);
    placement_ = placement;
    format_ = format;
    // The timer runs from the request on, to cover an advert that never opens; tell() restarts it
    // at the opening and stops it at the end.
    if (const Ref<GameController> game = GameController::instance()) game->startAdTimer();
    const auto listener = [this](GameAdEvent event, const std::string& where) {
        placement_ = where;
        tell(event);
    };
    // The order matters: a real advert is preferred, the editor's panel replaces a video only, and
    // whatever is left fails.
    if (advertIsReady(format)) return launchAdvert(format, placement, listener);
    if (format == GameAdFormat::Rewarded && platformFacts().editor) return showFakeEditorAd(listener, placement);
    // Posted instead of told directly, so that the completion does not run inside the caller's own
    // call.
    mainThread().post([this] { tell(GameAdEvent::AdOpenFail); });  // the launcher would say nothing
}

/// Whoever waits hears of one end only, whatever the service says after it.
void AdNetworkController::tell(GameAdEvent event) {
    constexpr float kLongestAdvert = 120;  // seconds
    // An empty completion means the advert has already ended, so late events, such as a close
    // after giveUp(), stop here.
    if (!completion_) return;
    // Anything but an opening or a reward is an end, AdError included.
    const bool ends = event != GameAdEvent::AdOpened && event != GameAdEvent::AdReward;
    if (const Ref<GameController> game = GameController::instance()) {
        if (ends) game->stopAdTimer();
        // An advert on screen may take longer than one that is still to open, so it gets its own
        // limit.
        if (event == GameAdEvent::AdOpened) game->startAdTimer(kLongestAdvert);
    }
    // At an end the completion is taken out before it is called: it may ask for the next advert,
    // and show() then stores a new one that must not be wiped. Before the end a copy is called,
    // which stays alive whatever happens to the member.
    const Completion completion = ends ? std::exchange(completion_, nullptr) : completion_;
    // A copy of the placement, because a new advert started by the completion overwrites
    // placement_.
    completion(event, std::string(placement_));
}

// Does nothing if no advert is awaited. The format is read before tell(), since the completion may
// start an advert of the other one.
void AdNetworkController::giveUp() {
    // The launcher still waits for the end of this one, and would never load another.
    if (const Ref<PambaSDKLauncher> launcher = PambaSDKLauncher::Instance(); launcher && completion_)
        format_ == GameAdFormat::Rewarded ? launcher->LoadRewardAd() : launcher->LoadInterstitialAd();
    tell(GameAdEvent::AdError);
}

// --- For developers

void AdNetworkController::showInterstitialNOW(const std::string& placement) {
    ZDebug::LogBlue("Try Show Debug Interstitial.  isReady:", trueOrFalse(advertIsReady(GameAdFormat::Interstitial)));
    launchAdvert(GameAdFormat::Interstitial, placement, [](GameAdEvent event, const std::string&) {
        ZDebug::LogBlue("Debug Interstitial Callback :", nameOf(event));
    });
    reportInterstitial("debug");
}

void AdNetworkController::showVideoAdNow(const std::string& placement) {
    ZDebug::LogBlue("Try Show Debug Video.  isReady:", trueOrFalse(advertIsReady(GameAdFormat::Rewarded)));
    launchAdvert(GameAdFormat::Rewarded, placement, [](GameAdEvent event, const std::string&) {
        ZDebug::LogBlue("Debug Video Callback :", nameOf(event));
    });
}

// Takes three seconds: the backdrop comes first, the panel 0.2 seconds later, and then both go and
// a reward and a close are told. It never fails and never tells of an opening.
void AdNetworkController::showFakeEditorAd(Completion completion, const std::string& placement) {
    const Ref<GameController> game = GameController::instance();
    game->showPanelWithName("fakeAdBackdrop");
    game->showPanelWithName("fakeAdPanel", 0.2f);
    AnimationHelper::playAfterDelay(game, 3, [game, completion = std::move(completion), placement] {
        game->hidePanelWithName("fakeAdBackdrop");
        game->hidePanelWithName("fakeAdPanel");
        // Needed for callers that do not come through inTheDark(), which would turn the sound up
        // itself.
        if (const Ref<SoundController> sounds = SoundController::instance()) sounds->turnUpVolumeAfterAd();
        // The reward has to come before the close: after the close tell() has no completion left,
        // and the reward would be lost.
        completion(GameAdEvent::AdReward, placement);
        completion(GameAdEvent::AdClosed, placement);  // screens pay only now
    });
}

void AdNetworkController::updateAdStatus() const {
    DebugStatusController::setStatusForSystem("IronSource",
                                              advertIsReady(GameAdFormat::Rewarded) ? "Ad Available" : "nope");
}

}  // namespace game
