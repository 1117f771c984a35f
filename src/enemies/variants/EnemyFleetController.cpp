/*
 * Runs several enemies as one pooled group that a single mover carries. created() records where
 * each member sits, OnExitPool() puts them back there, and reset() wakes them and sets the group
 * moving again.
 */
#include "enemies/variants/EnemyFleetController.h"

#include "enemies/movers/Movement.h"
#include "foundation/NotificationServer.h"

namespace game {

COMPONENT(EnemyFleetController) {
    BASE(EnemyController);
    FIELD(fleet);
}

void EnemyFleetController::created() {
    EnemyController::created();
    for (const Ref<EnemyController>& member : fleet) {
        member->belongsToFleet = true;
        // Runs parallel to fleet, index by index, so the fleet must keep its order and size from
        // here on.
        places_.push_back(member->object().localPosition());
    }
}

void EnemyFleetController::OnEnterPool(ActorObjectPool& pool) {
    stopAll();
    // Keeps update() from moving the group until reset() clears it.
    killed = true;
    for (const Ref<EnemyController>& member : fleet) {
        // Members that were killed earlier are not reported as culled.
        if (!member->killed) post("EnemyWasCulledNotification", member);
        member->OnEnterPool(pool);
    }
}

void EnemyFleetController::OnExitPool(ActorObjectPool& pool) {
    stopAll();
    takeBackOwnMover();
    for (std::size_t i = 0; i < fleet.size(); ++i) {
        fleet[i]->object().setLocalPosition(places_[i]);
        fleet[i]->object().setActive(true);
        fleet[i]->OnExitPool(pool);
    }
}

void EnemyFleetController::reset() {
    for (const Ref<EnemyController>& member : fleet) {
        member->setDormant(false);
        member->reset();
    }
    if (mover) mover->restart();  // or it would go on from where its last flight ended
    killed = false;
}

void EnemyFleetController::update() {
    if (!killed && mover) mover->updatePosition();
}

}  // namespace game
