#pragma once
#include "engine/interface/Label.h"

namespace game {

/// Says how many golden tickets a mission pays.
class DailyMissionsCompleteBanner : public Component {
public:
    Ref<Label> ticketCount;

    void enabled() override;
};

}  // namespace game
