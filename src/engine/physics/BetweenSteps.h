#pragma once
#include <cstdint>
#include <vector>

#include "engine/core/SceneObject.h"

namespace engine {

/// Where a body was before the last physics step, and where it is since then.
class BodySteps {
public:
    /// `knownMoves` is what the body's world has last seen of `SceneObject::moves`.
    BodySteps(SceneObject& body, std::uint32_t& knownMoves);
    ~BodySteps();
    BodySteps(const BodySteps&) = delete;

    void begin() { before_ = place(); }
    void end() { last_ = place(); }

private:
    friend class BetweenSteps;
    struct Place {
        Vector3 position;
        Quaternion rotation;
        friend bool operator==(const Place&, const Place&) = default;
    };
    Place place() const { return {body_.localPosition(), body_.localRotation()}; }
    void put(const Place& place);

    SceneObject& body_;
    std::uint32_t& knownMoves_;
    Place before_, last_;
    bool isShown_ = false;
};

/// Pictures come in another rhythm than physics steps. While one is drawn, this lets each body stand between its last
/// two steps, so that it glides; afterwards all is as it was, and the game knows nothing of it.
class BetweenSteps {
public:
    BetweenSteps();
    ~BetweenSteps();
    BetweenSteps(const BetweenSteps&) = delete;

private:
    friend class BodySteps;
    static inline std::vector<BodySteps*> bodies_;
};

}  // namespace engine
