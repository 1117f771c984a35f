/*
 * Shows one digit by picking a picture from a list, with the digit itself as the index.
 */
#include "screens/scores/SpriteDigit.h"

#include "foundation/extensions/MathfExtensions.h"

namespace game {

COMPONENT(SpriteDigit) {
    FIELD(digits);
    FIELD(sprite);
    FIELD(digitIndex);
    MESSAGE(setDigit);
    MESSAGE(setDigitFromString);
    MESSAGE(activateDigit);
}

Image& SpriteDigit::image() {
    if (!sprite) sprite = object().component<Image>();
    return *sprite;
}

// The range check guards the index: with ten pictures, -1 and 10 both leave the present picture
// standing.
void SpriteDigit::setDigit(int digit) {
    if (digit >= 0 && digit < int(digits.size())) image().picture = digits[std::size_t(digit)];
}

void SpriteDigit::setDigitFromString(const std::string& text) { setDigit(MathfExtensions::parseInt(text)); }
void SpriteDigit::activateDigit(bool isActive) { image().setEnabled(isActive); }

}  // namespace game
