/*
 * Copies text to the system's clipboard through SDL; a failure is logged, not returned.
 */
#include "engine/services/Clipboard.h"

#include <SDL2/SDL_clipboard.h>
#include <SDL2/SDL_error.h>

#include "engine/core/Log.h"

namespace engine {

void DesktopClipboard::copy(const std::string& text) {
    // Kept first, so `copied()` has the text even if SDL fails.
    Clipboard::copy(text);
    if (SDL_SetClipboardText(text.c_str()) != 0) log::warning(std::string("Nothing was copied: ") + SDL_GetError());
}

}  // namespace engine
