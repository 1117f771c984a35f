#pragma once
#include <functional>
#include <string>

#include "engine/core/PerRun.h"
#include "engine/services/Adverts.h"
#include "services/adverts/GameAdEvent.h"

namespace game {

/// Knows whether an advert can be shown, and shows it. There are none in desktop builds.
class AdNetworkController {
public:
    /// Hears all that becomes of the advert, last that it closed or did not open.
    using Completion = std::function<void(GameAdEvent event, const std::string& placement)>;

    static AdNetworkController& instance();
    static inline engine::PerRun<bool> isAdReward;  // the advert that shows was watched to its end

    bool isVideoAvailable() const;
    bool canShowInterstitial() const;
    /// The game is silent until whoever asked turns the sound on again.
    void showVideoAd(Completion completion, const std::string& placement);

    // How every screen awaits an advert: behind a dark panel. Whether it closes or fails, picture and sound come back,
    // and then `over` is called, once.
    void showVideoInTheDark(const std::string& placement, std::function<void(bool rewarded)> over);
    void showInterstitialInTheDark(const std::string& placement, std::function<void(GameAdEvent last)> over = {});

    /// Coins for a video.
    int videoRewardAmount() const;
    /// No advert is shown there: the game goes on in the next frame.
    void showInterstitialAfterMysteryBoxBanner(std::function<void()> completion);
    /// `start` follows in half a second, behind the advert.
    void showInterstitialBeforeFitout(std::function<void()> start);
    /// None is shown at this place: the completion follows in the next frame.
    void showInterstitialAfterGameOver(std::function<void()> completion);
    /// The advert that shows has not been heard of for too long: it ends with an error.
    void giveUp() { tell(GameAdEvent::AdError); }

private:
    void show(engine::AdvertFormat format, const std::string& placement, Completion completion);
    void tell(GameAdEvent event);
    void showInTheDark(engine::AdvertFormat format, const std::string& placement,
                       std::function<void(GameAdEvent last)> over);
    static void endDarkness();
    static bool videoEnded(GameAdEvent last);

    Completion completion_;  // of the advert that shows
    std::string placement_;
};

}  // namespace game
