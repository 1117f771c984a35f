/*
 * Runs the saw bubble through three messages. The start switches on collider and protection and
 * lets the bubble grow, the warning before the end makes it flash, and the end takes the
 * protection away and shrinks it until the object switches itself off.
 */
#include "player/battery/ChainsawBubble.h"

#include "engine/draw/models/Material.h"
#include "engine/draw/models/MeshRenderer.h"
#include "foundation/AnimationHelper.h"
#include "foundation/debug/ZDebug.h"
#include "player/PlayerController.h"

namespace game {

COMPONENT(ChainsawBubble) {
    FIELD(bigCollider);
    FIELD(thePlayer);
    FIELD(normalMaterial);
    FIELD(flashMaterial);
    MESSAGE(autogunDidStart);
    MESSAGE(autogunWillStop);
    MESSAGE(autogunDidStop);
}

// Not in `start`: the gun wakes the bubble and starts it within one call.
void ChainsawBubble::created() {
    bigCollider->setActive(false);
    for (MeshRenderer* renderer : object().componentsBelow<MeshRenderer>(true)) renderers.push_back(renderer);
}

void ChainsawBubble::autogunDidStart() {
    stopAll();  // the bubble may still flash or shrink from the last time
    setRunning(true);
    show(normalMaterial);
    ZDebug::Log("CHAINSAW START");
    // Begins small even if an earlier shrinking was cut short.
    setSize(0);
    AnimationHelper::lerpMe(this, 0.5f, [this](float part) { setSize(part); });
}

// Collider and protection go at once, not after the half second of shrinking. A new start in that
// time must cancel the last step, or it would switch off the running bubble.
void ChainsawBubble::autogunDidStop() {
    setRunning(false);
    AnimationHelper::lerpMe(
        this, 0.5f, [this](float part) { setSize(1 - part); }, [this] { object().setActive(false); });
}

void ChainsawBubble::setRunning(bool running) {
    bigCollider->setActive(running);
    thePlayer->setUnbreakable(running);
}

// Keeps the scale above zero: part 0 gives 0.001, part 1 gives 1.
void ChainsawBubble::setSize(float part) { object().setLocalScale(Vector3::one * lerp(0.001f, 1.0f, part)); }

void ChainsawBubble::show(const Ref<Material>& material) {
    for (const Ref<MeshRenderer>& renderer : renderers) renderer->materials = {material};
}

// One frame flashing, two frames normal, without end; stopAll in the next start ends it.
Routine ChainsawBubble::flash() {
    for (;;) {
        show(flashMaterial);
        co_await nextFrame();
        show(normalMaterial);
        co_await nextFrame();
        co_await nextFrame();
    }
}

}  // namespace game
