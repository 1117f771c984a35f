#pragma once
#include <functional>
#include <string>

#include "engine/core/PerRun.h"
#include "services/adverts/GameAdEvent.h"

namespace game {

/// Decides when an advert may interrupt the game and when a video may be offered, and shows them. There are none in
/// desktop builds.
class AdNetworkController {
public:
    /// Hears all that becomes of the advert, and always of one end: that it closed, or did not open.
    using Completion = std::function<void(GameAdEvent event, const std::string& placement)>;
    using Ended = std::function<void(GameAdEvent last)>;

    static AdNetworkController& instance();
    static inline engine::PerRun<bool> isAdReward;  // the advert that shows was watched to its end

    void bootstrap();

    // --- Videos that the player asks for
    /// With `track` analytics hears whether one was there for this placement.
    bool isVideoAvailable(bool track = false, bool checkFirstAdTime = true, const std::string& placement = {}) const;
    /// The question of a screen that is about to offer one.
    bool canOfferVideo(const std::string& placement) const { return isVideoAvailable(true, true, placement); }
    /// Coins for a video.
    int videoRewardAmount() const;
    /// The game is silent until whoever asked turns the sound on again.
    void showVideoAd(Completion completion, const std::string& placement);
    void resetAdTimer() { lastAdTime = 0; }

    // How every screen awaits an advert: behind a dark panel. Whether it closes or fails, picture and sound come back,
    // and then `over` is called, once.
    void showVideoInTheDark(const std::string& placement, std::function<void(bool rewarded)> over);
    void showInterstitialInTheDark(const std::string& placement, Ended over = {});

    // --- Adverts that interrupt
    /// Each question counts as an opportunity that has passed: ask once, and show it if the answer is yes.
    bool canShowInterstitial(bool ignoreCountdown = true, const std::string& placement = {});
    /// `start` follows in half a second, behind the advert.
    void showInterstitialBeforeFitout(std::function<void()> start);
    void showInterstitialAfterDailyMission(Ended over);
    void showInterstitialAfterNewBubble(Ended over = {});
    // None is shown at these places: the completion follows in the next frame.
    void showInterstitialAfterGameOver(std::function<void()> completion);
    void showInterstitialAfterMysteryBoxBanner(std::function<void()> completion);

    /// The advert that shows has not been heard of for too long: it ends with an error.
    void giveUp();

    // --- For developers: past all pacing, and with the sound left on
    void showInterstitialNOW(const std::string& placement);
    void showVideoAdNow(const std::string& placement);
    /// A panel plays the part of a video.
    void showFakeEditorAd(Completion completion, const std::string& placement);
    void updateAdStatus() const;

private:
    bool interstitialIsDue(bool ignoreCountdown);
    bool videoIsDue(bool checkFirstAdTime) const;
    static void reportInterstitial(const std::string& source);
    void show(GameAdFormat format, const std::string& placement, Completion completion);
    void tell(GameAdEvent event);
    static Completion inTheDark(GameAdFormat format, Ended over);
    static void endDarkness();
    static bool videoEnded(GameAdEvent last);

    double lastInterstitialTime = -999;  // game time
    int interstitialCountdown = 0;       // returns to the hangar that are still free of adverts
    double lastAdTime = 0;               // of the last video, since the scene was loaded

    // Of the advert that shows
    Completion completion_;
    std::string placement_;
    GameAdFormat format_ = GameAdFormat::Interstitial;
};

}  // namespace game
