#pragma once
#include <filesystem>
#include <functional>
#include <string>

namespace engine {

/// The device's way to hand a picture to other programs. This one is that of a device without it: the player gives up
/// at once.
class Sharing {
public:
    virtual ~Sharing() = default;

    /// Once, before anything is shared.
    virtual void start() {}
    /// `done` hears whether the player went through with it: on the main thread, never inside this call.
    virtual void share(const std::filesystem::path& picture, const std::string& message, const std::string& link,
                       std::function<void(bool shared)> done);
    /// Takes away what the device shows for sharing.
    virtual void close() {}
};

/// A desktop has no list of programs to choose from: the picture opens in the player's viewer, and the words are ready
/// to be pasted.
class DesktopSharing : public Sharing {
public:
    void share(const std::filesystem::path& picture, const std::string& message, const std::string& link,
               std::function<void(bool shared)> done) override;
};

/// The running game's own.
Sharing& sharing();

}  // namespace engine
