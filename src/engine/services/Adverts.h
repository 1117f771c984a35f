#pragma once
#include <functional>
#include <string>

#include "engine/data/Enum.h"

namespace engine {

ENUM(AdvertFormat, interstitial, rewarded);

/// What becomes of an advert, in this order: loaded or loadFailed; after `show` opening, opened, rewardEarned if it was
/// watched to the end, closed; or openFailed alone.
struct AdvertEvent {
    enum class Kind { loaded, loadFailed, opening, opened, openFailed, rewardEarned, closed, paid };

    AdvertFormat format;
    Kind kind;
    std::string error = {};    // of loadFailed and openFailed
    std::string network = {};  // of paid: who paid, how much, in which currency
    double revenue = 0;
    std::string currency = {};
};

/// What the service is told before it starts.
struct AdvertSetup {
    std::string userId;
    bool childDirected = false;
    bool consentGiven = false;  // to the use of personal data
    bool doNotSell = false;
    bool asksToTrack = false;  // the device's own question
    bool showsConsentForm = false;
};

/// How a visit to the wall of tasks has ended.
struct OfferwallAnswer {
    std::string pack;         // that was earned
    bool isVerified = false;  // the service itself vouches for it
};

/// The service that lends adverts. This one is that of a device without it: no advert ever loads.
/// Answers and events come on the main thread, never inside the call that asked.
class Adverts {
public:
    virtual ~Adverts() = default;

    /// `done` hears why the service could not start, or an empty text.
    virtual void start(const AdvertSetup& setup, std::function<void(const std::string& error)> done);
    virtual void load(AdvertFormat format);
    virtual bool isReady(AdvertFormat) const { return false; }
    /// `data` goes with the advert to the service.
    virtual void show(AdvertFormat format, const std::string& placement, const std::string& data);
    /// Gives back the space that fetched adverts take on the device.
    virtual void clearCache() {}

    /// Some services have a wall of tasks, with which a player earns a pack of the shop.
    virtual bool hasOfferwall() const { return false; }
    virtual void showOfferwall(const std::string& pack, std::function<void(const OfferwallAnswer&)> done);

    std::function<void(const AdvertEvent&)> onEvent;

protected:
    void happens(AdvertEvent event);
};

/// The running game's own.
Adverts& adverts();

}  // namespace engine
