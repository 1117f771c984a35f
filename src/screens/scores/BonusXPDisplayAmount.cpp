/*
 * Copies the exploder's last amount into the label whenever the panel comes in, searching for an
 * exploder only if none is set.
 */
#include "screens/scores/BonusXPDisplayAmount.h"

#include "engine/core/World.h"
#include "progression/rewards/BonusCoinExploder.h"

namespace game {

COMPONENT(BonusXPDisplayAmount) {
    FIELD(amount);
    FIELD(exploder);
    MESSAGE(panelWillMoveIn);
}

void BonusXPDisplayAmount::panelWillMoveIn() {
    if (!exploder) exploder = findComponent<BonusCoinExploder>();
    amount->text = std::to_string(exploder->lastXPAmount);
}

}  // namespace game
