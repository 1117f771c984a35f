/*
 * Turns advert happenings into a debug line and, for most of them, an analytics event. The Track
 * methods put their details into text for logTracked; four of them then hand a common set of
 * fields to reportAdResult, while impressions and the app start build their events themselves. No
 * state is kept between calls. The event names begin with "ad_" or are "app_start", which are the
 * names FirebaseAnalyticsProvider lets through.
 */
#include "services/adverts/GameAdTracker.h"

#include "engine/core/Text.h"
#include "foundation/debug/ZDebug.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"

namespace game {
namespace {

// Writes to the debug log only; nothing here reaches analytics. The rest arrives as ready text,
// because each caller has different details to add.
void logTracked(const std::string& what, const std::string& platform, GameAdFormat format, const std::string& rest) {
    ZDebug::Log("GameAdTracker ", what, " adPlatform:", platform, " adFormat:", nameOf(format), " ", rest);
}

// Keeps platform, format and result under the same keys for each event that uses it, so the
// numbers can be compared. The one field that differs comes in as last, a key with its value.
void reportAdResult(const char* event, const std::string& platform, GameAdFormat format, const std::string& result,
                    Analytics::Data::value_type last) {
    ZoomlyWelkinAnalyticsController::logEventPamba(
        event, {{"ad_platform", platform}, {"ad_format", nameOf(format)}, {"ad_result", result}, std::move(last)});
}

// These two words are the values sent as ad_result, so changing them splits the series in
// analytics.
const char* adResult(bool success) { return success ? "success" : "fail"; }

}  // namespace

void GameAdTracker::TrackAdRequest(const std::string& platform, GameAdFormat format, bool isLoaded,
                                   std::int64_t milliseconds) {
    logTracked("TrackAdRequest", platform, format,
               "isLoaded:" + trueOrFalse(isLoaded) + " adDurationMilliseconds:" + std::to_string(milliseconds));
    // A request without a measured time is logged but not reported. With 0 milliseconds only the
    // debug line appears; with 1500 the event carries 1500 as its duration.
    if (milliseconds > 0)
        reportAdResult("ad_request", platform, format, adResult(isLoaded), {"ad_duration_millisecond", milliseconds});
}

void GameAdTracker::TrackAdFill(const std::string& platform, GameAdFormat format, bool isFill,
                                const std::string& placement) {
    logTracked("TrackAdFill", platform, format, "isFill:" + trueOrFalse(isFill) + " adPlacement:" + placement);
    reportAdResult("ad_fill", platform, format, adResult(isFill), {"ad_placement", placement});
}

void GameAdTracker::TrackAdShow(const std::string& platform, GameAdFormat format, bool isSuccess,
                                const std::string& placement) {
    logTracked("TrackAdShow", platform, format, "isSuccess:" + trueOrFalse(isSuccess) + " adPlacement:" + placement);
    reportAdResult("ad_show", platform, format, adResult(isSuccess), {"ad_placement", placement});
}

// The result is the caller's own text rather than success or fail, and the platform is fixed here,
// so callers cannot name another.
void GameAdTracker::TrackAdOfferwall(const std::string& placement, const std::string& result) {
    const std::string platform = "Tapjoy";
    logTracked("TrackAdOfferwall", platform, GameAdFormat::Offerwall, "result:" + result + " adPlacement:" + placement);
    reportAdResult("ad_offerwall", platform, GameAdFormat::Offerwall, result, {"ad_placement", placement});
}

void GameAdTracker::TrackAdImpression(const std::string& platform, const std::string& source, GameAdFormat format,
                                      const std::string& unitName, double revenue, const std::string& currency,
                                      const std::string& placement) {
    // The source travels inside the platform argument, because logTracked has no place of its own
    // for it.
    logTracked("TrackAdImpression", platform + " adSource:" + source, format,
               "adUnitName:" + unitName + " revenue:" + toText(revenue) + " currency:" + currency +
                   " adPlacement:" + placement);
    // Written as a negated range so that NaN is turned away too, since each comparison with NaN is
    // false. Thus 0 and 0.02 are reported, while -0.5, 1 and NaN end here, after the debug line.
    // The currency plays no part in the check.
    if (!(revenue >= 0 && revenue < 1)) return;  // no single advert earns that much
    ZDebug::Log("Reporting the ", platform, " ad_impression data to Firebase");
    ZoomlyWelkinAnalyticsController::logEventPamba("ad_impression", {{"ad_platform", platform},
                                                                     {"ad_source", source},
                                                                     {"ad_unit_name", unitName},
                                                                     {"ad_format", nameOf(format)},
                                                                     {"value", revenue},
                                                                     {"currency", currency},
                                                                     {"ad_placement", placement}});
}

// FirebaseAnalyticsProvider calls this once its service has started without an error.
void GameAdTracker::TrackAppStart() {
    ZDebug::Log("GameAdTracker TrackAppStart");
    ZoomlyWelkinAnalyticsController::logEventPamba("app_start");
}

}  // namespace game
