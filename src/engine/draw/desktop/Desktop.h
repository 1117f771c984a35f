#pragma once
#include <SDL_rect.h>

struct SDL_Window;

namespace engine {

/// What the desktop has made of the window. SDL believes that all it asked for was done, and that the monitors are as
/// they were at the start. So an X server is asked itself; for other displays SDL's own answers hold.
class Desktop {
public:
    static bool fillsScreen(SDL_Window& window);
    /// The monitor that shows the most of it.
    static SDL_Rect monitorOf(SDL_Window& window);
    /// What bars leave free of that monitor.
    static SDL_Rect roomFor(SDL_Window& window);
    /// Nobody else can move a window there. It is placed when it appears.
    static bool placesWindows();
    /// Makes SDL know the window's true size, by which it also counts where the pointer is.
    static void correctSize(SDL_Window& window);
};

}  // namespace engine
