/*
 * The basic way only answers false through the main thread; the desktop way copies message and
 * link, opens the picture under its absolute path and answers with whether that worked.
 */
#include "engine/services/Sharing.h"

#include "engine/data/MainThread.h"
#include "engine/net/Browser.h"
#include "engine/services/Clipboard.h"

namespace engine {

void Sharing::share(const std::filesystem::path&, const std::string&, const std::string&,
                    std::function<void(bool)> done) {
    mainThread().answer(done, false);
}

void DesktopSharing::share(const std::filesystem::path& picture, const std::string& message, const std::string& link,
                           std::function<void(bool)> done) {
    clipboard().copy(link.empty() ? message : message + ' ' + link);
    mainThread().answer(done, openOnDesktop(std::filesystem::absolute(picture)));
}

}  // namespace engine
