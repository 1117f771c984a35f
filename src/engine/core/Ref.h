#pragma once
#include <cstdint>
#include <stdexcept>
#include <string>

#include "engine/core/Blocks.h"

namespace engine {

class Object;

class AnyRef;

/// Thrown when something that is not there (any more) is used.
struct MissingReference : std::runtime_error {
    explicit MissingReference(const AnyRef* used = nullptr)
        : std::runtime_error("a reference that leads to nothing was used"), used(used) {}
    const AnyRef* used;  // may be gone by now: only its address says which it was
};

namespace detail {
[[noreturn]] void throwMissingReference(const AnyRef* used);  // out of line, so that what uses a reference stays small

struct Slot {
    Object* object = nullptr;
    std::uint32_t generation = 0;
};
extern Slot* slots;  // slot 0 stays empty: it is where empty references lead
}  // namespace detail

/// What all references have in common; says which object is meant, whatever its type.
class AnyRef {
public:
    AnyRef() = default;
    explicit AnyRef(const Object* object);

    Object* object() const {
        const detail::Slot& slot = detail::slots[slot_];
        return slot.generation == generation_ ? slot.object : nullptr;
    }
    /// Stays the same after the object is gone, and never comes again.
    std::uint64_t id() const { return std::uint64_t(generation_) << 32 | slot_; }
    /// For code that will soon follow this reference and many others.
    void fetchAhead() const { __builtin_prefetch(&detail::slots[slot_]); }

private:
    std::uint32_t slot_ = 0, generation_ = 0;
};

/// A reference that notices when its object is destroyed: from then on it reads as none.
template <class T>
class Ref : public AnyRef {
public:
    using Target = T;

    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : AnyRef(object) {}
    Ref(T& object) : AnyRef(&object) {}
    template <class U>
    requires(!std::is_same_v<T, U> && std::is_convertible_v<U*, T*>) Ref(const Ref<U>& other) : AnyRef(other) {}

    T* get() const { return static_cast<T*>(object()); }
    operator T*() const { return get(); }
    T* operator->() const { return &**this; }
    T& operator*() const {
        T* target = get();
        if (!target) detail::throwMissingReference(this);
        return *target;
    }
};

/// Base of all that references can lead to.
class Object {
public:
    virtual ~Object();
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    static void* operator new(std::size_t size) { return blocks::take(size); }
    static void operator delete(void* object, std::size_t size) { blocks::giveBack(object, size); }

protected:
    Object();
    /// From here on all references read as none, though the memory is still there.
    void retire();

private:
    friend class AnyRef;
    std::uint32_t slot_, generation_;
};

inline AnyRef::AnyRef(const Object* object) {
    if (object) slot_ = object->slot_, generation_ = object->generation_;
}

}  // namespace engine
