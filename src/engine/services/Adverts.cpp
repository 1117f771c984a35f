/*
 * Stands in for an advert service by turning requests down through the main thread, so that
 * callers take the same delayed path as with a working one.
 */
#include "engine/services/Adverts.h"

#include "engine/data/MainThread.h"

namespace engine {

void Adverts::start(const AdvertSetup&, std::function<void(const std::string&)> done) {
    mainThread().answer(done, "there is no advert service on this device");
}

void Adverts::load(AdvertFormat) {}  // a failure would be reported, and tried again for ever

void Adverts::show(AdvertFormat format, const std::string&, const std::string&) {
    happens({format, AdvertEvent::Kind::openFailed, "no advert is loaded"});
}

// The default answer names no pack and is not verified, so nothing is earned.
void Adverts::showOfferwall(const std::string&, std::function<void(const OfferwallAnswer&)> done) {
    mainThread().answer(done, OfferwallAnswer());
}

void Adverts::happens(AdvertEvent event) { mainThread().answer(onEvent, event); }

}  // namespace engine
