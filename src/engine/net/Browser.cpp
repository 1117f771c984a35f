/*
 * Lets only some schemes through to a virtual show, which logs the address or, on a desktop,
 * starts xdg-open as a process of its own. The game does not wait for that process.
 */
#include "engine/net/Browser.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstring>
#include <vector>

#include "engine/core/Log.h"
#include "engine/core/Text.h"

namespace engine {

void Browser::open(const std::string& address) {
    if (address.empty()) return;
    // Without "://" the whole text is compared, so "mailto:x" is refused.
    const std::string scheme = lowered(address.substr(0, address.find("://")));
    if (scheme == "http" || scheme == "https" || scheme == "itms-apps")
        show(address);
    else
        log::warning("Not opened, since it is no web address: " + address);
}

void Browser::show(const std::string& address) { log::info("There is no browser to open " + address); }

void DesktopBrowser::show(const std::string& address) { openOnDesktop(address); }

bool openOnDesktop(const std::string& address) {
    // No shell takes part, so whatever stands in the address stays one argument.
    std::string program = "xdg-open", argument = address;
    char* const arguments[] = {program.data(), argument.data(), nullptr};
    pid_t child;
    // The error comes as the return value, not in errno.
    if (const int error = posix_spawnp(&child, arguments[0], nullptr, nullptr, arguments, environ)) {
        log::error("Cannot open " + address + ": " + program + ": " + std::strerror(error));
        return false;
    }
    static std::vector<pid_t> opened;  // the system remembers who has ended until somebody asks
    opened.push_back(child);
    // 0 means still running, so that one stays listed; an ended one is collected here and dropped.
    std::erase_if(opened, [](pid_t each) { return waitpid(each, nullptr, WNOHANG) != 0; });
    return true;
}

}  // namespace engine
