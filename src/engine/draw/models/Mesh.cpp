/*
 * Holds the corners and triangles of a mesh, sends them to the driver and draws them. Setters
 * change the lists and mark them; bind() sends them when they are marked or the buffer is new, and
 * drawSubMesh() relies on what bind() left bound. A mesh from a file drops its lists once they are
 * sent and reads the file again when a getter or a change needs them. Changing such a mesh cuts it
 * off from its file.
 */
#include "engine/draw/models/Mesh.h"

#include <algorithm>
#include <cstddef>
#include <stdexcept>

#include "engine/core/Log.h"
#include "engine/draw/Picture.h"
#include "engine/draw/models/ModelReader.h"

namespace engine {

ASSET(Mesh) {
    FROM_FILES("models", ".model");
    KNOWN_BY_BARE_NAME();
}

namespace {

struct MeshCorner {
    Vector3 position;
    std::int8_t normal[4];
    Pixel color;
    Vector2 uv;
};

}  // namespace

void Mesh::setPositions(std::vector<Vector3> positions) {
    // Comes first: it brings back lists that were put away, so that the ones not replaced here are
    // kept.
    own();
    positions_ = std::move(positions);
    changed_ = boundsAreOld_ = true;
}

void Mesh::setNormals(std::vector<Vector3> normals) {
    own();
    normals_ = std::move(normals);
    changed_ = true;
}

void Mesh::setColors(std::vector<Color> colors) {
    own();
    colors_ = std::move(colors);
    changed_ = true;
}

void Mesh::setUv(std::vector<Vector2> uv) {
    own();
    uv_ = std::move(uv);
    changed_ = true;
}

void Mesh::setSubMeshCount(int count) {
    own();
    // One sub-mesh at least stays, as triangles_[0] is used without a check elsewhere.
    triangles_.resize(std::size_t(std::max(count, 1)));
    changed_ = true;
}

void Mesh::setTriangles(std::vector<int> triangles, int subMesh) {
    own();
    // Checked against the positions of this moment, so these have to be set before the triangles.
    const auto missing = [&](int corner) { return corner < 0 || std::size_t(corner) >= positions_.size(); };
    if (triangles.size() % 3 || std::ranges::any_of(triangles, missing))
        throw std::invalid_argument("mesh " + name + ": its triangles use corners that it does not have");
    if (subMesh >= subMeshCount()) setSubMeshCount(subMesh + 1);
    triangles_[std::size_t(subMesh)] = std::move(triangles);
    changed_ = true;
}

void Mesh::clear() {
    own();
    positions_.clear(), normals_.clear(), colors_.clear(), uv_.clear(), tangents_.clear();
    triangles_.assign(1, {});
    changed_ = boundsAreOld_ = true;
}

void Mesh::recalculateNormals() {
    own();
    normals_.assign(positions_.size(), {});
    for (const std::vector<int>& triangles : triangles_)
        for (std::size_t first = 0; first < triangles.size(); first += 3) {
            const int* corner = &triangles[first];
            const auto at = [&](int i) { return positions_[std::size_t(corner[i])]; };
            const Vector3 normal = cross(at(1) - at(0), at(2) - at(0));  // large triangles count for more
            for (int i = 0; i < 3; ++i) normals_[std::size_t(corner[i])] += normal;
        }
    for (Vector3& normal : normals_) {
        const float length = normal.length();  // also those of tiny triangles
        // A corner that no triangle uses keeps a zero normal instead of being divided by zero.
        if (length > 0) normal = normal / length;
    }
    changed_ = true;
}

const Bounds& Mesh::bounds() const {
    if (boundsAreOld_) {
        Vector3 least, most;
        // Starting from the first position keeps the origin out of the box unless the mesh reaches
        // it.
        if (!positions_.empty()) least = most = positions_[0];
        for (const Vector3& position : positions_)
            for (int axis = 0; axis < 3; ++axis) {
                least[axis] = std::min(least[axis], position[axis]);
                most[axis] = std::max(most[axis], position[axis]);
            }
        bounds_ = Bounds::between(least, most);
        boundsAreOld_ = false;
    }
    return bounds_;
}

namespace {

ModelReader readModel(const std::string& path) {
    ModelReader reader;
    reader.readFile(path);
    if (reader.isEmpty()) throw std::runtime_error("there is nothing in it that can be shown");
    return reader;
}

}  // namespace

void Mesh::load(const std::string& path) {
    // fill() uses the setters, which clear file_ through own(); that is why the path is stored
    // afterwards.
    readModel(path).fill(*this);
    file_ = path;
    // Worked out now, while the positions are there: bounds() does not fetch them.
    bounds();
    if (!GraphicsContext::exists()) putAway();
}

void Mesh::own() {
    // The order matters: reading again needs the path that the next line clears.
    fetch();
    file_.clear();
}

void Mesh::putAway() const {
    // Kept so that cornerCount(), and with it drawing, needs no reading of the file.
    awayCorners_ = triangles_[0].size();  // a model has no more than one sub-mesh
    isAway_ = true;
    const auto release = [](auto&... lists) { ((lists = std::decay_t<decltype(lists)>()), ...); };  // "= {}" keeps room
    release(positions_, normals_, colors_, uv_, triangles_[0]);
}

void Mesh::readAgain() const {
    isAway_ = false;
    // Reading goes into a mesh of its own, since the setters would clear this one's file_ and mark
    // it as changed. If the file fails now, a plain box takes its place.
    Mesh read;
    try {
        readModel(file_).fill(read);
    } catch (const std::exception& error) {
        log::error(error.what());
        read.standIn();
    }
    positions_.swap(read.positions_), normals_.swap(read.normals_), colors_.swap(read.colors_), uv_.swap(read.uv_);
    triangles_.swap(read.triangles_);
}

void Mesh::standIn() {
    ModelReader reader;
    reader.read(Outline::parse("box color #cdcdd7", "a plain box"));
    reader.fill(*this);
}

void Mesh::bind() const {
    const bool isNew = cornerBuffer_.renew();
    triangleBuffer_.renew();
    glBindBuffer(GL_ARRAY_BUFFER, cornerBuffer_);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, triangleBuffer_);
    if (isNew || changed_) {
        // send() works on the lists directly, so they have to be back first.
        fetch();
        send();
        if (!file_.empty()) putAway();
    }
    // Types other than float are scaled: a normal's byte of 127 arrives as 1, and so does a
    // colour's byte of 255. Divisor 0 steps once per corner.
    const auto attribute = [](GLuint place, GLint size, GLenum type, std::size_t offset) {
        glEnableVertexAttribArray(place);
        glVertexAttribDivisor(place, 0);
        glVertexAttribPointer(place, size, type, type != GL_FLOAT, sizeof(MeshCorner), reinterpret_cast<void*>(offset));
    };
    attribute(0, 3, GL_FLOAT, offsetof(MeshCorner, position));
    attribute(1, 4, GL_BYTE, offsetof(MeshCorner, normal));
    attribute(2, 4, GL_UNSIGNED_BYTE, offsetof(MeshCorner, color));
    attribute(3, 2, GL_FLOAT, offsetof(MeshCorner, uv));
}

void Mesh::send() const {
    std::vector<MeshCorner> corners(positions_.size());
    for (std::size_t i = 0; i < corners.size(); ++i) {
        MeshCorner& corner = corners[i];
        corner = {positions_[i], {}, Pixel(), {}};
        // A part of 0.5 becomes 63.5, rounded to 64; the clamp keeps longer normals within a byte.
        if (i < normals_.size())
            for (int axis = 0; axis < 3; ++axis)
                corner.normal[axis] = std::int8_t(std::lround(std::clamp(normals_[i][axis], -1.0f, 1.0f) * 127));
        if (i < colors_.size()) corner.color = Pixel(colors_[i]);
        if (i < uv_.size()) corner.uv = uv_[i];
    }
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(corners.size() * sizeof(MeshCorner)), corners.data(), GL_STATIC_DRAW);
    // The sub-meshes share one buffer, one after the other; drawSubMesh() counts on this order.
    std::vector<int> all;
    for (const std::vector<int>& triangles : triangles_) all.insert(all.end(), triangles.begin(), triangles.end());
    for (int& corner : all)  // corners may have been taken away since
        if (std::size_t(corner) >= corners.size()) corner = 0;
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(all.size() * sizeof(int)), all.data(), GL_STATIC_DRAW);
    changed_ = false;
}

void Mesh::drawSubMesh(int subMesh, int copies) const {
    // With 6 and 3 corners before it, a sub-mesh starts at index 9, which is byte 36.
    std::size_t first = 0;
    for (int before = 0; before < subMesh; ++before) first += cornerCount(before);
    glDrawElementsInstanced(GL_TRIANGLES, GLsizei(cornerCount(subMesh)), GL_UNSIGNED_INT,
                            reinterpret_cast<void*>(first * 4), copies);
}

}  // namespace engine
