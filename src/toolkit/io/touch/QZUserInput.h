#pragma once
#include <map>
#include <memory>
#include <optional>
#include <vector>

#include "engine/draw/Camera.h"
#include "engine/physics/Collider.h"
#include "engine/physics/RayHit.h"
#include "toolkit/io/Event.h"
#include "toolkit/io/touch/QZGUITouch.h"

namespace Tessera {

enum class InputPhase { Began, Updated, Ended, Cancelled };
enum class QZInputType { Finger, Mouse, Marker };

/// A finger, a mouse button or a marker, from when it comes down until it leaves.
class QZUserInput : public std::enable_shared_from_this<QZUserInput> {
public:
    static constexpr float TimeToLive = 10;  // seconds without news

    QZUserInput(std::int64_t id, const Vector3& position);
    virtual ~QZUserInput() = default;

    const int UniqueId;
    const std::int64_t InputId;  // its source's: the finger, the button or the session
    float TimeBegan, LastInputTime, InputTime, TouchTime = 0, DeltaInputTime = 0;  // game seconds
    Vector3 StartPosition, LastPosition, Position, InputDeltaPosition;             // pixels
    InputPhase Phase = InputPhase::Began;
    Vector2 ViewportPosition;  // only of fingers on a table, once they have moved
    float lifeRemaining = TimeToLive;

    virtual QZInputType Type() const = 0;
    /// Tells its subscribers, once in each frame.
    virtual void Broadcast() = 0;
    float Age() const { return float(Time::now) - TimeBegan; }
    bool IsAlive() const { return Phase == InputPhase::Began || Phase == InputPhase::Updated; }
    QZGUITouch& GUITouch();

    // --- What is under it, the nearest first. No camera is the main one; in a layer that is shut out nothing is hit.
    // What was found is kept until it moves.
    void GatherCollidersAndHits(Camera* camera);
    std::vector<RayHit> CollectHits(Camera* camera);
    std::vector<Ref<Collider>> CollectColliders(Camera* camera);
    bool IsOverCollider(const Collider* collider, Camera* camera, QZGUIInputLayer layer) {
        return TryGetHit(collider, camera, layer).has_value();
    }
    /// With `invert`, whether it is the farthest.
    bool IsTopCollider(const Collider* collider, Camera* camera, QZGUIInputLayer layer, bool invert = false);
    std::optional<RayHit> TryGetHit(const Collider* collider, Camera* camera, QZGUIInputLayer layer);
    std::optional<RayHit> HitTestCollider(const Collider* collider, Camera* camera, QZGUIInputLayer layer) {
        return TryGetHit(collider, camera, layer);
    }
    /// The nearest hit, if it is on that collider or none is given.
    std::optional<RayHit> TryGetTopHit(const Collider* collider, Camera* camera, QZGUIInputLayer layer);
    static std::vector<Ref<Collider>> SortCollidersOnDistanceToTransform(std::vector<Ref<Collider>> colliders,
                                                                         const SceneObject& transform);
    void DebugLogCollidersList(Camera* camera) const;

    // --- Through a screen in the scene: `viewer` sees `mesh`, which shows the texture that `inner` draws into.
    /// In the texture's pixels; zero beside the mesh.
    static Vector3 PositionThroughRenderTarget(const Vector3& position, Camera* viewer, const Collider& mesh,
                                               const Camera& inner);
    std::optional<Vector3> RaycastThroughRenderTarget(Camera* viewer, const Collider& mesh, const Camera& inner) const;
    std::optional<Vector2> ViewportRaycastThroughRenderTarget(Camera* viewer, const Collider& mesh) const;
    bool IsOverColliderThroughRenderTarget(const Collider& collider, Camera* viewer, const Collider& mesh,
                                           const Camera& inner) const;

protected:
    void Update(const Vector3& position, InputPhase phase);

private:
    const std::vector<RayHit>& hitsFor(Camera* camera);

    std::map<const Camera*, std::vector<RayHit>> currentHits;
};

class QZTouch : public QZUserInput {
public:
    using QZUserInput::QZUserInput;

    Event<QZTouch&> TouchUpdated;
    int TapCount = 0;

    void Broadcast() override { TouchUpdated.raise(*this); }
    void Update(const Vector3& position, InputPhase phase, int taps) {
        QZUserInput::Update(position, phase);
        TapCount = taps;
    }
};

class QZFingerTouch : public QZTouch {
public:
    using QZTouch::QZTouch;
    QZInputType Type() const override { return QZInputType::Finger; }
};

class QZMouseTouch : public QZTouch {
public:
    using QZTouch::QZTouch;
    QZInputType Type() const override { return QZInputType::Mouse; }
};

/// A thing with a symbol on it that lies on the table.
class QZInputMarker : public QZUserInput {
public:
    QZInputMarker(std::int64_t id, std::int64_t symbolId, const Vector3& position, float angle)
        : QZUserInput(id, position), SymbolId(symbolId), Rotation(-angle) {}

    Event<QZInputMarker&> MarkerUpdated;
    const std::int64_t SymbolId;
    float Rotation;  // degrees, the other way round from the table's

    QZInputType Type() const override { return QZInputType::Marker; }
    void Broadcast() override { MarkerUpdated.raise(*this); }
    void Update(const Vector3& position, InputPhase phase, float angle) {
        QZUserInput::Update(position, phase);
        Rotation = -angle;
    }
    Quaternion RotationForCamera(const Camera& camera) const {
        return Quaternion::euler(camera.object().forward() * Rotation);
    }
};

}  // namespace Tessera
