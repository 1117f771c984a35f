#pragma once
#include <array>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/World.h"
#include "engine/input/InputEvent.h"

namespace engine {

class ActionSet;
class Devices;
class InputRecording;

struct Touch {
    int id;
    TouchPhase phase;
    Vector2 position, motion;  // pixels from the lower left corner; motion since the last frame
    int taps;                  // 2 for the second of two quick taps in the same place
    bool isMouse;              // the left mouse button acts as a finger, too
};

struct Controller {
    int id;
    ControllerModel model;
    std::string name;
    std::array<Switch, kControls> controls{};

    const Switch& control(Control control) const { return controls[size_t(control)]; }
    bool anyWasPressed() const;
};

/// What the player's hands do in this frame. What happens between two frames is seen in the second, the whole frame
/// long.
class Input : public System {
public:
    static const Switch& key(Key key) { return state().keys_[size_t(key)]; }
    static bool anyKeyIsHeld();
    static bool anyKeyWasPressed();
    /// UTF-8, as the keyboard's language has it.
    static const std::string& typed() { return state().typed_; }

    static const Switch& mouseButton(MouseButton button) { return state().buttons_[size_t(button)]; }
    static Vector2 mousePosition() { return state().mouse_; }
    static Vector2 mouseMotion() { return state().motion_; }
    /// Steps; up and right are positive.
    static Vector2 wheel() { return state().wheel_; }

    /// In the order in which they began. A touch is seen for one frame after it ended.
    static const std::vector<Touch>& touches() { return state().touches_; }
    /// Without it only one finger counts at a time.
    static void setMultiTouch(bool on) { state().multiTouch_ = on; }

    static const std::vector<std::unique_ptr<Controller>>& controllers() { return state().controllers_; }
    /// The controller used last; null when none is plugged in.
    static const Controller* activeController();
    /// The controller used last went away, and no other has been used since.
    static bool controllerIsLost();

    /// Tells what the player did. The next frame shows it.
    static void feed(InputEvent event);

    /// Writes all input to a text file that `replay` plays back, frame by frame. The run is the same again when its
    /// frames last as long and its random numbers begin alike. Both throw std::runtime_error.
    static void record(const std::string& path);
    /// Until the recording is over, the real devices are ignored.
    static void replay(const std::string& path);
    /// A recording that was begun in an earlier start of the game goes on in the next.
    static void setRecording(std::unique_ptr<InputRecording> recording);
    static std::unique_ptr<InputRecording> takeRecording();

    /// From now on the real keyboard, mouse, touch screen and controllers are read as each frame begins.
    static void openDevices();
    /// While the player is at another program no frames are to pass.
    static bool playerIsAway();
    static void awaitPlayer();

    Input();
    ~Input() override;
    void frameBegins() override;

private:
    friend class ActionSet;

    static Input& state() { return World::current().get<Input>(); }

    void apply(const KeyMoved& event);
    void apply(const TextTyped& event);
    void apply(const MouseMoved& event);
    void apply(const MousePressed& event);
    void apply(const WheelTurned& event);
    void apply(const Touched& event);
    void apply(const ControllerPlugged& event);
    void apply(const ControllerUnplugged& event);
    void apply(const ControlMoved& event);
    void apply(const StickMoved& event);
    void apply(const AttentionMoved& event);
    void tellAttention();
    void touch(const Touched& event, bool isMouse);
    int tapsAt(Vector2 position);
    Controller* controller(int id);
    void noticeUse(const Controller& device);

    std::vector<InputEvent> coming_;
    std::array<Switch, kKeys> keys_{};
    std::array<Switch, kMouseButtons> buttons_{};
    std::string typed_;
    Vector2 mouse_, motion_, wheel_;
    std::vector<Touch> touches_;
    std::vector<Touched> lifted_;  // touches that began and ended between the same two frames: they end in the next
    bool multiTouch_ = true;
    struct {
        Vector2 position;
        double time = -1;
        int count = 0;
    } lastTap_;
    std::vector<std::unique_ptr<Controller>> controllers_;
    int activeController_ = -1;
    Attention attention_ = Attention::here, toldAttention_ = Attention::here;
    std::vector<ActionSet*> actionSets_;
    std::unique_ptr<InputRecording> recording_;
    std::unique_ptr<Devices> devices_;
};

}  // namespace engine
