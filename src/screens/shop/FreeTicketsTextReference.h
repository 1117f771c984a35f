#pragma once
#include <string>

#include "engine/interface/Label.h"

namespace game {

/// Says how many golden tickets something gives. What stands between <goldopen> and <goldclose> is written in gold.
class FreeTicketsTextReference : public Component {
public:
    std::string freeTicketLocKey = "INTRO_DAILYMISSIONS_FREETICKETS";
    Ref<Label> freeTicketText;
    std::string amountSetting = "goldenTicketsToGiveFirstPlay";

    void enabled() override;
};

}  // namespace game
