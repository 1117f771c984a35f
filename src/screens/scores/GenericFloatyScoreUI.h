#pragma once
#include "screens/scores/GenericScoreUI.h"

namespace game {

/// What "FloatSomeNumbers" carries.
struct FloatyUIText {
    Color textColour = Color::white;
    std::string textToFloat;
};

/// Any text that somebody wants to see rise: "+5 XP".
class GenericFloatyScoreUI : public GenericScoreUI {
public:
    void setupObservers() override;
    void popFloater(const std::string& floatingText, const Color& floatingColour);

private:
    void setupFloatys(const FloatyUIText& text) { popFloater(text.textToFloat, text.textColour); }
};

}  // namespace game
