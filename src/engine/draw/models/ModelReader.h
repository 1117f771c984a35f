#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/core/Maths.h"
#include "engine/data/Outline.h"

namespace engine {

class Mesh;

/// Turns a model, which is written as coloured shapes, into flat-shaded triangles. content/README.md tells how a model
/// is written. What it does not understand it reports with file and line; the rest of the model is still read.
class ModelReader {
public:
    void readFile(const std::string& path);
    void read(const Outline& model);
    void fill(Mesh& mesh) const;
    /// The file held neither shapes nor colours for other models.
    bool isEmpty() const { return triangles_.empty() && colors_.empty(); }

private:
    struct Place {
        Matrix4 toModel;
        Color color;
    };
    struct Options;
    struct Corner {
        Vector3 position;
        Vector2 uv;
    };
    struct Triangle {
        Corner corners[3];
        Vector3 normal;
        Color color;
    };

    void readLines(const Outline& lines, const Place& place);
    void readLine(const Outline& line, const Place& place);
    bool readBlock(const Outline& line, const Options& options, const Place& inside, const Place& outside);
    void readColors(const Outline& lines);
    Options optionsOf(const Outline& line) const;

    void extrude(std::vector<Vector2> outline, const Matrix4& turn, const Place& place);
    void lathe(std::vector<Vector2> profile, int sides, const Place& place);
    void sphere(int detail, const Place& place);
    void box(float bevel, const Place& place);
    /// A flat face without inward corners, clockwise as seen from outside.
    void face(const std::vector<Corner>& corners, const Place& place);
    void face(const std::vector<Vector3>& corners, const Place& place);

    std::map<std::string, Color, std::less<>> colors_;
    std::vector<Triangle> triangles_;
    int depth_ = 0;          // of models used by models
    std::size_t steps_ = 0;  // lines and blocks read, each copy counted
    bool isCutOff_ = false;
};

}  // namespace engine
