/*
 * Keeps a tree of objects whose world poses are worked out when somebody asks. Reading a pose or
 * plainness caches it and marks the objects above as watched; a later move travels down through
 * the marked objects, clears their marks and makes the caches on its way old. A change of parent
 * goes through detach and attach, which keep the sibling lists in step with the parent pointer,
 * and ends by settling whether the object is active. Messages go to an object's components, and
 * from there down or up the tree.
 */
#include "engine/core/SceneObject.h"

#include <algorithm>

#include "engine/core/World.h"

namespace engine {

SceneObject::~SceneObject() = default;

World& SceneObject::world() const { return World::current(); }

bool SceneObject::workOutPlain() const {
    // Needed before the answer is cached: without the marks a later move above would not reach
    // this object, and the old answer would stay.
    watchAbove();
    plainIsOld_ = false;
    return plain_ = local_.position == Vector3::zero && local_.scale == Vector3::one &&
                    local_.rotation == Quaternion::identity && hasPlainParent();
}

const SceneObject::Pose& SceneObject::poseBelowParent() const {
    if (poseIsOld_) {
        watchAbove();
        const Pose& above = parent_->pose();
        // Scale, then turn, then shift: under an unturned parent at x = 1 with scale 2, a local x
        // of 3 lands at 1 + 2 * 3 = 7.
        belowParent_ = {above.position + above.rotation * scaled(above.scale, local_.position),
                        above.rotation * local_.rotation, scaled(above.scale, local_.scale)};
        poseIsOld_ = false;
    }
    return belowParent_;
}

void SceneObject::watchAbove() const {
    // May stop at the first watched object, because whatever stands above a watched one is watched
    // too.
    for (const SceneObject* each = parent_; each && !each->isWatched_; each = each->parent_) each->isWatched_ = true;
}

void SceneObject::tellChildrenOfMove() {
    isWatched_ = false;
    for (SceneObject* child : children_) child->moved();
}

Matrix4 SceneObject::toWorld() const {
    const Pose& place = pose();
    return Matrix4::pose(place.position, place.rotation, place.scale);
}

Vector3 SceneObject::toWorld(const Vector3& point) const {
    const Pose& place = pose();
    if (point == Vector3::zero) return place.position;
    return place.position + place.rotation * scaled(place.scale, point);
}

Bounds SceneObject::worldBounds(const Bounds& box) const {
    const auto& [position, turn, scale] = pose();
    // A negative scale mirrors the center but must not make the extents negative.
    const Vector3 center = scaled(scale, box.center), extents = absolute(scaled(scale, box.extents));
    if (turn == Quaternion::identity) return {position + center, extents};
    const auto [right, up, forward] = turn.axes();
    // A quarter turn about z lays right along y and up along x, so extents of (1, 2, 3) become (2,
    // 1, 3).
    return {position + right * center.x + up * center.y + forward * center.z,
            absolute(right) * extents.x + absolute(up) * extents.y + absolute(forward) * extents.z};
}

Vector3 SceneObject::toLocal(const Vector3& point) const {
    const Pose& place = pose();
    const Vector3 turned = place.rotation.inverse() * (point - place.position);
    // Undoes toWorld in reverse order: with position 1 and scale 2, the point 7 gives (7 - 1) / 2
    // = 3. An axis scaled to 0 yields 0 instead of a division by zero.
    const auto divide = [](float value, float scale) { return scale == 0 ? 0 : value / scale; };
    return {divide(turned.x, place.scale.x), divide(turned.y, place.scale.y), divide(turned.z, place.scale.z)};
}

void SceneObject::setRotation(const Quaternion& rotation) {
    // The world rotation is the parent's times the local one, so the parent's inverse has to stand
    // in front.
    setLocalRotation(hasPlainParent() ? rotation : parent_->rotation().inverse() * rotation);
}

void SceneObject::lookAt(const Vector3& point, const Vector3& up) {
    const Vector3 way = point - position();
    if (way.normalized() != Vector3::zero) setRotation(Quaternion::look(way, up));
}

std::vector<SceneObject*>& SceneObject::siblings() const {
    return parent_ ? parent_->children_ : blueprint_ ? world().blueprints_ : world().topLevel_;
}

void SceneObject::attach(SceneObject* parent, std::size_t index) {
    // Set before siblings() is called, which picks the list by parent_. An index past the end
    // means the end.
    parent_ = parent;
    std::vector<SceneObject*>& row = siblings();
    row.insert(row.begin() + std::ptrdiff_t(std::min(index, row.size())), this);
    moved();
}

void SceneObject::detach() {
    std::vector<SceneObject*>& row = siblings();
    if (const auto place = std::find(row.begin(), row.end(), this); place != row.end()) row.erase(place);
}

void SceneObject::setParent(SceneObject* parent, bool keepWorldPlace) {
    // An object that already has this parent keeps its index too.
    if (parent == parent_) return;
    if (parent && parent->isBelow(*this)) throw std::invalid_argument("an object cannot stand below itself: " + path());
    // A copy, not a reference: attaching and the setters below change what pose() refers to.
    const Pose place = pose();
    detach();
    attach(parent, std::size_t(-1));
    if (keepWorldPlace) {
        setPosition(place.position);
        setRotation(place.rotation);
        const Vector3 above = parent ? parent->worldScale() : Vector3::one;
        // A world scale of 2 below a parent of scale 4 becomes 0.5 locally. Where the parent's
        // scale is 0, the world value is taken over as it is.
        const auto divide = [](float value, float scale) { return scale == 0 ? value : value / scale; };
        setLocalScale({divide(place.scale.x, above.x), divide(place.scale.y, above.y), divide(place.scale.z, above.z)});
    }
    updateActivity();
}

int SceneObject::childIndex() const { return int(std::ranges::find(siblings(), this) - siblings().begin()); }

void SceneObject::setChildIndex(int index) {
    // Taken out first, so the index counts the others: in A, B, C, moving A to 1 gives B, A, C,
    // and an index of 9 is clamped to 2, the end.
    detach();
    siblings().insert(siblings().begin() + std::clamp(index, 0, int(siblings().size())), this);
}

bool SceneObject::isBelow(const SceneObject& other) const {
    for (const SceneObject* each = this; each; each = each->parent_)
        if (each == &other) return true;
    return false;
}

Ref<SceneObject> SceneObject::find(std::string_view path) const {
    if (path.starts_with('/')) return world().find(path.substr(1));
    SceneObject* at = const_cast<SceneObject*>(this);
    while (at && !path.empty()) {
        const std::string_view step = path.substr(0, path.find('/'));
        // Drops the step and its slash: "Gun/Muzzle" leaves "Muzzle". The last step has no slash,
        // hence the minimum.
        path.remove_prefix(std::min(path.size(), step.size() + 1));
        if (step == "." || step.empty()) continue;
        if (step == "..") {
            at = at->parent_;
            continue;
        }
        const auto& below = at->children_;
        const auto child =
            std::find_if(below.begin(), below.end(), [&](SceneObject* each) { return each->name == step; });
        // Among children of the same name the first wins; null ends the loop and is the result.
        at = child == below.end() ? nullptr : *child;
    }
    return at;
}

std::string SceneObject::path() const { return (parent_ ? parent_->path() : std::string()) + "/" + name; }

void SceneObject::setActive(bool active) {
    if (activeSelf_ == active) return;
    activeSelf_ = active;
    updateActivity();
}

void SceneObject::updateActivity() {
    // Reads the parent's active_, so the parent must be settled before its children.
    const bool active = activeSelf_ && !blueprint_ && !destroyed_ && (!parent_ || parent_->active_);
    if (active == active_) return;
    if (active)
        world().wake(*this);
    else
        world().sleep(*this);
}

void SceneObject::setLayerOfAll(int layer) {
    setLayer(layer);
    for (SceneObject* child : children_) child->setLayerOfAll(layer);
}

Component& SceneObject::add(const TypeInfo& type) {
    if (!type.create) throw std::logic_error("no component can be made of the type \"" + std::string(type.name) + "\"");
    auto& component = static_cast<Component&>(*type.create());
    // Owner and type are filled in before the component is listed or woken, since send() reads the
    // type of whatever is listed.
    component.object_ = this;
    component.type_ = &type;
    components_.push_back(&component);
    hooks_ |= type.hooks;
    if (active_) world().wake(component);
    return component;
}

void SceneObject::send(Name message, const Value& argument) {
    // By index and with a fresh size, because an answer may add components and so move the list's
    // storage. An answer that hides the object also counts for the components after it.
    for (std::size_t i = 0; i < components_.size(); ++i) {
        Component& component = *components_[i];
        if (active_ || component.type_->hearsWhileHidden) component.answer(message, argument);
    }
}

void SceneObject::broadcast(Name message, const Value& argument) {
    // Those who answer may move objects about: go by what was there at the start of each level. Nothing is freed before
    // the end of the frame.
    static std::vector<SceneObject*> family;
    send(message, argument);
    // The list serves as a stack shared by nested calls: with children B and C it holds B, C, then
    // B's child D on top while B is served. Indices stay good when it grows, and each call cuts it
    // back to where it began.
    const std::size_t first = family.size();
    family.insert(family.end(), children_.begin(), children_.end());
    const std::size_t last = family.size();
    for (std::size_t i = first; i < last; ++i)
        if (!family[i]->destroyed_) family[i]->broadcast(message, argument);
    family.resize(first);
}

void SceneObject::sendUp(Name message, const Value& argument) {
    for (SceneObject* each = this; each; each = each->parent_) each->send(message, argument);
}

}  // namespace engine
