#pragma once
#include <functional>
#include <string>

#include "engine/input/Key.h"

namespace engine {

/// What is printed on the player's keyboard, and where. Places are SDL's scancodes.
class KeyboardLayout {
public:
    /// Gives the character that the key at a place types by itself, or 0.
    using TypedAt = std::function<int(int place)>;
    /// Without one it is the keyboard that the desktop is set to, at any time.
    explicit KeyboardLayout(TypedAt typedAt = {});

    /// Latin letters go by what is printed on the key, all others by their place. No two places count as one key.
    Key keyAt(int place) const;
    /// What is printed on the key; its name where that is no character.
    std::string signOf(Key key) const;

private:
    /// From 0; none is -1.
    int letterAt(int place) const;
    int placeOfLetter(int letter) const;

    TypedAt typedAt_;
};

}  // namespace engine
