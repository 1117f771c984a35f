#pragma once
#include <functional>
#include <new>
#include <stdexcept>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/core/Name.h"
#include "engine/core/Value.h"
#include "engine/data/Field.h"

namespace engine {

class Asset;
class Component;

/// What a component overrides; the frame calls nothing else.
enum Hook : std::uint8_t {
    kStart = 1,
    kUpdate = 2,
    kLateUpdate = 4,
    kStep = 8,
    kCameraDrew = 16,
    kContactBegan = 32,
    kContactStays = 64,
    kContactEnded = 128,
};

struct FieldRow {
    std::string_view name;
    const FieldKind* kind;
    void* (*address)(void* owner);  // an Object* or a record
    std::string_view naming;        // what its texts are the names of, if anything
};

struct MessageRow {
    Name name;
    void (*call)(Object&, const Value&);
};

/// All that is known of a type that data can name: its fields, its messages, how to make one.
struct TypeInfo {
    enum class Family { record, component, asset, sceneObject };

    std::string_view name;
    Family family = Family::record;
    const TypeInfo* base = nullptr;
    std::vector<FieldRow> fields;      // those of the base first
    std::vector<MessageRow> messages;  // own ones before those of the base
    Object* (*create)() = nullptr;     // none for a type that only serves as a base
    std::size_t size = 0;              // in bytes
    unsigned hooks = 0;
    int frameOrder = 0;
    bool hearsWhileHidden = false;
    bool knownByBareName = false;
    bool onePerObject = false;         // counting the types derived from it
    std::string_view folder, endings;  // of an asset that has a file of its own

    bool is(const TypeInfo& other) const {
        for (const TypeInfo* type = this; type; type = type->base)
            if (type == &other) return true;
        return false;
    }
    const FieldRow* field(std::string_view name) const;
    const MessageRow* message(Name name) const;

    /// Null when no such type is known.
    static const TypeInfo* named(std::string_view name);
    static const std::vector<const TypeInfo*>& all();
};

template <class T>
struct TypeOf {
    static constinit inline TypeInfo info;
};

namespace detail {

struct Registration {
    Registration(TypeInfo& info, std::string_view name, void (*describe)());
};
/// Tables refer to each other, so they are filled in when all have registered: by the first World.
void describeAll();
void describeNow(TypeInfo& info);

/// The value as a method's argument of type T. References to objects come wrapped, everything else as a copy.
template <class T>
auto argument(const Value& value) {
    using Plain = std::remove_cvref_t<T>;
    if constexpr (std::is_same_v<Plain, Value>)
        return value;
    else if constexpr (std::is_same_v<Plain, bool>)
        return value.toBool();
    else if constexpr (std::is_enum_v<Plain>)
        return Plain(value.toInt());
    else if constexpr (std::is_integral_v<Plain>)
        return Plain(value.toInt());
    else if constexpr (std::is_floating_point_v<Plain>)
        return value.toFloat();
    else if constexpr (std::is_same_v<Plain, std::string>)
        return value.toText();
    else if constexpr (std::is_pointer_v<Plain>)
        return Plain(value.as<std::remove_pointer_t<Plain>>());
    else if constexpr (std::is_base_of_v<AnyRef, Plain>)
        return Plain(value.as<typename Plain::Target>());
    else if constexpr (std::is_base_of_v<Object, Plain>) {
        const Ref<Plain> object = value.as<Plain>();
        if (!object) throw MissingReference();
        return std::ref(*object);
    } else {
        auto* held = value.as<Plain>();
        if (!held) throw std::invalid_argument("a message came with something else than it should carry");
        return *held;
    }
}

template <class Self, class Owner, class Result>
void invoke(Self& self, Result (Owner::*method)(), const Value&) {
    (self.*method)();
}
template <class Self, class Owner, class Result>
void invoke(Self& self, Result (Owner::*method)() const, const Value&) {
    (self.*method)();
}
template <class Self, class Owner, class Result, class Argument>
void invoke(Self& self, Result (Owner::*method)(Argument), const Value& value) {
    (self.*method)(argument<Argument>(value));
}

template <class T>
constexpr unsigned overriddenHooks();  // in Component.h

}  // namespace detail

/// What COMPONENT, ASSET and RECORD fill in.
template <class Self>
class TypeTable {
public:
    explicit TypeTable(TypeInfo::Family family) {
        info.family = family;
        info.size = sizeof(Self);
        if constexpr (std::is_base_of_v<Component, Self> && !std::is_same_v<Component, Self>)
            info.base = &TypeOf<Component>::info;
        if constexpr (std::is_base_of_v<Asset, Self> && !std::is_same_v<Asset, Self>) info.base = &TypeOf<Asset>::info;
        if constexpr (std::is_base_of_v<Object, Self> && !std::is_abstract_v<Self> &&
                      std::is_default_constructible_v<Self>)
            info.create = []() -> Object* {
                static constinit blocks::Shelf shelf;
                return ::new (blocks::take(sizeof(Self), shelf)) Self;
            };
        if constexpr (std::is_base_of_v<Component, Self>) info.hooks = detail::overriddenHooks<Self>();
    }

    template <class Base>
    void base() {
        static_assert(std::is_base_of_v<Base, Self>);
        detail::describeNow(TypeOf<Base>::info);
        const TypeInfo& from = TypeOf<Base>::info;
        info.base = &from;
        info.fields.insert(info.fields.begin(), from.fields.begin(), from.fields.end());
        info.messages.insert(info.messages.end(), from.messages.begin(), from.messages.end());
        if (!info.frameOrder) info.frameOrder = from.frameOrder;
        info.hearsWhileHidden |= from.hearsWhileHidden;
    }
    template <auto Member>
    void field(std::string_view name, std::string_view naming = {}) {
        using Type = std::remove_reference_t<decltype(std::declval<Self&>().*Member)>;
        info.fields.push_back({name, &fieldKind<Type>(),
                               [](void* owner) -> void* {
                                   if constexpr (std::is_base_of_v<Object, Self>)
                                       return &(static_cast<Self*>(static_cast<Object*>(owner))->*Member);
                                   else
                                       return &(static_cast<Self*>(owner)->*Member);
                               },
                               naming});
    }
    void message(const char* name, void (*call)(Object&, const Value&)) {
        info.messages.insert(info.messages.begin() + ownMessages_++, {name, call});
    }

    TypeInfo& info = TypeOf<Self>::info;

private:
    int ownMessages_ = 0;
};

}  // namespace engine
