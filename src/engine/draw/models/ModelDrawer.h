#pragma once
#include <cstdint>
#include <vector>

#include "engine/core/Maths.h"
#include "engine/draw/Gl.h"
#include "engine/draw/Picture.h"

namespace engine {

class Material;
class Mesh;

/// Draws many models, those that look alike in one go.
class ModelDrawer {
public:
    /// What copies must share to be drawn together.
    struct Look {
        const Mesh* mesh;
        const Material* material;
        int subMesh;
        bool mirrored;  // their places turn them inside out
        friend bool operator==(const Look&, const Look&) = default;
    };
    struct Copy {
        float toWorld[3][4];
        Pixel tint;
    };

    void add(const Look& look, const Copy& copy);
    /// Where the order counts: a copy is joined only to the one that was added just before it.
    void append(const Look& look, const Copy& copy);
    /// Draws all that was added and forgets it; `seeThrough` blends it with what is behind.
    void draw(const Matrix4& viewProjection, bool seeThrough);
    void clear();

private:
    struct Batch {
        Look look;
        std::size_t copies, first;
    };
    void put(std::size_t batch, const Copy& copy);
    std::size_t batchOf(const Look& look);
    void send();
    void draw(const Batch& batch) const;

    std::vector<Batch> batches_;
    std::vector<std::uint32_t> table_;  // number of a look's batch, from 1, found by its hash
    std::vector<Copy> copies_, sorted_;
    std::vector<std::uint32_t> batchOfCopy_;
    GlBuffer copyBuffer_;
    GlVertexArray vertexArray_;
};

}  // namespace engine
