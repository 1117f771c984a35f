#include "engine/draw/Screen.h"

#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <thread>

#include "engine/core/Log.h"
#include "engine/draw/Drawing.h"

namespace engine {

namespace {

struct ScreenState {
    Screen::Kind kind = Screen::Kind::none;
    SDL_Window* window = nullptr;
    int width = 1280, height = 720;
    bool fullScreen = false;
    struct {
        int top, left, bottom, right;
    } edges{};  // that the desktop puts around the window
    int antialiasing = 4, verticalSync = 1, targetFrameRate = 0;
    bool pointerShown = true, pointerConfined = false;
    std::chrono::steady_clock::time_point nextFrame;
} screen;

Resolution resolutionOf(const SDL_DisplayMode& mode) {
    return {mode.w, mode.h, mode.refresh_rate ? mode.refresh_rate : 60};
}

void openWindow(const std::string& title) {
    // No pointer or controller of its own: input starts those parts itself.
    if (!std::getenv("WAYLAND_DISPLAY"))
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "x11,KMSDRM");  // else it complains that there is none
    if (SDL_InitSubSystem(SDL_INIT_VIDEO)) throw std::runtime_error(std::string("no display: ") + SDL_GetError());
    const std::string driver = SDL_GetCurrentVideoDriver();
    if (driver == "offscreen" || driver == "dummy") throw std::runtime_error("no display: nobody would see the window");
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);  // all is drawn on a surface of our own first
    screen.window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, screen.width,
                                     screen.height, SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE);
    if (!screen.window) throw std::runtime_error(std::string("no window: ") + SDL_GetError());
    GraphicsContext::open(screen.window);
    // Where the processor draws, smooth edges would cost the smooth motion.
    if (Screen::graphicsDevice().find("llvmpipe") != std::string::npos) screen.antialiasing = 0;
    Screen::setVerticalSync(screen.verticalSync);
}

/// A window that is as large as the display would hide its own edges, so it is made to fit between them.
void setWindowSize(int width, int height) {
    const auto [top, left, bottom, right] = screen.edges;
    SDL_Rect room;
    const bool known = !SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(screen.window), &room);
    const float part =
        known ? std::min(float(room.w - left - right) / float(width), float(room.h - top - bottom) / float(height)) : 1;
    if (part >= 1) return SDL_SetWindowSize(screen.window, width, height);
    SDL_SetWindowSize(screen.window, int(float(width) * part), int(float(height) * part));
    SDL_SetWindowPosition(screen.window, room.x + left, room.y + top);
}

bool attempt(Screen::Kind kind, const std::string& title) {
    try {
        if (kind == Screen::Kind::window) openWindow(title);
        if (kind == Screen::Kind::picture && !GraphicsContext::exists()) GraphicsContext::openWithoutDisplay();
        screen.kind = kind;
        return true;
    } catch (const std::exception& error) {
        log::warning(error.what());
        Screen::close();
        return false;
    }
}

}  // namespace

void Screen::open(Kind wanted, int width, int height, const std::string& title) {
    if (wanted != Kind::picture || screen.kind != Kind::picture) close();  // pictures can go on with the same context
    screen = {};
    screen.width = width, screen.height = height;
    if (wanted == Kind::window && attempt(Kind::window, title)) return;
    if (wanted != Kind::none && attempt(Kind::picture, title)) return;
    attempt(Kind::none, title);
}

void Screen::close() {
    GraphicsContext::close();
    if (screen.window) SDL_DestroyWindow(std::exchange(screen.window, nullptr));
    if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_QuitSubSystem(SDL_INIT_VIDEO);
    const int width = screen.width, height = screen.height;
    screen = {};
    screen.width = width, screen.height = height;
}

Screen::Kind Screen::kind() { return screen.kind; }
int Screen::width() { return screen.width; }
int Screen::height() { return screen.height; }
bool Screen::isFullScreen() { return screen.fullScreen; }
SDL_Window* Screen::window() { return screen.window; }

void Screen::resize(int width, int height, bool fullScreen) {
    screen.width = std::max(width, 1), screen.height = std::max(height, 1);
    screen.fullScreen = fullScreen;
    if (!screen.window) return;
    auto edges = screen.edges;
    SDL_GetWindowBordersSize(screen.window, &edges.top, &edges.left, &edges.bottom, &edges.right);
    if (edges.top > 0) screen.edges = edges;  // without them it comes from full screen
    if (fullScreen) {
        SDL_DisplayMode wanted{}, closest;
        wanted.w = screen.width, wanted.h = screen.height;
        if (SDL_GetClosestDisplayMode(SDL_GetWindowDisplayIndex(screen.window), &wanted, &closest))
            SDL_SetWindowDisplayMode(screen.window, &closest);
        if (SDL_SetWindowFullscreen(screen.window, SDL_WINDOW_FULLSCREEN)) {
            log::warning(std::string("no full screen: ") + SDL_GetError());
            screen.fullScreen = false;
        }
    } else {
        SDL_SetWindowFullscreen(screen.window, 0);
        setWindowSize(screen.width, screen.height);
    }
    follow();
}

void Screen::follow() {
    if (!screen.window) return;
    SDL_GL_GetDrawableSize(screen.window, &screen.width, &screen.height);
    screen.width = std::max(screen.width, 1), screen.height = std::max(screen.height, 1);
}

Resolution Screen::displayResolution() {
    SDL_DisplayMode mode;
    if (!screen.window || SDL_GetDesktopDisplayMode(SDL_GetWindowDisplayIndex(screen.window), &mode))
        return {screen.width, screen.height};
    return resolutionOf(mode);
}

std::vector<Resolution> Screen::resolutions() {
    std::vector<Resolution> all;
    const int display = screen.window ? SDL_GetWindowDisplayIndex(screen.window) : 0;
    SDL_DisplayMode mode;
    for (int i = 0, count = screen.window ? SDL_GetNumDisplayModes(display) : 0; i < count; ++i)
        if (!SDL_GetDisplayMode(display, i, &mode)) all.push_back(resolutionOf(mode));
    if (all.empty()) all.push_back({screen.width, screen.height});
    // One for each size, with the highest rate.
    std::ranges::sort(all, [](const Resolution& a, const Resolution& b) {
        return std::tie(a.width, a.height, b.refreshRate) < std::tie(b.width, b.height, a.refreshRate);
    });
    const auto doubles = std::ranges::unique(
        all, [](const Resolution& a, const Resolution& b) { return a.width == b.width && a.height == b.height; });
    all.erase(doubles.begin(), doubles.end());
    return all;
}

int Screen::antialiasing() { return screen.antialiasing; }
void Screen::setAntialiasing(int samples) {
    screen.antialiasing = samples < 2 ? 0 : samples < 4 ? 2 : samples < 8 ? 4 : 8;
}

int Screen::verticalSync() { return screen.verticalSync; }
void Screen::setVerticalSync(int refreshes) {
    screen.verticalSync = std::max(refreshes, 0);
    if (screen.window) SDL_GL_SetSwapInterval(screen.verticalSync);
}

int Screen::targetFrameRate() { return screen.targetFrameRate; }
void Screen::setTargetFrameRate(int framesPerSecond) { screen.targetFrameRate = std::max(framesPerSecond, 0); }

std::string Screen::graphicsDevice() { return GraphicsContext::deviceName(); }

void Screen::neverSleep() {
    if (screen.window) SDL_DisableScreenSaver();
}

bool Screen::pointerIsShown() { return screen.pointerShown; }
void Screen::showPointer(bool shown) {
    screen.pointerShown = shown;
    if (screen.window) SDL_ShowCursor(shown ? SDL_ENABLE : SDL_DISABLE);
}

bool Screen::pointerIsConfined() { return screen.pointerConfined; }
void Screen::confinePointer(bool confined) {
    screen.pointerConfined = confined;
    if (screen.window) SDL_SetWindowGrab(screen.window, confined ? SDL_TRUE : SDL_FALSE);
}

void Screen::capture(const std::filesystem::path& file, int multiple) { Drawing::current().capture(file, multiple); }

void Screen::present(RenderTarget& frame) {
    if (!screen.window) return;
    frame.show(screen.width, screen.height);
    SDL_GL_SwapWindow(screen.window);
    // Many drivers promise to wait for the display and do not, so the clock keeps the pace in any case.
    const int rate = screen.targetFrameRate ? screen.targetFrameRate
                     : screen.verticalSync  ? displayResolution().refreshRate
                                            : 0;
    if (!rate) return;
    using namespace std::chrono;
    std::this_thread::sleep_until(screen.nextFrame);
    const auto period = duration_cast<steady_clock::duration>(duration<double>(1.0 / rate));
    screen.nextFrame = std::max(screen.nextFrame + period, steady_clock::now());
}

}  // namespace engine
