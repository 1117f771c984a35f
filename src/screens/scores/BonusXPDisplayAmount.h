#pragma once
#include "engine/interface/Label.h"

namespace game {

class BonusCoinExploder;

/// How much experience the last burst brought.
class BonusXPDisplayAmount : public Component {
public:
    Ref<Label> amount;
    Ref<BonusCoinExploder> exploder;

    void panelWillMoveIn();
};

}  // namespace game
