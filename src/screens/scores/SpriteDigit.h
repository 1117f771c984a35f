#pragma once
#include <string>
#include <vector>

#include "engine/interface/Image.h"

namespace game {

/// A digit made of a picture.
class SpriteDigit : public Component {
public:
    std::vector<Ref<Texture>> digits;  // 0 to 9
    Ref<Image> sprite;                 // none is the one on this object
    int digitIndex = 0;

    /// A digit without a picture changes nothing.
    void setDigit(int digit);
    void setDigitFromString(const std::string& text);
    void activateDigit(bool isActive);

private:
    Image& image();
};

}  // namespace game
