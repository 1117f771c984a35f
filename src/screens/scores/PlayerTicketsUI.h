#pragma once
#include "screens/scores/CurrencyLabel.h"

namespace engine {
class Button;
}

namespace game {

/// The player's golden tickets, and the way to what they buy.
class PlayerTicketsUI : public CurrencyLabel {
public:
    Ref<Label> ticketsLabel;
    Ref<Button> button;
    Ref<SceneObject> shopSign;  // shows while the button leads to the shop

    void start() override;
    void update() override;
    void panelWillMoveIn() { UpdateVisibility(); }
    void updateLabel();
    /// While tickets fly in, each adds a few. What is shown never goes beyond what the player has.
    void updateLabelIncrementally(const Value& step);
    void UpdateVisibility();
    void ShowShop();

private:
    bool hasShop_ = false;
};

}  // namespace game
