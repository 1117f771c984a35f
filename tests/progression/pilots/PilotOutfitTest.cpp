/*
 * Raises pilots level by level and checks which abilities, planes and landscapes their outfits
 * then offer. An outfit works on the pilot's CharacterMeta, so one made early also sees levels
 * taken through another. Bought choices are checked against the wallet, and stored pilots through
 * two further starts of the game.
 */
#include "progression/pilots/PilotOutfit.h"

#include <gmock/gmock.h>

#include <set>

#include "config/EnvironmentController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "ui/WholeGame.h"

namespace game {
namespace {

using testing::Contains;
using testing::ElementsAre;

class PilotOutfits : public WholeGame {
protected:
    using Keys = PilotOutfit::Keys;

    // The reference belongs to the running game; after another launch() the pilot has to be looked
    // up again. The id must be a known one, as the result is dereferenced unchecked.
    static CharacterMeta& pilot(const char* id) {
        return *SpecialCharacterController::instance()->getCharacterInfo(id);
    }
    // Levels are taken singly because each brings its own part, and the level is counted up before
    // takeLevel() so that it handles the new one. A pilot already at the level is left as he is.
    static void raise(CharacterMeta& pilot, int level) {
        while (pilot.level < level) ++pilot.level, PilotOutfit(pilot).takeLevel();
    }
    static Keys abilitiesOf(const CharacterMeta& of) {
        return {of.abilitySlotOne, of.abilitySlotTwo, of.abilitySlotThree};
    }
};

TEST_F(PilotOutfits, EachLevelBringsSomethingNewToChooseFrom) {
    launch();
    using enum OutfitPart;
    const struct {
        const char* pilot;
        std::vector<OutfitPart> brought;
    } rows[] = {{"goodguy_dog", {abilityOne, plane, abilityTwo, landscape, abilityThree}},
                {"goodguy_penguin", {abilityOne, plane, abilityTwo, plane, abilityThree}}};
    for (const auto& row : rows) {
        SCOPED_TRACE(row.pilot);
        CharacterMeta& meta = pilot(row.pilot);
        const PilotOutfit outfit(meta);
        EXPECT_FALSE(outfit.partOfLevel());
        for (const OutfitPart part : row.brought) {
            const Keys before = outfit.offers(part);
            raise(meta, meta.level + 1);
            EXPECT_EQ(outfit.partOfLevel(), part);
            const Keys now = outfit.offers(part);
            EXPECT_EQ(now.size(), 3u);
            EXPECT_EQ(std::set(now.begin(), now.end()).size(), 3u);
            EXPECT_THAT(now, Contains(outfit.chosen(part)));
            // The penguin gets planes at levels 2 and 4, so the second time there is already a
            // list, and it must change.
            EXPECT_NE(now, before);
        }
        EXPECT_EQ(meta.shipKey, meta.defaultShipKey);
        EXPECT_EQ(meta.terrainKey, meta.defaultTerrainKey);
        EXPECT_EQ(abilitiesOf(meta), meta.ownAbilityKeys) << "until the player wants others";
        const Keys& all = meta.selectableAbilityKeys;
        EXPECT_EQ(std::set(all.begin(), all.end()).size(), 9u) << "nothing is offered for two slots";
    }
}

TEST_F(PilotOutfits, OthersCostMoreEachTimeAndWhatIsChosenStays) {
    launch();
    CharacterMeta& dog = pilot("goodguy_dog");
    raise(dog, 5);
    PilotOutfit outfit(dog);
    EnvironmentController::addEnvironmentValueForKey("100", "other choices cost");
    EnvironmentController::addEnvironmentValueForKey("50", "other choices growth");
    for (const OutfitPart part : PilotOutfit::kParts) {
        SCOPED_TRACE(nameOf(part));
        outfit.choose(part, outfit.offers(part).at(2));
        const std::string chosen = outfit.chosen(part);
        const Keys before = outfit.offers(part);
        EXPECT_EQ(chosen, before.at(2));
        // The first set costs 100 and the next 100 + 50 = 150. Of 249 coins 149 remain, one too
        // few for the second purchase. Each part starts at 100 again, so the wallet is brought
        // back to the same sum.
        EconomyController::incrementWallet(249 - EconomyController::playerWallet());
        EXPECT_TRUE(outfit.buyOthers(part));
        EXPECT_FALSE(outfit.buyOthers(part));
        EXPECT_EQ(EconomyController::playerWallet(), 149);
        EXPECT_EQ(outfit.chosen(part), chosen);
        int fresh = 0;
        // Counts the keys that were not offered before: two of three are new, since the chosen one
        // stays among them.
        for (const std::string& key : outfit.offers(part)) fresh += std::ranges::count(before, key) == 0;
        EXPECT_EQ(fresh, 2);
        EXPECT_THAT(outfit.offers(part), Contains(chosen));
        // A key that is not on offer is ignored.
        outfit.choose(part, "something else");
        EXPECT_EQ(outfit.chosen(part), chosen);
    }
}

TEST_F(PilotOutfits, APilotFromBeforeTheChoicesKeepsWhatHeHasAndGetsHisLists) {
    launch();
    const Keys had{"ability_lucky_coins", "ability_targeting", ""};  // also what he would not get today
    EconomyController::setPlayerIntForKey("goodguy_dog_level", 4);
    EconomyController::setPlayerStringForKey("goodguy_dog_abilitySlotOne", had[0]);
    EconomyController::setPlayerStringForKey("goodguy_dog_abilitySlotTwo", had[1]);
    for (const char* start : {"the first", "the second"}) {
        SCOPED_TRACE(start);
        game->object().send("applicationPaused", true);
        // A copy, since the launch below replaces the pilots. It may be empty at the first start,
        // but at the second it must match the list that the first one drew.
        const Keys before = pilot("goodguy_dog").selectableShipKeys;
        launch({}, true);
        const CharacterMeta& dog = pilot("goodguy_dog");
        EXPECT_EQ(abilitiesOf(dog), had);
        EXPECT_EQ(dog.selectableShipKeys.size(), 3u);
        EXPECT_EQ(dog.selectableTerrainKeys.size(), 3u);
        // Abilities come at levels 1, 3 and 5, so level 4 gives two slots of three keys.
        EXPECT_EQ(dog.selectableAbilityKeys.size(), 6u);
        EXPECT_TRUE(before.empty() || before == dog.selectableShipKeys) << "drawn only once";
        EXPECT_THAT(PilotOutfit(pilot("goodguy_dog")).offers(OutfitPart::abilityOne), Contains(had[0]));
    }
}

}  // namespace
}  // namespace game
