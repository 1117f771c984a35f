#pragma once
#include <string>

#include "foundation/pools/ActorThatPools.h"

namespace engine {
class Material;
}

namespace game {

class ModelSwapAnimation;

/// Marks a pilot's head, and says how one is put on a ship, into a slot or on a stage.
class CharacterHead : public ActorThatPools {
public:
    static bool isGold(const std::string& id) { return id.ends_with("_gold"); }
    /// The piggy doubles coins and never flies.
    static bool isPiggy(const std::string& id) { return id == "goodguy_piggy" || id == "goodguy_piggy_gold"; }
    /// A gold pilot has the head of the plain one; only the piggy has another.
    static std::string modelKey(const std::string& id);

    /// None when there is no such head.
    static Ref<SceneObject> make(const std::string& id, const Ref<SceneObject>& goldPiggyBlueprint = {});
    /// Gives the head the place, direction and size of the mount.
    static void mount(SceneObject& head, SceneObject& mountPoint);
    /// Paints the head and lets it blink. Without a material it keeps its own colours.
    static void dress(ModelSwapAnimation& flipBook, const Ref<Material>& material);
};

}  // namespace game
