/*
 * Lets Box2D move the flat bodies and tells colliders what they bumped into. Each part owns one
 * Box2D body, with a fixture for each collider that is thick enough. In a step the parts first
 * take over what the game has changed, then the library runs in four pieces, then the parts write
 * places and speeds back to the objects. Contacts are only noted while the library runs, and told
 * once everything has its new place.
 */
#include "engine/physics/Physics2D.h"

#include <box2d/box2d.h>

#include <algorithm>

#include "engine/physics/BetweenSteps.h"
#include "engine/physics/Body2D.h"
#include "engine/physics/Collider2D.h"
#include "engine/physics/Parts.h"
#include "engine/physics/Telling.h"

namespace engine {
namespace {

constexpr float kPixels = 100;  // in a metre of the library, which wants things of about that size
constexpr float kThinnest = 0.5f / kPixels;

b2Vec2 toBox2D(Vector2 pixels) { return {pixels.x / kPixels, pixels.y / kPixels}; }
Vector2 fromBox2D(const b2Vec2& metres) { return {metres.x * kPixels, metres.y * kPixels}; }
Vector2 flat(const Vector3& v) { return {v.x, v.y}; }

// Reads back the pointer that `Part::build` stored in the fixture.
Collider2D& colliderOf(b2Fixture* fixture) { return *reinterpret_cast<Collider2D*>(fixture->GetUserData().pointer); }

}  // namespace

// The library's world, without gravity of its own since `Part::fall` sees to that, and the
// listener and filter it calls back.
struct Physics2D::Library : b2ContactListener, b2ContactFilter {
    Library() {
        world.SetContactListener(this);
        world.SetContactFilter(this);
    }
    // Takes the place of Box2D's own filter bits, so the engine's layers alone decide.
    bool ShouldCollide(b2Fixture* a, b2Fixture* b) override {
        return Layers::current().metBy(colliderOf(a).object().layer()).has(colliderOf(b).object().layer());
    }
    void BeginContact(b2Contact* contact) override {
        // Only noted, because the world is locked during its step and a hook may want to change
        // it.
        began.emplace_back(colliderOf(contact->GetFixtureA()), colliderOf(contact->GetFixtureB()));
    }

    b2World world{{0, 0}};
    std::vector<std::pair<Ref<Collider2D>, Ref<Collider2D>>> began;
};

struct Physics2D::Part {
    Part(b2World& world, SceneObject& root, Body2D* body) : root(root), body(body) {
        const b2BodyDef definition;
        inWorld = world.CreateBody(&definition);
    }
    // Destroys the fixtures along with the body, so the world must outlive its parts.
    ~Part() { inWorld->GetWorld()->DestroyBody(inWorld); }

    bool isFree() const { return body && body->isActive() && !body->kinematic; }
    float angle() const { return root.eulerAngles().z * kRadians; }

    // Makes all fixtures anew from the colliders as they stand now.
    void build() {
        while (b2Fixture* old = inWorld->GetFixtureList()) inWorld->DestroyFixture(old);
        scale = root.worldScale();
        isOld = false;
        for (Collider2D* each : colliders) {
            const Collider2D::Outline outline = each->outline();
            std::vector<b2Vec2> points;
            for (const Vector2 point : outline.points) {
                // Undoes the root's rotation and position but not its scale, because a Box2D body
                // has none. The scale is thus baked into the points, and a change of it calls for
                // a new build.
                const Vector3 inRoot =
                    root.rotation().inverse() * (each->object().toWorld({point.x, point.y, 0}) - root.position());
                points.push_back(toBox2D(flat(inRoot)));
            }
            const Vector3 size = absolute(each->object().worldScale());
            b2CircleShape circle;
            b2PolygonShape polygon;
            b2FixtureDef definition;
            if (outline.radius > 0) {
                circle.m_p = points[0];
                // A circle cannot become an ellipse, so the larger scale counts: radius 50 under
                // scale (2, 1) gives 50 * 2 / 100 = 1 metre.
                circle.m_radius = outline.radius * std::max(size.x, size.y) / kPixels;
                definition.shape = &circle;
            } else {
                // The library gives up on what is thinner than half a pixel; a panel may well grow out of nothing.
                if (b2Distance(points[0], points[1]) < kThinnest || b2Distance(points[1], points[2]) < kThinnest)
                    continue;
                polygon.Set(points.data(), int(points.size()));
                definition.shape = &polygon;
            }
            definition.userData.pointer = reinterpret_cast<std::uintptr_t>(each);
            definition.isSensor = each->letsPass;
            definition.restitution = each->bounce;
            // By default Box2D swallows the bounce of slow hits; at 0 they bounce too.
            definition.restitutionThreshold = 0;
            definition.friction = each->friction;
            definition.density = 1;
            // The library copies the shape, so the local ones may go.
            inWorld->CreateFixture(&definition);
        }
    }

    /// Takes over what the game has changed.
    void beforeStep() {
        steps.begin();
        // Must be asked before `build`, which adds the fixtures.
        const bool isNew = inWorld->GetFixtureList() == nullptr;
        if (isOld || scale != root.worldScale()) build();
        const b2BodyType type = isFree() ? b2_dynamicBody : body ? b2_kinematicBody : b2_staticBody;
        if (inWorld->GetType() != type) inWorld->SetType(type);
        const Vector2 place = flat(root.position()), before = fromBox2D(inWorld->GetPosition());
        // A kinematic body starts from its last place with the speed that brings it to the new one
        // within this step, so that it pushes what is in its way instead of jumping into it. Its
        // angle is set at once.
        if (type == b2_kinematicBody && !isNew) {
            inWorld->SetTransform(toBox2D(before), angle());
            // Others are placed only when new or when the game moved them since `afterStep`;
            // otherwise the library's own position goes on.
            inWorld->SetLinearVelocity(toBox2D((place - before) / Time::kStep));
        } else if (isNew || moves != root.moves()) {
            inWorld->SetTransform(toBox2D(place), angle());
        }
        // The speeds are taken from the body each time, so whatever the game wrote there counts.
        if (type != b2_dynamicBody) return;
        inWorld->SetLinearVelocity(toBox2D(body->velocity));
        inWorld->SetAngularVelocity(body->angularVelocity * kRadians);
    }
    /// The library lets things fall for a whole piece of time before it moves them. Half before and half after it, a
    /// bounce gives back just what it took; otherwise a ball would rise higher each time.
    void fall(float seconds) {
        // The 9.81 is in pixels here: only a gravityScale of 100 makes it 9.81 metres for the
        // library.
        if (isFree())
            inWorld->SetLinearVelocity(inWorld->GetLinearVelocity() -
                                       toBox2D({0, 9.81f * body->gravityScale * seconds}));
    }
    void afterStep() {
        // Puts it exactly where the game has it, so that rounding in the library cannot add up.
        if (inWorld->GetType() == b2_kinematicBody) inWorld->SetTransform(toBox2D(flat(root.position())), angle());
        if (inWorld->GetType() == b2_dynamicBody) {
            const Vector2 place = fromBox2D(inWorld->GetPosition());
            // The library knows nothing of depth, so z is kept.
            root.setPosition({place.x, place.y, root.position().z});
            root.setRotation(Quaternion::euler(0, 0, inWorld->GetAngle() * kDegrees));
            body->velocity = fromBox2D(inWorld->GetLinearVelocity());
            body->angularVelocity = inWorld->GetAngularVelocity() * kDegrees;
        }
        // Read after the writes above, so that they are not taken for a move by the game in the
        // next step.
        moves = root.moves();
        steps.end();
    }

    SceneObject& root;
    Ref<Body2D> body;
    std::vector<Collider2D*> colliders;
    b2Body* inWorld;
    bool isOld = true;  // the colliders are others than those it was built of
    Vector3 scale;
    std::uint32_t moves = 0;
    BodySteps steps{root, moves};
};

Physics2D::Physics2D() : library_(std::make_unique<Library>()) {}
Physics2D::~Physics2D() = default;

void Physics2D::add(Collider2D& collider) {
    addToParts<Body2D>(parts_, collider, [this](SceneObject& root, Body2D* body) {
        return std::make_unique<Part>(library_->world, root, body);
    });
}

void Physics2D::remove(Collider2D& collider) { removeFromParts(parts_, collider); }

// Taking each active collider out and adding it again sorts it into the part of the body that is
// above it now.
void Physics2D::bodyCame(Body2D& body) {
    for (Collider2D* each : body.object().componentsBelow<Collider2D>())
        if (each->isActive()) remove(*each), add(*each);
}

void Physics2D::step() {
    if (parts_.empty()) return;
    for (const auto& part : parts_) part->beforeStep();
    constexpr int kPieces = 4;
    constexpr float kPiece = Time::kStep / kPieces;
    for (int i = 0; i < kPieces; ++i) {
        // Half a piece before and half after, in four pieces, adds up to exactly one step of
        // falling.
        for (const auto& part : parts_) part->fall(kPiece / 2);
        // 8 rounds for the speeds and 3 for the positions.
        library_->world.Step(kPiece, 8, 3);
        for (const auto& part : parts_) part->fall(kPiece / 2);
    }
    for (const auto& part : parts_) part->afterStep();
    tellContacts();
}

void Physics2D::tellContacts() {
    // Takes the list out, which leaves an empty one for the next step.
    for (const auto& [a, b] : std::exchange(library_->began, {})) {
        Collider2D *one = a, *other = b;
        // A hook called earlier in this loop may have switched one of them off.
        if (!one || !other || !one->isActive() || !other->isActive()) continue;
        const auto bodyOf = [](const Collider2D& collider) { return collider.object().componentAbove<Body2D>(); };
        // Box2D makes no contacts within one body, so unlike in `Physics::tell` the two bodies
        // need no comparing.
        tellSide(*one, bodyOf(*one), &Component::contactBegan2D, *other);
        tellSide(*other, bodyOf(*other), &Component::contactBegan2D, *one);
    }
}

}  // namespace engine
