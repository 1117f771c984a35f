#pragma once
#include <cstdint>
#include <functional>
#include <string>

#include "engine/core/PerRun.h"
#include "services/adverts/GameAdEvent.h"

namespace game {

/// Base of advert services. It holds at most one advert of each format, turns what the service says of it into
/// GameAdEvents for whoever asked, and tells analytics.
class GameAdBase {
public:
    using InitializationDelegate = std::function<void()>;
    /// Hears AdLoaded or AdLoadFail.
    using LoadDelegate = std::function<void(GameAdEvent event)>;
    /// Hears AdOpened, AdReward if it was earned, and AdClosed; or AdOpenFail alone.
    using DisplayDelegate = std::function<void(GameAdEvent event, const std::string& placement)>;

    static inline engine::PerRun<std::string> AdPlatform;
    int Age = 0;  // of the player; 0 is unknown

    virtual ~GameAdBase() = default;

    virtual void Initialize(InitializationDelegate done) { InitializationComplationDelegate = std::move(done); }
    virtual void LoadAd(GameAdFormat format, LoadDelegate done);
    virtual bool AdReady(GameAdFormat) const { return false; }
    virtual void ShowAd(GameAdFormat format, const std::string& placement, DisplayDelegate listener);
    /// Loads that have failed in a row.
    int RetryAttempt(GameAdFormat format) const { return slot(format).retryAttempt; }

protected:
    bool Loaded(GameAdFormat format) const { return slot(format).loaded; }

    // What the service says.
    void HandleAdLoaded(GameAdFormat format);
    void HandleAdFailedToLoad(GameAdFormat format, const std::string& error);
    void HandleAdShown(GameAdFormat format);
    void HandleAdFailedToShow(GameAdFormat format, const std::string& error);
    void HandleAdClosed(GameAdFormat format);
    void HandleAdImpression(GameAdFormat format, const std::string& source, const std::string& unitName, double revenue,
                            const std::string& currency);
    void HandleRewardedAdCompleted();

    InitializationDelegate InitializationComplationDelegate;

private:
    struct Slot {
        std::string placement;
        LoadDelegate loadDelegate;
        DisplayDelegate displayDelegate;
        int retryAttempt = 0;
        bool loaded = false;  // and not yet shown
        std::int64_t loadMillisecond = 0;
    };

    Slot& slot(GameAdFormat format) { return format == GameAdFormat::Rewarded ? rewarded_ : interstitial_; }
    const Slot& slot(GameAdFormat format) const { return format == GameAdFormat::Rewarded ? rewarded_ : interstitial_; }
    static std::int64_t UnixTimeMilliseconds();
    static void logHandled(GameAdFormat format, const char* what, const std::string& error = {});
    void loadEnded(GameAdFormat format, bool success);
    void tell(GameAdFormat format, GameAdEvent event);

    Slot interstitial_, rewarded_;
};

}  // namespace game
