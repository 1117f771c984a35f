#pragma once
#include "engine/core/Component.h"
#include "world/sound/SoundEventType.h"

namespace engine {
class Material;
class MeshRenderer;
}  // namespace engine

namespace game {

/// A flip-book of whole models, of which one is shown at a time.
class ModelSwapAnimation : public Component {
public:
    std::vector<Ref<SceneObject>> modelsToSwap;
    float fps = 8;
    bool loops = true;
    bool playOnAwake = false;
    SoundEventType frameChangeSoundEvent = SoundEventType::none;  // at every frame shown

    virtual void clearFrames();
    virtual void destroyFrames();
    virtual void setAlphaOnAllFrames(float alpha);
    virtual void checkMaterialArray();
    virtual void changeMaterialOnAllFrames(const Ref<Material>& material);
    virtual void prepModels();
    virtual void setFrame(int index);
    virtual void moveToFrame(int index);
    virtual void moveToNextFrame();

    /// From the frame it is at; only while its object is active.
    void startAnimation();
    void stopAnimation();
    void stepFrame() { moveToNextFrame(); }
    Ref<Material> getFirstMaterial();

    void created() override;

    int frameIndex = 0;  // to be shown at the next step
    Ref<SceneObject> currentFrame;

protected:
    using Frames = std::vector<Ref<SceneObject>>;
    using Renderers = std::vector<Ref<MeshRenderer>>;

    /// The frames that are shown in turn.
    virtual const Frames& playingFrames() const { return modelsToSwap; }
    static void destroyAll(const Frames& frames);
    void hideAll(const Frames& frames);
    static void findRenderers(const Frames& frames, Renderers& renderers);
    static void setAlpha(const Renderers& renderers, float alpha);
    static void setMaterial(const Renderers& renderers, const Ref<Material>& material);

    Renderers renderersToSwap;  // of the frames, found when they are needed

private:
    Routine flipThrough();
    void reportMissingModel(std::size_t index);
};

}  // namespace game
