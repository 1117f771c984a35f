#pragma once
#include <cstdint>
#include <span>

#include "engine/core/Curve.h"
#include "engine/draw/Gradient.h"
#include "engine/draw/Mesh.h"
#include "engine/draw/Renderer.h"

namespace engine {

/// Where particles begin and which way they fly: `point`, `sphere` and `hemisphere` (up its object's forward axis)
/// outwards, `cone` forwards, `circle` outwards in the x-y plane, `box` and `edge` (along x) forwards.
ENUM(EmissionShape, point, sphere, hemisphere, cone, circle, box, edge);

struct Burst {
    float time = 0;  // seconds after the start
    Range count{10};
};

struct Particle {
    Vector3 position, velocity;  // in the world when the system is `inWorld`, else in the object's space
    Color startColor;
    float startSize = 1;
    float rotation = 0, spin = 0;  // degrees, degrees a second
    float lifetime = 1;            // seconds it has in all
    float remaining = 1;           // seconds it still has
};

/// Many small things that come, fly and go: smoke, sparks, confetti. Systems on the objects below play along.
class ParticleSystem : public Renderer {
public:
    // --- When and how many
    float duration = 5;  // seconds
    bool loops = true;
    bool playsOnAwake = true;  // whenever its object becomes active
    float delay = 0;
    bool emits = true;
    float rate = 10;  // a second
    std::vector<Burst> bursts;
    int maximum = 1000;
    int seed = 0;  // the same one gives the same particles; 0 takes a new one each time
    float simulationSpeed = 1;

    // --- How they begin
    EmissionShape shape = EmissionShape::cone;
    float radius = 0.5f;
    float angle = 25;  // of the cone, in degrees
    Vector3 box{1, 1, 1};
    Range lifetime{1};
    Range speed{2};
    Range size{0.3f};
    Range rotation{0};
    Range spin{0};
    std::vector<Color> startColors{Color::white};  // each particle takes one of them

    // --- What becomes of them
    bool inWorld = false;  // they stay behind when the object moves
    float gravity = 0;     // 1 falls as things do
    Gradient colorOverLifetime;
    Curve sizeOverLifetime;  // a factor; empty keeps the size
    Ref<Mesh> mesh;          // none draws flat pictures that face the camera

    void play(bool withChildren = true);
    /// No new ones; those in the air run out.
    void stop(bool withChildren = true);
    void clear(bool withChildren = true);
    /// From its beginning to this time at once; then it stands still until it is played.
    void simulate(float seconds, bool withChildren = true);
    /// From `play` until it is stopped, or, when it does not loop, until its last particle is gone.
    bool isPlaying() const { return state_ == State::playing; }

    Color startColor() const { return startColors.empty() ? Color::white : startColors[0]; }
    /// All particles to come begin with it.
    void setStartColor(const Color& color) { startColors = {color}; }
    /// Those alive, to read and to change.
    std::span<Particle> particles() { return particles_; }

    Bounds bounds() const override;
    void paint(Painter& painter, const Camera& camera) override;
    void enabled() override;
    void disabled() override;

private:
    friend class Drawing;
    enum class State { stopped, playing, frozen };

    void restart();
    void advance(float seconds);
    void age(float seconds);
    void emit(float at, float seconds);
    void add(float age);
    float random();
    float pick(const Range& range) { return range.from + (range.to - range.from) * random(); }

    std::vector<Particle> particles_;
    State state_ = State::stopped;
    float time_ = 0;  // since the start, without the delay
    float due_ = 0;   // parts of a particle that the rate has earned
    std::uint32_t random_ = 1;
};

}  // namespace engine
