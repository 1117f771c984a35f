#pragma once
#include <string>

#include "ui/language/LocalizedLabel.h"
#include "ui/language/SystemLanguage.h"

namespace game {

/// A text in one language, whichever the player has: each language's button is written in its own.
class LanguageUIText : public LocalizedLabel {
public:
    std::string key = "game title";
    SystemLanguage language = SystemLanguage::English;
    bool automaticUpdate = false;  // each time it comes into view

    void start() override { updateText(); }
    void enabled() override;
    void updateText();
    void setTextContent(const std::string& content) { label().text = content; }
};

}  // namespace game
