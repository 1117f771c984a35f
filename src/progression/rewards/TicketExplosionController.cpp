/*
 * Throws a burst of ticket pieces at the wallet, waits until the last has landed, and then calls
 * whoever is waiting. setup() has to run before the first burst, since it makes the pieces and
 * works out how long a burst lasts.
 */
#include "progression/rewards/TicketExplosionController.h"

#include <string>
#include <utility>

#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "progression/rewards/FreeGiftCoin.h"

namespace game {

COMPONENT(TicketExplosionController) {
    FIELD(ticketParent);
    FIELD(walletTarget);
    FIELD(giftTicketBlueprint);
    FIELD(ticketCount);
}

void TicketExplosionController::setup() {
    tickets.make(*giftTicketBlueprint, *ticketParent, ticketCount);
    // A quarter of a second beyond the longest life: pieces that live up to 2 seconds give a wait
    // of 2.25.
    explosionTime = giftTicketBlueprint->component<FreeGiftCoin>()->longestLife() + 0.25f;
}

void TicketExplosionController::enableParent(bool enable) {
    ZDebug::Log("TicketExplosionController enableParent(): ", trueOrFalse(enable));
    ticketParent->setActive(enable);
}

Routine TicketExplosionController::explodeTickets(int amount) {
    enableParent(true);
    // Up to four tickets fly one by one with a step of 1, which also keeps an amount of 0 away
    // from the division. For 120 tickets and 50 pieces the step is 120 / 50 = 2, so the pieces
    // count only 100.
    const int count = amount <= 4 ? amount : tickets.countFor(amount);
    const int step = amount <= 4 ? 1 : amount / count;
    ZDebug::Log("Explode tickets total count: ", count, "; amount: ", amount);
    tickets.launch(*this, count, [this, step](FreeGiftCoin& each) { each.explode(walletTarget, false, true, step); });
    co_await seconds(explosionTime);
    if (explodeComplete.empty()) co_return;
    ZDebug::Log("Explode complete");
    // The list is emptied before the calls, so a callback may add a new one without disturbing
    // this loop; it then waits for the next burst.
    const auto completions = std::exchange(explodeComplete, {});
    for (const auto& complete : completions) complete();
    post("PlayerGoldenTicketsDidChange");  // the steps are rounded down: this brings the counter to the real total
}

}  // namespace game
