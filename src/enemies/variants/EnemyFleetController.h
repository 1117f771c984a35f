#pragma once
#include "enemies/EnemyController.h"

namespace game {

/// Several enemies that fly as one: it moves, and they are its children. Each is hit, and dies, by itself.
/// Its `geometry` marks its far end: it stays until that, too, has left the screen.
class EnemyFleetController : public EnemyController {
public:
    std::vector<Ref<EnemyController>> fleet;

    void created() override;
    void update() override;
    void OnEnterPool(ActorObjectPool& pool) override;
    void OnExitPool(ActorObjectPool& pool) override;
    void reset() override;

private:
    std::vector<Vector3> places_;  // of the members, who are parked elsewhere between their lives
};

}  // namespace game
