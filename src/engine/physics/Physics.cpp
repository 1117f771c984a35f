/*
 * Keeps the colliders that are on, tells them each step whom they touch, and answers rays. A step
 * first moves the bodies, then gathers the touching pairs and compares them with those of the step
 * before. Pairs are recognised by the visit numbers of both colliders, which change with each
 * switching on, so a collider that was off in between counts as a new one.
 */
#include "engine/physics/Physics.h"

#include <algorithm>

#include "engine/physics/Body.h"
#include "engine/physics/BodyWorld.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Telling.h"

namespace engine {

Physics::Physics() = default;
Physics::~Physics() = default;

// A collider that was on before still has its place; otherwise a place given back by `forget` is
// used before the list grows.
void Physics::switchOn(Collider& collider) {
    if (collider.place_ < 0 && freePlaces_.empty()) {
        collider.place_ = int(active_.size());
        active_.push_back(nullptr);
    } else if (collider.place_ < 0) {
        collider.place_ = freePlaces_.back();
        freePlaces_.pop_back();
    }
    active_[std::size_t(collider.place_)] = &collider;
    // Counted up before use, so the first visit is 1 and 0 stays free to mean off.
    collider.visit_ = ++visits_;
    if (!collider.solid || !collider.shape()) return;
    if (!bodies_) bodies_ = std::make_unique<BodyWorld>();
    bodies_->add(collider);
}

// The collider must have been on before, as its place is used as an index.
void Physics::switchOff(Collider& collider) {
    active_[std::size_t(collider.place_)] = nullptr;
    collider.visit_ = 0;
    if (bodies_) bodies_->remove(collider);
}

// Needs `switchOff` first, which empties the place; here it is only released for others. One that
// was never on has none.
void Physics::forget(Collider& collider) {
    if (collider.place_ >= 0) freePlaces_.push_back(std::exchange(collider.place_, -1));
}

void Physics::bodyCame(Body& body) {
    if (bodies_) bodies_->bodyCame(body);
}

// --- Contacts

void Physics::step() {
    if (bodies_) bodies_->step();
    findContacts();
    tellContacts();
}

void Physics::findContacts() {
    const Layers& layers = Layers::current();
    finder_.clear();
    skipper_.forEach(active_, [&](Collider& each) {
        const int layer = each.object().layer();
        if (layers.metBy(layer).bits) finder_.add(each, layer);
    });
    found_.clear();
    for (auto [a, b] : finder_.find(layers)) {
        // A body hears of its colliders, and may be anywhere above them.
        const unsigned heard = a->object().hooksHereAndAbove() | b->object().hooksHereAndAbove();
        if (!(heard & (kContactBegan | kContactStays | kContactEnded))) continue;
        const std::optional<Shape> one = a->shape(), other = b->shape();
        if (!one || !other || !one->touches(*other)) continue;
        // The older visit comes first, so visits 3 and 7 make the same key whichever way round the
        // finder gives the pair.
        if (a->visit_ > b->visit_) std::swap(a, b);
        found_.push_back({visitsOf(*a, *b), a, b, heard});
    }
    // `tellContacts` walks through both lists side by side and needs them in the same order.
    std::sort(found_.begin(), found_.end(),
              [](const Contact& one, const Contact& other) { return one.visits < other.visits; });
}

void Physics::tellContacts() {
    news_.clear();
    const auto note = [this](const Contact& contact, Hook hook) {
        // A contact that lost a collider since is dropped here, which is why switching off ends it
        // without a word.
        if (!(contact.heard & hook) || !contact.isKept()) return;
        news_.emplace_back(&contact, hook);
        hearers_.add(contact.a->object());
        hearers_.add(contact.b->object());
    };
    auto before = touching_.begin();
    for (const Contact& contact : found_) {
        // With 3|7 and 4|5 before and 3|7 and 6|8 now, 3|7 stays, 4|5 has ended because it is
        // passed over, and 6|8 begins.
        for (; before != touching_.end() && before->visits < contact.visits; ++before) note(*before, kContactEnded);
        const bool known = before != touching_.end() && before->visits == contact.visits;
        if (known) ++before;
        note(contact, known ? kContactStays : kContactBegan);
    }
    for (; before != touching_.end(); ++before) note(*before, kContactEnded);

    hearers_.fetchAhead();
    for (const auto& [contact, hook] : news_) tell(*contact, hook);
    // Only after the telling, because `news_` points into both lists.
    touching_.swap(found_);
}

std::uint64_t Physics::visitsOf(const Collider& a, const Collider& b) {
    return std::uint64_t(a.visit_) << 32 | b.visit_;
}

// A collider that is off has visit 0, and one switched on again has a new number, so neither fits
// the stored key.
bool Physics::Contact::isKept() const { return a && b && visitsOf(*a, *b) == visits; }

void Physics::tell(const Contact& contact, Hook hook) {
    // Asked again, since a hook called just before may have switched one of them off.
    if (!contact.isKept()) return;
    Collider &a = *contact.a, &b = *contact.b;
    const Body *bodyOfA = a.object().componentAbove<Body>(), *bodyOfB = b.object().componentAbove<Body>();
    // Colliders of one body do not tell each other.
    if (bodyOfA && bodyOfA == bodyOfB) return;
    const auto what = hook == kContactBegan   ? &Component::contactBegan
                      : hook == kContactStays ? &Component::contactStays
                                              : &Component::contactEnded;
    tellSide(a, bodyOfA, what, b);
    tellSide(b, bodyOfB, what, a);
}

// --- Rays

std::optional<RayHit> Physics::nearest(const Ray& ray, float distance, LayerMask layers) const {
    std::optional<RayHit> nearest;
    for (const Collider* each : active_) {
        if (!each || !layers.has(each->object().layer())) continue;
        // Each hit shortens the ray for the colliders after it.
        if (auto hit = each->hit(ray, nearest ? nearest->distance : distance)) nearest = hit;
    }
    return nearest;
}

std::vector<RayHit> Physics::all(const Ray& ray, float distance, LayerMask layers) const {
    std::vector<RayHit> hits;
    for (const Collider* each : active_) {
        if (!each || !layers.has(each->object().layer())) continue;
        if (const auto hit = each->hit(ray, distance)) hits.push_back(*hit);
    }
    // Hits at equal distance stay in the order of `active_`.
    std::stable_sort(hits.begin(), hits.end(),
                     [](const RayHit& a, const RayHit& b) { return a.distance < b.distance; });
    return hits;
}

}  // namespace engine
