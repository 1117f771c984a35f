#pragma once
#include <filesystem>
#include <string>
#include <vector>

#include "engine/core/Maths.h"

struct SDL_Window;

namespace engine {

class RenderTarget;

struct Resolution {
    int width = 0, height = 0;
    int refreshRate = 60;
    friend bool operator==(const Resolution&, const Resolution&) = default;
};

/// What the game is seen on: a window, a picture in memory where there is no display, or nothing at all.
class Screen {
public:
    enum class Kind { window, picture, none };
    /// Opens what is wanted. What the machine cannot do is said in the log, and the next best is opened: a window, then
    /// a picture, then none.
    static void open(Kind wanted, int width, int height, const std::string& title = {});
    static void close();
    static Kind kind();

    // --- Size, in pixels
    static int width();
    static int height();
    static Vector2 size() { return {float(width()), float(height())}; }
    static void resize(int width, int height, bool fullScreen);
    static bool isFullScreen();
    /// What the display shows now, and all that it can show, the smallest first.
    static Resolution displayResolution();
    static std::vector<Resolution> resolutions();

    // --- Quality
    /// 0, 2, 4 or 8 samples a pixel; where the machine cannot do as many, it does what it can.
    static int antialiasing();
    static void setAntialiasing(int samples);
    /// Each frame waits for so many refreshes of the display; 0 does not wait.
    static int verticalSync();
    static void setVerticalSync(int refreshes);
    /// The most frames a second in a window. 0 is as many as the display shows, or without vertical sync as it can.
    static int targetFrameRate();
    static void setTargetFrameRate(int framesPerSecond);
    /// The name that its driver gives the graphics processor; empty without one.
    static std::string graphicsDevice();

    /// No screen saver comes, however long nobody touches anything.
    static void neverSleep();

    // --- Pointer
    static bool pointerIsShown();
    static void showPointer(bool shown);
    static bool pointerIsConfined();
    static void confinePointer(bool confined);

    /// Writes what this frame shows to a PNG or JPEG file once it is drawn, at so many times the screen's size.
    static void capture(const std::filesystem::path& file, int multiple = 1);

    // --- For the engine
    /// Null when there is none.
    static SDL_Window* window();
    /// Takes over the size to which the player has drawn the window.
    static void follow();
    /// Shows a finished frame, and waits until the next one is due.
    static void present(RenderTarget& frame);
};

}  // namespace engine
