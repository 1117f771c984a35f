#include "engine/physics/BodyWorld.h"

#include <btBulletDynamicsCommon.h>

#include <algorithm>

#include "engine/core/World.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"

namespace engine {
namespace {

/// The library wants things about as large as a box of a metre; the boxes of a toy are much smaller.
constexpr float kLarger = 16;

btVector3 toBullet(const Vector3& v) { return btVector3(v.x, v.y, v.z) * kLarger; }
btQuaternion toBullet(const Quaternion& q) { return {q.x, q.y, q.z, q.w}; }
Vector3 fromBullet(const btVector3& v) { return Vector3{v.x(), v.y(), v.z()} / kLarger; }
Quaternion fromBullet(const btQuaternion& q) { return {q.x(), q.y(), q.z(), q.w()}; }

}  // namespace

struct BodyWorld::Library {
    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher{&configuration};
    btDbvtBroadphase pairs;
    btSequentialImpulseConstraintSolver solver;
    btDiscreteDynamicsWorld world{&dispatcher, &pairs, &solver, &configuration};
};

/// What moves as one: a body with its solid colliders, or a solid collider that has none.
class BodyWorld::Part : public btMotionState {
public:
    Part(Library& library, SceneObject& root, Body* body, std::vector<Collider*> colliders)
        : colliders(std::move(colliders)), root_(root), body_(body), library_(library) {
        build();
    }
    ~Part() override { library_.world.removeRigidBody(rigid_.get()); }

    bool is(const SceneObject& object, const Body* body, const std::vector<Collider*>& solids) const {
        return &root_ == &object && body_ == body && colliders == solids;
    }
    /// Takes over what the game has changed.
    void beforeStep() {
        if (scale_ != root_.worldScale() || isFree_ != shouldBeFree()) {
            library_.world.removeRigidBody(rigid_.get());
            build();
        }
        const bool moved = moves_ != root_.moves();
        if (!isFree_) {
            // One that rests must sleep: awake, it would keep all awake that lie on it. It stops a step after its last move.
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
        if (velocity_ != body_->velocity) wake();
        rigid_->setLinearVelocity(toBullet(body_->velocity));
        rigid_->setGravity(toBullet(Vector3::up * -9.81f * body_->gravity));
        rigid_->setRestitution(body_->bounce);
        rigid_->setFriction(body_->friction);
    }
    void wake() { rigid_->activate(true); }
    void afterStep() {
        if (!isFree_) return void(moves_ = root_.moves());
        body_->asleep_ = !rigid_->isActive();
        body_->velocity = velocity_ = body_->asleep_ ? Vector3{} : fromBullet(rigid_->getLinearVelocity());
        if (!body_->asleep_) {
            const btTransform& place = rigid_->getCenterOfMassTransform();
            const Quaternion rotation = fromBullet(place.getRotation());
            root_.setRotation(rotation);
            root_.setPosition(fromBullet(place.getOrigin()) - rotation * middle_);
        }
        moves_ = root_.moves();
    }

    const std::vector<Collider*> colliders;

private:
    bool shouldBeFree() const { return body_ && body_->isActive() && !body_->kinematic; }

    void build() {
        scale_ = root_.worldScale();
        isFree_ = shouldBeFree();
        std::vector<Shape> shapes;
        for (const Collider* each : colliders) shapes.push_back(*each->shape());
        const Quaternion back = root_.rotation().inverse();
        middle_ = {};
        for (const Shape& shape : shapes) middle_ += back * (shape.center - root_.position()) / float(shapes.size());

        pieces_.clear();
        whole_ = std::make_unique<btCompoundShape>();
        for (const Shape& shape : shapes) {
            if (shape.radius > 0) pieces_.push_back(std::make_unique<btSphereShape>(shape.radius * kLarger));
            else pieces_.push_back(std::make_unique<btBoxShape>(toBullet(shape.half)));
            const Vector3 place = back * (shape.center - root_.position()) - middle_;
            whole_->addChildShape(btTransform(toBullet(back * shape.rotation), toBullet(place)), pieces_.back().get());
        }

        btVector3 inertia(0, 0, 0);
        const float mass = isFree_ ? std::max(body_->mass, 1e-3f) : 0;
        if (isFree_) whole_->calculateLocalInertia(mass, inertia);
        rigid_ = std::make_unique<btRigidBody>(btRigidBody::btRigidBodyConstructionInfo(mass, this, whole_.get(), inertia));
        if (!isFree_) {
            rigid_->setCollisionFlags(btCollisionObject::CF_KINEMATIC_OBJECT);
            rigid_->setRestitution(1);  // how a bounce goes is for the free one to say
            rigid_->setFriction(1);
        }
        const int layer = colliders.front()->object().layer();
        library_.world.addRigidBody(rigid_.get(), int(1u << layer), int(Layers::current().metBy(layer).bits));
        moves_ = root_.moves();
        wasMoved_ = true;
    }

    void getWorldTransform(btTransform& place) const override {
        const Quaternion rotation = root_.rotation();
        place = btTransform(toBullet(rotation), toBullet(root_.position() + rotation * middle_));
    }
    void setWorldTransform(const btTransform&) override {}  // afterStep does

    SceneObject& root_;
    Ref<Body> body_;
    Library& library_;
    std::vector<std::unique_ptr<btCollisionShape>> pieces_;
    std::unique_ptr<btCompoundShape> whole_;
    std::unique_ptr<btRigidBody> rigid_;
    bool isFree_ = false, wasMoved_ = true;
    std::uint32_t moves_ = 0;  // of the object, when the library was last told
    Vector3 scale_, velocity_;
    Vector3 middle_;  // of all shapes, in the object's unscaled space: there lies the weight
};

BodyWorld::BodyWorld() : library_(std::make_unique<Library>()) {}
BodyWorld::~BodyWorld() = default;

void BodyWorld::add(Collider& solid) {
    solids_.push_back(&solid);
    changed_ = true;
}

void BodyWorld::remove(Collider& collider) {
    if (std::erase(solids_, &collider) == 0) return;
    // At once: the part leads to the collider.
    std::erase_if(parts_, [&](const auto& part) { return std::ranges::count(part->colliders, &collider) > 0; });
    changed_ = true;
}

void BodyWorld::regroup() {
    changed_ = false;
    struct Group {
        SceneObject* root;
        Body* body;
        std::vector<Collider*> colliders;
    };
    std::vector<Group> groups;
    for (Collider* each : solids_) {
        Body* body = each->object().componentAbove<Body>();
        SceneObject* root = body ? &body->object() : &each->object();
        auto group = std::ranges::find(groups, root, &Group::root);
        if (group == groups.end()) group = groups.insert(group, {root, body, {}});
        group->colliders.push_back(each);
    }
    std::vector<std::unique_ptr<Part>> before;
    before.swap(parts_);
    for (Group& group : groups) {
        const auto same = [&](const auto& part) { return part && part->is(*group.root, group.body, group.colliders); };
        const auto old = std::ranges::find_if(before, same);
        if (old != before.end()) parts_.push_back(std::move(*old));
        else parts_.push_back(std::make_unique<Part>(*library_, *group.root, group.body, std::move(group.colliders)));
    }
    for (const auto& part : parts_) part->wake();  // they may have lain on what is gone
}

void BodyWorld::step() {
    if (changed_) regroup();
    if (parts_.empty()) return;
    for (const auto& part : parts_) part->beforeStep();
    constexpr int kPieces = 4;  // what is small against its speed sinks into others in a whole step
    library_->world.stepSimulation(Time::kStep, kPieces, Time::kStep / kPieces);
    for (const auto& part : parts_) part->afterStep();
}

}  // namespace engine
