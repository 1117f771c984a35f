#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace game {

class LocalizedUIText;

/// Tells the player that something is too dear. It stands in: it offers neither a video nor the shop yet.
class NotEnoughCurrencyPanel : public Component {
public:
    Ref<LocalizedUIText> text;
    std::string ticketsLocKey, coinsLocKey;
    std::vector<std::string> panelsToHide;  // all that it is made of

    bool isGoldenTickets = false;  // set by whoever shows it

    void showPanels();
    void hidePanel();
    void panelWillMoveIn();
};

}  // namespace game
