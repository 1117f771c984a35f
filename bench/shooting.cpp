// What a frame costs when hundreds of enemies fly through thousands of bullets, with everything that the game does it
// with: blueprints, scene objects, components, a pool, volumes, notifications.
// Usage: shooting ENEMIES BULLETS FRAMES; prints the CPU time of a frame. Fails if frames allocate memory.
//
// The field is 160 wide and 90 high. Enemies sway to the right; after five hits one dies and a new one comes. Bullets
// rise from the lower edge; those that have hit or left the field are fired again at once.
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <ctime>

#include "Allocations.h"
#include "engine/core/World.h"
#include "engine/data/Assets.h"
#include "engine/physics/Collider.h"
#include "foundation/NotificationServer.h"
#include "foundation/pools/ActorObjectPool.h"

namespace game {
namespace {

constexpr double kWidth = 160;
constexpr float kHeight = 90;

double fraction(double value) { return value - std::floor(value); }

class Enemy : public Component {
public:
    static inline long places = 0, deaths = 0;

    void hit() {
        if (health_ == 0 || --health_ > 0) return;
        ++deaths;
        NotificationServer::instance().postNotification("EnemyDidDieNotification", *this);
    }
    void update() override {
        if (health_ == 0) {
            ++places;
            x_ = phase_ = kWidth * fraction(double(places) * 0.7548776662466927);
            y_ = 45 + 40 * fraction(double(places) * 0.5698402909980532);
            health_ = 5;
        } else {
            x_ += 0.2;
            if (x_ >= kWidth) x_ -= kWidth;
            phase_ += 0.05;
        }
        object().setPosition({float(x_), float(y_ + 4 * std::sin(phase_)), 0});
    }

private:
    int health_ = 0;
    double x_ = 0, y_ = 0, phase_ = 0;
};
COMPONENT(Enemy) {}

class Dart : public ActorThatPools {
public:
    static inline long shots = 0, hits = 0;
    static inline int inFlight = 0;

    void fire(double y) {
        object().setPosition({float(kWidth * fraction(double(++shots) * 0.6180339887498949)), float(y), 0});
        isSpent_ = false;
        ++inFlight;
    }
    void contactBegan(Collider& other) override {
        ++hits;
        isSpent_ = true;
        other.object().component<Enemy>()->hit();
    }
    void update() override {
        const Vector3 position = object().position();
        if (isSpent_ || position.y >= kHeight) {
            --inFlight;
            returnSelfToPool();
        } else {
            object().setPosition(position + Vector3{0, 0.5f, 0});
        }
    }

private:
    bool isSpent_ = false;
};
COMPONENT(Dart) { BASE(ActorThatPools); }

/// Keeps all bullets in flight.
class Gun : public Component {
public:
    int bullets = 0;
    Ref<SceneObject> shot;

    void start() override {
        for (int i = 0; i < bullets; ++i) fire(-double(kHeight) * i / bullets);
    }
    void lateUpdate() override {
        while (Dart::inFlight < bullets) fire(0);
    }

private:
    void fire(double y) { pool_.nextObjectThatMatches(shot)->component<Dart>()->fire(y); }

    ActorObjectPool pool_;
};
COMPONENT(Gun) {
    FIELD(bullets);
    FIELD(shot);
}

class Mourner : public Component {
public:
    static inline long heard = 0;

    void created() override {
        NotificationServer::instance().addObserver(*this, "EnemyDidDieNotification", &Mourner::enemyDidDie);
    }
    void enemyDidDie() { ++heard; }
};
COMPONENT(Mourner) {}

constexpr const char* kContent = R"(
blueprint Enemy
    layer enemies
    Enemy
    BoxCollider
        size 2 2 2
blueprint Dart
    layer bullets
    Dart
    BoxCollider
        size 0.25 0.5 0.25
)";

int run(int enemies, int bullets, int frames) {
    constexpr int kWarmUp = 180, kMourners = 10;
    World world;
    world.layers.read(Outline::parse("enemies\nbullets\n    meets enemies\n", "layers"));
    Assets::current().read(kContent, "shooting");
    for (int i = 0; i < kMourners; ++i) world.add("Mourner").add<Mourner>();
    for (int i = 0; i < enemies; ++i) instantiate("Enemy");
    Gun& gun = world.add("Gun").add<Gun>();
    gun.bullets = bullets;
    gun.shot = Assets::current().blueprint("Dart");

    world.frame(0);  // no time for contacts before everything has its place
    for (int i = 1; i < kWarmUp; ++i) world.frame(Time::kStep);
    const std::clock_t start = std::clock();
    allocations = 0;
    for (int i = 0; i < frames; ++i) world.frame(Time::kStep);
    const double ms = 1000.0 * double(std::clock() - start) / CLOCKS_PER_SEC / frames;
    std::printf("hits=%ld deaths=%ld heard=%ld ms=%.4f\n", Dart::hits, Enemy::deaths, Mourner::heard, ms);
    if (allocations * 50 < frames) return 0;  // a list that grows now and then is no harm
    std::fprintf(stderr, "%ld allocations in %d frames\n", allocations, frames);
    return 1;
}

}  // namespace
}  // namespace game

int main(int count, char** arguments) {
    if (count != 4) {
        std::fputs("usage: shooting ENEMIES BULLETS FRAMES\n", stderr);
        return 2;
    }
    return game::run(std::atoi(arguments[1]), std::atoi(arguments[2]), std::atoi(arguments[3]));
}
