#pragma once
#include <optional>
#include <stdexcept>
#include <string>

namespace engine {

/// What only Android can tell and do. This one belongs to a device without it.
class Android {
public:
    virtual ~Android() = default;
    /// Where the system keeps files for this program alone, if it has such a place.
    virtual std::optional<std::string> filesFolder() { return {}; }
    virtual bool hasPermission(const std::string&) { return false; }
    virtual void askPermission(const std::string&) { throw std::runtime_error("this is no Android device"); }
    /// The page on which the player sets what this program may do.
    virtual void showProgramSettings() {}
    virtual int version() { throw std::runtime_error("this is no Android device"); }
};

/// The running game's own.
Android& android();

}  // namespace engine
