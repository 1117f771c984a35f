#pragma once
#include <string>

namespace engine {

/// Opens the links that the player follows. This one belongs to a device without a browser: it only logs them.
class Browser {
public:
    virtual ~Browser() = default;

    /// Takes addresses of the web and of a store (http, https, itms-apps). Any other is refused with a warning, since
    /// they also come from downloaded texts. An empty one opens nothing.
    void open(const std::string& address);

protected:
    virtual void show(const std::string& address);
};

/// The browser that the player has chosen for the desktop.
class DesktopBrowser : public Browser {
protected:
    void show(const std::string& address) override;
};

/// Hands an address, or the full path of a file, to the program that the player has chosen for it. False, with an error
/// in the log, when that cannot be done.
bool openOnDesktop(const std::string& address);

/// The running game's own.
Browser& browser();

}  // namespace engine
