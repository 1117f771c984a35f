#pragma once
#include "engine/data/Enum.h"

namespace engine {

/// The keys of the keyboard, in the order of their standard numbers. Their names are stored with the player's choices.
ENUM(Key, None, A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z, Key1, Key2, Key3, Key4,
     Key5, Key6, Key7, Key8, Key9, Key0, Return, Escape, Backspace, Tab, Space, Minus, Equals, LeftBracket,
     RightBracket, Backslash, Hash, Semicolon, Quote, Backquote, Comma, Period, Slash, CapsLock, F1, F2, F3, F4, F5, F6,
     F7, F8, F9, F10, F11, F12, PrintScreen, ScrollLock, Pause, Insert, Home, PageUp, Delete, End, PageDown, RightArrow,
     LeftArrow, DownArrow, UpArrow, NumLock, PadDivide, PadMultiply, PadMinus, PadPlus, PadEnter, Pad1, Pad2, Pad3,
     Pad4, Pad5, Pad6, Pad7, Pad8, Pad9, Pad0, PadPeriod, LessThan, Menu, LeftControl, LeftShift, LeftAlt, LeftCommand,
     RightControl, RightShift, RightAlt, RightCommand);
inline constexpr int kKeys = int(Key::RightCommand) + 1;

ENUM(MouseButton, left, right, middle);
inline constexpr int kMouseButtons = 3;

/// Pointer motion as a control of its own: how far it went this way in a frame.
ENUM(MouseMotion, left, right, up, down);

/// The controls of a controller in the standard layout, whatever the maker prints on them. The action buttons are the
/// lower, right, left and upper one; `start` is also called menu or options. Sticks count as four controls each.
ENUM(Control, action1, action2, action3, action4, leftBumper, rightBumper, leftTrigger, rightTrigger, start, select,
     leftStickButton, rightStickButton, padUp, padDown, padLeft, padRight, leftStickUp, leftStickDown, leftStickLeft,
     leftStickRight, rightStickUp, rightStickDown, rightStickLeft, rightStickRight);
inline constexpr int kControls = int(Control::rightStickRight) + 1;

/// One key, button or half of an axis in the current frame.
struct Switch {
    float value = 0;  // 0 at rest, 1 all the way
    bool wasPressed = false, wasReleased = false;
    bool isNew = false;  // it was pressed or clearly pushed in this frame

    bool isHeld() const { return value >= 0.3f; }
    void set(float next) {
        const bool before = isHeld();
        const bool moves = next != value;
        value = next;
        isNew |= moves && isHeld();  // a worn stick trembles where it rests
        wasPressed |= isHeld() && !before;
        wasReleased |= before && !isHeld();
    }
    void frameBegins() { wasPressed = wasReleased = isNew = false; }
};

}  // namespace engine
