/*
 * Joins the game's advert calls to the engine's advert service. Each request goes first to
 * GameAdBase, which takes the caller's delegate, and then to the engine with the format
 * translated. Answers come back through the one onEvent handler, and route turns them into the
 * matching Handle call of the base. Initialize has to come first, since it installs that handler.
 */
#include "services/adverts/GameAdOrlix.h"

#include "config/EnvironmentController.h"
#include "engine/data/PlatformFacts.h"
#include "engine/services/Adverts.h"
#include "foundation/collections/VJJSONParser.h"
#include "foundation/debug/ZDebug.h"

namespace game {
namespace {

// Not reversible: Interstitial and Offerwall both come out as interstitial, so route can only give
// back Interstitial or Rewarded.
engine::AdvertFormat serviceFormat(GameAdFormat format) {
    return format == GameAdFormat::Rewarded ? engine::AdvertFormat::rewarded : engine::AdvertFormat::interstitial;
}

}  // namespace

void GameAdOrlix::Initialize(InitializationDelegate done) {
    AdPlatform = "Orlix";
    GameAdBase::Initialize(std::move(done));
    // Set before start, so that no event sent during the start is lost. The handler holds a bare
    // this, which is why the object has to last as long as the game.
    engine::adverts().onEvent = [this](const engine::AdvertEvent& event) { route(event); };
    const engine::AdvertSetup setup{.userId = engine::platformFacts().deviceId,
                                    .consentGiven = true,
                                    .asksToTrack = true,
                                    .showsConsentForm = true};
    engine::adverts().start(setup, [this](const std::string& error) {
        ZDebug::Log("[Orlix] OnSdkInitializedEvent", (error.empty() ? "" : " error " + error));
        // Runs on an error as well, so whoever waits for the start goes on either way and must not
        // take the call as proof of success.
        if (InitializationComplationDelegate) InitializationComplationDelegate();
    });
}

void GameAdOrlix::LoadAd(GameAdFormat format, LoadDelegate done) {
    if (format == GameAdFormat::Rewarded) ZDebug::Log("Orlix LoadRewardAd...");
    // The base gets the delegate before the engine is asked, so an answer that comes at once
    // already finds its listener.
    GameAdBase::LoadAd(format, std::move(done));
    engine::adverts().load(serviceFormat(format));
}

bool GameAdOrlix::AdReady(GameAdFormat format) const {
    // Both sides must agree: the engine has an advert to show, and the base has counted one of
    // this format as loaded.
    return engine::adverts().isReady(serviceFormat(format)) && Loaded(format);
}

void GameAdOrlix::ShowAd(GameAdFormat format, const std::string& placement, DisplayDelegate listener) {
    if (!AdReady(format)) return;
    GameAdBase::ShowAd(format, placement, std::move(listener));
    engine::adverts().show(serviceFormat(format), placement, GetCustomData());
}

// Builds the small JSON text that goes with each show. If encoding fails the text is empty and the
// advert is still shown.
std::string GameAdOrlix::GetCustomData() {
    JsonValue::Table data;
    data["app_version"] = EnvironmentController::stringForKey("bundleVersion");
    return VJJSONParser::JsonEncode(std::move(data)).value_or("");
}

void GameAdOrlix::route(const engine::AdvertEvent& event) {
    using Kind = engine::AdvertEvent::Kind;
    const bool isRewarded = event.format == engine::AdvertFormat::rewarded;
    const GameAdFormat format = isRewarded ? GameAdFormat::Rewarded : GameAdFormat::Interstitial;
    switch (event.kind) {
        case Kind::loaded:
            return HandleAdLoaded(format);
        case Kind::loadFailed:
            return HandleAdFailedToLoad(format, event.error);
        // Opening is passed over; the base hears of the advert once it is opened or has failed to
        // open.
        case Kind::opening:
            return;
        case Kind::opened:
            return HandleAdShown(format);
        case Kind::openFailed:
            return HandleAdFailedToShow(format, event.error);
        case Kind::rewardEarned:
            // A reward reported for any other format is dropped, so an interstitial can never pay
            // out.
            if (isRewarded) HandleRewardedAdCompleted();
            return;
        case Kind::closed:
            return HandleAdClosed(format);
        case Kind::paid:
            return HandleAdImpression(format, event.network, "", event.revenue, event.currency);
    }
}

}  // namespace game
