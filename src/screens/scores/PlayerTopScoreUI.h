/*
 * Declares the label's state: the value last taken over, the value last read, and a prefix looked
 * up once in start.
 */
#pragma once
#include <string>

#include "engine/interface/Label.h"

namespace game {

/// "Best: 1200" on the hangar screen.
class PlayerTopScoreUI : public Component {
public:
    std::string prefixKey = "GAME_BEST_SCORE";

    void start() override;
    void enabled() override;
    void incrementCurrentDisplay();

private:
    Routine poll();
    void playerGotHighScore() { myText->color = Color::red; }
    void gameClearNotification() { myText->color = Color::green; }

    // Both begin at 0, so nothing is written until another score is read.
    int currentDisplayValue = 0, destinationDisplayValue = 0;
    Ref<Label> myText;
    std::string prefix;
};

}  // namespace game
