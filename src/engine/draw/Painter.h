#pragma once
#include <cstdint>
#include <optional>
#include <span>
#include <vector>

#include "engine/core/Maths.h"
#include "engine/draw/Gl.h"
#include "engine/draw/Picture.h"

namespace engine {

class Texture;

struct PaintCorner {
    Vector3 position;
    Vector2 uv;
    Pixel color;
};

/// Draws flat coloured and textured shapes, later ones over earlier ones: widgets, text, particles, lines.
/// Places are screen pixels from the lower left corner, unless a view says otherwise.
class Painter {
public:
    /// Takes places to the target's clip space, for what stands in the world. None: pixels again.
    void setView(const Matrix4* view);
    /// Nothing is drawn outside this part of the screen, in pixels. None: everything shows.
    void setClip(const std::optional<Rect>& clip) { clip_ = clip; }
    const std::optional<Rect>& clip() const { return clip_; }
    /// What is painted adds its light to what is behind it instead of covering that.
    void setGlow(bool glow) { glow_ = glow; }

    /// Room for `count` quads, to be filled in by the caller at once. The corners of each go round: lower left, upper
    /// left, upper right, lower right. Without a texture they show their plain colours.
    std::span<PaintCorner> quads(const Texture* texture, int count);
    /// Any triangles: three numbers of corners for each.
    void triangles(const Texture* texture, std::span<const PaintCorner> corners,
                   std::span<const std::uint32_t> triangles);
    void rectangle(const Rect& place, Pixel color, const Texture* texture = nullptr, const Rect& uv = {0, 0, 1, 1});

    /// Starts on the target that is bound now. `scale` target pixels make one screen pixel.
    void begin(Vector2 screenSize, float scale);
    float scale() const { return scale_; }
    /// Whether what was painted until now hides all that was on the screen before. What is under it is forgotten.
    bool coversScreen();
    /// Draws what has come together.
    void end();

private:
    struct Look {
        const Texture* texture;
        std::optional<Rect> clip;
        int view;
        bool glow;
        friend bool operator==(const Look&, const Look&) = default;
    };
    struct Batch {
        Look look;
        std::size_t indices;  // how many
    };
    void use(const Batch& batch, std::size_t first) const;
    /// Whether some of its triangles from this index on show the picture much smaller than it is.
    bool shrinks(const Batch& batch, std::size_t first) const;
    bool coversScreen(const Batch& batch, std::size_t first) const;
    std::uint32_t room(const Texture* texture, std::size_t corners, std::size_t indices);

    std::vector<PaintCorner> corners_;
    std::vector<std::uint32_t> indices_;
    std::vector<Batch> batches_;
    std::vector<Matrix4> views_;
    std::optional<Rect> clip_;
    int view_ = 0;
    bool glow_ = false;
    float scale_ = 1;
    Vector2 size_;
    GlBuffer cornerBuffer_, indexBuffer_;
    GlVertexArray vertexArray_;
};

}  // namespace engine
