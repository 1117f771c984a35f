#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Layers.h"
#include "engine/core/PerRun.h"
#include "engine/core/Phase.h"
#include "engine/core/Scheduler.h"
#include "engine/core/Time.h"

namespace engine {

/// A part of the engine that does its share of each frame: input, physics, drawing, sound. `World::get` makes it at
/// first use.
class System {
public:
    virtual ~System() = default;
    virtual void frameBegins() {}  // events of the platform, answers from outside
    virtual void step() {}         // physics, after the components' own steps
    virtual void draw() {}
    virtual void frameEnds() {}  // after everything was drawn
    virtual void sceneEnds() {}  // everything in the scene is about to be destroyed
};

/// All that lives while the program runs: the objects, the clocks, the frame. Each new one starts from nothing.
class World {
public:
    World();
    ~World();
    World(const World&) = delete;
    static World& current();
    /// Whether there is one: false between runs and while static variables are torn down.
    static bool exists();

    // --- Objects
    /// A new empty object, active, at the origin.
    SceneObject& add(std::string name, SceneObject* parent = nullptr);
    /// An object that waits for `wakeUp`, so that it can be furnished before anything in it starts.
    SceneObject& addAsleep(std::string name, SceneObject* parent = nullptr);
    void wakeUp(SceneObject& object) { object.updateActivity(); }
    /// An object that is never in a scene and serves as a pattern for copies.
    SceneObject& addBlueprint(std::string name, SceneObject* parent = nullptr);
    /// A copy of a whole tree, named "<name>(Clone)", in the original's local place.
    SceneObject& copy(const SceneObject& original, SceneObject* parent = nullptr);
    SceneObject& copyAsleep(const SceneObject& original, SceneObject* parent = nullptr);
    /// A blueprint that begins as a copy of another one.
    SceneObject& copyAsBlueprint(const SceneObject& original) { return copyTree(original, nullptr, true); }
    /// At the end of the frame, or at once.
    void destroy(SceneObject& object);
    void destroy(Component& component);
    void destroyNow(SceneObject& object);
    void destroyNow(Component& component);
    /// Destroys what is in the scene, but not blueprints.
    void clearScene();

    const std::vector<SceneObject*>& topLevel() const { return topLevel_; }
    /// By path from the top level: "Ship/Gun".
    Ref<SceneObject> find(std::string_view path) const;
    Ref<SceneObject> withTag(std::string_view tag) const;  // active ones only
    std::vector<SceneObject*> allWithTag(std::string_view tag) const;
    template <class T>
    Ref<T> find(bool withHidden = false) const {
        for (const SceneObject* object : topLevel_)
            if (Ref<T> found = object->componentBelow<T>(withHidden)) return found;
        return nullptr;
    }
    template <class T>
    std::vector<T*> findAll(bool withHidden = false) const {
        std::vector<T*> all;
        for (const SceneObject* object : topLevel_)
            for (T* found : object->componentsBelow<T>(withHidden)) all.push_back(found);
        return all;
    }

    // --- Parts of the engine
    template <class T>
    T& get() {
        static const int number = systemNumber();
        if (std::size_t(number) >= systems_.size()) systems_.resize(std::size_t(number) + 1);
        if (!systems_[std::size_t(number)]) {
            auto made = std::make_unique<T>();
            T& system = *made;
            systems_[std::size_t(number)] = std::move(made);
            systemsInOrder_.push_back(&system);
            return system;
        }
        return static_cast<T&>(*systems_[std::size_t(number)]);
    }

    // --- The frame
    /// One frame that lasts this many real seconds.
    void frame(double seconds);
    /// True while the frame loop calls the game; a game that is only being edited or prepared is not playing.
    bool isPlaying = true;
    bool shouldQuit = false;
    int exitCode = 0;

    /// Calls into the game; an error costs that call only and is logged with who and what.
    template <class Call>
    static bool guarded(const Object* who, const char* what, Call&& call) {
        try {
            call();
            return true;
        } catch (...) {
            reportCurrentError(who, what);
            return false;
        }
    }
    static void reportCurrentError(const Object* who, const char* what);

    Scheduler scheduler;
    Layers layers;

private:
    friend class SceneObject;
    friend class Component;

    SceneObject& copyTree(const SceneObject& original, SceneObject* parent, bool asBlueprint);

    static int systemNumber();
    void wake(SceneObject& object);
    void wake(Component& component);
    void sleep(SceneObject& object);
    void sleep(Component& component);
    void join(Component& component);
    void leave(Component& component);
    void startNewComponents();
    void physics(float seconds);
    void bury(SceneObject& object);
    void bury(Component& component);
    void emptyGraveyard();

    std::vector<SceneObject*> topLevel_, blueprints_;
    std::vector<AnyRef> doomed_;
    std::vector<std::unique_ptr<Object>> graveyard_;
    std::vector<Ref<Component>> new_;
    Phase updates_{&Component::updateAt_, &Component::update, "update"};
    Phase lateUpdates_{&Component::lateUpdateAt_, &Component::lateUpdate, "lateUpdate"};
    Phase steps_{&Component::stepAt_, &Component::step, "step"};
    double unsteppedTime_ = 0;
    std::vector<std::unique_ptr<System>> systems_;
    std::vector<System*> systemsInOrder_;
};

// --- What game code says most.

/// A copy of a blueprint or of a live object, at its own place.
inline SceneObject& instantiate(const SceneObject& original, SceneObject* parent = nullptr) {
    return World::current().copy(original, parent);
}
/// A copy at a place in the world.
SceneObject& instantiate(const SceneObject& original, const Vector3& position, const Quaternion& rotation = {},
                         SceneObject* parent = nullptr);
/// At the end of the frame. None is no error.
inline void destroy(SceneObject* object) {
    if (object) World::current().destroy(*object);
}
inline void destroy(Component* component) {
    if (component) World::current().destroy(*component);
}
/// The first active one in the scene, depth first.
template <class T>
Ref<T> findComponent() {
    return World::current().find<T>();
}

}  // namespace engine
