#pragma once

namespace Tessera {

/// How the members of a flock behave. Each "Range" is how far its value strays, either way, from member to member and
/// from frame to frame.
struct FlockSettings {
    float maxForce = 0.2f;  // the most that one urge changes the velocity in a frame
    float maxForceRange = 0.05f;
    float maxSpeed = 5;
    float maxSpeedRandomRange = 0.2f;
    float minSpeed = 3;
    float stayWithinBoundsWeight = 10;  // and outside the colliders
    float nearbyDistance = 1.85f;       // for alignment and cohesion
    float alignmentWeight = 0.5f;
    float cohesionWeight = 0.5f;
    float separationWeight = 1.5f;
    float desiredSeparation = 0.5f;
    float desiredSeparationRange = 0.15f;
    float seekTargetWeight = 1;
    float fleeMaxSpeed = 6;
    float fleeTargetWeight = 15;
    float fleeDistance = 3;         // along the ground
    float maxFleeTime = 10;         // seconds until it is exhausted
    float fleeExhaustionTime = 10;  // seconds until it flees again

    /// Lets the three values stray.
    void bake();
};

}  // namespace Tessera
