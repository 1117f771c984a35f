/*
 * Finds out how a window stands on the desktop, and sets SDL right where it has missed a change.
 * On X11 the answers come from the server by way of XWindow; elsewhere its server is null and
 * SDL's own answers are used. roomFor() starts from monitorOf() and takes off what the desktop
 * keeps for itself. correctSize() goes the other way and tells SDL what the server knows.
 */
#include "engine/draw/desktop/Desktop.h"

#include <SDL.h>
#include <SDL_syswm.h>
#include <X11/Xatom.h>
#include <X11/Xlib.h>
#include <X11/extensions/Xinerama.h>

#include <algorithm>
#include <memory>
#include <string_view>
#include <vector>

namespace engine {

namespace {

/// On SDL's own connection, so that answers and events keep their order.
struct XWindow {
    Display* server = nullptr;  // none on other displays
    ::Window id = 0;

    explicit XWindow(SDL_Window& window) {
        SDL_SysWMinfo info;
        // SDL fills in the struct only if it says which version the program was built with.
        SDL_VERSION(&info.version);
        if (!SDL_GetWindowWMInfo(&window, &info) || info.subsystem != SDL_SYSWM_X11) return;
        server = info.info.x11.display, id = info.info.x11.window;
    }

    SDL_Point size() const {
        ::Window root = 0;
        int x = 0, y = 0;  // within what the desktop has put around it
        unsigned width = 0, height = 0, border = 0, depth = 0;
        XGetGeometry(server, id, &root, &x, &y, &width, &height, &border, &depth);
        return {int(width), int(height)};
    }

    SDL_Rect place() const {
        ::Window child = 0;
        SDL_Rect place{0, 0, size().x, size().y};
        // XGetGeometry counts from the parent, which may be a frame of the window manager, so the
        // window's own corner is translated to the root window.
        XTranslateCoordinates(server, id, DefaultRootWindow(server), 0, 0, &place.x, &place.y, &child);
        return place;
    }
};

struct XDeleter {
    void operator()(void* memory) const { XFree(memory); }
};

/// Empty where nobody has set it. The server hands out 32 bits each as longs.
std::vector<long> propertyOf(Display* server, ::Window window, const char* name, Atom type) {
    Atom found = 0;
    int bits = 0;
    unsigned long count = 0, rest = 0;
    unsigned char* values = nullptr;
    // Reads at most 64 values from the start. A property that is not set leaves the type as None,
    // so the check below gives an empty list and the null pointer is not read.
    XGetWindowProperty(server, window, XInternAtom(server, name, False), 0, 64, False, type, &found, &bits, &count,
                       &rest, &values);
    const std::unique_ptr<unsigned char, XDeleter> owner(values);
    const long* const first = reinterpret_cast<long*>(values);
    return found == type && bits == 32 ? std::vector<long>(first, first + count) : std::vector<long>();
}

int commonArea(const SDL_Rect& a, const SDL_Rect& b) {
    SDL_Rect common;
    return SDL_IntersectRect(&a, &b, &common) ? common.w * common.h : 0;
}

}  // namespace

bool Desktop::fillsScreen(SDL_Window& window) {
    const XWindow x(window);
    if (!x.server) return SDL_GetWindowFlags(&window) & SDL_WINDOW_FULLSCREEN;
    const std::vector<long> states = propertyOf(x.server, x.id, "_NET_WM_STATE", XA_ATOM);
    // The property lists all states of the window in no fixed order, so the one for full screen is
    // looked for among them.
    return std::ranges::count(states, long(XInternAtom(x.server, "_NET_WM_STATE_FULLSCREEN", False))) > 0;
}

SDL_Rect Desktop::monitorOf(SDL_Window& window) {
    SDL_Rect best{};
    // Stays the answer where Xinerama has no monitors to tell of.
    SDL_GetDisplayBounds(SDL_GetWindowDisplayIndex(&window), &best);
    const XWindow x(window);
    int count = 0;
    const std::unique_ptr<XineramaScreenInfo, XDeleter> monitors(x.server ? XineramaQueryScreens(x.server, &count)
                                                                          : nullptr);
    // Below zero, so that even a window outside all monitors gets the first one. A window 1000
    // wide at x 1500, on two monitors of 1920 side by side, shows 420 on the first and 580 on the
    // second, which wins.
    int most = -1;
    for (int i = 0; i < count; ++i) {
        const XineramaScreenInfo& each = monitors.get()[i];
        const SDL_Rect monitor{each.x_org, each.y_org, each.width, each.height};
        const int shown = commonArea(monitor, x.place());
        if (shown > most) most = shown, best = monitor;
    }
    return best;
}

SDL_Rect Desktop::roomFor(SDL_Window& window) {
    const XWindow x(window);
    SDL_Rect room = monitorOf(window);
    if (!x.server) {
        SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(&window), &room);
        // Of 1080 units in height, 945 are left.
        if (placesWindows()) room.h -= room.h / 8;  // for a bar and the window's title: nobody tells how high they are
        return room;
    }
    // Four numbers make a rectangle: x, y, width and height. It may span several monitors, so it
    // is cut to the one that the window is on; if they share nothing, the whole monitor counts.
    const std::vector<long> free = propertyOf(x.server, DefaultRootWindow(x.server), "_NET_WORKAREA", XA_CARDINAL);
    if (free.size() < 4) return room;
    const SDL_Rect area{int(free[0]), int(free[1]), int(free[2]), int(free[3])};
    SDL_Rect common;
    return SDL_IntersectRect(&room, &area, &common) ? common : room;
}

bool Desktop::placesWindows() { return SDL_GetCurrentVideoDriver() == std::string_view("wayland"); }

void Desktop::correctSize(SDL_Window& window) {
    const XWindow x(window);
    if (!x.server) return;
    const SDL_Point size = x.size();
    const auto isKnown = [&] {
        int width = 0, height = 0;
        SDL_GetWindowSize(&window, &width, &height);
        return width == size.x && height == size.y;
    };
    if (isKnown()) return;
    SDL_PumpEvents();  // it may just not have read the news yet
    if (isKnown()) return;
    // It passes over the size that it was told last, so it is told another one first.
    const SDL_Rect place = x.place();
    // For a window of 1280 by 720, SDL first hears of 1281 and then of 1280, so both are news to
    // it and the true size comes last.
    for (const int more : {1, 0}) {
        XEvent event{};
        XConfigureEvent& news = event.xconfigure;
        news.type = ConfigureNotify;
        news.event = news.window = x.id;
        news.x = place.x, news.y = place.y, news.width = place.w + more, news.height = place.h;
        // With an empty event mask the server delivers it to the client that created the window,
        // which is SDL's connection.
        XSendEvent(x.server, x.id, False, 0, &event);
    }
    // Waits until the server has handled both events, so that the pump below finds them; False
    // keeps them in the queue.
    XSync(x.server, False);
    SDL_PumpEvents();
}

}  // namespace engine
