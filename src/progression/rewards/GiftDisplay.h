#pragma once
#include <string>

#include "engine/core/Component.h"
#include "world/sound/SoundEventType.h"

namespace engine {
class Animation;
class AnimationClip;
class Camera;
}  // namespace engine

namespace game {

class CoinExplosionController;

/// Base of the stages on which a gift is opened.
class GiftDisplay : public Component {
public:
    Ref<Camera> theCamera;
    Ref<SceneObject> cameraBackground;
    Ref<SceneObject> endpoint;  // where the gift stands
    Ref<CoinExplosionController> coinExplosionController;
    SoundEventType freeGiftActivateEvent = SoundEventType::none, freeGiftShakeEvent = SoundEventType::none,
                   freeGiftExplodeEvent = SoundEventType::none;

protected:
    static void poseAtStart(Animation& animation, const Ref<AnimationClip>& clip);
    static int drawAmount(const std::string& table, int giftsCollected);
    /// False where there is no prize machine to lend them.
    static bool firePartyParticles();
};

}  // namespace game
