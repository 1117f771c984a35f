#pragma once
#include <optional>

#include "engine/core/Component.h"
#include "engine/physics/RayHit.h"
#include "engine/physics/Shape.h"

namespace engine {

/// A volume that notices others and that rays hit. The layers of two objects decide whether their volumes meet. Those
/// that touch are told after each physics step: `contactBegan`, then `contactStays`, at last `contactEnded` are called
/// on the components of the collider's own object, and on those of the `Body` it belongs to. Switching a volume on
/// inside another is a new beginning; switching it off ends the contact without a word.
class Collider : public Component {
public:
    bool solid = false;  // bodies cannot pass through it; counts from when it is next switched on

    /// The box around it in the world, as it stands now.
    virtual Bounds bounds() const = 0;
    /// Where a ray enters it; none from inside. Asks this collider alone, whatever its layer.
    virtual std::optional<RayHit> hit(const Ray& ray, float distance) const;

    void enabled() override;
    void disabled() override;
    void destroyed() override;

protected:
    /// As it stands now; none for one that only rays meet.
    virtual std::optional<Shape> shape() const = 0;

private:
    friend class BodyWorld;
    friend class Physics;
    int place_ = -1;           // among all that were ever on
    std::uint32_t visit_ = 0;  // a new number each time it is switched on; 0 while it is off
};

}  // namespace engine
