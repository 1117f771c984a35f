#pragma once
#include <optional>

#include "TestScene.h"
#include "config/EnvironmentController.h"
#include "engine/data/DeviceClock.h"
#include "engine/data/TemporaryFolder.h"
#include "engine/services/Outside.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "store/EconomyController.h"
#include "store/TimeText.h"
#include "ui/menus/MenuController.h"
#include "world/sound/SoundController.h"

namespace game {

/// The player's economy in a game that can be closed and launched again. Its local time is UTC.
class EconomyScene : public testing::Test {
protected:
    using Settings = std::vector<std::pair<const char*, const char*>>;

    EconomyScene() {
        ::setenv("TZ", "UTC0", 1);
        ::tzset();
        launch();
    }

    /// What was not saved is gone.
    void launch(const Settings& settings = {}) {
        scene.reset();
        scene.emplace();
        Outside::current().keepDataIn(folder.path);
        for (const auto& [key, value] : settings) EnvironmentController::addEnvironmentValueForKey(value, key);
        game = scene->add<GameController>();
        game->menuController = scene->add<MenuController>();
        pilots = scene->add<SpecialCharacterController>();
        scene->add<SoundController>();
        economy = scene->add<EconomyController>();
        economy->bootstrap();
    }
    /// Lets time pass until then.
    static void waitUntil(const char* time) {
        const auto then = parseLocalTime(time).value() - toLocalTime(deviceClock().now());
        deviceClock().advance(then);
    }
    void addPilot(const char* id, const char* block) {
        CharacterMeta& pilot = *pilots->orderedCharacters.emplace_back(std::make_unique<CharacterMeta>());
        pilot.characterID = id;
        pilot.characterBlock = block;
    }
    /// How often each of these is posted from now on.
    void count(const char* notification, int& posts) {
        NotificationServer::instance().addObserver(&economy->object(), notification, [&posts] { ++posts; });
    }

    TemporaryFolder folder;
    std::optional<TestScene> scene;
    GameController* game = nullptr;
    SpecialCharacterController* pilots = nullptr;
    EconomyController* economy = nullptr;
};

}  // namespace game
