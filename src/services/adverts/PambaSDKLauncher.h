#pragma once
#include <memory>
#include <string>

#include "engine/core/Component.h"
#include "engine/core/PerRun.h"
#include "services/adverts/GameAdBase.h"

namespace game {

/// Starts the publisher's services, and keeps one advert of each format at hand. A load that fails is tried again after
/// a pause that doubles, up to 64 seconds.
class PambaSDKLauncher : public Component {
public:
    /// They hear what becomes of the next advert of their format, until it closes or fails to open.
    GameAdBase::DisplayDelegate interAdDelegate, rewardedAdDelegate;

    /// None before the boot has come to it.
    static Ref<PambaSDKLauncher> Instance() { return *instance; }
    /// Tells the publisher's analytics what the player owns now.
    static void SetUserProfile();

    void bootstrap();

    void LoadInterstitialAd() { load(GameAdFormat::Interstitial); }
    void LoadRewardAd() { load(GameAdFormat::Rewarded); }
    bool InterstitialAdReady() const { return isReady(GameAdFormat::Interstitial); }
    bool RewardedAdReady() const { return isReady(GameAdFormat::Rewarded); }
    // With no advert ready nothing happens, and nobody hears of it.
    void ShowInterstitialAd(const std::string& placement);
    void ShowRewardedAd(const std::string& placement);

private:
    static bool isReady(GameAdFormat format) { return *adBase && (*adBase)->AdReady(format); }
    void load(GameAdFormat format);
    void loadLater(GameAdFormat format);
    void show(GameAdFormat format, const std::string& placement);
    void forward(GameAdFormat format, GameAdEvent event, const std::string& placement);

    static inline PerRun<Ref<PambaSDKLauncher>> instance;
    static inline PerRun<std::shared_ptr<GameAdBase>> adBase;
};

}  // namespace game
