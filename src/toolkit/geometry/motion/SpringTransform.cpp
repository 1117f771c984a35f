/*
 * Pulls an object towards a goal averaged from the objects it hangs on. Each frame the offset to
 * that goal, plus gravity if wanted, becomes an acceleration, then a damped velocity, then a move.
 * The distances taken in `start` only weigh the goal when `maintainDistance` is set.
 */
#include "toolkit/geometry/motion/SpringTransform.h"

#include <numeric>

#include "foundation/debug/Gizmos.h"

namespace Tessera {

COMPONENT(SpringTransform) {
    FIELD(positions);
    FIELD(mass);
    FIELD(damp);
    FIELD(k);
    FIELD(useGravity);
    FIELD(gravitymultiplyer);
    FIELD(maintainDistance);
    FIELD(drawGizmos);
    ANSWER(drawGizmos, self.drawGuides());
}

void SpringTransform::start() {
    // A null target stores 0, which keeps `distances` in step with `positions` by index.
    for (const SceneObject* target : positions)
        distances.push_back(target ? distance(object().position(), target->position()) : 0);
}

void SpringTransform::update() {
    constexpr Vector3 kGravity{0, -9.81f, 0};
    acceleration = goal() - object().position();
    // Multiplying by `mass` cancels the division below, so mass does not change the fall.
    if (useGravity) acceleration += kGravity * gravitymultiplyer * mass;
    acceleration *= k;
    if (approximately(mass, 0)) return;
    acceleration = acceleration / mass;
    velocity = (velocity + acceleration) * damp;
    object().setPosition(object().position() + velocity * Time::delta);
}

Vector3 SpringTransform::goal() const {
    const float allDistances = std::accumulate(distances.begin(), distances.end(), 0.0f);
    Vector3 sum;
    float count = 0;
    for (size_t i = 0; i < positions.size(); ++i) {
        if (!positions[i]) continue;
        const Vector3 target = positions[i]->position();
        sum += target, ++count;
        // Start distances 3 and 1 give shares 0.75 and 0.25 of the offset back to the object.
        if (maintainDistance && allDistances > 0 && i < distances.size())
            sum += (object().position() - target) * (distances[i] / allDistances);
    }
    return count > 0 ? sum / count : object().position();
}

void SpringTransform::drawGuides() {
    for (const SceneObject* target : positions)
        if (drawGizmos && target) game::Gizmos::DrawLine(object().position(), target->position());
}

}  // namespace Tessera
