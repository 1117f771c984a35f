/*
 * A character counts as rentable only while rentCharacterKey is set and a video is available.
 */
#include "progression/VendingItemController.h"

#include "services/AdNetworkController.h"

namespace game {

COMPONENT(VendingItemController) {}

bool VendingItemController::hasRentableCharacter() const {
    return !rentCharacterKey.empty() && AdNetworkController::instance().isVideoAvailable();
}

}  // namespace game
