/*
 * Turns the text of a model into triangles and those into a mesh. readLines() goes through the
 * lines of a block with the place that the blocks around it give; readLine() reads the options,
 * then either goes deeper through readBlock() or builds a shape. The shapes end in face(), which
 * moves corners into the model and stores flat triangles, until fill() merges like corners and
 * hands them to a mesh. Named colours, the count of steps and the cut-off are shared by the whole
 * reading, models in use included.
 */
#include "engine/draw/models/ModelReader.h"

#include <algorithm>
#include <array>
#include <iterator>
#include <optional>
#include <sstream>
#include <unordered_map>

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/Assets.h"
#include "engine/data/Files.h"
#include "engine/draw/Picture.h"
#include "engine/draw/models/Mesh.h"
#include "engine/draw/models/Triangulation.h"

namespace engine {

namespace {

constexpr int kMostSides = 256, kMostCopies = 256, kFinestSphere = 4, kDeepestUse = 8;
// Of a whole model: blocks within blocks multiply, whatever the limit of each.
constexpr std::size_t kMostFaces = 100000, kMostSteps = 100000;

/// An error costs only its own line.
template <class Step>
void attempt(const Outline& line, const Step& step) {
    // Lines inside a block are attempted on their own, so one bad line does not end the block
    // around it.
    try {
        step();
    } catch (const std::exception& error) { log::error(ContentError(line, line.key + ": " + error.what()).what()); }
}

std::vector<std::string> wordsOf(const std::string& text) {
    std::istringstream words(text);
    return {std::istream_iterator<std::string>(words), {}};
}

Matrix4 mirror(int axis) {
    Matrix4 matrix;
    matrix.m[axis][axis] = -1;
    return matrix;
}

bool turnsInsideOut(const Matrix4& m) {
    // The sign of the volume that the three turned directions span: one mirrored axis makes it
    // negative, two cancel out.
    return dot(cross(m.direction(Vector3::right), m.direction(Vector3::up)), m.direction(Vector3::forward)) < 0;
}

}  // namespace

struct ModelReader::Options {
    std::string word;  // what a block works with: a file, an axis, a number
    Vector3 at, turn, size{1, 1, 1};
    std::optional<Color> color;
    int sides = 12, detail = 1;
    float top = 1, bevel = 0;
    std::vector<std::vector<float>> points;

    Place place(const Place& outside) const {
        // The line's own pose applies first and the outer place after it, so at, turn and size
        // count in the space of the block. A line without a colour takes the outer one.
        return {outside.toModel * Matrix4::pose(at, Quaternion::euler(turn), size), color.value_or(outside.color)};
    }
    std::vector<Vector2> flatPoints() const {
        std::vector<Vector2> flat;
        for (const auto& point : points) {
            if (point.size() != 2) throw std::invalid_argument("each of its points needs two numbers");
            flat.push_back({point[0], point[1]});
        }
        if (flat.size() < 2) throw std::invalid_argument("it needs more points");
        return flat;
    }
};

void ModelReader::readFile(const std::string& path) {
    const std::optional<std::string> text = files::read(path);
    if (!text) throw std::invalid_argument("there is no file " + path);
    read(Outline::parse(*text, path));
}

void ModelReader::read(const Outline& model) { readLines(model, {{}, Color::white}); }

void ModelReader::readLines(const Outline& lines, const Place& place) {
    // Counts the block too, so that repeating an empty one also uses up steps.
    ++steps_;
    for (const Outline& line : lines.children) {
        // Ends the blocks around as well, so the error below is logged once.
        if (isCutOff_) return;
        attempt(line, [&] {
            // Looked at before a line is read, so the last shape may still go past the limit.
            isCutOff_ = ++steps_ > kMostSteps || triangles_.size() > kMostFaces;
            if (isCutOff_) throw std::invalid_argument("the model grows too large here; the rest is left out");
            readLine(line, place);
        });
    }
}

void ModelReader::readLine(const Outline& line, const Place& outside) {
    // Its lines are names and colours, not options. They count for the lines read later, in models
    // in use as well.
    if (line.key == "colors") return readColors(line);
    const Options options = optionsOf(line);
    const Place place = options.place(outside);
    if (readBlock(line, options, place, outside)) return;

    if (line.key == "box")
        box(options.bevel, place);
    else if (line.key == "wedge")
        extrude({{-0.5f, -0.5f}, {-0.5f, 0.5f}, {0.5f, -0.5f}},
                Matrix4::pose({}, Quaternion::euler(0, -90, 0), Vector3::one), place);
    else if (line.key == "prism")
        extrude({{-0.5f, -0.5f}, {0, 0.5f}, {0.5f, -0.5f}}, {}, place);
    else if (line.key == "cylinder")
        lathe({{0, -0.5f}, {0.5f, -0.5f}, {0.5f * options.top, 0.5f}, {0, 0.5f}}, options.sides, place);
    else if (line.key == "cone")
        lathe({{0, -0.5f}, {0.5f, -0.5f}, {0, 0.5f}}, options.sides, place);
    else if (line.key == "sphere")
        sphere(options.detail, place);
    else if (line.key == "lathe")
        lathe(options.flatPoints(), options.sides, place);
    else if (line.key == "extrude")
        extrude(options.flatPoints(), {}, place);
    else if (line.key == "quad")
        face({{{-0.5f, -0.5f, 0}, {0, 0}},
              {{-0.5f, 0.5f, 0}, {0, 1}},
              {{0.5f, 0.5f, 0}, {1, 1}},
              {{0.5f, -0.5f, 0}, {1, 0}}},
             place);
    else if (line.key == "polygon") {
        std::vector<Vector3> corners;
        for (const auto& point : options.points) {
            if (point.size() != 3) throw std::invalid_argument("each of its points needs three numbers");
            corners.push_back({point[0], point[1], point[2]});
        }
        if (corners.size() < 3) throw std::invalid_argument("it needs three points or more");
        face(corners, place);
    } else {
        throw std::invalid_argument("there is no such shape");
    }
}

bool ModelReader::readBlock(const Outline& line, const Options& options, const Place& inside, const Place& outside) {
    if (line.key == "group") {
        readLines(line, inside);
    } else if (line.key == "mirror") {
        // find() gives 0 for an empty word and for "xy" too, hence the check of the length.
        const std::size_t axis = std::string("xyz").find(options.word);
        if (options.word.size() != 1 || axis == std::string::npos)
            throw std::invalid_argument("it mirrors along x, y or z");
        readLines(line, inside);
        // The mirror works in the block's own space, inside its pose. face() puts the order of the
        // corners right again.
        readLines(line, {inside.toModel * mirror(int(axis)), inside.color});
    } else if (line.key == "repeat") {
        const int copies = parseField<int>(options.word);
        if (copies > kMostCopies) throw std::invalid_argument("that is too often");
        // The first copy stands where the block would be without its options; each next one
        // applies them to the place before. "repeat 3 at 2 0 0" gives x = 0, 2 and 4, and turns
        // and sizes add up likewise.
        Place copy{outside.toModel, inside.color};
        for (int i = 0; i < copies; ++i) {
            readLines(line, copy);
            copy = {options.place(copy).toModel, copy.color};
        }
    } else if (line.key == "use") {
        // Stops a model that uses itself, directly or through others; the error costs the
        // innermost use line alone.
        if (depth_ == kDeepestUse) throw std::invalid_argument("models use each other without end");
        const std::string path = Assets::current().fileOf(TypeOf<Mesh>::info, options.word);
        const std::optional<std::string> text = files::read(path);
        if (!text) throw std::invalid_argument("there is no model \"" + options.word + "\"");
        ++depth_;
        readLines(Outline::parse(*text, path), inside);
        --depth_;
    } else {
        return false;
    }
    return true;
}

void ModelReader::readColors(const Outline& lines) {
    for (const Outline& line : lines.children) attempt(line, [&] { colors_[line.key] = parseField<Color>(line.text); });
}

ModelReader::Options ModelReader::optionsOf(const Outline& line) const {
    Options options;
    // The added blanks let the word be found at either end of the text. As the one in front shifts
    // the text by one, the result is the place of the word's first letter: 8 in "sides 8 points 0
    // 0, 1 1".
    const std::size_t pointsAt = (" " + line.text + " ").find(" points ");
    const std::vector<std::string> words = wordsOf(line.text.substr(0, pointsAt));
    std::size_t next = 0;
    const auto isNumber = [&](std::size_t word) {
        return word < words.size() && words[word].find_first_not_of("+-.0123456789e") == std::string::npos;
    };
    const auto number = [&] {
        if (next == words.size()) throw std::invalid_argument("a number is missing after " + words.back());
        return parseField<float>(words[next++]);
    };
    const auto vector = [&] {
        const float x = number(), y = number();
        return Vector3{x, y, number()};
    };
    const bool isBlock = line.key == "mirror" || line.key == "repeat" || line.key == "use";
    // The word of such a block comes first and without a name, so it is taken before the options.
    if (isBlock) options.word = words.empty() ? "" : words[next++];
    while (next < words.size()) {
        // Each option takes its own numbers from `next` on. A size with a second number after the
        // first needs three; "size 2" means 2 2 2. Sides and detail are brought within their
        // limits: sides 2 becomes 3, detail 9 becomes 4.
        const std::string& option = words[next++];
        if (option == "at")
            options.at = vector();
        else if (option == "turn")
            options.turn = vector();
        else if (option == "size")
            options.size = isNumber(next + 1) ? vector() : Vector3::one * number();
        else if (option == "sides")
            options.sides = std::clamp(int(number()), 3, kMostSides);
        else if (option == "detail")
            options.detail = std::clamp(int(number()), 0, kFinestSphere);
        else if (option == "top")
            options.top = number();
        else if (option == "bevel")
            options.bevel = number();
        else if (option == "color" && next < words.size()) {
            // Names from a colors block come before the usual way of writing a colour.
            const auto named = colors_.find(words[next]);
            options.color = named != colors_.end() ? named->second : parseField<Color>(words[next]);
            ++next;
        } else {
            throw std::invalid_argument("\"" + option + "\" is not understood here");
        }
    }

    const auto addPoint = [&](const std::string& text) {
        // The count of numbers is not looked at here; the shapes check for two or three.
        std::vector<float>& point = options.points.emplace_back();
        for (const std::string& word : wordsOf(text)) point.push_back(parseField<float>(word));
    };
    if (pointsAt != std::string::npos)
        for (const std::string& point : split(line.text.substr(pointsAt + 6), ',')) addPoint(point);
    // Here the lines inside are points. The key holds the start of each, so it is joined to the
    // rest again.
    if (line.key == "lathe" || line.key == "extrude" || line.key == "polygon")
        for (const Outline& point : line.children) addPoint(point.key + " " + point.text);
    return options;
}

void ModelReader::extrude(std::vector<Vector2> outline, const Matrix4& turn, const Place& place) {
    // Sides and lids below count on one way round, whichever way the outline was written.
    if (turnsLeft(outline)) std::ranges::reverse(outline);
    const Place turned{place.toModel * turn, place.color};
    const auto at = [&](std::size_t i, float z) { return Vector3{outline[i].x, outline[i].y, z}; };
    for (std::size_t i = 0; i < outline.size(); ++i) {
        const std::size_t next = (i + 1) % outline.size();
        face({at(i, -0.5f), at(i, 0.5f), at(next, 0.5f), at(next, -0.5f)}, turned);
    }
    for (const std::array<int, 3>& corner : triangulate(outline)) {
        const std::size_t a = std::size_t(corner[0]), b = std::size_t(corner[1]), c = std::size_t(corner[2]);
        // The lids look opposite ways, so the second one swaps two corners.
        face({at(a, -0.5f), at(b, -0.5f), at(c, -0.5f)}, turned);
        face({at(a, 0.5f), at(c, 0.5f), at(b, 0.5f)}, turned);
    }
}

void ModelReader::lathe(std::vector<Vector2> profile, int sides, const Place& place) {
    // As in extrude(), but the faces below need the other way round.
    if (!turnsLeft(profile)) std::ranges::reverse(profile);
    const auto at = [&](const Vector2& point, int side) {
        const float angle = 2 * kPi * (float(side) + 0.5f) / float(sides);  // flat sides face the axes
        return Vector3{point.x * std::sin(angle), point.y, point.x * std::cos(angle)};
    };
    for (std::size_t i = 0; i + 1 < profile.size(); ++i) {
        const Vector2 &low = profile[i], &high = profile[i + 1];
        if (low.y == high.y && (low.x == 0 || high.x == 0)) {  // a lid is one face
            // The rim runs backwards when the point on the axis comes first, so that bottom and
            // top both look outwards.
            std::vector<Vector3> lid;
            for (int side = 0; side < sides; ++side)
                lid.push_back(at(low.x == 0 ? high : low, low.x == 0 ? sides - side : side));
            face(lid, place);
            continue;
        }
        // Where a point lies on the axis, as at the tip of a cone, one of the two triangles has no
        // area and face() drops it.
        for (int side = 0; side < sides; ++side)
            face({at(low, side + 1), at(high, side + 1), at(high, side), at(low, side)}, place);
    }
}

void ModelReader::sphere(int detail, const Place& place) {
    // Twelve corners of three golden rectangles make the coarsest one; each step cuts every face in four.
    const float g = (1 + std::sqrt(5.0f)) / 2;
    const Vector3 corners[] = {{-1, g, 0},  {1, g, 0},  {-1, -g, 0}, {1, -g, 0}, {0, -1, g},  {0, 1, g},
                               {0, -1, -g}, {0, 1, -g}, {g, 0, -1},  {g, 0, 1},  {-g, 0, -1}, {-g, 0, 1}};
    const int faces[20][3] = {{0, 11, 5},  {0, 5, 1},  {0, 1, 7},  {0, 7, 10}, {0, 10, 11}, {1, 5, 9}, {5, 11, 4},
                              {11, 10, 2}, {10, 7, 6}, {7, 1, 8},  {3, 9, 4},  {3, 4, 2},   {3, 2, 6}, {3, 6, 8},
                              {3, 8, 9},   {4, 9, 5},  {2, 4, 11}, {6, 2, 10}, {8, 6, 7},   {9, 8, 1}};
    // A lambda cannot name itself, so it is handed on as `again`. Twenty faces become 80 with
    // detail 1 and 5120 with detail 4.
    const auto cut = [&](const Vector3& a, const Vector3& b, const Vector3& c, int steps, const auto& again) -> void {
        // Corners are worked on at length 1 and halved at the end, for a sphere one unit wide.
        if (steps == 0) return face({a * 0.5f, b * 0.5f, c * 0.5f}, place);
        // Middles of edges are pushed out to the sphere; left where they are, the cuts would not
        // make it rounder.
        const Vector3 ab = (a + b).normalized(), bc = (b + c).normalized(), ca = (c + a).normalized();
        again(a, ab, ca, steps - 1, again), again(ab, b, bc, steps - 1, again);
        again(ca, bc, c, steps - 1, again), again(ab, bc, ca, steps - 1, again);
    };
    for (const auto& [a, b, c] : faces)
        cut(corners[a].normalized(), corners[b].normalized(), corners[c].normalized(), detail, cut);
}

void ModelReader::box(float bevel, const Place& place) {
    // The bevel is as wide on all sides, whatever the size.
    const Vector3 sides{place.toModel.direction(Vector3::right).length(), place.toModel.direction(Vector3::up).length(),
                        place.toModel.direction(Vector3::forward).length()};
    Vector3 inner;
    // How far the flat part of a side reaches from the middle: a side 2 long with bevel 0.1 gives
    // 0.5 - 0.05 = 0.45. At most 0.5 is taken off, so it does not go past the middle.
    for (int axis = 0; axis < 3; ++axis) inner[axis] = 0.5f - std::min(0.5f, sides[axis] > 0 ? bevel / sides[axis] : 0);
    // The corner of the face that looks along `axis` towards `sign`, in the directions of the other two axes.
    const auto at = [&](int axis, float sign, float u, float v) {
        Vector3 corner;
        corner[axis] = 0.5f * sign;
        corner[(axis + 1) % 3] = inner[(axis + 1) % 3] * u;
        corner[(axis + 2) % 3] = inner[(axis + 2) % 3] * v;
        return corner;
    };
    const auto outwards = [&](std::vector<Vector3> corners) {
        // The box lies around the origin, so the sum of the corners points outwards. A normal
        // against it means that the corners go the wrong way round.
        if (dot(cross(corners[1] - corners[0], corners[2] - corners[0]), corners[0] + corners[1] + corners[2]) < 0)
            std::ranges::reverse(corners);
        face(corners, place);
    };
    for (int axis = 0; axis < 3; ++axis)
        for (const float a : {-1.0f, 1.0f}) {
            outwards({at(axis, a, -1, -1), at(axis, a, -1, 1), at(axis, a, 1, 1), at(axis, a, 1, -1)});
            if (bevel <= 0) continue;
            const int next = (axis + 1) % 3;
            // Strips between this side and the two of the next axis; over the three axes that
            // makes the 12 edges, each once.
            for (const float b : {-1.0f, 1.0f})
                outwards({at(axis, a, b, -1), at(axis, a, b, 1), at(next, b, 1, a), at(next, b, -1, a)});
        }
    if (bevel <= 0) return;
    // The eight corners. The arguments move round because at() takes the two axes after `axis` in
    // order.
    for (const float x : {-1.0f, 1.0f})
        for (const float y : {-1.0f, 1.0f})
            for (const float z : {-1.0f, 1.0f}) outwards({at(0, x, y, z), at(1, y, z, x), at(2, z, x, y)});
}

void ModelReader::face(const std::vector<Vector3>& positions, const Place& place) {
    std::vector<Corner> corners;
    for (const Vector3& position : positions) corners.push_back({position, {}});
    face(corners, place);
}

void ModelReader::face(const std::vector<Corner>& corners, const Place& place) {
    std::vector<Corner> placed = corners;
    // Corners are placed before normals are worked out, so uneven sizes need no correction.
    for (Corner& corner : placed) corner.position = place.toModel.point(corner.position);
    if (turnsInsideOut(place.toModel)) std::ranges::reverse(placed);
    // A fan around the first corner: four corners give 0 1 2 and 0 2 3. This fits convex faces.
    for (std::size_t i = 2; i < placed.size(); ++i) {
        const Corner &a = placed[0], &b = placed[i - 1], &c = placed[i];
        const Vector3 normal = cross(b.position - a.position, c.position - a.position);
        // Triangles without area have no direction, and dividing by their length would spoil the
        // normal.
        if (normal.length() > 1e-9f) triangles_.push_back({{a, b, c}, normal / normal.length(), place.color});
    }
}

void ModelReader::fill(Mesh& mesh) const {
    // Corners that are alike in all respects are kept once.
    struct Kept {
        Vector3 position;
        Vector2 uv;
        // Rounded as Mesh::send() does it, so that differences which would not be sent do not
        // split a corner. Faces with different directions keep corners of their own, which makes
        // them look flat.
        std::array<int, 3> normal;
        Pixel color;
        bool operator==(const Kept&) const = default;
    };
    struct Hash {
        // Leaves out some parts; equal corners still get equal hashes, and == decides the rest.
        std::size_t operator()(const Kept& kept) const {
            std::size_t hash = 0;
            for (const float part :
                 {kept.position.x, kept.position.y, kept.position.z, float(kept.normal[0]), float(kept.normal[1])})
                hash = hash * 31 + std::hash<float>()(part);
            return hash;
        }
    };
    std::unordered_map<Kept, int, Hash> known;
    std::vector<Vector3> positions, normals;
    std::vector<Vector2> uv;
    std::vector<Color> colors;
    std::vector<int> corners;
    for (const Triangle& triangle : triangles_)
        for (const Corner& corner : triangle.corners) {
            const auto rounded = [&](int axis) { return int(std::lround(triangle.normal[axis] * 127)); };
            const Kept kept{corner.position, corner.uv, {rounded(0), rounded(1), rounded(2)}, Pixel(triangle.color)};
            // The number offered is that of the next position, and it is stored only if the corner
            // is new.
            const auto [place, isNew] = known.try_emplace(kept, int(positions.size()));
            corners.push_back(place->second);
            if (!isNew) continue;
            positions.push_back(corner.position), normals.push_back(triangle.normal);
            uv.push_back(corner.uv), colors.push_back(triangle.color);
        }
    // Positions go in before triangles, as setTriangles() checks against them.
    mesh.clear();
    mesh.setPositions(std::move(positions));
    mesh.setNormals(std::move(normals));
    mesh.setColors(std::move(colors));
    mesh.setUv(std::move(uv));
    mesh.setTriangles(std::move(corners));
}

}  // namespace engine
