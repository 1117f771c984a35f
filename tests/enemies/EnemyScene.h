#pragma once
#include "config/CommandDispatch.h"
#include "config/SharedCommands.h"
#include "enemies/EnemyController.h"
#include "enemies/EnemyInfoController.h"
#include "enemies/waves/EnemySpawnPoint.h"
#include "enemies/waves/SpawnController.h"
#include "enemies/waves/WaveDefinition.h"
#include "enemies/zones/ZoneController.h"
#include "engine/data/Assets.h"
#include "engine/physics/BoxCollider.h"
#include "engine/sound/AudioSource.h"
#include "foundation/NotificationServer.h"
#include "foundation/pools/ObjectFactory.h"
#include "gameflow/DifficultyController.h"
#include "gameflow/playlist/Playbook.h"
#include "gameflow/playlist/PlaylistController.h"
#include "player/PlayerController.h"
#include "player/ShootingRange.h"
#include "world/sound/AudioSourceController.h"
#include "world/sound/SoundController.h"

namespace game {

/// The shooting range with all that enemies need. It sees what lies between -9 and 9 on the play plane, and enemies can
/// be hit between -8 and 8. There are two kinds, `fly` with 2 points of health and `wasp` with 5 and a gun, two spawn
/// points, `top` and `path`, and a formation of three.
struct EnemyScene : ShootingRange {
    EnemyScene() {
        scene.content(R"(
blueprint Bug
    BoxCollider
    EnemyController
        geometry Geometry
        mainCollider .
        hasShadow no
    object Geometry
blueprint Fly @Bug
    MovementSimpleForward
blueprint Wasp @Fly
    EnemyController
        guns Gun
    object Gun
        position 0 0 3
        AutoGun
            bulletBlueprint @Shot
            initialShotDelay 0.5
            shotDelay 1
blueprint Trio
    EnemyFleetTemplate
    object Left
        position -2 0 0
    object Middle
    object Right
        position 2 0 0
blueprint Bang
    ActorThatPools
blueprint Everything
    ListOfBlueprints
)");
        scene.build(R"(
object Sky
    PlaylistController
        defaultSpawnPoint top
        defaultEnemyKey fly
        thePlaybook .
    Playbook
    EnemyInfoController
    AchievementController
    SoundController
    LODController
    EconomyController
    AnimationHelper
    DeterministicController
    ObjectFactory
        objectList @Everything
        objectHome Idle
        defaultNullEnemy @Fly
        defaultExplosionTemplate @Bang
    object Idle
    object Corner
        position 8 1 8
    object Anchor
        position 0 1 4
object Zones
    ZoneController
        fleeZones Out
    object Out
        position 0 1 30
object Spawns
    SpawnController
        spawnParent Points
    object Points
        object Top
            position 0 5 7
            rotation 0 180 0
            EnemyBlueprintSpawnPoint
        object Path
            SplineSpawnPoint
            SplinePath
            object 1
                position -4 1 0
            object 2
                position 4 1 0
)");
        game->enemyContainer->tag = "enemyContainer";
        game->enemyColliderWaypointAnchor = scene.world.find("Sky/Corner");
        game->bossAnchor = scene.world.find("Sky/Anchor");
        game->player = scene.world.addAsleep("Ship").add<PlayerController>();
        game->playerIsActive = true;
        infos = findComponent<EnemyInfoController>();
        playlist = findComponent<PlaylistController>();
        findComponent<ObjectFactory>()->bootstrap();
        findComponent<SpawnController>()->bootstrap();
        DifficultySettings& plain = DifficultyController::instance()->difficultySettings.emplace_back();
        plain.difficultyLevel = DifficultyLevel::Medium;
        plain.gameplaySpeed = plain.waveIncrement = plain.shotDelay = 1;
        infos->bootstrap();
        playlist->bootstrap();
        SharedCommands::registerSharedCommands();
        CommandDispatch::execute("enemyConfig\tfly\t2\t3\tbug");
        CommandDispatch::execute("enemyConfig\twasp\t5\t7\tbug\tsting");
    }

    /// More kinds of enemies, as a content file describes them.
    void kinds(std::string_view text) {
        scene.content(text);
        ObjectFactory::instance()->bootstrap();
    }
    /// Waves, missions and quests, as a content file describes them.
    void playbook(std::string_view text) {
        scene.content(text);
        playlist->thePlaybook = scene.add<Playbook>();
        playlist->prepareForValidation();
    }
    static WaveDefinition& wave(const std::string& name) { return *Assets::current().get<WaveDefinition>(name); }

    /// An enemy that flies down the screen from that place.
    EnemyController& enemy(const std::string& kind, const Vector3& place = {0, 1, 5}) {
        const Ref<EnemySpawnPoint> top = findComponent<SpawnController>()->spawnMap["top"];
        top->object().setPosition(place);
        return *top->spawnEnemy(kind, 0)->component<EnemyController>();
    }
    /// A bullet of the player strikes it.
    void shoot(EnemyController& target, float damage) {
        Bullet& shot = *instantiate(*Assets::current().blueprint("Shot")).component<Bullet>();
        shot.reset();
        shot.damage = damage;
        target.contactBegan(*shot.object().component<Collider>());
    }
    /// The one source of sound, with a loop for that key of the library's list.
    AudioSourceController& loopSound(const std::string& list, const std::string& key) {
        scene.content("SoundRecipe drums\n    loop yes\n    seconds 1\n    layers\n        -\n            hold 1\n" +
                      ("blueprint Library\n    SoundLibrary\n        " + list) +
                      "\n            -\n                key " + key +
                      "\n                audio\n                    clip drums\n");
        const Ref<SoundController> sounds = SoundController::instance();
        sounds->soundLibraryBlueprint = Assets::current().blueprint("Library");
        SceneObject& source = scene.world.add("Source");
        source.add<AudioSource>();
        sounds->effectSources = {Ref(source.add<AudioSourceController>())};
        sounds->bootstrap();
        return *sounds->effectSources[0];
    }
    int alive() const { return infos->activeEnemyCount(); }
    /// How often the notification is posted from now on.
    void count(const char* notification, int& posts) {
        NotificationServer::instance().addObserver(&playlist->object(), notification, [&posts] { ++posts; });
    }

    Ref<EnemyInfoController> infos;
    Ref<PlaylistController> playlist;
};

}  // namespace game
