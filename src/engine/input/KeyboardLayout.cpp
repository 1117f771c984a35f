#include "engine/input/KeyboardLayout.h"

#include <SDL.h>
#include <unicode/uchar.h>

#include "engine/core/Text.h"

namespace engine {
namespace {

constexpr int kLetters = 26;
constexpr int kFirstPlace = SDL_SCANCODE_A, kLastPlace = SDL_SCANCODE_APPLICATION;

int typedHere(int place) { return SDL_GetKeyFromScancode(SDL_Scancode(place)); }

}  // namespace

KeyboardLayout::KeyboardLayout(TypedAt typedAt) : typedAt_(typedAt ? std::move(typedAt) : typedHere) {}

int KeyboardLayout::letterAt(int place) const {
    const int typed = typedAt_(place);
    return typed >= 'a' && typed <= 'z' ? typed - 'a' : -1;
}

int KeyboardLayout::placeOfLetter(int letter) const {
    for (int place = kFirstPlace; place <= kLastPlace; ++place)
        if (letterAt(place) == letter) return place;
    return SDL_SCANCODE_UNKNOWN;
}

Key KeyboardLayout::keyAt(int place) const {
    if (place >= SDL_SCANCODE_LCTRL && place <= SDL_SCANCODE_RGUI)
        return Key(int(Key::LeftControl) + place - SDL_SCANCODE_LCTRL);
    if (place == SDL_SCANCODE_AC_BACK) return Key::Escape;  // of a remote
    if (place < kFirstPlace || place > kLastPlace) return Key::None;
    if (const int letter = letterAt(place); letter >= 0) return Key(int(Key::A) + letter);
    // Where a letter has moved away, the key that came there takes the place that it left.
    while (place < kFirstPlace + kLetters) {
        const int left = placeOfLetter(place - kFirstPlace);
        if (left == SDL_SCANCODE_UNKNOWN) break;
        place = left;
    }
    return Key(int(Key::A) + place - kFirstPlace);
}

std::string KeyboardLayout::signOf(Key key) const {
    for (int place = kFirstPlace; place <= kLastPlace; ++place) {
        const int typed = typedAt_(place);
        if (letterAt(place) >= 0 || typed > 0xFFFF || !u_isgraph(typed) || keyAt(place) != key) continue;
        // Letters are printed large, but not beside a digit. The Turkish dotless i would look like the other one.
        const bool isDigits = place >= SDL_SCANCODE_1 && place <= SDL_SCANCODE_0;
        const int capital = isDigits ? typed : u_toupper(typed);
        const auto sign = char16_t(capital == 'I' ? typed : capital);
        return toUtf8({&sign, 1});
    }
    return nameOf(key);
}

}  // namespace engine
