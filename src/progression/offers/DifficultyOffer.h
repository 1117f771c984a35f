#pragma once
#include <string>

#include "engine/interface/Label.h"
#include "gameflow/DifficultyController.h"
#include "progression/offers/OfferPanel.h"

namespace game {

/// Base of the two offers that lead to the screen of difficulties.
class DifficultyOffer : public OfferPanel {
public:
    Ref<Label> difficultyOfferText;
    std::string locKey;  // "<1>" in its text is the difficulty

    void offerButtonWasPressed() override;

protected:
    OfferPanelShowState suggest(DifficultyLevel level);
};

/// After three poor flights in a row.
class EasierDifficultyOffer : public DifficultyOffer {
public:
    int scoreCheck = 0;  // a flight below this is poor

    void offerWasShown() override { firstRoundLowScore = secondRoundLowScore = false; }

private:
    OfferPanelShowState decide() override;

    bool firstRoundLowScore = false, secondRoundLowScore = false;
};

/// For a player who keeps beating bosses.
class HarderDifficultyOffer : public DifficultyOffer {
public:
    void offerWasShown() override { killedBossPreviously = false; }

private:
    OfferPanelShowState decide() override;

    bool killedBossPreviously = false;
};

}  // namespace game
