#pragma once
#include <string>
#include <vector>

#include "engine/interface/Label.h"

namespace game {

class LocalizedUIText;

/// Tells the player that something is too dear, and where to get more: a video for coins, the shop for tickets.
class NotEnoughCurrencyPanel : public Component {
public:
    Ref<LocalizedUIText> text;
    std::string ticketsLocKey, coinsLocKey;
    std::vector<std::string> panelsToHide;  // all that it is made of
    Ref<Label> coinAmountText;              // what the video brings
    Ref<SceneObject> shopButton;            // shows only where it leads somewhere
    Ref<SceneObject> hangarButton;          // shows where the shop does not help

    bool isGoldenTickets = false;  // set by whoever shows it

    void showPanels();
    void hidePanel();
    void panelWillMoveIn();
    void checkPurchasableCurrency();
    void GetCurrencyFromAd();
    /// Leads out of the shops to the hangar, where flights, missions and gifts bring what is missing.
    void goAndEarn();
};

}  // namespace game
