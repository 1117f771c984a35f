#pragma once
#include <vector>

#include "engine/input/Key.h"
#include "engine/interface/Image.h"

namespace game {

struct SpriteSequenceElement {
    Ref<Texture> sprite;
    float duration = 1;  // periods
};

/// The picture of a key or button in a hint: it presses itself now and then, and goes down with the real one.
class SpriteAlternator : public Component {
public:
    Ref<Texture> secondSprite;
    std::vector<SpriteSequenceElement> sequence;  // in place of the change between the two
    float period = 1;                             // seconds
    float bias = 0.5f;                            // the part of a period that the first picture has; 0 is all of it
    std::vector<Control> secondSpriteOnInputTypes;
    bool secondSpriteOnNavUp = false, secondSpriteOnNavDown = false, secondSpriteOnNavLeft = false,
         secondSpriteOnNavRight = false, secondSpriteOnSubmit = false, secondSpriteOnCancel = false;
    std::vector<Key> secondSpriteOnKeys;

    void created() override;
    void update() override;
    void disabled() override;

private:
    bool isPressed() const;
    bool menuActionIsHeld() const;
    Ref<Texture> spriteOfTheMoment() const;

    Ref<Texture> firstSprite;
    Ref<Image> image;
    float totalSequenceLength = 0;
};

}  // namespace game
