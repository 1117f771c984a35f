#pragma once
#include <string>

#include "engine/interface/Label.h"

namespace game {

/// How many coins the bonus brings.
class BonusCoinsText : public Component {
public:
    std::string bonusKey = "BONUS COINS";
    Ref<Label> bonusLabel;

    void panelWillMoveIn();
};

}  // namespace game
