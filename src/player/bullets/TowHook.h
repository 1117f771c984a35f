#pragma once
#include <functional>

#include "engine/core/Component.h"
#include "world/sound/SoundEventType.h"

namespace game {

class EnemyController;

/// A hook of a tow truck: it flies out to an enemy and drags it back.
class TowHook : public Component {
public:
    Ref<SceneObject> hookObject;  // at home it is at 0 0 0
    SoundEventType hookHit = SoundEventType::none;

    void reset();
    void grabAndPull(const Ref<EnemyController>& enemy, std::function<void()> completion);

private:
    void pull();
    void dragTarget();

    Ref<EnemyController> target;
    std::function<void()> finalAction;
};

}  // namespace game
