/*
 * Plays one block of models at a time and goes on to the next after timeBetweenBlocks. The base
 * class works on whatever playingFrames returns, and this class changes that answer by moving
 * secondaryModelHolderIndex. prepModels has to run before the first step, because it fills the
 * countdown; with a countdown of 0 the first step would already leave the first block.
 */
#include "world/flipbooks/MultiModelSwapAnimation.h"

namespace game {

RECORD(ModelSwapHolder) { FIELD(secondaryModels); }

COMPONENT(MultiModelSwapAnimation) {
    BASE(ModelSwapAnimation);
    FIELD(secondaryModelHolders);
    FIELD(timeBetweenBlocks);
}

// The result is a reference, so the empty list is static and outlives the call. It is returned
// when there are no blocks.
const ModelSwapAnimation::Frames& MultiModelSwapAnimation::playingFrames() const {
    static const Frames none;
    const auto index = std::size_t(secondaryModelHolderIndex);
    return index < secondaryModelHolders.size() ? secondaryModelHolders[index].secondaryModels : none;
}

void MultiModelSwapAnimation::moveToNextFrame() {
    // At 8 fps and 2 seconds a step takes off 0.125, so the sixteenth step swaps first and then
    // shows frame 0 of the new block.
    swapCountdown -= 1 / fps;
    if (swapCountdown < 0.0001f) {  // a sum of many parts
        swapBlocks();
        swapCountdown = timeBetweenBlocks;
    }
    ModelSwapAnimation::moveToNextFrame();
}

void MultiModelSwapAnimation::swapBlocks() {
    for (const ModelSwapHolder& holder : secondaryModelHolders) hideAll(holder.secondaryModels);
    frameIndex = 0;
    if (++secondaryModelHolderIndex >= int(secondaryModelHolders.size())) secondaryModelHolderIndex = 0;
    // Sent when the index has moved on but no frame of the new block has been shown yet.
    object().send("modelSwapBlocksDidChange", false);
}

void MultiModelSwapAnimation::prepModels() {
    ModelSwapAnimation::prepModels();
    swapCountdown = timeBetweenBlocks;
    for (ModelSwapHolder& holder : secondaryModelHolders) {
        holder.secondaryRenderersToSwap.clear();
        hideAll(holder.secondaryModels);
    }
}

void MultiModelSwapAnimation::clearFrames() {
    ModelSwapAnimation::clearFrames();
    // Empties the blocks but keeps their number, so the index stays valid.
    for (ModelSwapHolder& holder : secondaryModelHolders) holder = {};
}

void MultiModelSwapAnimation::destroyFrames() {
    for (const ModelSwapHolder& holder : secondaryModelHolders) destroyAll(holder.secondaryModels);
    ModelSwapAnimation::destroyFrames();
}

void MultiModelSwapAnimation::checkMaterialArray() {
    ModelSwapAnimation::checkMaterialArray();
    for (ModelSwapHolder& holder : secondaryModelHolders)
        findRenderers(holder.secondaryModels, holder.secondaryRenderersToSwap);
}

void MultiModelSwapAnimation::setAlphaOnAllFrames(float alpha) {
    ModelSwapAnimation::setAlphaOnAllFrames(alpha);
    for (const ModelSwapHolder& holder : secondaryModelHolders) setAlpha(holder.secondaryRenderersToSwap, alpha);
}

void MultiModelSwapAnimation::changeMaterialOnAllFrames(const Ref<Material>& material) {
    ModelSwapAnimation::changeMaterialOnAllFrames(material);
    for (const ModelSwapHolder& holder : secondaryModelHolders) setMaterial(holder.secondaryRenderersToSwap, material);
}

}  // namespace game
