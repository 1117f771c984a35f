/*
 * Takes a mesh or a set of quads apart into parallel lists of positions, normals, uv and colours
 * plus corner indices, works on these and writes them back into a mesh. Steps that renumber
 * corners go through whole records, read by `vertex` and spread out again by `setVertices`, so
 * that the lists stay in step. A merge leaves the same records in `vertexes`, which colouring from
 * a texture relies on; subdividing empties them, so another merge must come before colouring
 * again.
 */
#include "toolkit/geometry/meshes/MeshData.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <set>
#include <utility>

#include "engine/data/Assets.h"
#include "engine/draw/Texture.h"
#include "engine/draw/models/Mesh.h"
#include "toolkit/geometry/meshes/PositionIndex.h"
#include "toolkit/geometry/meshes/QZTriIndexes.h"

namespace Tessera {

MeshData::MeshData(const Mesh& mesh)
    : vertices(mesh.positions()), normals(mesh.normals()), uv(mesh.uv()), colors(mesh.colors()) {
    // The sub-meshes run together into one list, and the borders between them are lost.
    for (int part = 0; part < mesh.subMeshCount(); ++part)
        triangles.insert(triangles.end(), mesh.triangles(part).begin(), mesh.triangles(part).end());
}

MeshData::MeshData(const std::vector<QZQuad>& quads)
    : vertices(4 * quads.size()), normals(4 * quads.size()), colors(4 * quads.size()), triangles(6 * quads.size()) {
    // Quad q owns corners 4q to 4q + 3 and indices 6q to 6q + 5, so quad 2 starts at corner 8 and
    // index 12.
    for (int q = 0; q < int(quads.size()); ++q) {
        const QZQuad& quad = quads[size_t(q)];
        quad.GetVertexArray(vertices, 4 * q);
        quad.GetNormalArray(normals, 4 * q);
        quad.GetColorsArray(colors, 4 * q);
        quad.GetTrianglesArray(triangles, q, 6 * q);
    }
    OptimiseArrays();
}

void MeshData::clear() {
    vertexes.clear(), triangles.clear();
    setVertices({});
}

// Position and normal must exist, or `at` throws. Missing uv become a default vector and missing
// colours white, so lists without them can still be merged or subdivided.
VertexData MeshData::vertex(size_t index) const {
    return {vertices.at(index), normals.at(index), index < uv.size() ? uv[index] : Vector2(),
            index < colors.size() ? colors[index] : Color::white};
}

void MeshData::setVertices(const std::vector<VertexData>& records) {
    vertices.clear(), normals.clear(), uv.clear(), colors.clear();
    uv.reserve(records.size());  // quads come without
    for (const VertexData& record : records) {
        vertices.push_back(record.position);
        normals.push_back(record.normal);
        uv.push_back(record.uv);
        colors.push_back(record.color);
    }
}

void MeshData::OptimiseArrays() {
    vertexes.clear();
    vertexes.reserve(vertices.size());
    // Positions are added exactly when a record is pushed, so the numbers in the index are also
    // places in `vertexes`.
    PositionIndex index(vertices.size());
    const auto merge = [&](const VertexData& record) {
        // One past the end means that nothing equal was found. Neighbours come in no order, so the
        // search goes on to the smallest number instead of stopping at the first hit.
        int first = int(vertexes.size());
        index.forEachNear(record.position, [&](int i) {
            if (i < first && vertexes[size_t(i)].Approximately(record)) first = i;
        });
        if (first == int(vertexes.size())) vertexes.push_back(record), index.add(record.position);
        return first;
    };
    // Remembers where each old corner went, so that it is looked up once however many triangles
    // use it. With indices 5, 2, 5 the corner 5 becomes 0, 2 becomes 1 if it differs, and the
    // second 5 reads 0 from here.
    std::vector<int> mergedInto(vertices.size(), -1);
    for (int& corner : triangles) {
        int& into = mergedInto.at(size_t(corner));
        if (into < 0) into = merge(vertex(size_t(corner)));
        corner = into;
    }
    setVertices(vertexes);
}

// Searches from the front with the same comparison as the merge, but without an index, so its cost
// grows with the list.
int MeshData::GetNewIndex(const std::vector<VertexData>& check, const VertexData& target) {
    const auto found = std::ranges::find_if(check, [&](const VertexData& each) { return each.Approximately(target); });
    return found == check.end() ? -1 : int(found - check.begin());
}

Mesh& MeshData::GetMesh(bool includeNormals, bool includeColors, bool includeUvs) const {
    Mesh& mesh = Assets::current().make<Mesh>();
    fill(mesh, includeNormals, includeColors, includeUvs);
    return mesh;
}

void MeshData::fill(Mesh& mesh, bool includeNormals, bool includeColors, bool includeUvs) const {
    mesh.clear();
    mesh.setPositions(vertices);
    if (includeNormals) mesh.setNormals(normals);
    if (includeUvs) mesh.setUv(uv);
    if (includeColors) mesh.setColors(colors);
    mesh.setTriangles(triangles);
}

// Gathers for each unfinished corner the later ones at its place and gives them all the normalised
// mean of their normals. Triangles and corner numbers stay as they are.
void MeshData::SmoothNormals() {
    PositionIndex index(vertices.size());
    for (const Vector3& position : vertices) index.add(position);
    std::vector<bool> isFinished(vertices.size());
    for (size_t i = 0; i < vertices.size(); ++i) {
        if (isFinished[i]) continue;
        // A set, because the index may visit a corner twice, and its normal would then weigh
        // double in the sum.
        std::set<size_t> group{i};
        index.forEachNear(vertices[i], [&](int k) {
            if (size_t(k) > i && approximately(vertices[size_t(k)], vertices[i])) group.insert(size_t(k));
        });
        Vector3 sum;
        for (const size_t k : group) sum += normals.at(k);
        for (const size_t k : group) normals[k] = (sum / float(group.size())).normalized(), isFinished[k] = true;
    }
}

void MeshData::RemoveFacesAlongNormal(const Vector3& direction) {
    const Vector3 way = direction.normalized();
    // Both vectors have length one, so 0.99 lets through normals up to about 8 degrees off the
    // direction.
    const auto facesThatWay = [&](int corner) { return dot(way, normals.at(size_t(corner)).normalized()) >= 0.99f; };
    std::vector<int> kept;
    for (size_t i = 0; i + 2 < triangles.size(); i += 3) {
        const QZTriIndexes face{triangles[i], triangles[i + 1], triangles[i + 2]};
        if (!facesThatWay(face.a) && !facesThatWay(face.b) && !facesThatWay(face.c))
            kept.insert(kept.end(), {face.a, face.b, face.c});
    }
    triangles = std::move(kept);
}

void MeshData::FlipNormals() {
    for (Vector3& normal : normals) normal = -normal;
}

void MeshData::SetVertexColorsFromTexture(const Texture& texture) {
    const Picture& picture = texture.picture();
    if (picture.empty()) return;
    // With a width of 4, a share of 0.5 gives pixel 2; a share of 1 gives 4, which is capped to
    // the last pixel, 3.
    const auto nearest = [](float share, int size) {
        return std::min(int(std::nearbyint(clamp01(share) * float(size))), size - 1);
    };
    for (size_t i = 0; i < vertexes.size(); ++i) {
        VertexData& record = vertexes[i];
        record.color =
            picture.at(nearest(record.uv.x, picture.width()), nearest(record.uv.y, picture.height())).color();
        colors.at(i) = record.color;
    }
}

void MeshData::Subdivide(int level) {
    if (level <= 0) return;
    const int pieces = level + 1;
    // How many pieces of which old corners make a new one. Triangles on both sides of an edge come to the same recipe.
    using Recipe = std::map<int, int>;
    std::map<Recipe, int> known;
    std::vector<VertexData> records;
    // An old corner is `pieces` parts of itself. Entering these first keeps the old numbers and
    // makes `corner` find them at the tips of a triangle.
    for (int i = 0; i < int(vertices.size()); ++i) known[Recipe{{i, pieces}}] = i, records.push_back(vertex(size_t(i)));

    // Returns the number of the point that lies the given steps from a towards b and c, and makes
    // it if it is new. With `level` 1, one step towards b is the recipe of one part a and one part
    // b, the middle of that edge. Zero shares are left out, since the third corner would otherwise
    // make the recipes of two neighbours differ along their common edge.
    const auto corner = [&](const QZTriIndexes& face, int towardsB, int towardsC) {
        Recipe recipe;
        for (const auto& [old, share] :
             {std::pair(face.a, pieces - towardsB - towardsC), {face.b, towardsB}, {face.c, towardsC}})
            if (share) recipe[old] += share;
        const auto [place, isNew] = known.try_emplace(recipe, int(records.size()));
        if (!isNew) return place->second;
        // Starts from a clear colour, as the weighted colours, alpha included, are added on top.
        VertexData mix{{}, {}, {}, Color::clear};
        for (const auto& [old, share] : recipe) {
            const VertexData from = vertex(size_t(old));
            const float weight = float(share) / float(pieces);
            mix = {mix.position + from.position * weight, mix.normal + from.normal * weight, mix.uv + from.uv * weight,
                   mix.color + from.color * weight};
        }
        mix.normal = mix.normal.normalized();
        records.push_back(mix);
        return place->second;
    };

    std::vector<int> finer;
    for (size_t i = 0; i + 2 < triangles.size(); i += 3) {
        const QZTriIndexes face{triangles[i], triangles[i + 1], triangles[i + 2]};
        // Each step adds a triangle that points like the old one and, except along the edge from b
        // to c, the upside-down one beside it. That makes `pieces` squared in all: 4 for `level` 1
        // and 9 for `level` 2.
        for (int b = 0; b < pieces; ++b)
            for (int c = 0; b + c < pieces; ++c) {
                const int second = corner(face, b + 1, c), third = corner(face, b, c + 1);
                finer.insert(finer.end(), {corner(face, b, c), second, third});
                if (b + c + 1 < pieces) finer.insert(finer.end(), {second, corner(face, b + 1, c + 1), third});
            }
    }
    triangles = std::move(finer);
    setVertices(records);
    vertexes.clear();
}

}  // namespace Tessera
