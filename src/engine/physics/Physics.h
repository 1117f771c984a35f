#pragma once
#include <limits>
#include <memory>
#include <optional>
#include <vector>

#include "engine/core/World.h"
#include "engine/physics/PairFinder.h"
#include "engine/physics/RayHit.h"

namespace engine {

class Body;
class BodyWorld;

/// Tells colliders whom they touch, and finds what rays hit:
/// `Physics::current().nearest(camera->screenRay(finger), 150)`. Rays see everything as it stands at this moment.
class Physics : public System {
public:
    Physics();
    ~Physics() override;
    static Physics& current() { return World::current().get<Physics>(); }

    static constexpr float kEndless = std::numeric_limits<float>::infinity();
    /// What a ray hits first among the active colliders on these layers.
    std::optional<RayHit> nearest(const Ray& ray, float distance = kEndless, LayerMask layers = LayerMask::all()) const;
    /// Everything it hits, the nearest first.
    std::vector<RayHit> all(const Ray& ray, float distance = kEndless, LayerMask layers = LayerMask::all()) const;

    void step() override;

private:
    friend class Body;
    friend class Collider;
    struct Contact {
        std::uint64_t visits;  // of both colliders: other ones when one of them was off in between
        Ref<Collider> a, b;
        unsigned heard;  // the hooks that somebody on either side may have

        bool isKept() const;  // false once one of them was switched off
    };

    void switchOn(Collider& collider);
    void switchOff(Collider& collider);
    void forget(Collider& collider);
    void bodyCame(Body& body);
    void findContacts();
    void tellContacts();
    static std::uint64_t visitsOf(const Collider& a, const Collider& b);
    static void tell(const Contact& contact, Hook hook);

    // Each keeps its place, which is null while it is off. So they stay in the order in which they lie in memory,
    // however often pools hand them out, and are quicker to go through.
    std::vector<Collider*> active_;
    std::vector<int> freePlaces_;
    std::uint32_t visits_ = 0;
    PairFinder finder_;
    std::vector<Contact> touching_, found_;
    std::vector<std::pair<const Contact*, Hook>> news_;  // what somebody may want to hear
    GapSkipper<Collider> skipper_;
    ColdObjects hearers_;
    std::unique_ptr<BodyWorld> bodies_;  // only where there is something solid
};

}  // namespace engine
