#pragma once
#include <string>
#include <unordered_map>
#include <vector>

#include "foundation/SingletonNode.h"

namespace game {

class FiringSequenceItem;
class PlayerGun;

/// A lamp for each special gun that the ship can carry.
class CockpitSpecialWeapons : public SingletonNode<CockpitSpecialWeapons> {
public:
    Ref<SceneObject> itemsParent;  // each child is named after a gun, and has a child "indicator"

    void created() override;
    void bootstrap();

    void SetFiringSequence(const std::vector<FiringSequenceItem>& firingSequence);
    void Reset();

private:
    /// False for a gun without a lamp.
    bool light(const Ref<PlayerGun>& gun);

    std::unordered_map<std::string, Ref<SceneObject>> indicatorsByName;
};

}  // namespace game
