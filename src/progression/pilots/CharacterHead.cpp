/*
 * Gets the scene object of a pilot's head, sets it square on a mount and starts its flip book.
 */
#include "progression/pilots/CharacterHead.h"

#include "engine/core/World.h"
#include "foundation/pools/ObjectFactory.h"
#include "world/flipbooks/ModelSwapAnimation.h"

namespace game {

COMPONENT(CharacterHead) { BASE(ActorThatPools); }

std::string CharacterHead::modelKey(const std::string& id) {
    // Cuts at the last underscore, so "goodguy_cat_gold" gives "goodguy_cat", while
    // "goodguy_piggy_gold" stays whole.
    return isGold(id) && !isPiggy(id) ? id.substr(0, id.rfind('_')) : id;
}

Ref<SceneObject> CharacterHead::make(const std::string& id, const Ref<SceneObject>& goldPiggyBlueprint) {
    // Without a blueprint the gold piggy is asked of the pool too, under its full id.
    if (id == "goodguy_piggy_gold" && goldPiggyBlueprint) return instantiate(*goldPiggyBlueprint);
    return ObjectFactory::instance()->pooledObject(modelKey(id));
}

void CharacterHead::mount(SceneObject& head, SceneObject& mountPoint) {
    head.setParent(mountPoint, false);
    head.setLocalPosition({});
    head.setLocalRotation({});
    head.setLocalScale({1, 1, 1});
}

void CharacterHead::dress(ModelSwapAnimation& flipBook, const Ref<Material>& material) {
    flipBook.changeMaterialOnAllFrames(material);
    flipBook.prepModels();
    flipBook.moveToFrame(0);  // also of one that is hidden, which cannot start
    flipBook.startAnimation();
}

}  // namespace game
