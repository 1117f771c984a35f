/*
 * Sets up a ship in flight that tests can steer, hit and fire, without booting the whole game. The
 * constructor first makes the services around the ship, then builds the scene from an outline,
 * boots camera and ship, and posts the notifications of a new run. It then clears away what that
 * start has left, so that a test begins with the ship at rest at (0, 1, 0) and no bullets in the
 * air. Tests derive from it, use ship, steering and collector directly, and work with
 * notifications through post and count.
 */
#pragma once
#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "engine/data/Outline.h"
#include "engine/data/TemporaryFolder.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "engine/services/Outside.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "player/Health.h"
#include "player/MovementTouchControl.h"
#include "player/PlayerController.h"
#include "player/ShootingRange.h"
#include "player/battery/GunBattery.h"
#include "player/battery/UpgradeController.h"
#include "player/guns/SaturnMissiles.h"
#include "progression/achievements/AchievementController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "store/EconomyController.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/input/TouchEventCollector.h"
#include "ui/menus/MenuController.h"
#include "ui/panels/PanelHelper.h"
#include "world/cameras/CameraAnimator.h"
#include "world/sound/SoundController.h"

namespace game {

/// The ship in play at the origin of the plane, which is seen from straight above, 9 units to each side; it may fly up
/// to 7.2 units away from the middle. Keys: arrows and Space.
struct ShipScene : ShootingRange {
    ShipScene() {
        // The folder is set before the components are made, so that what they store goes to the
        // temporary one.
        Outside::current().keepDataIn(folder.path);
        Screen::open(Screen::Kind::none, 1280, 720);
        ZDebug::SetLogLevel(LogLevel::All);
        EnvironmentController::addEnvironmentValueForKey("itchio", "marketplaceForLinking");
        // The outline below names playerInput, so the layers have to be read before it is built.
        scene.world.layers.read(Outline::parse("default\nplayerInput\n", "layers"));
        scene.add<AnimationHelper>();
        scene.add<ConfigurationController>();
        scene.add<SoundController>();
        scene.add<UpgradeController>();
        scene.add<SpecialCharacterController>();
        scene.add<AchievementController>();
        game->menuController = scene.add<MenuController>();
        game->menuController->coinsToContinueLabel = scene.add<Label>();
        game->menuController->coinsToContinueButton = scene.add<Button>();
        scene.add<EconomyController>()->bootstrap();
        controls = scene.add<ControllerSupportManager>();
        shaker = &game->mainCamera->object().add<CameraAnimator>();
        shaker->widescreenDistance = 0;
        // The base class has already defined the Shot that this gun fires, and the battery in the
        // outline below refers to this gun in turn, so the order has to stay.
        scene.content(R"(
Material flash
blueprint gun
    PlayerGun
        bulletBlueprint @Shot
        firingTransforms .
)");
        // These numbers give the range of flight. The box reaches up to 0.99 + 0.01 = 1, the
        // ship's height. The eye is at 10 with a field of view of 90 degrees, so at that height it
        // sees 9 units to each side. Screen points from 0.1 to 0.9 leave 0.8 of that, which is 7.2
        // units.
        scene.build(R"(
object Homes
    object Start
        tag playerHome
        position 0 1 0
    object Hangar
        tag fitoutHome
        position 0 1 -3
    object Continue
        tag bonusHome
        position 0 1 1
    object Exit
        tag fitoutExit
        position 0 1 20
object Plane
    layer playerInput
    position 0 0.99 0
    BoxCollider
        size 400 0.02 400
    TouchEventCollector
        playerCamera /Game/Eye
        player /Ship
        playerInputMask playerInput
        screenPointMin 0.1 0.1
        screenPointMax 0.9 0.9
object Ship
    MovementTouchControl
        speed 10
        zSpeed 10
        playerGeometryMount Mount
        keyboardAcceleration 2
        keyboardMaxSpeed 12
        stickSensitivity 8
        cameraShakeOnFingerUp 0 0.1, 4 0.1
        fingerUpGun Missiles
    Health
    PlayerController
        headMount Mount/Head
        colliderMount Hull
        guns .
        saturnMissiles Missiles
        shipMount Mount/plane
        allShipMounts Mount/plane, Mount/balloon
        flashMaterial flash
    GunBattery
        guns
            -
                powerupKey weapon_single_gun
                gunBlueprint @gun
    object Hull
    object Mount
        object plane
            MeshRenderer
            ShipMount
                flashMesh .
        object balloon
            ShipMount
        object Head
            position 0 0.5 0
    object Missiles
        active no
        SaturnMissiles
            bulletBlueprint @Shot
            firingTransforms .
)");
        ship = findComponent<PlayerController>();
        steering = findComponent<MovementTouchControl>();
        collector = findComponent<TouchEventCollector>();
        game->player = ship;
        shaker->bootstrap();
        ship->bootstrap();
        scene.frames(2);
        game->interfacePanels = scene.add<PanelHelper>();  // with them from the start the whole game would boot
        post("GameShouldClearNotification");
        post("GameShouldRestartNotification");
        game->playerIsActive = true;
        steering->dailyMissionStart();
        scene.seconds(0.4);  // until it is there
        // Place and destination are set alike, or steering would have somewhere else to go. Shots
        // from the start are exploded, so that shotCount() begins at 0.
        ship->object().setPosition({0, 1, 0});
        steering->stopAll();
        steering->destinationPosition = {0, 1, 0};
        for (Bullet* shot : shots()) shot->explode({});
        scene.frames(1);
    }

    // Log level and screen size are not part of the scene, so they are set back here for the next
    // test.
    ~ShipScene() override {
        ZDebug::SetLogLevel(LogLevel::None);
        Screen::open(Screen::Kind::none, 1280, 720);
    }

    static void post(const char* name) { NotificationServer::instance().postNotification(name); }
    // The observer keeps a reference to posts, so that variable must still exist whenever the
    // notification is posted.
    void count(const char* notification, int& posts) {
        NotificationServer::instance().addObserver(&game->object(), notification, [&posts] { ++posts; });
    }
    Vector3 place() const { return ship->object().position(); }

    TemporaryFolder folder;
    ControllerSupportManager* controls;
    CameraAnimator* shaker;
    Ref<PlayerController> ship;
    Ref<MovementTouchControl> steering;
    Ref<TouchEventCollector> collector;
};

}  // namespace game
