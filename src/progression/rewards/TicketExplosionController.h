#pragma once
#include <functional>
#include <vector>

#include "progression/rewards/BurstPieces.h"

namespace game {

/// A burst of golden tickets. They are the player's already: each one that lands only steps the counter up.
class TicketExplosionController : public Component {
public:
    Ref<SceneObject> ticketParent;  // holds the pieces; shown and hidden as a whole
    Ref<SceneObject> walletTarget;
    BurstPieces tickets;
    Ref<SceneObject> giftTicketBlueprint;
    int ticketCount = 50;
    std::vector<std::function<void()>> explodeComplete;  // all are called by the first burst that ends
    float explosionTime = 0;                             // seconds; no ticket flies longer

    void setup();
    void enableParent(bool enable);
    void reset() { tickets.reset(); }
    Routine explodeTickets(int amount);
};

}  // namespace game
