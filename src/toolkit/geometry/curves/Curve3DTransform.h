#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace Tessera {

/// A smooth line, from time 0 to 1, through objects. It follows them when they move.
class Curve3DTransform : public Component {
public:
    std::vector<Ref<SceneObject>> positions;
    bool useChildren = false;  // all objects below it, in place of `positions`
    bool sortAlphabetical = false;
    bool loop = false;
    float tangent = 1;  // 1 is round, 0 goes straight from one to the next
    bool drawGizmos = false;

    Curve x, y, z;
    bool dirty = true;     // the last look found that one has moved
    bool wasDirty = true;  // the line has changed in the last frame

    void start() override;
    void update() override;

    Vector3 GetVector3AtTime(float t) const { return {x(t), y(t), z(t)}; }
    /// One point more than `subdiv`, from end to end.
    std::vector<Vector3> GetVector3List(int subdiv) const;
    /// Whether any has moved. One that is gone stays where it was.
    bool UpdateCachePositions();
    /// Leads it through other objects.
    void UpdateTransforms(std::vector<Ref<SceneObject>> p);
    void Draw(int subdiv) const;

private:
    void rebuild(Curve& curve, int axis);

    std::vector<Vector3> cachePositions;
    std::vector<Curve::Key> keys_;
    bool isNew_ = false;  // whoever draws the line has yet to hear of it
};

}  // namespace Tessera
