#pragma once
#include <string>

#include "engine/interface/Label.h"

namespace game {

/// Fills a label with the text of a key, in the player's language. It looks again whenever it comes into view.
class LocalizedUIText : public Component {
public:
    std::string key = "game title";
    bool substituteControllerFireIcon = false;  // "<1>" becomes the sign of the button that fires
    Ref<Label> myText;                          // none is the one on this object

    void enabled() override { updateText(); }
    void updateText();
    void UpdateWithKey(const std::string& newKey);
};

}  // namespace game
