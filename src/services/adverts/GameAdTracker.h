/*
 * Declares the stateless calls by which advert code reports to the debug log and to analytics.
 */
#pragma once
#include <cstdint>
#include <string>

#include "services/adverts/GameAdEvent.h"

namespace game {

/// Tells analytics which adverts were asked for, were there, were seen, and what they earned.
struct GameAdTracker {
    // With milliseconds at zero or below, the request is written to the log but not sent.
    static void TrackAdRequest(const std::string& platform, GameAdFormat format, bool isLoaded,
                               std::int64_t milliseconds);
    static void TrackAdFill(const std::string& platform, GameAdFormat format, bool isFill,
                            const std::string& placement);
    static void TrackAdShow(const std::string& platform, GameAdFormat format, bool isSuccess,
                            const std::string& placement);
    // The result goes out as given, so the caller must keep its wording steady.
    static void TrackAdOfferwall(const std::string& placement, const std::string& result);
    // Revenue counts only from 0 up to, but not including, 1; anything else is just logged.
    static void TrackAdImpression(const std::string& platform, const std::string& source, GameAdFormat format,
                                  const std::string& unitName, double revenue, const std::string& currency,
                                  const std::string& placement);
    static void TrackAppStart();
};

}  // namespace game
