#pragma once
#include "screens/scores/CurrencyLabel.h"

namespace game {

/// The player's coins.
class PlayerWalletUI : public CurrencyLabel {
public:
    Ref<Label> coinsLabel;

    void start() override;
    void updateLabel();
};

}  // namespace game
