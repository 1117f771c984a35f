/*
 * Gives fields of different C++ types one interface, so that content can be read, written and
 * copied without knowing a field's type. `fieldKind<T>()` asks KindOf, which picks a kind from T
 * at compile time and keeps one static instance of it. Plain values go through the parseField and
 * printField overloads, records through their TypeInfo, and a list hands its entries to the kind
 * of its element, so both can nest. Resolver travels along on reading and CopyMap on copying, for
 * references deeper down. The void pointers are not checked: they must point to the very type that
 * the kind was chosen for.
 */
#pragma once
#include <string>
#include <type_traits>
#include <vector>

#include "engine/core/Curve.h"
#include "engine/core/Layers.h"
#include "engine/core/Name.h"
#include "engine/core/Value.h"
#include "engine/data/Enum.h"
#include "engine/data/Outline.h"

namespace engine {

struct TypeInfo;
// Only declared here. The templates below use `TypeOf<T>::info`, so it has to be complete for T by
// the time they are instantiated.
template <class T>
struct TypeOf;

/// Finds what the references in content mean: by the object that is being read, by its scene, by the assets.
class Resolver {
public:
    virtual ~Resolver() = default;
    /// Throws with a reason when there is no such thing.
    virtual Object* find(std::string_view reference, const TypeInfo& type, const Outline& asker) = 0;
    /// The entry's text is the name of something that only the game knows.
    virtual void mention(std::string_view /*kind*/, const Outline& /*entry*/) {}
};

/// Where the references inside a copied tree lead now.
class CopyMap {
public:
    virtual ~CopyMap() = default;
    virtual AnyRef mapped(const AnyRef& original) const = 0;
};

/// How one kind of field is read from content, written as text, and copied.
class FieldKind {
public:
    virtual ~FieldKind() = default;
    /// Throws ContentError, or any other error with a reason.
    virtual void read(void* field, const Outline& node, Resolver& resolver) const = 0;
    virtual std::string write(const void* field) const = 0;
    // Both pointers lead to living values: `to` is assigned over, not constructed.
    virtual void copy(void* to, const void* from, const CopyMap& map) const = 0;
    /// Sets it from code; what is not a reference goes through its text.
    virtual void assign(void* field, const Value& value) const;
};

/// The kind of a C++ type.
template <class T>
const FieldKind& fieldKind();

/// Kinds that are one text on one line: numbers, texts, vectors ("0 1 -6"), colours ("#ff8800" or "1 0.5 0"), curves.
template <class T>
inline constexpr bool isPlainField = std::is_arithmetic_v<T>;
// A type that is added to this list needs a parseField and a printField overload as well, because
// PlainKind calls both.
template <>
inline constexpr bool isPlainField<std::string> = true;
template <>
inline constexpr bool isPlainField<Name> = true;
template <>
inline constexpr bool isPlainField<Vector2> = true;
template <>
inline constexpr bool isPlainField<Vector3> = true;
template <>
inline constexpr bool isPlainField<Vector4> = true;
template <>
inline constexpr bool isPlainField<Quaternion> = true;
template <>
inline constexpr bool isPlainField<Color> = true;
template <>
inline constexpr bool isPlainField<Rect> = true;
template <>
inline constexpr bool isPlainField<Bounds> = true;
template <>
inline constexpr bool isPlainField<Curve> = true;
template <>
inline constexpr bool isPlainField<LayerMask> = true;

/// A plain field's text becomes its value; one of another form throws with a reason.
void parseField(const std::string& text, bool& value);
// The value is taken by reference, so the overload has to match the field's type exactly: a long
// does not fall back on int. Overloads for built-in types and std::string must stand above
// PlainKind, since argument-dependent lookup does not search this namespace for them.
void parseField(const std::string& text, int& value);
void parseField(const std::string& text, unsigned& value);
void parseField(const std::string& text, long& value);
void parseField(const std::string& text, long long& value);
void parseField(const std::string& text, unsigned char& value);
void parseField(const std::string& text, float& value);
void parseField(const std::string& text, double& value);
void parseField(const std::string& text, std::string& value);
void parseField(const std::string& text, Name& value);
void parseField(const std::string& text, Vector2& value);
void parseField(const std::string& text, Vector3& value);
void parseField(const std::string& text, Vector4& value);
void parseField(const std::string& text, Quaternion& value);
void parseField(const std::string& text, Color& value);
void parseField(const std::string& text, Rect& value);
void parseField(const std::string& text, Bounds& value);
void parseField(const std::string& text, Curve& value);
void parseField(const std::string& text, LayerMask& value);
std::string printField(bool value);
std::string printField(int value);
std::string printField(unsigned value);
std::string printField(long value);
std::string printField(long long value);
std::string printField(unsigned char value);
std::string printField(float value);
std::string printField(double value);
std::string printField(const std::string& value);
std::string printField(const Name& value);
std::string printField(const Vector2& value);
std::string printField(const Vector3& value);
std::string printField(const Vector4& value);
std::string printField(const Quaternion& value);
std::string printField(const Color& value);
std::string printField(const Rect& value);
std::string printField(const Bounds& value);
std::string printField(const Curve& value);
std::string printField(const LayerMask& value);
template <class T>
T parseField(const std::string& text) {
    T value{};
    parseField(text, value);
    return value;
}

namespace detail {

// Ignores the resolver and the map, because a plain value holds no references. Reading looks at
// the node's own text alone, not at lines below it.
template <class T>
class PlainKind : public FieldKind {
public:
    void read(void* field, const Outline& node, Resolver&) const override {
        parseField(node.text, *static_cast<T*>(field));
    }
    std::string write(const void* field) const override { return printField(*static_cast<const T*>(field)); }
    void copy(void* to, const void* from, const CopyMap&) const override {
        *static_cast<T*>(to) = *static_cast<const T*>(from);
    }
};

class EnumKind : public FieldKind {
public:
    explicit EnumKind(const EnumNames& names) : names_(names) {}
    void read(void* field, const Outline& node, Resolver&) const override;
    std::string write(const void* field) const override;
    void copy(void* to, const void* from, const CopyMap&) const override;

private:
    // Held by reference, so the names must live as long as the kind; those that KindOf makes are
    // static and last until the program ends.
    const EnumNames& names_;
};

class RefKind : public FieldKind {
public:
    explicit RefKind(const TypeInfo& type) : type_(type) {}
    void read(void* field, const Outline& node, Resolver& resolver) const override;
    std::string write(const void* field) const override;
    void copy(void* to, const void* from, const CopyMap& map) const override;
    void assign(void* field, const Value& value) const override;

private:
    // KindOf passes the info of the reference's Target here, not that of the reference type
    // itself.
    const TypeInfo& type_;
};

/// Fields of a record, each by its own kind.
void readRecord(const TypeInfo& type, void* record, const Outline& node, Resolver& resolver);
/// One of the lines below `node`.
void readRecordField(const TypeInfo& type, void* record, const Outline& node, const Outline& line, Resolver& resolver);
std::string writeRecord(const TypeInfo& type, const void* record);
void copyRecordReferences(const TypeInfo& type, void* to, const void* from, const CopyMap& map);

template <class T>
class RecordKind : public FieldKind {
public:
    void read(void* field, const Outline& node, Resolver& resolver) const override {
        readRecord(TypeOf<T>::info, field, node, resolver);
    }
    std::string write(const void* field) const override { return writeRecord(TypeOf<T>::info, field); }
    void copy(void* to, const void* from, const CopyMap& map) const override {
        *static_cast<T*>(to) = *static_cast<const T*>(from);
        // Has to come after the assignment, which also copies references that still lead into the
        // original tree. The other way round, it would overwrite the mapped ones.
        copyRecordReferences(TypeOf<T>::info, to, from, map);
    }
};

/// "a, b, c" on the line itself, or an entry for each line below it.
std::vector<Outline> listEntries(const Outline& node);
std::string joinEntries(const std::vector<std::string>& entries);

template <class T>
class ListKind : public FieldKind {
public:
    // Replaces what the list held. If an entry throws, the entries before it are already in the
    // list and the old content is gone.
    void read(void* field, const Outline& node, Resolver& resolver) const override {
        auto& list = *static_cast<std::vector<T>*>(field);
        list.clear();
        for (const Outline& entry : listEntries(node)) {
            // A fresh value for each entry, so that nothing of the entry before carries over into
            // one that sets fewer fields.
            T value{};
            fieldKind<T>().read(&value, entry, resolver);
            list.push_back(std::move(value));
        }
    }
    std::string write(const void* field) const override {
        std::vector<std::string> entries;
        for (const T& value : *static_cast<const std::vector<T>*>(field))
            entries.push_back(fieldKind<T>().write(&value));
        return joinEntries(entries);
    }
    // The two lists must be different objects, as clearing the target would otherwise empty the
    // source. Entries are copied one by one through their own kind, so that references inside them
    // are mapped too; assigning the whole vector would skip that.
    void copy(void* to, const void* from, const CopyMap& map) const override {
        const auto& source = *static_cast<const std::vector<T>*>(from);
        auto& list = *static_cast<std::vector<T>*>(to);
        list.clear();
        for (const T& entry : source) {
            T value{};
            fieldKind<T>().copy(&value, &entry, map);
            list.push_back(std::move(value));
        }
    }
};

template <class T>
struct KindOf {
    // The first branch that fits wins, and whatever is neither reference, enum nor plain is taken
    // for a record. Each kind is built on the first call and stays at the same address, so callers
    // may keep the reference.
    static const FieldKind& get() {
        if constexpr (std::is_base_of_v<AnyRef, T>) {
            static const RefKind kind(TypeOf<typename T::Target>::info);
            return kind;
        } else if constexpr (std::is_enum_v<T>) {
            // EnumKind is no template and sees the field only as a void pointer, so it cannot
            // learn the enum's width. An enum based on unsigned char, for one, is turned down here
            // at compile time.
            static_assert(sizeof(T) == sizeof(int));
            static const EnumKind kind(enumNames(T{}));
            return kind;
        } else if constexpr (isPlainField<T>) {
            static const PlainKind<T> kind;
            return kind;
        } else {
            static const RecordKind<T> kind;
            return kind;
        }
    }
};
// Without this specialisation a vector would end up as a record. For `std::vector<int>` it gives
// ListKind<int>, which reads "1, 2, 3" as three entries through PlainKind<int>; a vector of
// vectors goes through here once for each level.
template <class T>
struct KindOf<std::vector<T>> {
    static const FieldKind& get() {
        static const ListKind<T> kind;
        return kind;
    }
};

}  // namespace detail

// Declared further up because ListKind calls it, and defined down here because it needs KindOf.
template <class T>
const FieldKind& fieldKind() {
    return detail::KindOf<T>::get();
}

}  // namespace engine
