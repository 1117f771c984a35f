#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/data/Enum.h"

namespace game {

class CharacterMeta;

/// The parts of an outfit. Abilities open at the levels 1, 3 and 5, planes at 2 and landscapes at 4.
ENUM(OutfitPart, plane, landscape, abilityOne, abilityTwo, abilityThree);

/// What the player makes of a pilot. Each of his levels opens a part of it: a few things, of which he has one.
class PilotOutfit {
public:
    using Keys = std::vector<std::string>;
    static constexpr OutfitPart kParts[] = {OutfitPart::plane, OutfitPart::landscape, OutfitPart::abilityOne,
                                            OutfitPart::abilityTwo, OutfitPart::abilityThree};

    explicit PilotOutfit(CharacterMeta& pilot) : pilot_(pilot) {}

    /// The level that opens a part; 0 for the landscape of pilots who change landscapes by themselves.
    int openingLevel(OutfitPart part) const;
    bool isOpen(OutfitPart part) const;
    /// The part to which the present level has brought something new; none at level 0.
    std::optional<OutfitPart> partOfLevel() const;

    /// What the player can choose from. His own plane and landscape come first.
    Keys offers(OutfitPart part) const;
    const std::string& chosen(OutfitPart part) const;
    /// The choice holds at once, also for the plane that waits in the hangar. What is not on offer is refused.
    void choose(OutfitPart part, const std::string& key);

    /// Draws the lists that his level has earned and he does not have yet, and fills slots that are empty.
    void complete();
    /// Must be called after each step of his level.
    void takeLevel();

    /// A level has brought something that the player has not looked at yet.
    bool hasNews() const;
    void newsIsSeen();

    // --- Others for coins; what is chosen stays
    int priceOfOthers(OutfitPart part) const;
    /// Does nothing and gives false when the player cannot pay.
    bool buyOthers(OutfitPart part);

private:
    static constexpr int kOffersOfSlot = 3, kNewKeys = 2;

    bool isDrawn(OutfitPart part) const;
    void draw(OutfitPart part);
    /// The first `count` of what was drawn. What is on offer already comes last.
    Keys pick(Keys drawn, const Keys& taken, std::size_t count, OutfitPart part) const;
    Keys abilitiesOfSlot(int slot) const;
    void drawAbilities(int slot);
    std::string salesKey(OutfitPart part) const;
    void wear(OutfitPart part) const;

    CharacterMeta& pilot_;
};

}  // namespace game
