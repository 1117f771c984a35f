#pragma once
#include <string>
#include <vector>

#include "engine/interface/Selectable.h"
#include "progression/pilots/PilotOutfit.h"

namespace game {

class OutfitOffer;

/// All that a pilot can choose from for one part of his outfit. A press chooses, and says so upwards: outfitDidChange.
class OutfitChooser : public Component {
public:
    std::vector<Ref<OutfitOffer>> offers;
    float leastRow = 70;  // lower ones make room by a second column
    float gap = 8;
    Ref<Selectable> above, below, beside;  // where the focus goes from its edges

    void show(CharacterMeta& pilot, OutfitPart part);
    void choose(const std::string& key);
    /// Lets the offers come in with a little jump, since they are new.
    void pop();
    void update() override;

private:
    static constexpr int kLeastRows = 3;

    int wantedColumns() const;
    void arrange();
    void link(int columns);

    CharacterMeta* pilot_ = nullptr;  // the roster keeps it for the whole game
    OutfitPart part_{};
    int count_ = 0, columns_ = 0;
};

}  // namespace game
