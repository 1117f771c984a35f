#include "services/adverts/GameAdTracker.h"

#include "services/analytics/ZoomlyWelkinAnalyticsController.h"

namespace game {

void GameAdTracker::TrackAdShow(engine::AdvertFormat format, bool success, const std::string& placement) {
    const std::string name = format == engine::AdvertFormat::rewarded ? "Rewarded" : "Interstitial";
    ZoomlyWelkinAnalyticsController::logEventPamba(
        "ad_show",
        {{"ad_format", name}, {"ad_result", std::string(success ? "success" : "fail")}, {"ad_placement", placement}});
}

}  // namespace game
