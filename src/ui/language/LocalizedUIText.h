#pragma once
#include <string>

#include "ui/language/LocalizedLabel.h"

namespace game {

/// Fills a label with the text of a key, in the player's language. It looks again whenever it comes into view.
class LocalizedUIText : public LocalizedLabel {
public:
    std::string key = "game title";
    bool substituteControllerFireIcon = false;  // "<1>" becomes the sign of the button that fires
    bool substituteSaveFolder = false;          // or the folder in which the game is saved

    void enabled() override { updateText(); }
    void updateText();
    void UpdateWithKey(const std::string& newKey);
    /// What stands between <goldopen> and <goldclose> is written in gold.
    static std::string withGold(const std::string& text);
};

}  // namespace game
