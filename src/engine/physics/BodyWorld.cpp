#include "engine/physics/BodyWorld.h"

#include <btBulletDynamicsCommon.h>

#include <algorithm>

#include "engine/core/World.h"
#include "engine/physics/BetweenSteps.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Parts.h"

namespace engine {
namespace {

/// The library wants things about as large as a box of a metre; the boxes of a toy are much smaller.
constexpr float kLarger = 16;

btVector3 toBullet(const Vector3& v) { return btVector3(v.x, v.y, v.z) * kLarger; }
btQuaternion toBullet(const Quaternion& q) { return {q.x, q.y, q.z, q.w}; }
Vector3 fromBullet(const btVector3& v) { return Vector3{v.x(), v.y(), v.z()} / kLarger; }
Quaternion fromBullet(const btQuaternion& q) { return {q.x(), q.y(), q.z(), q.w()}; }

/// The library would make room for thousands of things that touch, which takes megabytes. What goes beyond it comes
/// from the heap.
btDefaultCollisionConstructionInfo roomForAPile() {
    btDefaultCollisionConstructionInfo room;
    room.m_defaultMaxPersistentManifoldPoolSize = room.m_defaultMaxCollisionAlgorithmPoolSize = 256;
    return room;
}

}  // namespace

struct BodyWorld::Library {
    btDefaultCollisionConfiguration configuration{roomForAPile()};
    btCollisionDispatcher dispatcher{&configuration};
    btDbvtBroadphase pairs;
    btSequentialImpulseConstraintSolver solver;
    btDiscreteDynamicsWorld world{&dispatcher, &pairs, &solver, &configuration};
};

/// Only solid colliders count here.
class BodyWorld::Part : public btMotionState {
public:
    Part(Library& library, SceneObject& root, Body* body) : root(root), body(body), library_(library) {}
    ~Part() override {
        if (rigid_) library_.world.removeRigidBody(rigid_.get());
    }

    /// Takes over what the game has changed.
    void beforeStep() {
        steps_.begin();
        if (isOld || scale_ != root.worldScale() || isFree_ != shouldBeFree()) build();
        const bool moved = moves_ != root.moves();
        if (!isFree_) {
            // A body that rests must sleep: awake, it would keep all awake that lie on it. It sleeps from the second
            // step without a move, since in the first the library still sees it stop.
            rigid_->forceActivationState(moved || wasMoved_ ? ACTIVE_TAG : ISLAND_SLEEPING);
            wasMoved_ = moved;
            return;
        }
        if (moved) {
            btTransform place;
            getWorldTransform(place);
            rigid_->setCenterOfMassTransform(place);
            rigid_->setInterpolationWorldTransform(place);
            wake();
        }
        if (velocity_ != body->velocity) wake();
        rigid_->setLinearVelocity(toBullet(body->velocity));
        rigid_->setGravity(toBullet(Vector3::up * -9.81f * body->gravity));
        rigid_->setRestitution(body->bounce);
        rigid_->setFriction(body->friction);
    }
    void wake() {
        if (rigid_) rigid_->activate(true);
    }
    void afterStep() {
        if (isFree_) followLibrary();
        moves_ = root.moves();
        steps_.end();
    }

    SceneObject& root;
    const Ref<Body> body;
    std::vector<Collider*> colliders;
    bool isOld = true;  // the colliders are others than those it was built of

private:
    void followLibrary() {
        body->asleep_ = !rigid_->isActive();
        body->velocity = velocity_ = body->asleep_ ? Vector3{} : fromBullet(rigid_->getLinearVelocity());
        if (!body->asleep_) {
            const btTransform& place = rigid_->getCenterOfMassTransform();
            const Quaternion rotation = fromBullet(place.getRotation());
            root.setRotation(rotation);
            root.setPosition(fromBullet(place.getOrigin()) - rotation * middle_);
        }
    }
    bool shouldBeFree() const { return body && body->isActive() && !body->kinematic; }

    void build() {
        if (rigid_) library_.world.removeRigidBody(rigid_.get());
        isOld = false;
        scale_ = root.worldScale();
        isFree_ = shouldBeFree();
        std::vector<Shape> shapes;
        for (const Collider* each : colliders) shapes.push_back(*each->shape());
        const Quaternion back = root.rotation().inverse();
        middle_ = {};
        for (const Shape& shape : shapes) middle_ += back * (shape.center - root.position()) / float(shapes.size());

        pieces_.clear();
        whole_ = std::make_unique<btCompoundShape>();
        for (const Shape& shape : shapes) {
            if (shape.radius > 0)
                pieces_.push_back(std::make_unique<btSphereShape>(shape.radius * kLarger));
            else
                pieces_.push_back(std::make_unique<btBoxShape>(toBullet(shape.half)));
            const Vector3 place = back * (shape.center - root.position()) - middle_;
            whole_->addChildShape(btTransform(toBullet(back * shape.rotation), toBullet(place)), pieces_.back().get());
        }

        btVector3 inertia(0, 0, 0);
        const float mass = isFree_ ? std::max(body->mass, 1e-3f) : 0;
        if (isFree_) whole_->calculateLocalInertia(mass, inertia);
        rigid_ =
            std::make_unique<btRigidBody>(btRigidBody::btRigidBodyConstructionInfo(mass, this, whole_.get(), inertia));
        if (!isFree_) {
            rigid_->setCollisionFlags(btCollisionObject::CF_KINEMATIC_OBJECT);
            rigid_->setRestitution(1);  // the free body decides how things bounce
            rigid_->setFriction(1);
        }
        const int layer = colliders.front()->object().layer();
        library_.world.addRigidBody(rigid_.get(), int(1u << layer), int(Layers::current().metBy(layer).bits));
        moves_ = root.moves();
        wasMoved_ = true;
    }

    void getWorldTransform(btTransform& place) const override {
        const Quaternion rotation = root.rotation();
        place = btTransform(toBullet(rotation), toBullet(root.position() + rotation * middle_));
    }
    void setWorldTransform(const btTransform&) override {}  // afterStep does

    Library& library_;
    std::vector<std::unique_ptr<btCollisionShape>> pieces_;
    std::unique_ptr<btCompoundShape> whole_;
    std::unique_ptr<btRigidBody> rigid_;
    bool isFree_ = false, wasMoved_ = true;
    std::uint32_t moves_ = 0;  // of the object, when the library was last told
    BodySteps steps_{root, moves_};
    Vector3 scale_, velocity_;
    Vector3 middle_;  // of all shapes, in the object's unscaled space: there lies the weight
};

BodyWorld::BodyWorld() : library_(std::make_unique<Library>()) {}
BodyWorld::~BodyWorld() = default;

void BodyWorld::add(Collider& solid) {
    addToParts<Body>(parts_, solid,
                     [this](SceneObject& root, Body* body) { return std::make_unique<Part>(*library_, root, body); });
}

void BodyWorld::remove(Collider& collider) {
    if (!removeFromParts(parts_, collider)) return;
    for (const auto& each : parts_) each->wake();  // others may have lain on it
}

void BodyWorld::bodyCame(Body& body) {
    for (Collider* each : body.object().componentsBelow<Collider>())
        if (each->solid && each->isActive()) remove(*each), add(*each);
}

void BodyWorld::step() {
    if (parts_.empty()) return;
    for (const auto& part : parts_) part->beforeStep();
    constexpr int kPieces = 4;  // what is small against its speed sinks into others in a whole step
    library_->world.stepSimulation(Time::kStep, kPieces, Time::kStep / kPieces);
    for (const auto& part : parts_) part->afterStep();
}

}  // namespace engine
