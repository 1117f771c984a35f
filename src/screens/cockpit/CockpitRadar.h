#pragma once
#include <vector>

#include "foundation/SingletonNode.h"

namespace engine {
class Graphic;
}

namespace game {

class EnemyController;

/// Shows where the enemies are, seen from the ship.
class CockpitRadar : public SingletonNode<CockpitRadar> {
public:
    std::vector<Ref<Graphic>> blips;  // enemies for whom there is none wait their turn
    Vector2 scale{1, 1};              // units of the radar for one of the world
    Rect limits;
    Color blipColor = Color::white;

    void bootstrap();
    void update() override;

    void AddEnemy(const Ref<EnemyController>& enemy);

private:
    std::vector<Ref<EnemyController>> enemies;
};

}  // namespace game
