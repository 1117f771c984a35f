/*
 * Plots living enemies as blips around the ship. `AddEnemy` collects them as they spawn, and
 * `update` drops those that are gone and places the rest, pairing blip and enemy by index.
 */
#include "screens/cockpit/CockpitRadar.h"

#include <algorithm>

#include "enemies/EnemyController.h"
#include "engine/interface/Graphic.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"

namespace game {

COMPONENT(CockpitRadar) {
    FIELD(blips);
    FIELD(scale);
    FIELD(limits);
    FIELD(blipColor);
}

void CockpitRadar::bootstrap() {
    NotificationServer::instance().addObserver(*this, "EnemyWasSpawnedNotification", &CockpitRadar::AddEnemy);
}

void CockpitRadar::AddEnemy(const Ref<EnemyController>& enemy) {
    // Each enemy is listed once, or it would take up two blips.
    if (enemy && std::ranges::find(enemies, enemy) == enemies.end()) enemies.push_back(enemy);
}

void CockpitRadar::update() {
    const Ref<GameController> game = GameController::instance();
    if (game->gameIsPaused) return;
    // Removal moves later enemies forward, so one that had no blip gets one as soon as an earlier
    // enemy is gone.
    std::erase_if(enemies, [](const auto& enemy) { return !enemy || enemy->killed || !enemy->object().isActive(); });
    const Vector3 ship = game->player->object().position();
    for (std::size_t i = 0; i < blips.size(); ++i) {
        // Cleared first, so a blip without an enemy, outside a flight or beyond the limits stays
        // invisible.
        blips[i]->color = Color::clear;
        if (i >= enemies.size() || !game->playerIsActive) continue;
        const Vector3 way = enemies[i]->object().position() - ship;
        // World z becomes the radar's y, and height is ignored. With a scale of 2, an enemy 10
        // units further along z lies 20 above the centre.
        const Vector2 place{way.x * scale.x, way.z * scale.y};
        blips[i]->object().setLocalPosition({place.x, place.y, 0});
        if (limits.contains(place)) blips[i]->color = blipColor;
    }
}

}  // namespace game
