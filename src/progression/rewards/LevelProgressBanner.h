#pragma once
#include "progression/rewards/DotBar.h"

namespace game {

class CharacterMeta;

/// Shows for a moment how far the pilot is from the next level.
class LevelProgressBanner : public DotBar {
public:
    float dotFlashTime = 0.12f;     // seconds
    Ref<SceneObject> topLevelSign;  // in place of the points
    int totalXP = 0;                // for the next level; 0 at the top
    int currentXP = 0;              // as far as the bar has counted
    bool willLevelUp = false;

    void panelWillMoveIn();
    void panelDidMoveIn();
    void panelDidMoveOut();
    void startMachine();
    Routine FlashDotBar();

private:
    std::string labelText() const override;

    CharacterMeta* currentCharacter = nullptr;  // the roster keeps it for the whole game
    std::string characterID;
    int level_ = 0;  // the one that `currentXP` belongs to
    bool isShowing_ = false;
};

}  // namespace game
