/*
 * Collects triangles in memory and sends them to OpenGL together. Between begin and end, each
 * shape gets its space from room, which opens a new batch when texture, clip, view or glow differ
 * from the last one's; so the order of painting is kept, and neighbours of one look share a draw
 * call. A batch stores only how many indices it has, and its start is the sum of those before it.
 * So batches_ and indices_ must change together.
 */
#include "engine/draw/Painter.h"

#include <cmath>
#include <cstddef>
#include <cstring>

#include "engine/draw/Shader.h"
#include "engine/draw/Texture.h"

namespace engine {

namespace {

// Colours leave it multiplied by alpha. Glow makes the alpha 0, so that blending takes nothing
// away from what is behind and only adds.
constexpr char kPaintVertex[] = R"(
    layout(location = 0) in vec3 position;
    layout(location = 1) in vec2 uv;
    layout(location = 2) in vec4 color;
    uniform mat4 view;
    uniform vec4 glow;
    out vec4 paint;
    out vec2 place;
    void main() {
        gl_Position = view * vec4(position, 1);
        paint = vec4(color.rgb * color.a, color.a * (1 - glow.x));
        place = uv;
    })";
// use sets these by their place in the list: 0 is view, 1 is glow.
Shader plainPaint("", kPaintVertex, kPaintFragment, {"view", "glow"});
Shader texturedPaint("#define TEXTURED\n", kPaintVertex, kPaintFragment, {"view", "glow"});

}  // namespace

// View 0 turns units into OpenGL's range of -1 to 1: on a screen 800 wide, x 0 becomes -1, 400
// becomes 0 and 800 becomes 1. Depth is flattened to 0.
void Painter::begin(Vector2 screenSize, float scale) {
    corners_.clear(), indices_.clear(), batches_.clear();
    Matrix4 pixels;
    pixels.m[0][0] = 2 / screenSize.x, pixels.m[0][3] = -1;
    pixels.m[1][1] = 2 / screenSize.y, pixels.m[1][3] = -1;
    pixels.m[2][2] = 0;
    views_.assign(1, pixels);
    size_ = screenSize;
    view_ = 0, scale_ = scale, glow_ = false, clip_.reset();
}

void Painter::setView(const Matrix4* view) {
    view_ = 0;
    if (!view) return;
    // Compared by value with the newest view only, so setting the same one again does not split a
    // batch. The matrix is copied and need not outlive the call.
    if (std::memcmp(&views_.back(), view, sizeof *view)) views_.push_back(*view);
    view_ = int(views_.size()) - 1;
}

// Makes the corners but only counts the indices: the caller must append exactly as many as it
// announced, or all later batches start at the wrong place.
std::uint32_t Painter::room(const Texture* texture, std::size_t corners, std::size_t indices) {
    const Look look{texture, clip_, view_, glow_};
    if (batches_.empty() || batches_.back().look != look) batches_.push_back({look, 0});
    batches_.back().indices += indices;
    const std::size_t first = corners_.size();
    corners_.resize(first + corners);
    return std::uint32_t(first);
}

// The corners of each go lower left, upper left, upper right, lower right. The span holds only
// until something else is added, since corners_ may move.
std::span<PaintCorner> Painter::quads(const Texture* texture, int count) {
    const std::uint32_t first = room(texture, std::size_t(count) * 4, std::size_t(count) * 6);
    for (std::uint32_t corner = first; corner < corners_.size(); corner += 4)
        for (const std::uint32_t each : {0, 1, 2, 0, 2, 3}) indices_.push_back(corner + each);
    return std::span(corners_).subspan(first);
}

void Painter::triangles(const Texture* texture, std::span<const PaintCorner> corners,
                        std::span<const std::uint32_t> triangles) {
    const std::uint32_t first = room(texture, corners.size(), triangles.size());
    std::ranges::copy(corners, corners_.begin() + first);
    // The caller counts from its own first corner; here the numbers are shifted to where its
    // corners landed.
    for (const std::uint32_t corner : triangles) indices_.push_back(first + corner);
}

void Painter::rectangle(const Rect& place, Pixel color, const Texture* texture, const Rect& uv) {
    const auto corners = quads(texture, 1);
    corners[0] = {{place.x, place.y, 0}, {uv.x, uv.y}, color};
    corners[1] = {{place.x, place.top(), 0}, {uv.x, uv.top()}, color};
    corners[2] = {{place.right(), place.top(), 0}, {uv.right(), uv.top()}, color};
    corners[3] = {{place.right(), place.y, 0}, {uv.right(), uv.y}, color};
}

void Painter::end() {
    if (batches_.empty()) return;
    // Made at the first use, and again when the context is a new one.
    vertexArray_.renew();
    glBindVertexArray(vertexArray_);
    cornerBuffer_.renew(), indexBuffer_.renew();
    glBindBuffer(GL_ARRAY_BUFFER, cornerBuffer_);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(corners_.size() * sizeof(PaintCorner)), corners_.data(), GL_STREAM_DRAW);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer_);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices_.size() * 4), indices_.data(), GL_STREAM_DRAW);
    const auto attribute = [](GLuint place, GLint size, GLenum type, std::size_t offset) {
        glEnableVertexAttribArray(place);
        glVertexAttribDivisor(place, 0);
        glVertexAttribPointer(place, size, type, type == GL_UNSIGNED_BYTE, sizeof(PaintCorner),
                              reinterpret_cast<void*>(offset));
    };
    attribute(0, 3, GL_FLOAT, offsetof(PaintCorner, position));
    attribute(1, 2, GL_FLOAT, offsetof(PaintCorner, uv));
    attribute(2, 4, GL_UNSIGNED_BYTE, offsetof(PaintCorner, color));

    glEnable(GL_BLEND);
    // Fits colours that are already multiplied by their alpha.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glDisable(GL_CULL_FACE);
    glDepthMask(GL_FALSE);
    std::size_t first = 0;
    for (const Batch& batch : batches_) {
        use(batch, first);
        // The offset is in bytes, four to an index.
        glDrawElements(GL_TRIANGLES, GLsizei(batch.indices), GL_UNSIGNED_INT, reinterpret_cast<void*>(first * 4));
        first += batch.indices;
    }
    glDisable(GL_SCISSOR_TEST);
    corners_.clear(), indices_.clear(), batches_.clear();
    // The view in pixels stays, so painting can go on without another begin; clip and glow also
    // stay as they were set.
    views_.resize(1);
    view_ = 0;
}

// Searches from the top down and drops all that lies under the first cover it finds. With batches
// of 6, 12 and 6 indices, a cover in the second removes the first batch and 6 indices. The corners
// stay, because the remaining indices count from their beginning.
bool Painter::coversScreen() {
    std::size_t end = indices_.size();
    for (std::size_t i = batches_.size(); i-- > 0;) {
        const std::size_t first = end - batches_[i].indices;
        if (coversScreen(batches_[i], first)) {
            batches_.erase(batches_.begin(), batches_.begin() + std::ptrdiff_t(i));
            indices_.erase(indices_.begin(), indices_.begin() + std::ptrdiff_t(first));
            return true;
        }
        end = first;
    }
    return false;
}

bool Painter::coversScreen(const Batch& batch, std::size_t first) const {
    const Look& look = batch.look;
    constexpr std::size_t kMost = 60;  // a screen's ground is not found among many letters
    // A view other than 0 does not place things in pixels, glow lets through what is behind, and a
    // clip may cut the quad.
    if (look.view || look.glow || look.clip || batch.indices > kMost || (look.texture && !look.texture->isSolid()))
        return false;
    for (std::size_t i = first; i + 6 <= first + batch.indices; i += 6) {
        // quads writes 0, 1, 2, 0, 2, 3, so the fourth index repeats the first and the fifth the
        // third.
        if (indices_[i + 3] != indices_[i] || indices_[i + 4] != indices_[i + 2]) continue;  // no quad
        // Lower left, upper left, upper right; and the lower right one, which comes last.
        const PaintCorner &low = corners_[indices_[i]], &left = corners_[indices_[i + 1]],
                          &high = corners_[indices_[i + 2]], &right = corners_[indices_[i + 5]];
        const bool isSolid = low.color.a == 255 && left.color.a == 255 && high.color.a == 255 && right.color.a == 255;
        const bool isUpright = low.position.x == left.position.x && left.position.y == high.position.y &&
                               high.position.x == right.position.x && right.position.y == low.position.y;
        constexpr float kNear = 0.01f;  // pixels
        if (isSolid && isUpright && low.position.x < kNear && low.position.y < kNear &&
            high.position.x > size_.x - kNear && high.position.y > size_.y - kNear)
            return true;
    }
    return false;
}

// Whether any triangle squeezes the texture to more than about 1.4 texels a pixel. At scale 1, 256
// texels over 100 units do, as 65536 is more than 20000; over 200 units they do not, as the bound
// is 80000. Needs a batch with a texture, unless its view is not 0.
bool Painter::shrinks(const Batch& batch, std::size_t first) const {
    const Look& look = batch.look;
    if (look.view) return true;  // nobody knows how far away it is
    // Up to here the smaller copies of a picture would not be taken either.
    constexpr float kMostTexels = 2;  // to a pixel, both squared
    // Divided by the scale, as positions are in units of which each takes that many pixels.
    const float width = float(look.texture->width()) / scale_, height = float(look.texture->height()) / scale_;
    for (std::size_t i = first; i + 3 <= first + batch.indices; i += 3)
        for (const std::size_t side : {0, 1}) {
            const PaintCorner &from = corners_[indices_[i + side]], &to = corners_[indices_[i + side + 1]];
            const float u = (to.uv.x - from.uv.x) * width, v = (to.uv.y - from.uv.y) * height;
            const float x = to.position.x - from.position.x, y = to.position.y - from.position.y;
            if (u * u + v * v > kMostTexels * (x * x + y * y)) return true;
        }
    return false;
}

void Painter::use(const Batch& batch, std::size_t first) const {
    const Look& look = batch.look;
    if (look.clip) {
        // Edges are scaled and rounded, not sizes, so clips that touch leave no gap. A clip turned
        // inside out gets size 0, since glScissor refuses negative ones.
        const auto pixels = [&](float size) { return GLsizei(std::lround(size * scale_)); };
        const GLint left = pixels(look.clip->x), bottom = pixels(look.clip->y);
        glEnable(GL_SCISSOR_TEST);
        glScissor(left, bottom, std::max(0, pixels(look.clip->right()) - left),
                  std::max(0, pixels(look.clip->top()) - bottom));
    } else {
        // The batch before may have left its clip on.
        glDisable(GL_SCISSOR_TEST);
    }
    if (look.texture) look.texture->bind(false, shrinks(batch, first));
    Shader& shader = look.texture ? texturedPaint : plainPaint;
    shader.use();
    shader.set(0, views_[std::size_t(look.view)]);
    shader.set(1, Vector4{look.glow ? 1.0f : 0.0f, 0, 0, 0});
}

}  // namespace engine
