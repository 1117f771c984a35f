/*
 * Gathers copies of meshes and draws those of the same look with one instanced call. add() finds
 * the batch of a look through a hash table, while append() joins neighbours only, so that the
 * order is kept; both record the copy and the number of its batch. draw() sorts the copies by
 * batch into one buffer, sets up the material of each batch, draws it and then forgets everything.
 * Meshes and materials are held as bare pointers, so they have to live until then.
 */
#include "engine/draw/models/ModelDrawer.h"

#include <algorithm>
#include <cstddef>

#include "engine/draw/Shader.h"
#include "engine/draw/models/Material.h"
#include "engine/draw/models/Mesh.h"

namespace engine {

namespace {

// Lit at the corners: shapes with flat faces need no more, and it is quick without a graphics card, too.
constexpr char kModelVertex[] = R"(
    layout(location = 0) in vec3 position;
    layout(location = 1) in vec4 normal;
    layout(location = 2) in vec4 color;
    layout(location = 3) in vec2 uv;
    layout(location = 4) in vec4 toX;
    layout(location = 5) in vec4 toY;
    layout(location = 6) in vec4 toZ;
    layout(location = 7) in vec4 tint;
    uniform mat4 view;
    uniform vec4 surface, light, fill, lightColor, fillColor;
    uniform vec4 mood;  // saturation, brightness, alpha, glow
    uniform vec4 texturePlace;
    out vec4 paint;
    out vec2 place;
    void main() {
        vec4 local = vec4(position, 1);
        gl_Position = view * vec4(dot(toX, local), dot(toY, local), dot(toZ, local), 1);
        vec4 own = color * tint;
        #ifdef LIT
        // A scale that is not the same along all axes bends normals the other way.
        vec3 scale = toX.xyz * toX.xyz + toY.xyz * toY.xyz + toZ.xyz * toZ.xyz;
        vec3 way = normal.xyz / max(scale, vec3(1e-12));
        way = normalize(vec3(dot(toX.xyz, way), dot(toY.xyz, way), dot(toZ.xyz, way)));
        // Soft light that reaches round the edge of a shape, so that no side is black.
        own.rgb *= lightColor.rgb * (0.5 + 0.5 * dot(way, light.xyz)) + fillColor.rgb * (0.5 + 0.5 * dot(way, fill.xyz));
        own.rgb = min(mix(vec3(dot(own.rgb, vec3(0.3, 0.59, 0.11))), own.rgb, mood.x) * mood.y, 1);
        #endif
        own *= surface;  // last, so that what has lost its colours can be all gold
        float alpha = mood.z < 0 ? 1 : own.a * mood.z;
        paint = vec4(clamp(own.rgb, 0, 1) * alpha, alpha * (1 - mood.w));
        place = uv * texturePlace.xy + texturePlace.zw;
    })";
// The order is that of kModelUniforms below, as a uniform is set by its number.
enum ModelUniform { kView, kSurface, kLight, kFill, kLightColor, kFillColor, kMood, kTexturePlace };
const std::vector<const char*> kModelUniforms = {"view",       "surface",   "light", "fill",
                                                 "lightColor", "fillColor", "mood",  "texturePlace"};
// useMaterial() picks by place: 1 for a texture plus 2 for light, so lit and textured is 3.
Shader modelShaders[] = {
    {"", kModelVertex, kPaintFragment, kModelUniforms},
    {"#define TEXTURED\n", kModelVertex, kPaintFragment, kModelUniforms},
    {"#define LIT\n", kModelVertex, kPaintFragment, kModelUniforms},
    {"#define LIT\n#define TEXTURED\n", kModelVertex, kPaintFragment, kModelUniforms},
};

const Name kLight01("_Light01"), kLight02("_Light02"), kColour("_Colour"), kColourFill("_ColourFill"),
    kSaturation("_Saturation"), kBrightness("_Brightness"), kAlphaLevel("_AlphaLevel"), kColor("_Color");

Vector4 wayTo(const Vector4& light) {
    const Vector3 way = Vector3(light.x, light.y, light.z).normalized();
    return {way.x, way.y, way.z, 0};
}

void useMaterial(const Material& material, const Matrix4& viewProjection, bool seeThrough) {
    const bool lit = material.shading == Shading::lit, glows = material.shading == Shading::glow;
    const bool moves = material.textureScale != Vector2{1, 1} || material.textureOffset != Vector2{};
    if (material.texture) material.texture->bind(moves);
    Shader& shader = modelShaders[(lit ? 2 : 0) + (material.texture ? 1 : 0)];
    shader.use();
    shader.set(kView, viewProjection);
    shader.set(kSurface, material.vector(kColor));
    if (lit) {
        shader.set(kLight, wayTo(material.vector(kLight01)));
        shader.set(kFill, wayTo(material.vector(kLight02)));
        shader.set(kLightColor, material.vector(kColour));
        shader.set(kFillColor, material.vector(kColourFill));
    }
    // An alpha level of -1 makes the shader write alpha 1 for solid things. With glow at 1 it
    // writes alpha 0 but keeps the colours, so that blending can add them to what is behind.
    shader.set(kMood, Vector4{material.number(kSaturation), material.number(kBrightness),
                              seeThrough ? material.number(kAlphaLevel) : -1, glows ? 1.0f : 0.0f});
    shader.set(kTexturePlace, Vector4{material.textureScale.x, material.textureScale.y, material.textureOffset.x,
                                      material.textureOffset.y});
    // Set either way for each batch, as the state of the batch before is still in force.
    if (material.twoSided)
        glDisable(GL_CULL_FACE);
    else
        glEnable(GL_CULL_FACE);
    // A solid thing that fades must not show its own far side; sheets of colour must not hide each other.
    glDepthMask(lit || !seeThrough);
}

}  // namespace

void ModelDrawer::add(const Look& look, const Copy& copy) {
    // Runs of the same look skip the hash table.
    if (!batches_.empty() && batches_[batchOfCopy_.back()].look == look) return put(batchOfCopy_.back(), copy);
    put(batchOf(look), copy);
}

void ModelDrawer::append(const Look& look, const Copy& copy) {
    // Looks A, A, B, A make three batches. They are not entered in table_ here.
    if (batches_.empty() || batches_.back().look != look) batches_.push_back({look, 0, 0});
    put(batches_.size() - 1, copy);
}

void ModelDrawer::put(std::size_t batch, const Copy& copy) {
    ++batches_[batch].copies;
    // Runs parallel to copies_: entry i names the batch of copy i.
    batchOfCopy_.push_back(std::uint32_t(batch));
    copies_.push_back(copy);
}

// A table with open addressing: a place taken by another look sends the search on to the next one,
// and 0 marks a free place. That is why batch numbers are stored from 1.
std::size_t ModelDrawer::batchOf(const Look& look) {
    const auto placeOf = [&](const Look& sought) {
        std::size_t hash = reinterpret_cast<std::uintptr_t>(sought.mesh) / 16 * 31 +
                           reinterpret_cast<std::uintptr_t>(sought.material) / 16;
        hash = hash * 31 + std::size_t(sought.subMesh * 2 + sought.mirrored);
        while (table_[hash % table_.size()] && batches_[table_[hash % table_.size()] - 1].look != sought) ++hash;
        return hash % table_.size();
    };
    // Kept at most half full by add(), so that a search meets a free place. The first 256 places
    // double at 128 batches; then the batches are entered anew, as a place depends on the table's
    // size.
    if (batches_.size() * 2 >= table_.size()) {
        table_.assign(std::max<std::size_t>(256, table_.size() * 2), 0);
        for (std::size_t i = 0; i < batches_.size(); ++i) table_[placeOf(batches_[i].look)] = std::uint32_t(i + 1);
    }
    std::uint32_t& number = table_[placeOf(look)];
    if (!number) {
        batches_.push_back({look, 0, 0});
        number = std::uint32_t(batches_.size());
    }
    return number - 1;
}

void ModelDrawer::draw(const Matrix4& viewProjection, bool seeThrough) {
    if (copies_.empty()) return;
    vertexArray_.renew();
    glBindVertexArray(vertexArray_);
    send();
    if (seeThrough)
        glEnable(GL_BLEND);
    else
        glDisable(GL_BLEND);
    for (const Batch& batch : batches_) {
        useMaterial(*batch.look.material, viewProjection, seeThrough);
        draw(batch);
    }
    clear();
}

void ModelDrawer::clear() {
    // The numbers in table_ point into batches_, so both have to be emptied together; the table
    // keeps its size.
    batches_.clear(), copies_.clear(), batchOfCopy_.clear();
    std::ranges::fill(table_, 0);
}

void ModelDrawer::send() {
    std::size_t first = 0;
    // Batches of 2, 3 and 1 copies start at 0, 2 and 5. Placing the copies moves the starts on to
    // 2, 5 and 6, and the subtraction brings them back. Within a batch the order of adding stays.
    for (Batch& batch : batches_) batch.first = std::exchange(first, first + batch.copies);
    sorted_.resize(copies_.size());
    for (std::size_t i = 0; i < copies_.size(); ++i) sorted_[batches_[batchOfCopy_[i]].first++] = copies_[i];
    for (Batch& batch : batches_) batch.first -= batch.copies;
    copyBuffer_.renew();
    glBindBuffer(GL_ARRAY_BUFFER, copyBuffer_);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(sorted_.size() * sizeof(Copy)), sorted_.data(), GL_STREAM_DRAW);
}

void ModelDrawer::draw(const Batch& batch) const {
    batch.look.mesh->bind();
    // Mirroring reverses the way in which corners go round, so the front is then the other way.
    glFrontFace(batch.look.mirrored ? GL_CCW : GL_CW);
    // The mesh's bind() left its own buffer bound, and the pointers below take the one bound when
    // they are set.
    glBindBuffer(GL_ARRAY_BUFFER, copyBuffer_);
    const std::size_t start = batch.first * sizeof(Copy);
    // Parts 0 to 2 are the rows of toWorld, 16 bytes each; part 3 is the tint at byte 48. Divisor
    // 1 steps once per copy.
    for (GLuint part = 0; part < 4; ++part) {
        glEnableVertexAttribArray(4 + part);
        glVertexAttribDivisor(4 + part, 1);
        const bool isTint = part == 3;
        glVertexAttribPointer(4 + part, 4, isTint ? GL_UNSIGNED_BYTE : GL_FLOAT, isTint, sizeof(Copy),
                              reinterpret_cast<void*>(start + part * 16));
    }
    batch.look.mesh->drawSubMesh(batch.look.subMesh, int(batch.copies));
}

}  // namespace engine
