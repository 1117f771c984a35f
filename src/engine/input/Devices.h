#pragma once

union SDL_Event;

namespace engine {

/// The real keyboard, mouse, touch screen and controllers.
class Devices {
public:
    Devices();
    ~Devices();
    Devices(const Devices&) = delete;

    /// Feeds Input with all that happened since the last call. Closing the window ends the game.
    void read();

private:
    void translate(const SDL_Event& event);
};

}  // namespace engine
