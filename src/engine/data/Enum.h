#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// The members of an enumeration, as written where it is defined.
class EnumNames {
public:
    /// "none, opened = 1001, closed"
    explicit EnumNames(std::string_view members);

    /// Without regard to case; a number selects by value.
    std::optional<int> value(std::string_view name) const;
    /// The number itself for a value that has no name.
    std::string name(int value) const;

    struct Member {
        std::string name;
        int value;
    };
    const std::vector<Member>& members() const { return members_; }

private:
    std::vector<Member> members_;
};

/// An enumeration that data and logs can name: `ENUM(PanelMovement, moveIn, movingIn, none);`
#define ENUM(Type, ...)                                       \
    enum class Type { __VA_ARGS__ };                          \
    inline const ::engine::EnumNames& enumNames(Type) {       \
        static const ::engine::EnumNames names(#__VA_ARGS__); \
        return names;                                         \
    }                                                         \
    static_assert(true)

template <class E>
std::string nameOf(E value) {
    return enumNames(value).name(int(value));
}

}  // namespace engine
