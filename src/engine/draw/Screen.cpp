#include "engine/draw/Screen.h"

#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdlib>
#include <thread>

#include "engine/core/Log.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/FrameClock.h"
#include "engine/draw/Gl.h"
#include "engine/draw/desktop/Desktop.h"

namespace engine {

namespace {

constexpr Resolution kUsualSize{1280, 720};

struct ScreenState {
    Screen::Kind kind = Screen::Kind::none;
    SDL_Window* window = nullptr;
    int width = kUsualSize.width, height = kUsualSize.height;  // of the picture
    bool fullScreen = false;                                   // as it was asked for; a window knows better
    Resolution chosen{0, 0};  // for the picture in full screen; else it has the display's own
    struct Edges {
        int top, left, bottom, right;
    } edges{};  // that the desktop puts around the window when it does not fill the display
    int antialiasing = 4, verticalSync = 1, targetFrameRate = 0;
    bool pointerShown = true, pointerConfined = false;
    FrameClock clock;
} screen;

Resolution resolutionOf(const SDL_DisplayMode& mode) {
    return {mode.w, mode.h, mode.refresh_rate ? mode.refresh_rate : 60};
}

int refreshRate() {
    SDL_DisplayMode mode{};
    SDL_GetDesktopDisplayMode(SDL_GetWindowDisplayIndex(screen.window), &mode);
    return resolutionOf(mode).refreshRate;
}

void openWindow(const std::string& title) {
    // Task bars and window managers know the program by it.
    setenv("SDL_VIDEO_X11_WMCLASS", title.c_str(), 0);
    // No pointer or controller of its own: input starts those parts itself.
    if (!std::getenv("WAYLAND_DISPLAY"))
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "x11,KMSDRM");  // else it complains that there is none
    // What newer versions of SDL do instead mixes up pixels and the desktop's units, and makes a new window too small.
    SDL_SetHintWithPriority("SDL_VIDEO_WAYLAND_SCALE_TO_DISPLAY", "0", SDL_HINT_OVERRIDE);
    const bool fails = SDL_InitSubSystem(SDL_INIT_VIDEO) != 0;
    const std::string driver = fails ? "none" : SDL_GetCurrentVideoDriver();
    if (fails || driver == "offscreen" || driver == "dummy")  // where nobody would see the window
        throw std::runtime_error(
            "The game needs a display. Without one it can run as: --headless --seconds 30 --picture FILE");
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);  // all is drawn on a surface of our own first
    screen.window =
        SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, screen.width, screen.height,
                         SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    GraphicsContext::open(screen.window);
    // Where the processor draws, smooth edges would cost the smooth motion.
    if (GraphicsContext::processorDraws()) screen.antialiasing = 0;
    Screen::setVerticalSync(screen.verticalSync);
}

Resolution windowPixels() {
    Resolution size;
    SDL_GL_GetDrawableSize(screen.window, &size.width, &size.height);
    return size;
}

/// How many pixels there are to each unit that the desktop counts in.
float density() {
    int width = 0;
    SDL_GetWindowSize(screen.window, &width, nullptr);
    return float(std::max(windowPixels().width, 1)) / float(std::max(width, 1));
}

ScreenState::Edges edgesNow() {
    ScreenState::Edges edges{};
    SDL_GetWindowBordersSize(screen.window, &edges.top, &edges.left, &edges.bottom, &edges.right);
    return edges;
}

void endMaximized() {
    if (SDL_GetWindowFlags(screen.window) & SDL_WINDOW_MAXIMIZED) SDL_RestoreWindow(screen.window);
}

/// The display keeps its own mode. SDL does nothing where it believes that all is done, and does not hear of it when
/// the window manager fills the screen by itself: then it is led there first.
void setFullScreen(bool on) {
    if (Screen::isFullScreen() == on) return;
    const auto ask = [](bool full) {
        return SDL_SetWindowFullscreen(screen.window, full ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
    };
    if (bool(SDL_GetWindowFlags(screen.window) & SDL_WINDOW_FULLSCREEN) == on) ask(!on);
    if (on) endMaximized();  // SDL fails to come back to that on Wayland, and the game would be ended
    if (ask(on)) log::warning(std::string("no full screen: ") + SDL_GetError());
}

/// It finds a place for itself again, where nobody else may move it. If it grew where it stands, it would reach over
/// the edge of the display.
void appearAnew(int width, int height) {
    int oldWidth = 0, oldHeight = 0;
    SDL_GetWindowSize(screen.window, &oldWidth, &oldHeight);
    if (width == oldWidth && height == oldHeight) return;
    // Some desktops notice the end of full screen by a new picture only, and would stay black.
    glClear(GL_COLOR_BUFFER_BIT);
    SDL_GL_SwapWindow(screen.window);
    SDL_HideWindow(screen.window);
    SDL_SetWindowSize(screen.window, width, height);
    SDL_ShowWindow(screen.window);
}

/// In pixels. A window that is as large as the display would hide its own edges, so it is made to fit between them. It
/// may also come from a monitor that is off by now.
void setWindowSize(float width, float height) {
    endMaximized();  // else the window keeps its size, whatever SDL believes
    const auto [top, left, bottom, right] = screen.edges;
    const SDL_Rect room = Desktop::roomFor(*screen.window);
    const int widest = room.w - left - right, highest = room.h - top - bottom;
    const float part = std::min({1 / density(), float(widest) / width, float(highest) / height});
    const int fittingWidth = int(std::lround(width * part)), fittingHeight = int(std::lround(height * part));
    if (Desktop::placesWindows()) return appearAnew(fittingWidth, fittingHeight);
    SDL_SetWindowSize(screen.window, fittingWidth, fittingHeight);
    int x = 0, y = 0;
    SDL_GetWindowPosition(screen.window, &x, &y);
    x = std::clamp(x - left, room.x, room.x + widest - fittingWidth);
    y = std::clamp(y - top, room.y, room.y + highest - fittingHeight);
    // SDL takes off the edges that it knows of, which are none yet after full screen.
    const ScreenState::Edges known = edgesNow();
    SDL_SetWindowPosition(screen.window, x + known.left, y + known.top);
}

/// The display may have less room than the game would like. Where the desktop fills it at once, that stays.
void fitFirstWindow() {
    SDL_PumpEvents();  // only then the edges are known
    screen.edges = edgesNow();
    if (Screen::isFullScreen() || SDL_GetWindowFlags(screen.window) & SDL_WINDOW_MAXIMIZED) return;
    const Resolution asked{screen.width, screen.height};
    // More pixels would cost the processor its smooth motion, and who asks for another size gets that.
    const bool mayGrow = asked == kUsualSize && !GraphicsContext::processorDraws();
    const Resolution size = mayGrow ? Screen::firstWindowOn(Screen::displayResolution()) : asked;
    setWindowSize(float(size.width), float(size.height));
    if (size != asked) SDL_SetWindowPosition(screen.window, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED);
}

}  // namespace

void Screen::open(Kind wanted, int width, int height, const std::string& title) {
    if (wanted != Kind::picture || screen.kind != Kind::picture) close();  // pictures can go on with the same context
    screen = {};
    screen.width = width, screen.height = height;
    try {
        if (wanted == Kind::window) openWindow(title), fitFirstWindow();
        if (wanted == Kind::picture && !GraphicsContext::exists()) GraphicsContext::openWithoutDisplay();
        screen.kind = wanted;
    } catch (const std::exception& error) {
        close();
        if (wanted == Kind::window) throw;
        log::warning(error.what());
    }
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

void Screen::setIcon(const Picture& picture) {
    if (!screen.window) return;
    std::vector<Pixel> rows;  // from the top
    for (int y = picture.height(); y-- > 0;)
        rows.insert(rows.end(), &picture.at(0, y), &picture.at(0, y) + picture.width());
    SDL_Surface* const icon = SDL_CreateRGBSurfaceWithFormatFrom(rows.data(), picture.width(), picture.height(), 32,
                                                                 picture.width() * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(screen.window, icon);
    SDL_FreeSurface(icon);
}

int Screen::width() { return screen.width; }
int Screen::height() { return screen.height; }
SDL_Window* Screen::window() { return screen.window; }

void Screen::resize(int width, int height, bool fullScreen) {
    screen.width = std::max(width, 1), screen.height = std::max(height, 1);
    screen.fullScreen = fullScreen;
    screen.chosen = fullScreen ? Resolution{screen.width, screen.height} : Resolution{0, 0};
    if (!screen.window) return;
    if (!isFullScreen()) screen.edges = edgesNow();
    setFullScreen(fullScreen);
    if (!fullScreen) setWindowSize(float(screen.width), float(screen.height));
    follow();
}

bool Screen::isFullScreen() { return screen.window ? Desktop::fillsScreen(*screen.window) : screen.fullScreen; }

Resolution Screen::pictureIn(Resolution display, Resolution chosen) {
    const float part =
        std::max(float(chosen.width) / float(display.width), float(chosen.height) / float(display.height));
    if (part <= 0 || part >= 1) return display;
    return {int(std::lround(float(display.width) * part)), int(std::lround(float(display.height) * part))};
}

Resolution Screen::firstWindowOn(Resolution display) {
    constexpr float kPart = 2.0f / 3, kRounding = 0.01f;  // where the desktop counts in units of its own
    const float times = kPart * std::min(float(display.width) / float(kUsualSize.width),
                                         float(display.height) / float(kUsualSize.height));
    const int whole = std::max(int(times + kRounding), 1);
    return {kUsualSize.width * whole, kUsualSize.height * whole};
}

void Screen::follow() {
    if (!screen.window) return;
    Desktop::correctSize(*screen.window);
    Resolution picture = windowPixels();
    if (screen.chosen.width && isFullScreen()) picture = pictureIn(picture, screen.chosen);
    screen.width = std::max(picture.width, 1), screen.height = std::max(picture.height, 1);
}

Resolution Screen::displayResolution() {
    if (!screen.window) return {screen.width, screen.height};
    const SDL_Rect monitor = Desktop::monitorOf(*screen.window);
    const auto pixels = [](int units) { return int(std::lround(float(units) * density())); };
    return {pixels(monitor.w), pixels(monitor.h), refreshRate()};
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
    const Resolution window = windowPixels();
    frame.show(window.width, window.height);
    SDL_GL_SwapWindow(screen.window);
    const double pace = FrameClock::pace(screen.targetFrameRate, refreshRate(), screen.verticalSync,
                                         GraphicsContext::processorDraws(), SDL_GL_GetSwapInterval() != 0);
    std::this_thread::sleep_until(screen.clock.wait(std::chrono::steady_clock::now(), pace));
}

}  // namespace engine
