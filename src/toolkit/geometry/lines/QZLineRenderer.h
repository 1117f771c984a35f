#pragma once
#include <vector>

#include "toolkit/geometry/meshes/MeshData.h"
#include "toolkit/geometry/meshes/OwnMesh.h"

namespace engine {
class Camera;
class Material;
}  // namespace engine

namespace Tessera {

/// The direction across which a ribbon lies flat. `UP` stands for the way down and `DOWN` for the way up.
ENUM(Alignment, CAMERA, UP, DOWN, LEFT, RIGHT, FORWARD, BACKWARDS);
/// How a ribbon ends: its picture slides, its edges close in or move apart, or it fades.
ENUM(RollupStyle, ScaledUVFront, ScaledUVBack, VertexTransitonFront, VertexTransitonBack, VertexScaleIn,
     ColorAlphaFade);

/// A ribbon along a line, or between two lines. It is a mesh, so it can be lit and carry a picture.
class QZLineRenderer : public Component {
public:
    std::vector<Vector3> left, right;
    bool castShadows = true, receiveShadows = true;  // without effect: light throws no shadows here
    Ref<Material> material;
    Color startVertColor = Color::white;  // at the last point
    Color endVertColor = Color::white;    // at the first
    bool computeLeftRightSide = true;     // from `rawLine`; else `left` and `right` are the edges
    bool closeLineLoop = false;
    Curve lineWidth = Curve::constant(1);  // from the middle to an edge, along the line from 0 to 1
    float lineWidthMultiplier = 1;
    float useSideNormals = 0.5f;  // 0 is lit as a flat band, 1 as if it were round
    bool dirty = false;
    bool constantUpdate = false;
    bool worldSpace = true;
    Ref<Camera> cam;        // none is the main one
    float killingTime = 2;  // seconds; only frames in which it is rebuilt count
    Alignment alignment = Alignment::CAMERA;
    RollupStyle rollupStyle = RollupStyle::ScaledUVBack;
    bool debugDrawLine = false;

    std::vector<Vector3> rawLine;
    OwnMesh mesh;

    void created() override;
    void update() override;

    void SetPositions(const std::vector<Vector3>& line, bool forceRebuild);
    void SetPositions(const std::vector<Vector3>& leftSide, const std::vector<Vector3>& rightSide);
    /// Fewer than two points leave the mesh as it is.
    void RebuildTrailGeometry(const std::vector<Vector3>& inputValues);
    void RebuildTrailGeometry(const std::vector<Vector3>& a, const std::vector<Vector3>& b);
    /// Backwards along the line; zero at the end of one that has two points.
    static Vector3 GetDirectionAtLineIndex(const std::vector<Vector3>& l, int index);
    void Clear();

    /// Rolls it up, and then destroys its object.
    void KillMe() { killing = true, currentkillingTime = killingTime; }
    void EndCurrentTrail() { KillMe(); }
    void IveMadeMyPeace();
    void drawGizmos();

private:
    void rebuild();
    Vector3 inOwnSpace(const Vector3& point) const { return worldSpace ? object().toLocal(point) : point; }
    Vector3 asOwnDirection(const Vector3& direction) const;
    Vector3 reference(const Vector3& point) const;
    Vector3 alignedDirection() const;
    /// The two corners at `t` of the way.
    void addRung(const Vector3& first, const Vector3& second, const Vector3& side, const Vector3& facing, float t);
    void finishRibbon();
    void rollUp();

    MeshData ribbon_;  // while it is built
    bool killing = false;
    float currentkillingTime = 0;
};

}  // namespace Tessera
