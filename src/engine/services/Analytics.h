#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <utility>
#include <variant>
#include <vector>

namespace engine {

/// A service that counts what players do; the game may use several. This one is that of a device without it.
/// Answers come on the main thread, never inside the call that asked. An empty error means that all went well.
class Analytics {
public:
    /// A member of an enumeration.
    struct Choice {
        std::string name;
        friend bool operator==(const Choice&, const Choice&) = default;
    };
    /// The kind matters: services write each in a way of their own.
    using Value = std::variant<bool, int, std::int64_t, float, double, std::string, Choice>;
    using Data = std::vector<std::pair<std::string, Value>>;

    virtual ~Analytics() = default;

    /// `key` is the application's own at the service; some need none.
    virtual void start(const std::string& key, std::function<void(const std::string& error)> done);
    virtual void allowCollection(bool) {}
    virtual void setUser(const std::string&) {}
    virtual void setProfile(const Data&) {}
    /// Gives the error.
    virtual std::string log(const std::string&, const Data&) { return "there is no such service on this device"; }
};

/// That of the running game with this name; each is a plain one until the program puts another in its place.
Analytics& analytics(const std::string& name);

}  // namespace engine
