#pragma once
#include <string>

#include "config/CommandDispatch.h"
#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "enemies/EnemyController.h"
#include "enemies/EnemyInfoController.h"
#include "enemies/movers/Movement.h"
#include "foundation/pools/ObjectFactory.h"
#include "gameflow/playlist/PlaylistController.h"
#include "player/battery/UpgradeController.h"
#include "player/bullets/BulletController.h"
#include "player/pickups/PowerupController.h"
#include "ui/WholeGame.h"

namespace game {

/// A real flight in an empty sky: the test brings presents and enemies.
class ArmedFlight : public WholeGame {
protected:
    void fly() {
        GameController::delayStartingPlaylist = true;
        takeOff();
    }

    void holdFire(bool down = true) {
        Input::feed(KeyMoved{Key::Space, down});
        scene->frames(2);
    }

    Vector3 ship() { return game->player->object().position(); }

    /// Drops the present on the ship. `table` is the setting that says what such presents hold; only this one differs.
    void catchPresent(const std::string& present, const std::string& table, const std::string& content) {
        const std::string before = EnvironmentController::stringForKey(table);
        LootDropTableController::instance().addChunkedLootEntry("only_" + content, 1, content, 1);
        EnvironmentController::addEnvironmentValueForKey("only_" + content, table);
        game->powerups->spawnPowerupAtPosition(present, ship());
        scene->seconds(0.2);
        EnvironmentController::addEnvironmentValueForKey(before, table);
    }
    void catchUpgrade(const std::string& item) { catchPresent("powerup_weapons", "powerup weapons loot table", item); }
    void catchWingman(const std::string& id) { catchPresent("powerup_wingcat", "powerup wingcats loot table", id); }

    /// The enemy stands still, holds its fire and takes many hits.
    Ref<EnemyController> enemyAt(const Vector3& fromShip, const std::string& id = "enemy_bot_kite") {
        const Ref<SceneObject> made = ObjectFactory::instance()->pooledObject(id);
        made->setParent(game->enemyContainer);
        made->setPosition(ship() + fromShip);
        const Ref<EnemyController> enemy = made->component<EnemyController>();
        enemy->enemyID = id;
        enemy->setDormant(false);
        enemy->reset();
        enemy->mover->canUpdate = false;
        enemy->mover->hasBeenVisible = true;
        enemy->health = enemy->maxhealth = 1000;
        return enemy;
    }

    /// Whether such a shot is in the air at some time in so many seconds.
    bool fires(const std::string& shot, float time) {
        bool seen = false;
        for (const double end = Time::now + double(time); Time::now < end; scene->frames())
            for (const SceneObject* each : BulletController::instance()->object().children())
                seen |= each->isActive() && (each->name == shot || each->name == shot + "(Clone)");
        return seen;
    }
};

}  // namespace game
