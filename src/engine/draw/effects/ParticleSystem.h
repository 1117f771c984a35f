#pragma once
#include <cstdint>
#include <optional>
#include <span>

#include "engine/core/Curve.h"
#include "engine/draw/effects/Gradient.h"
#include "engine/draw/models/Mesh.h"
#include "engine/draw/models/Renderer.h"

namespace engine {

/// Where particles begin and which way they fly: `point`, `sphere` and `hemisphere` (up its object's forward axis)
/// outwards, `cone` forwards, `circle` outwards in the x-y plane, `box` and `edge` (along x) forwards.
ENUM(EmissionShape, point, sphere, hemisphere, cone, circle, box, edge);

/// So many particles at once. In content: "0 20" or "0.5 10 20": seconds after the start, how many, or at most how
/// many.
struct Burst {
    float time = 0;
    Range count{10};
};
template <>
inline constexpr bool isPlainField<Burst> = true;
void parseField(const std::string& text, Burst& value);
std::string printField(const Burst& burst);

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
    int seed = 0;  // the same seed gives the same particles; 0 takes a new one each time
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
    bool inWorld = false;  // particles stay behind when the object moves
    float gravity = 0;     // 1 falls as things do
    Gradient colorOverLifetime;
    Curve sizeOverLifetime;  // a factor; empty keeps the size
    Ref<Mesh> mesh;          // none draws flat pictures that face the camera

    void play(bool withChildren = true);
    /// No new particles come; those in the air run out.
    void stop(bool withChildren = true);
    /// Takes away the particles in the air.
    void clear(bool withChildren = true);
    /// From its beginning to this time at once, the same way each time; then it stands still until it is played.
    void simulate(float seconds, bool withChildren = true);
    /// From `play` until it is stopped or, when it does not loop, until its last particle is gone.
    bool isPlaying() const { return state_ == State::playing; }

    Color startColor() const { return startColors.empty() ? Color::white : startColors[0]; }
    /// All particles to come begin with this colour.
    void setStartColor(const Color& color) { startColors = {color}; }
    /// All living particles, to read and to change.
    std::span<Particle> particles() { return particles_; }
    void setParticles(std::span<const Particle> all) { particles_.assign(all.begin(), all.end()); }

    Bounds bounds() const override;
    void show(CameraView& view) override;
    void paint(Painter& painter, const Camera& camera) override;
    void enabled() override;
    void disabled() override;
    void lateUpdate() override;

private:
    enum class State { stopped, playing, frozen };

    /// This one and, when asked for, all on active objects below.
    template <class Call>
    void forAll(bool withChildren, const Call& call);
    std::uint32_t newSeed() const;
    void restart(std::uint32_t startWith);
    void advance(float seconds);
    void age(float seconds);
    /// What begins between two times of one round, the first of which was so long ago.
    void emitBetween(float from, float to, float untilNow);
    /// Where a particle begins, in the object's space, and which way it flies.
    Ray pickBeginning();
    void add(float age);
    Color colorNow(const Particle& particle) const;
    float sizeNow(const Particle& particle) const;
    float random();  // 0 to 1
    float pick(const Range& range) { return range.from + (range.to - range.from) * random(); }

    std::vector<Particle> particles_;
    State state_ = State::stopped;
    float time_ = 0;  // since the round began; below 0 it still waits
    float due_ = 0;   // parts of a particle that the rate has earned
    std::uint32_t startedWith_ = 0, random_ = 1;
    std::optional<Vector3> lastPlace_;  // of the object; none when it has just begun
};

}  // namespace engine
