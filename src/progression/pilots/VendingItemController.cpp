#include "progression/pilots/VendingItemController.h"

#include "services/adverts/AdNetworkController.h"

namespace game {

COMPONENT(VendingItemController) {}

bool VendingItemController::hasRentableCharacter() const {
    return !rentCharacterKey.empty() && AdNetworkController::instance().isVideoAvailable();
}

}  // namespace game
