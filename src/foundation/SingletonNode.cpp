#include "foundation/SingletonNode.h"

#include "foundation/ZDebug.h"
#include "gameflow/GameController.h"

namespace game::detail {

Ref<SceneObject> menuRoot() {
    const Ref<GameController> game = GameController::instance();
    const auto menus = game ? dynamic_cast<Component*>(game->menuController.object()) : nullptr;
    return menus ? &menus->object() : nullptr;
}

void reportMissingSingleton(std::string_view type) {
    ZDebug::LogError("Could not locate a " + std::string(type) + ". Add one to the scene.");
}

}  // namespace game::detail
