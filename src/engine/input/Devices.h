#pragma once

union SDL_Event;
struct SDL_WindowEvent;

namespace engine {

/// The real keyboard, mouse, touch screen and controllers.
class Devices {
public:
    Devices();
    ~Devices();
    Devices(const Devices&) = delete;

    /// Feeds Input with all that happened since the last call. Closing the window ends the game.
    void read();
    /// At another program.
    bool playerIsAway() const { return playerIsAway_; }
    /// Until he comes back or the window has to be drawn again.
    void awaitPlayer();

private:
    void translate(const SDL_Event& event);
    void follow(const SDL_WindowEvent& event);

    bool playerIsAway_ = false, mustDraw_ = false;
};

}  // namespace engine
