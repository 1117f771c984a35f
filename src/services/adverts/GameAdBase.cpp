/*
 * Keeps the books for one interstitial and one rewarded advert while a derived service does the
 * loading and showing. LoadAd() and ShowAd() only record who is waiting; the service then reports
 * through the Handle methods, which log, track and pass the event on. Each load is answered once
 * through loadEnded(), and each showing goes through tell(), which forgets the listener at the
 * end.
 */
#include "services/adverts/GameAdBase.h"

#include <chrono>
#include <utility>

#include "engine/data/DeviceClock.h"
#include "foundation/debug/ZDebug.h"
#include "services/adverts/GameAdTracker.h"

namespace game {

std::int64_t GameAdBase::UnixTimeMilliseconds() {
    using namespace std::chrono;
    return duration_cast<milliseconds>(engine::deviceClock().now().time_since_epoch()).count();
}

void GameAdBase::logHandled(GameAdFormat format, const char* what, const std::string& error) {
    ZDebug::Log("[GameAd] Handle", engine::nameOf(format), "Ad", what, " event received",
                (error.empty() ? "" : " with error " + error));
}

// --- Loading

void GameAdBase::LoadAd(GameAdFormat format, LoadDelegate done) {
    Slot& advert = slot(format);
    advert.loaded = false;
    // Start of the measurement that loadEnded() reports to analytics.
    advert.loadMillisecond = UnixTimeMilliseconds();
    advert.loadDelegate = std::move(done);
}

void GameAdBase::HandleAdLoaded(GameAdFormat format) {
    logHandled(format, "Loaded");
    loadEnded(format, true);
}

void GameAdBase::HandleAdFailedToLoad(GameAdFormat format, const std::string& error) {
    logHandled(format, "FailedToLoad", error);
    loadEnded(format, false);
}

void GameAdBase::loadEnded(GameAdFormat format, bool success) {
    Slot& advert = slot(format);
    advert.loaded = success;
    // Two failures and then a success give 1, 2 and 0.
    advert.retryAttempt = success ? 0 : advert.retryAttempt + 1;
    // Tracked before the delegate runs, since a new load started by it would overwrite
    // loadMillisecond.
    GameAdTracker::TrackAdRequest(*AdPlatform, format, success, UnixTimeMilliseconds() - advert.loadMillisecond);
    // Taken out of the slot first, so that the delegate can call LoadAd() again without its new
    // delegate being lost.
    if (const LoadDelegate done = std::exchange(advert.loadDelegate, nullptr))
        done(success ? GameAdEvent::AdLoaded : GameAdEvent::AdLoadFail);
}

// --- Showing

void GameAdBase::ShowAd(GameAdFormat format, const std::string& placement, DisplayDelegate listener) {
    slot(format).placement = placement;
    slot(format).displayDelegate = std::move(listener);
}

void GameAdBase::HandleAdShown(GameAdFormat format) {
    logHandled(format, "Shown");
    tell(format, GameAdEvent::AdOpened);
    // An advert can be shown once; after that the slot needs a new load.
    slot(format).loaded = false;
}

void GameAdBase::HandleAdFailedToShow(GameAdFormat format, const std::string& error) {
    logHandled(format, "FailedToShow", error);
    tell(format, GameAdEvent::AdOpenFail);
}

void GameAdBase::HandleRewardedAdCompleted() {
    logHandled(GameAdFormat::Rewarded, "Completed");
    tell(GameAdFormat::Rewarded, GameAdEvent::AdReward);
}

void GameAdBase::HandleAdClosed(GameAdFormat format) {
    logHandled(format, "Closed");
    tell(format, GameAdEvent::AdClosed);
}

void GameAdBase::HandleAdImpression(GameAdFormat format, const std::string& source, const std::string& unitName,
                                    double revenue, const std::string& currency) {
    if (format == GameAdFormat::Interstitial) logHandled(format, "Impression");
    // The placement stays in the slot after the advert has ended, so an impression reported late
    // still gets the right one, until the next ShowAd().
    GameAdTracker::TrackAdImpression(*AdPlatform, source, format, unitName, revenue, currency, slot(format).placement);
}

/// The listener is let go before it hears of the end: it may ask for the next advert.
void GameAdBase::tell(GameAdFormat format, GameAdEvent event) {
    Slot& advert = slot(format);
    // A copy, so that the function survives the clearing of the slot and a ShowAd() made from
    // inside it.
    const DisplayDelegate listener = advert.displayDelegate;
    if (event == GameAdEvent::AdClosed || event == GameAdEvent::AdOpenFail) advert.displayDelegate = nullptr;
    if (listener) listener(event, std::string(advert.placement));
}

}  // namespace game
