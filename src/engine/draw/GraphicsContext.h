#pragma once
#include <string>

struct SDL_Window;

namespace engine {

/// The OpenGL context that everything is drawn with. There may be none: then nothing is drawn, and all else works.
class GraphicsContext {
public:
    /// Both throw with the reason when the machine cannot draw; so does a window that could not be made for it.
    static void open(SDL_Window* window);
    static void openWithoutDisplay();
    static void close();

    /// 0 when there is none, else a number that no earlier context had.
    static unsigned number() { return number_; }
    static bool exists() { return number_ != 0; }
    /// What draws, in the words of its driver.
    static std::string deviceName();
    /// There is no card, so whatever takes long costs smooth motion.
    static bool processorDraws() { return processorDraws_; }
    static int mostSamples();

private:
    static void opened();

    static inline unsigned number_ = 0, opened_ = 0;
    static inline bool processorDraws_ = false;
};

}  // namespace engine
