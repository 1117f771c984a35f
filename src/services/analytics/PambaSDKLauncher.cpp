/*
 * Sends the player's coins and golden tickets, read from the economy at the time of the call, to
 * the "pamba" analytics as profile values.
 */
#include "services/analytics/PambaSDKLauncher.h"

#include "engine/services/Analytics.h"
#include "store/EconomyController.h"

namespace game {

void PambaSDKLauncher::SetUserProfile() {
    engine::analytics("pamba").setProfile({{"current_coins", int64_t(EconomyController::playerWallet())},
                                           {"current_tickets", int64_t(EconomyController::playerGoldenTickets())}});
}

}  // namespace game
