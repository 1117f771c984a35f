#pragma once
#include "engine/draw/models/Renderer.h"

namespace engine {
class Mesh;
class MeshRenderer;
}  // namespace engine

namespace game {

/// A soft patch on the landscape below whatever is seen of the models on and below its object. It takes its size from
/// them, so a blueprint that copies one with a shadow need say nothing.
class DropShadow : public Renderer {
public:
    Ref<Mesh> mesh;                   // flat, and reaching one unit each way
    Vector3 offset{0.5f, -2, -0.1f};  // in the world: below all that flies, above all that stands
    float size = 1.15f;               // beside the model's, the soft rim included

    /// For the rest of the run nothing throws a shadow.
    static void switchAllOff();

    void start() override { findModels(); }
    Bounds bounds() const override { return {object().position() + offset, {}}; }
    void show(CameraView& view) override;

private:
    void findModels();

    std::vector<Ref<MeshRenderer>> models_;  // the largest first
};

}  // namespace game
