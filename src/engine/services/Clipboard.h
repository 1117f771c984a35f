#pragma once
#include <string>

namespace engine {

/// Where copied texts go. This one belongs to a device without a clipboard: only the game sees them.
class Clipboard {
public:
    virtual ~Clipboard() = default;
    virtual void copy(const std::string& text) { copied_ = text; }
    const std::string& copied() const { return copied_; }

private:
    std::string copied_;
};

/// The one that other programs paste from. It needs the game's window.
class DesktopClipboard : public Clipboard {
public:
    void copy(const std::string& text) override;
};

/// The running game's own.
Clipboard& clipboard();

}  // namespace engine
