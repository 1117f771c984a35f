#pragma once
#include <filesystem>
#include <string>
#include <vector>

#include "engine/core/Maths.h"

struct SDL_Window;

namespace engine {

class Picture;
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
    /// Without a window it throws a std::runtime_error that tells the player what is missing. Where no picture can be
    /// drawn, the log says so and nothing is.
    static void open(Kind wanted, int width, int height, const std::string& title = {});
    static void close();
    static Kind kind();
    /// What task bars and window lists show beside the window's title.
    static void setIcon(const Picture& picture);

    // --- Size, in pixels
    static int width();
    static int height();
    static Vector2 size() { return {float(width()), float(height())}; }
    /// In full screen the display keeps its own mode: the picture has about that size, and is enlarged.
    static void resize(int width, int height, bool fullScreen);
    /// Also when the window manager did it.
    static bool isFullScreen();
    /// As many pixels as were chosen, in the display's shape. None chosen, or too many, are the display's own.
    static Resolution pictureIn(Resolution display, Resolution chosen);
    /// The usual size would be small on a display of high density: so it is as many times that as two thirds of it
    /// hold.
    static Resolution firstWindowOn(Resolution display);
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
    /// Frames a second in a window, 0 as many as it can. With vertical sync 60 and more are as many as the display has.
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
    /// Takes over what became of the window, whoever did it.
    static void follow();
    /// Shows a finished frame, and waits until the next one is due.
    static void present(RenderTarget& frame);
};

}  // namespace engine
