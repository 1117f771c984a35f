#include "toolkit/geometry/hulls/ConvexHull3D.h"

#include <array>
#include <cstdio>
#include <utility>

extern "C" {
#include <libqhull_r/libqhull_r.h>
}

namespace Tessera {

using engine::Vector3;

namespace {

/// One use of Qhull. What it has to say about flat input is of no interest.
class QhullRun {
public:
    explicit QhullRun(std::span<const Vector3> points) {
        for (const Vector3& p : points) coordinates_.insert(coordinates_.end(), {p.x, p.y, p.z});
        char command[] = "qhull Qt";  // triangles only
        qh_zero(&state, silence_);
        succeeded =
            !qh_new_qhull(&state, 3, int(points.size()), coordinates_.data(), False, command, nullptr, silence_);
    }
    ~QhullRun() {
        int blocks, bytes;
        qh_freeqhull(&state, False);
        qh_memfreeshort(&state, &blocks, &bytes);
        if (silence_) std::fclose(silence_);
    }
    QhullRun(const QhullRun&) = delete;

    /// The numbers of its three points.
    std::array<int, 3> corners(const facetT& facet) {
        std::array<int, 3> numbers;
        for (size_t i = 0; i < 3; ++i) numbers[i] = qh_pointid(&state, SETelemt_(facet.vertices, i, vertexT)->point);
        if (facet.toporient) std::swap(numbers[0], numbers[1]);
        return numbers;
    }

    qhT state;
    bool succeeded = false;

private:
    std::vector<coordT> coordinates_;
    std::FILE* silence_ = std::fopen("/dev/null", "w");
};

}  // namespace

ConvexHull3D::ConvexHull3D(std::span<const Vector3> points) {
    if (points.size() < 4) return;
    QhullRun run(points);
    if (!run.succeeded) return;
    std::vector<int> vertexOf(points.size(), -1);
    for (const facetT* facet = run.state.facet_list; facet && facet->next; facet = facet->next)
        for (const int point : run.corners(*facet)) {
            int& vertex = vertexOf[size_t(point)];
            if (vertex < 0) vertex = int(vertices.size()), vertices.push_back(points[size_t(point)]);
            triangles.push_back(vertex);
        }
}

}  // namespace Tessera
