#pragma once
#include "world/flipbooks/ModelSwapAnimation.h"

namespace game {

/// One block of frames.
struct ModelSwapHolder {
    std::vector<Ref<SceneObject>> secondaryModels;
    std::vector<Ref<MeshRenderer>> secondaryRenderersToSwap;  // of its frames, found when they are needed
};

/// A flip-book of several blocks, for a pilot who changes shape every few seconds. Its own frames are never shown; they
/// serve those who ask for its material.
class MultiModelSwapAnimation : public ModelSwapAnimation {
public:
    std::vector<ModelSwapHolder> secondaryModelHolders;
    float timeBetweenBlocks = 2;  // seconds

    void clearFrames() override;
    void destroyFrames() override;
    void setAlphaOnAllFrames(float alpha) override;
    void checkMaterialArray() override;
    void changeMaterialOnAllFrames(const Ref<Material>& material) override;
    void prepModels() override;
    void moveToFrame(int) override {}
    void moveToNextFrame() override;

protected:
    const Frames& playingFrames() const override;

private:
    void swapBlocks();

    int secondaryModelHolderIndex = 0;  // the block that plays
    float swapCountdown = 0;            // seconds until the next one
};

}  // namespace game
