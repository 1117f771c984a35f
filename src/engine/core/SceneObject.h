#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Maths.h"
#include "engine/core/Name.h"
#include "engine/core/Ref.h"
#include "engine/core/Value.h"
#include "engine/data/Type.h"

namespace engine {

class Component;
class World;

namespace detail {
/// The component as a T when it is one, else null.
template <class T>
T* componentAs(Component* component);
}  // namespace detail

/// A thing in a scene: a name, a place, children, and components that make it do something.
class SceneObject final : public Object {
public:
    // --- Place. Local values are relative to the parent.
    const Vector3& localPosition() const { return local_.position; }
    const Quaternion& localRotation() const { return local_.rotation; }
    const Vector3& localScale() const { return local_.scale; }
    Vector3 localEulerAngles() const { return local_.rotation.eulerAngles(); }
    Vector3 position() const { return pose().position; }
    Quaternion rotation() const { return pose().rotation; }
    Vector3 eulerAngles() const { return rotation().eulerAngles(); }
    Vector3 worldScale() const { return pose().scale; }
    Matrix4 toWorld() const;

    void setLocalPosition(const Vector3& position) { local_.position = position, moved(); }
    void setLocalRotation(const Quaternion& rotation) { local_.rotation = rotation, moved(); }
    void setLocalEulerAngles(const Vector3& degrees) { setLocalRotation(Quaternion::euler(degrees)); }
    void setLocalScale(const Vector3& scale) { local_.scale = scale, moved(); }
    void setPosition(const Vector3& position) {
        setLocalPosition(hasPlainParent() ? position : parent_->toLocal(position));
    }
    void setRotation(const Quaternion& rotation);
    void setEulerAngles(const Vector3& degrees) { setRotation(Quaternion::euler(degrees)); }
    /// Turns about the object's own axes: z, then x, then y.
    void rotate(const Vector3& degrees) { turnBy(Quaternion::euler(degrees)); }
    /// However often: each product of rotations changes its length a little, and with it the size of what it turns.
    void turnBy(const Quaternion& step) { setLocalRotation((local_.rotation * step).normalized()); }
    void lookAt(const Vector3& point, const Vector3& up = Vector3::up);

    Vector3 forward() const { return rotation() * Vector3::forward; }
    Vector3 right() const { return rotation() * Vector3::right; }
    Vector3 up() const { return rotation() * Vector3::up; }
    /// A point from the object's own space to the world's, and back.
    Vector3 toWorld(const Vector3& point) const;
    Vector3 toLocal(const Vector3& point) const;
    /// The world's box around a box in the object's own space.
    Bounds worldBounds(const Bounds& box) const;
    /// Grows with each move of this object or of one above it.
    std::uint32_t moves() const { return watchAbove(), moves_; }

    // --- Family
    Ref<SceneObject> parent() const { return parent_; }
    /// To the end of the new parent's children; none is the top level. Keeps the place in the world or the local one.
    void setParent(SceneObject* parent, bool keepWorldPlace = true);
    void setParent(SceneObject& parent, bool keepWorldPlace = true) { setParent(&parent, keepWorldPlace); }
    const std::vector<SceneObject*>& children() const { return children_; }
    int childIndex() const;
    void setChildIndex(int index);
    bool isBelow(const SceneObject& other) const;  // or the same
    /// "Gun/Muzzle": down by names, also hidden ones; ".." is up, "/" in front starts at the top level.
    Ref<SceneObject> find(std::string_view path) const;
    /// From the top level down: "/Ship/Gun".
    std::string path() const;

    // --- Activation
    bool activeSelf() const { return activeSelf_; }
    /// With all above it, and in a scene (a blueprint never is).
    bool isActive() const { return active_; }
    void setActive(bool active);

    int layer() const { return layer_; }
    void setLayer(int layer) { layer_ = std::uint8_t(layer); }
    void setLayerOfAll(int layer);  // with everything below

    // --- Components
    const std::vector<Component*>& components() const { return components_; }
    template <class T>
    T& add() {
        return static_cast<T&>(add(TypeOf<T>::info));
    }
    Component& add(const TypeInfo& type);
    /// A `Hook` that is not among these is overridden neither here nor anywhere above.
    unsigned hooksHereAndAbove() const { return hooks_ | (parent_ ? parent_->hooksHereAndAbove() : 0); }
    /// The first of that type or of one derived from it, or none.
    template <class T>
    Ref<T> component() const {
        for (Component* each : components_)
            if (T* found = detail::componentAs<T>(each)) return found;
        return nullptr;
    }
    template <class T>
    std::vector<T*> componentsOf() const {
        std::vector<T*> found;
        for (Component* each : components_)
            if (T* match = detail::componentAs<T>(each)) found.push_back(match);
        return found;
    }
    /// On this object, then depth first in child order. Hidden objects count only `withHidden`.
    template <class T>
    Ref<T> componentBelow(bool withHidden = false) const;
    template <class T>
    std::vector<T*> componentsBelow(bool withHidden = false) const;
    /// On this object, then upwards.
    template <class T>
    Ref<T> componentAbove() const {
        for (const SceneObject* each = this; each; each = each->parent_)
            if (Ref<T> found = each->component<T>()) return found;
        return nullptr;
    }

    // --- Messages by name. Components without an answer are passed over; hidden objects do not hear.
    void send(Name message, const Value& argument = {});
    void broadcast(Name message, const Value& argument = {});  // and to everything below
    void sendUp(Name message, const Value& argument = {});     // and to everything above

    World& world() const;
    /// A blueprint is only there to be copied: it never starts.
    bool isBlueprint() const { return blueprint_; }

private:
    friend class World;
    friend class Component;
    struct Pose {
        Vector3 position;
        Quaternion rotation;
        Vector3 scale{1, 1, 1};
    };

    SceneObject() = default;
    ~SceneObject() override;

    bool hasPlainParent() const { return !parent_ || parent_->isPlain(); }
    /// No place of its own: what is below it has the same local and world values.
    bool isPlain() const { return plainIsOld_ ? workOutPlain() : plain_; }
    bool workOutPlain() const;
    /// In the world.
    const Pose& pose() const { return hasPlainParent() ? local_ : poseBelowParent(); }
    const Pose& poseBelowParent() const;
    void moved() {
        ++moves_;
        poseIsOld_ = plainIsOld_ = true;
        if (isWatched_) tellChildrenOfMove();
    }
    void tellChildrenOfMove();
    /// Asks to be told of the next move of anything above. An object that has not looked since then needs no telling.
    void watchAbove() const;
    bool isVisible() const { return active_ || (blueprint_ && activeSelf_); }
    void updateActivity();
    std::vector<SceneObject*>& siblings() const;
    void attach(SceneObject* parent, std::size_t index);
    void detach();

    // The order counts: the lists fill up the first line of the cache, what moving and colliding look at the second.
    std::vector<SceneObject*> children_;
    std::vector<Component*> components_;
    Pose local_;
    SceneObject* parent_ = nullptr;
    std::uint32_t moves_ = 0;
    std::uint8_t layer_ = 0;
    std::uint8_t hooks_ = 0;  // of all components that it ever had
    mutable bool poseIsOld_ = true, plainIsOld_ = true, plain_ = true, isWatched_ = false;
    bool activeSelf_ = true, active_ = false, blueprint_ = false, destroyed_ = false;
    mutable Pose belowParent_;

public:
    std::string name;
    std::string tag;
};

template <class T>
Ref<T> SceneObject::componentBelow(bool withHidden) const {
    if (!withHidden && !isVisible()) return nullptr;
    if (Ref<T> found = component<T>()) return found;
    for (const SceneObject* child : children_)
        if (Ref<T> found = child->componentBelow<T>(withHidden)) return found;
    return nullptr;
}

template <class T>
std::vector<T*> SceneObject::componentsBelow(bool withHidden) const {
    std::vector<T*> found;
    const auto visit = [&](const SceneObject& object, const auto& again) -> void {
        if (!withHidden && !object.isVisible()) return;
        for (Component* each : object.components_)
            if (T* match = detail::componentAs<T>(each)) found.push_back(match);
        for (const SceneObject* child : object.children_) again(*child, again);
    };
    visit(*this, visit);
    return found;
}

}  // namespace engine
