#pragma once
#include "engine/draw/models/Mesh.h"
#include "engine/draw/models/Renderer.h"

namespace engine {

/// Shows a mesh where its object is. Those that share mesh and materials are drawn in one go.
class MeshRenderer : public Renderer {
public:
    Ref<Mesh> mesh;
    Color color = Color::white;  // tints this one only

    Bounds bounds() const override;
    void show(CameraView& view) override;
};

}  // namespace engine
