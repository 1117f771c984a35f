#pragma once
#include "engine/core/Routine.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "engine/data/Type.h"

namespace engine {

class Collider;
class Collider2D;

/// What makes a scene object do something. A component type states in a table, at the top of its source file, which
/// fields content may set and which messages it answers:
///
///     COMPONENT(Turret) {
///         BASE(Enemy);
///         FIELD(interval);
///         MESSAGE(jam);
///     }
class Component : public Object {
public:
    SceneObject& object() const { return *object_; }
    const TypeInfo& type() const { return *type_; }

    bool isEnabled() const { return enabled_; }
    void setEnabled(bool enabled);
    /// Enabled, and its object is active.
    bool isActive() const { return awake_; }

    // --- What can happen to it. Override only what is needed: the rest costs nothing.
    virtual void created() {}     // once, before anything else, when its object is first active
    virtual void enabled() {}     // each time it becomes active
    virtual void start() {}       // once, before its first update
    virtual void update() {}      // every frame
    virtual void lateUpdate() {}  // every frame, after all updates and what was due
    virtual void step() {}        // every 0.02 s of game time, before contacts are found
    virtual void disabled() {}
    virtual void destroyed() {}  // only if it was ever created
    virtual void contactBegan(Collider&) {}
    virtual void contactStays(Collider&) {}
    virtual void contactEnded(Collider&) {}
    virtual void contactBegan2D(Collider2D&) {}
    virtual void cameraDrew() {}  // right after the camera on this object has drawn

    // --- Later. Routines end when the object is hidden or destroyed, timers only when it is destroyed.
    /// The first part runs inside this call. On a hidden object nothing is started.
    RoutineHandle run(Routine routine);
    void stop(RoutineHandle routine);
    void stopAll();
    /// Calls a method that the table lists as a message after some game time, even while the object is hidden.
    void later(Name method, double seconds, Value argument = {});
    void cancelLater(Name method);

    /// Calls the method that the table lists under this name; false when there is none.
    bool answer(Name message, const Value& argument = {});

private:
    friend class SceneObject;
    friend class World;
    friend class Scheduler;

    SceneObject* object_ = nullptr;
    const TypeInfo* type_ = nullptr;
    bool enabled_ = true, awake_ = false, wasCreated_ = false, wasStarted_ = false, destroyed_ = false;
    std::uint32_t routines_ = 0;  // the last one that began; the scheduler knows the others
    int timers_ = 0;
    // Where it stands in the lists of those that are called each frame; -1 is nowhere.
    int updateAt_ = -1, lateUpdateAt_ = -1, stepAt_ = -1;
};

/// What content defines once and many share, known by its name: a wave, a sound, a picture.
class Asset : public Object {
public:
    std::string name;
    const TypeInfo& type() const { return *type_; }
    /// For types whose table says FROM_FILES: reads the file. Throws with a reason.
    virtual void load(const std::string& /*path*/) {}
    /// Becomes something plain that can be seen or heard in place of a file that is missing or broken.
    virtual void standIn() {}

private:
    friend class Assets;
    const TypeInfo* type_ = nullptr;
};

namespace detail {
template <class T>
T* componentAs(Component* component) {
    if constexpr (std::is_base_of_v<Component, T>) {
        if (!TypeOf<T>::info.name.empty())
            return component->type().is(TypeOf<T>::info) ? static_cast<T*>(component) : nullptr;
    }
    return dynamic_cast<T*>(component);
}

// A hook is overridden when its address is no longer that of the base's own.
#define ENGINE_HOOK(bit, hook) \
    (requires { requires std::is_same_v<decltype(&T::hook), decltype(&Component::hook)>; } ? 0u : unsigned(bit))

template <class T>
constexpr unsigned overriddenHooks() {
    return ENGINE_HOOK(kStart, start) | ENGINE_HOOK(kUpdate, update) | ENGINE_HOOK(kLateUpdate, lateUpdate) |
           ENGINE_HOOK(kStep, step) | ENGINE_HOOK(kCameraDrew, cameraDrew) | ENGINE_HOOK(kContactBegan, contactBegan) |
           ENGINE_HOOK(kContactStays, contactStays) | ENGINE_HOOK(kContactEnded, contactEnded);
}
#undef ENGINE_HOOK
}  // namespace detail

#define ENGINE_TABLE(Type, family)                                                                                    \
    namespace {                                                                                                       \
    struct Type##Table {                                                                                              \
        using Self = Type;                                                                                            \
        static void describe() { fill(::engine::TypeTable<Type>(::engine::TypeInfo::Family::family)); }               \
        static void fill(::engine::TypeTable<Type> table);                                                            \
    };                                                                                                                \
    const ::engine::detail::Registration register##Type(::engine::TypeOf<Type>::info, #Type, &Type##Table::describe); \
    }                                                                                                                 \
    void Type##Table::fill([[maybe_unused]] ::engine::TypeTable<Type> table)

#define COMPONENT(Type) ENGINE_TABLE(Type, component)
#define ASSET(Type) ENGINE_TABLE(Type, asset)
/// A plain struct that can be a field, or the entry of a list.
#define RECORD(Type) ENGINE_TABLE(Type, record)

#define BASE(Type) table.template base<Type>()
#define FIELD(member) table.template field<&Self::member>(#member)
/// A text, or a list of texts or of records with a `key`, that names things of a kind: see `Assets::checkNames`.
#define FIELD_NAMING(member, kind) table.template field<&Self::member>(#member, kind)
#define MESSAGE(method)                                                                    \
    table.message(#method, [](::engine::Object& object, const ::engine::Value& argument) { \
        ::engine::detail::invoke(static_cast<Self&>(object), &Self::method, argument);     \
    })
/// For a method with overloads, or under another name: `ANSWER(movePanelIn, self.movePanelIn())`.
#define ANSWER(name, expression)                                                                          \
    table.message(#name, [](::engine::Object& object, [[maybe_unused]] const ::engine::Value& argument) { \
        [[maybe_unused]] auto& self = static_cast<Self&>(object);                                         \
        expression;                                                                                       \
    })
/// Hears messages also while its object is hidden.
#define HEARS_WHILE_HIDDEN() table.info.hearsWhileHidden = true
/// Other code takes the first of these that it finds on an object, so content may not add a second, of any subtype.
#define ONE_PER_OBJECT() table.info.onePerObject = true
/// An asset that is read from a file of its own: `FROM_FILES("pictures", ".png .jpg")`, below the content folder.
#define FROM_FILES(folder_, endings_) (table.info.folder = (folder_), table.info.endings = (endings_))
/// Its files may stand in any folder below that one: no two of them have the same name.
#define KNOWN_BY_BARE_NAME() table.info.knownByBareName = true
/// Types with a lower number get their frame calls first; without it the number is 0.
#define FRAME_ORDER(number) table.info.frameOrder = (number)

}  // namespace engine

// The game and its toolkit are written in the engine's words.
namespace game {
using namespace engine;
}
namespace Tessera {
using namespace engine;
}
