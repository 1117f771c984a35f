/*
 * Plays a flipbook by showing one model of a list at a time and hiding the one before. created
 * hides the models and may start flipThrough, a routine that waits 1 / fps seconds of play between
 * steps. Its steps and moveToFrame both go through setFrame, which switches the models and plays
 * the sound. They share frameIndex, the place in the list, and currentFrame, the model switched on
 * last. Alpha and material are changed through a list of renderers that is gathered when first
 * needed.
 */
#include "world/flipbooks/ModelSwapAnimation.h"

#include "engine/core/World.h"
#include "engine/draw/models/MeshRenderer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/PlayTime.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(ModelSwapAnimation) {
    FIELD(modelsToSwap);
    FIELD(fps);
    FIELD(loops);
    FIELD(playOnAwake);
    FIELD(frameChangeSoundEvent);
    MESSAGE(startAnimation);
    MESSAGE(stopAnimation);
    MESSAGE(stepFrame);
    MESSAGE(moveToFrame);
}

void ModelSwapAnimation::created() {
    prepModels();
    frameIndex = 0;
    if (playOnAwake) startAnimation();
}

void ModelSwapAnimation::startAnimation() {
    // Without this a second call would leave two routines turning the same pages.
    stopAll();
    run(flipThrough());
}

void ModelSwapAnimation::stopAnimation() { stopAll(); }

Routine ModelSwapAnimation::flipThrough() {
    if (frameIndex >= int(playingFrames().size())) frameIndex = 0;  // one that does not loop had come to its end
    setFrame(frameIndex);
    // Read again after each step, so a new fps counts from the next wait on. At zero or below the
    // routine ends, which also keeps 1 / fps from dividing by zero.
    while (fps > 0) {
        co_await secondsOfPlay(1 / fps);
        moveToNextFrame();
    }
}

void ModelSwapAnimation::setFrame(int index) {
    const Frames& frames = playingFrames();
    if (index < 0 || index >= int(frames.size())) return;
    const Ref<SceneObject> next = frames[std::size_t(index)];
    // A frame that is shown again is not switched off and on.
    if (currentFrame && currentFrame != next) currentFrame->setActive(false);
    currentFrame = next;
    if (next)
        next->setActive(true);
    else
        reportMissingModel(std::size_t(index));
    if (frameChangeSoundEvent != SoundEventType::none) SoundController::playSoundEvent(frameChangeSoundEvent);
}

void ModelSwapAnimation::moveToFrame(int index) {
    if (modelsToSwap.empty()) return;
    // A loop begins again at the first model, whatever the excess: 7 of 5 gives 0, not 2. Without
    // loops the flipping stops and the current model stays in view.
    if (index >= int(modelsToSwap.size())) {
        if (!loops) return stopAll();
        index = 0;
    }
    frameIndex = index;
    setFrame(index);
}

void ModelSwapAnimation::moveToNextFrame() {
    const int count = int(playingFrames().size());
    if (!count) return;
    setFrame(frameIndex);
    // The index moves on after showing: of three frames, 2 is shown and becomes 3, then 0 in a
    // loop. Without loops it stays past the end, and the model is hidden.
    if (++frameIndex < count) return;
    if (loops)
        frameIndex = 0;
    else if (currentFrame)
        currentFrame->setActive(false);
}

void ModelSwapAnimation::prepModels() {
    stopAll();
    // Forgotten, so that the next change of alpha or material gathers them from the models as they
    // are then.
    renderersToSwap.clear();
    hideAll(modelsToSwap);
}

void ModelSwapAnimation::clearFrames() {
    stopAll();
    modelsToSwap.clear();
    renderersToSwap.clear();
}

void ModelSwapAnimation::destroyFrames() {
    // Must come before clearFrames, which empties the list that leads to the objects.
    destroyAll(modelsToSwap);
    clearFrames();
}

void ModelSwapAnimation::checkMaterialArray() { findRenderers(modelsToSwap, renderersToSwap); }

void ModelSwapAnimation::setAlphaOnAllFrames(float alpha) {
    checkMaterialArray();
    setAlpha(renderersToSwap, alpha);
}

void ModelSwapAnimation::changeMaterialOnAllFrames(const Ref<Material>& material) {
    checkMaterialArray();
    setMaterial(renderersToSwap, material);
}

// Gives an empty reference if there are no models, the first is missing or it has no renderer;
// only a missing model is logged.
Ref<Material> ModelSwapAnimation::getFirstMaterial() {
    if (modelsToSwap.empty()) return {};
    if (!modelsToSwap[0]) {
        reportMissingModel(0);
        return {};
    }
    const Ref<MeshRenderer> renderer = modelsToSwap[0]->component<MeshRenderer>();
    return renderer ? renderer->material() : nullptr;
}

void ModelSwapAnimation::destroyAll(const Frames& frames) {
    World& world = World::current();
    for (const Ref<SceneObject>& frame : frames) {
        if (!frame) continue;
        if (world.isPlaying)
            world.destroy(*frame);
        else
            world.destroyNow(*frame);
    }
}

void ModelSwapAnimation::hideAll(const Frames& frames) {
    for (std::size_t i = 0; i < frames.size(); ++i) {
        if (frames[i])
            frames[i]->setActive(false);
        else
            reportMissingModel(i);
    }
}

void ModelSwapAnimation::findRenderers(const Frames& frames, Renderers& renderers) {
    // Equal length counts as up to date, so after exchanging models one for one the renderers must
    // be cleared first. If a frame has no renderer the lengths differ, and each call gathers anew.
    if (!renderers.empty() && renderers.size() == frames.size()) return;
    renderers.clear();
    for (const Ref<SceneObject>& frame : frames)
        if (const Ref<MeshRenderer> renderer = frame ? frame->component<MeshRenderer>() : nullptr)
            renderers.push_back(renderer);
}

void ModelSwapAnimation::setAlpha(const Renderers& renderers, float alpha) {
    static const Name alphaLevel("_AlphaLevel");
    for (const Ref<MeshRenderer>& renderer : renderers)
        if (const Ref<Material> material = renderer ? renderer->material() : nullptr)
            material->setNumber(alphaLevel, alpha);
}

void ModelSwapAnimation::setMaterial(const Renderers& renderers, const Ref<Material>& material) {
    for (const Ref<MeshRenderer>& renderer : renderers)
        if (renderer) renderer->setMaterial(material);
}

void ModelSwapAnimation::reportMissingModel(std::size_t index) {
    ZDebug::LogError("[ModelSwapAnimation] Missing a model at index '", index, "' for SceneObject '", object().name,
                     "'");
}

}  // namespace game
