/*
 * Emits, moves and draws short-lived particles. `lateUpdate` hands the frame's time to `advance`,
 * which first ages the living ones and then, while playing, lets `emitBetween` add those whose
 * moment fell into the frame, each already moved on by its age. `show` sends each particle as a
 * mesh or passes the whole system on to be painted as quads. A particle's chance values come from
 * the system's own generator, restarted from the seed, so the order of draws decides how a given
 * seed looks.
 */
#include "engine/draw/effects/ParticleSystem.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "engine/core/Random.h"
#include "engine/core/Text.h"
#include "engine/draw/Camera.h"
#include "engine/draw/CameraView.h"
#include "engine/draw/Painter.h"

namespace engine {

COMPONENT(ParticleSystem) {
    BASE(Renderer);
    FIELD(duration);
    FIELD(loops);
    FIELD(playsOnAwake);
    FIELD(delay);
    FIELD(emits);
    FIELD(rate);
    FIELD(bursts);
    FIELD(maximum);
    FIELD(seed);
    FIELD(simulationSpeed);
    FIELD(shape);
    FIELD(radius);
    FIELD(angle);
    FIELD(box);
    FIELD(lifetime);
    FIELD(speed);
    FIELD(size);
    FIELD(rotation);
    FIELD(spin);
    FIELD(startColors);
    FIELD(inWorld);
    FIELD(gravity);
    FIELD(colorOverLifetime);
    FIELD(sizeOverLifetime);
    FIELD(mesh);
    ANSWER(play, self.play());
    ANSWER(stop, self.stop());
    FRAME_ORDER(1000);  // after all that moves or changes particles
}

void parseField(const std::string& text, Burst& burst) {
    const std::size_t blank = text.find(' ');
    if (blank == std::string::npos)
        throw std::invalid_argument("\"" + text + "\" is not a time and a number of particles");
    burst = {parseField<float>(text.substr(0, blank)), parseField<Range>(trimmed(text.substr(blank)))};
}
std::string printField(const Burst& burst) { return printField(burst.time) + " " + printField(burst.count); }

template <class Call>
void ParticleSystem::forAll(bool withChildren, const Call& call) {
    call(*this);
    if (!withChildren) return;
    const auto visit = [&](const SceneObject& above, const auto& again) -> void {
        for (const SceneObject* child : above.children()) {
            // An inactive child is skipped with everything below it; an active one without a
            // system is still searched further down.
            if (!child->isActive()) continue;
            if (const Ref<ParticleSystem> system = child->component<ParticleSystem>()) call(*system);
            again(*child, again);
        }
    };
    visit(object(), visit);
}

void ParticleSystem::enabled() {
    Renderer::enabled();
    if (playsOnAwake) play(false);
}

void ParticleSystem::disabled() {
    Renderer::disabled();
    state_ = State::stopped;
    particles_.clear();
}

void ParticleSystem::play(bool withChildren) {
    forAll(withChildren, [](ParticleSystem& each) {
        // Only a stopped system starts over; a frozen or playing one goes on from where it is.
        // Particles still in the air stay.
        if (each.state_ == State::stopped) each.restart(each.newSeed());
        each.state_ = State::playing;
    });
}

void ParticleSystem::stop(bool withChildren) {
    forAll(withChildren, [](ParticleSystem& each) { each.state_ = State::stopped; });
}

void ParticleSystem::clear(bool withChildren) {
    forAll(withChildren, [](ParticleSystem& each) { each.particles_.clear(); });
}

void ParticleSystem::simulate(float seconds, bool withChildren) {
    forAll(withChildren, [&](ParticleSystem& each) {
        each.particles_.clear();
        // With seed 0 the first run draws a seed and later ones take it again, so other `seconds`
        // show the same cloud at another time.
        each.restart(each.seed || !each.startedWith_ ? each.newSeed() : each.startedWith_);
        each.state_ = State::playing;
        constexpr float kFrame = 1 / 60.0f;
        // Small steps, since gravity adds up step by step: 0.04 seconds go as 0.0167, 0.0167 and
        // 0.0067.
        for (float left = seconds; left > 0; left -= kFrame) each.advance(std::min(left, kFrame));
        each.state_ = State::frozen;
    });
}

std::uint32_t ParticleSystem::newSeed() const {
    // The last bit is set because the generator would stay at 0 for ever, and because 0 in
    // `startedWith_` means never started.
    return (seed ? std::uint32_t(seed) : Random::bits()) * 2654435761u | 1;
}

void ParticleSystem::restart(std::uint32_t startWith) {
    time_ = -delay;
    due_ = 0;
    startedWith_ = random_ = startWith;
    lastPlace_.reset();
}

float ParticleSystem::random() {
    random_ ^= random_ << 13, random_ ^= random_ >> 17, random_ ^= random_ << 5;
    // The upper 24 bits, which a float holds exactly; both 0 and 1 can come up.
    return float(random_ >> 8) / float(0xffffff);
}

void ParticleSystem::lateUpdate() {
    if (state_ != State::frozen) advance(Time::delta);
}

void ParticleSystem::advance(float seconds) {
    seconds *= simulationSpeed;
    if (!(seconds > 0)) return;
    age(seconds);
    if (state_ == State::playing) {
        // Held above 0, or a looping system with no duration would never leave the loop below.
        const float round = std::max(duration, 0.01f);
        float left = seconds;
        // Each round that ends within the frame is finished on its own: with a duration of 5, a
        // time of 4.9 and 0.3 seconds, it emits from 4.9 to 5, then from 0 to 0.2.
        while (loops && time_ + left >= round) {
            emitBetween(time_, round, left);
            left -= round - time_;
            time_ = 0;
        }
        emitBetween(time_, time_ + left, left);
        time_ += left;
        if (!loops && time_ >= duration && particles_.empty()) state_ = State::stopped;
    }
    lastPlace_ = object().position();
}

void ParticleSystem::age(float seconds) {
    Vector3 fall{0, -9.81f * gravity * seconds, 0};
    // Gravity pulls down in the world, so for particles in the object's space it is turned back by
    // the object's rotation.
    if (!inWorld && gravity != 0) fall = object().rotation().inverse() * fall;
    for (Particle& particle : particles_) {
        particle.remaining -= seconds;
        particle.velocity += fall;
        particle.position += particle.velocity * seconds;
        particle.rotation += particle.spin * seconds;
    }
    std::erase_if(particles_, [](const Particle& particle) { return particle.remaining <= 0; });
}

void ParticleSystem::emitBetween(float from, float to, float untilNow) {
    if (!emits) return;
    const float start = std::max(from, 0.0f), end = loops ? to : std::min(to, duration);
    const auto ageAt = [&](float time) { return std::max(0.0f, untilNow - (time - from)); };
    // The start counts and the end does not, so a burst on the border of two frames comes once.
    for (const Burst& burst : bursts)
        if (burst.time >= from && burst.time < to && (loops || burst.time <= duration))
            for (int count = int(std::lround(pick(burst.count))); count > 0; --count) add(ageAt(burst.time));
    if (end <= start || rate <= 0) return;
    const float before = due_;
    due_ += (end - start) * rate;
    // Each whole number that `due_` passes is a birth: with 0.4 due, a rate of 10 and 0.2 seconds
    // it rises to 2.4, giving particles at 0.06 and 0.16 seconds. The 0.4 left over is carried on,
    // so low rates work with short frames.
    for (float number = std::floor(before) + 1; number <= due_; ++number) add(ageAt(start + (number - before) / rate));
    due_ -= std::floor(due_);
}

Ray ParticleSystem::pickBeginning() {
    const auto anyWay = [&] {
        // Even height and even angle spread directions evenly over the sphere; two even angles
        // would crowd the poles.
        const float z = 2 * random() - 1, around = 2 * kPi * random(), flat = std::sqrt(1 - z * z);
        return Vector3{flat * std::cos(around), flat * std::sin(around), z};
    };
    const auto inDisc = [&] {
        // The root makes up for area growing with the square of the distance, else the middle
        // would be denser. The cube root for the sphere does the same for volume.
        const float around = 2 * kPi * random(), out = std::sqrt(random());
        return Vector3{out * std::cos(around), out * std::sin(around), 0};
    };
    switch (shape) {
        case EmissionShape::point:
            return {{}, anyWay()};
        case EmissionShape::sphere:
        case EmissionShape::hemisphere: {
            Vector3 way = anyWay();
            if (shape == EmissionShape::hemisphere) way.z = std::fabs(way.z);
            return {way * (radius * std::cbrt(random())), way};
        }
        case EmissionShape::cone: {
            const Vector3 place = inDisc();
            // The tilt grows with the distance from the axis, up to the full angle at the rim. The
            // limit of 89 keeps the tangent finite and positive.
            const float open = std::tan(std::clamp(angle, 0.0f, 89.0f) * kRadians);
            return {place * radius, Vector3{place.x * open, place.y * open, 1}.normalized()};
        }
        case EmissionShape::circle: {
            const Vector3 place = inDisc();
            return {place * radius, place.normalized()};
        }
        case EmissionShape::box:
            return {scaled(box, {random() - 0.5f, random() - 0.5f, random() - 0.5f}), Vector3::forward};
        case EmissionShape::edge:
            return {{radius * (2 * random() - 1), 0, 0}, Vector3::forward};
    }
    return {};
}

void ParticleSystem::add(float age) {
    if (int(particles_.size()) >= maximum) return;
    const Ray begin = pickBeginning();
    Particle particle;
    particle.lifetime = std::max(pick(lifetime), 1e-3f);
    particle.remaining = particle.lifetime - age;
    particle.velocity = begin.direction * pick(speed);
    particle.startSize = pick(size);
    particle.rotation = pick(rotation);
    particle.spin = pick(spin);
    // `random` can give exactly 1: with 3 colours that is index 3, which is brought back to 2.
    const std::size_t color = std::size_t(random() * float(startColors.size()));
    if (!startColors.empty()) particle.startColor = startColors[std::min(color, startColors.size() - 1)];
    particle.position = begin.origin;
    if (inWorld) {
        // A system that moves fast must not leave its particles in heaps, one for each frame.
        const float back = Time::delta > 0 ? std::min(age / Time::delta, 1.0f) : 0;
        const Vector3 now = object().position();
        // A particle born half a frame ago starts halfway back to the object's last place.
        particle.position = object().toWorld(begin.origin) + (lastPlace_.value_or(now) - now) * back;
        particle.velocity = object().rotation() * particle.velocity;
    }
    // Catches up on the flight since birth, leaving out gravity for that part of a frame.
    particle.position += particle.velocity * age;
    if (particle.remaining > 0) particles_.push_back(particle);
}

// The gradient is read at 0 at birth and 1 at the end of life. `add` keeps lifetimes at 0.001 or
// more, so its particles never divide by zero.
Color ParticleSystem::colorNow(const Particle& particle) const {
    return colorOverLifetime.keys.empty()
               ? particle.startColor
               : particle.startColor * colorOverLifetime.at(1 - particle.remaining / particle.lifetime);
}

float ParticleSystem::sizeNow(const Particle& particle) const {
    return sizeOverLifetime.empty() ? particle.startSize
                                    : particle.startSize * sizeOverLifetime(1 - particle.remaining / particle.lifetime);
}

Bounds ParticleSystem::bounds() const {
    if (particles_.empty()) return {object().position(), {}};
    const Matrix4 toWorld = inWorld ? Matrix4() : object().toWorld();
    Bounds all{toWorld.point(particles_[0].position), {}};
    float largest = 0;
    for (const Particle& particle : particles_) {
        all.include(toWorld.point(particle.position));
        largest = std::max(largest, sizeNow(particle));
    }
    // A turned quad's corner lies 0.71 of its size from the middle, so half the size would cut it
    // off.
    all.extents += Vector3::one * (largest * object().worldScale().x);
    return all;
}

void ParticleSystem::show(CameraView& view) {
    if (particles_.empty()) return;
    if (!mesh) return view.addPainted(*this);
    const Matrix4 toWorld = inWorld ? Matrix4() : object().toWorld();
    for (const Particle& particle : particles_) {
        const Quaternion tumbling = Quaternion::euler(particle.rotation, particle.rotation * 0.7f, 0);
        view.add(*mesh, materials,
                 toWorld * Matrix4::pose(particle.position, tumbling, Vector3::one * sizeNow(particle)),
                 colorNow(particle));
    }
}

void ParticleSystem::paint(Painter& painter, const Camera& camera) {
    const Material* look = material();
    const Color tint = look ? look->color() : Color::white;
    const Matrix4 toWorld = inWorld ? Matrix4() : object().toWorld();
    const float scale = 0.5f * std::fabs(object().worldScale().x);
    const Vector3 right = camera.object().right(), up = camera.object().up();
    painter.setGlow(look && look->shading == Shading::glow);
    const std::span<PaintCorner> corners = painter.quads(look ? look->texture.get() : nullptr, int(particles_.size()));
    std::size_t next = 0;
    for (const Particle& particle : particles_) {
        const float size = sizeNow(particle) * scale, angle = particle.rotation * kRadians;
        const float along = size * std::cos(angle), across = size * std::sin(angle);
        const Vector3 middle = toWorld.point(particle.position);
        // The camera's axes turned by the particle's angle: at 90 degrees `x` points along `up`
        // and `y` against `right`.
        const Vector3 x = right * along + up * across, y = up * along - right * across;
        const Pixel color(colorNow(particle) * tint);
        corners[next++] = {middle - x - y, {0, 0}, color};
        corners[next++] = {middle - x + y, {0, 1}, color};
        corners[next++] = {middle + x + y, {1, 1}, color};
        corners[next++] = {middle + x - y, {1, 0}, color};
    }
}

}  // namespace engine
