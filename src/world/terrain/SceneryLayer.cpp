/*
 * Shows a scene object by switching it on and moving it up to its parent's parent, and hides it by
 * the way back. Until take() has given it an object, show() and hide() do nothing.
 */
#include "world/terrain/SceneryLayer.h"

#include <algorithm>

#include "engine/core/Text.h"
#include "engine/core/World.h"

namespace game {

void SceneryLayer::take(SceneObject& layer) {
    layer_ = layer;
    parentCamera = layer.parent();
}

void SceneryLayer::show() {
    if (!layer_) return;
    layer_->setActive(true);
    // The target is worked out from the parent noted in take(), so showing twice does not climb a
    // second level.
    if (parentCamera) layer_->setParent(parentCamera->parent());
}

void SceneryLayer::hide() {
    if (!layer_ || !World::current().isPlaying) return;
    layer_->setParent(parentCamera);
    layer_->setActive(false);
}

bool SceneryLayer::isAmong(const std::string& table, const std::vector<std::string>& tables) {
    return std::ranges::any_of(tables, [&](const std::string& each) { return lowered(each) == lowered(table); });
}

}  // namespace game
