/*
 * Feeds pilots and boosts to the controller as tab-separated commands and asks it for lists,
 * random draws and prices, without the whole game. Ownership comes from EconomyController, so the
 * tests of the draws first enable their pilots and then make some of them owned.
 */
#include "progression/pilots/SpecialCharacterController.h"

#include <gmock/gmock.h>

#include <set>

#include "config/CommandDispatch.h"
#include "config/DeterministicController.h"
#include "store/EconomyScene.h"

namespace game {
namespace {

using testing::ElementsAre;

struct SpecialCharacterControllerTest : EconomyScene {
    SpecialCharacterControllerTest() {
        scene->add<DeterministicController>();
        pilots->bootstrap();
    }
    /// A pilot that the prize machine has.
    void enable(const std::string& id, const char* more = "") {
        // Further fields must begin with a tab, as they are joined directly to the 4, which is the
        // height of the head.
        CommandDispatch::execute("enableCharacter\t" + id + "\tplane_red\tocean\tback\t100\tlocked\tyes\t1\t-\t4" +
                                 more);
    }
    static void own(const std::string& id) { EconomyController::unlockItem(id); }
};

TEST_F(SpecialCharacterControllerTest, ListsComeAfterWhatThePilotHasAnyway) {
    // Lists are split at commas and come behind the pilot's own landscape: c,,d gives ocean, c, an
    // empty key and d. The mark -- leaves the tags empty, and //none leaves the ship list without
    // even the pilot's own ship. The id is found in small letters although the command says Cat.
    enable("Cat", "\ta,b\t--\tc,,d\t//none\tmagnet");
    const CharacterMeta& cat = *pilots->getCharacterInfo("cat");
    EXPECT_THAT(cat.switchingTerrainKeys, ElementsAre("ocean", "a", "b"));
    EXPECT_TRUE(cat.canCycleTerrain);
    EXPECT_TRUE(cat.tags.empty());
    EXPECT_THAT(cat.selectableTerrainKeys, ElementsAre("ocean", "c", "", "d"));
    EXPECT_TRUE(cat.selectableShipKeys.empty());
    EXPECT_THAT(cat.selectableAbilityKeys, ElementsAre("magnet"));
    enable("dog");
    EXPECT_FALSE(pilots->getCharacterInfo("dog")->canCycleTerrain);
    // Heights are found for the gold form too, with 1 for an unknown head, whereas
    // getCharacterInfo() finds nothing under the gold id.
    EXPECT_EQ(pilots->heightForHead("Dog_gold"), 4);
    EXPECT_EQ(pilots->heightForHead("nobody"), 1);
    EXPECT_EQ(pilots->getCharacterInfo("dog_gold"), nullptr);
}

TEST_F(SpecialCharacterControllerTest, ChoicesOutliveTheGame) {
    enable("cat", "\ta,b");
    CharacterMeta& cat = *pilots->getCharacterInfo("cat");
    cat.changeTerrain("moon");
    cat.changeAbilitySlotTwo("magnet");
    cat.newAlternateShipKeys({"balloon", "ufo"});
    EconomyController::save();
    launch();
    pilots->bootstrap();
    // The command again says ocean and names no ability, so moon and magnet below can only come
    // from the store.
    enable("cat", "\ta,b");
    economy->bootstrapDidComplete();
    const CharacterMeta& again = *pilots->getCharacterInfo("cat");
    EXPECT_EQ(again.terrainKey, "moon");
    EXPECT_EQ(again.shipKey, "plane_red");
    EXPECT_EQ(again.abilitySlotTwo, "magnet");
    EXPECT_THAT(again.selectableShipKeys, ElementsAre("plane_red", "balloon", "ufo"));
}

TEST_F(SpecialCharacterControllerTest, ThePrizeMachineRepeatsItselfOnlySoOften) {
    EnvironmentController::addEnvironmentValueForKey("2", "max prize repeats");
    CommandDispatch::execute("setCharacterBlock\toriginalpack");
    for (const char* id : {"cat", "dog", "fox"}) enable(id);
    own("cat");
    own("dog");
    int repeats = 0, most = 0;
    for (int i = 0; i < 200; ++i) {
        // A repeat is a pilot already owned. With two allowed in a row, fox has to come on the
        // third draw at the latest, and over 200 rounds the longest run must be exactly 2.
        repeats = pilots->choosePrizeMachineCharacter(9, false) == "fox" ? 0 : repeats + 1;
        most = std::max(most, repeats);
        EXPECT_EQ(pilots->choosePrizeMachineCharacter(3, true), "fox");
    }
    EXPECT_EQ(most, 2);
    own("fox");
    EXPECT_FALSE(pilots->choosePrizeMachineCharacter(9, true).empty()) << "when all are owned, any";
}

TEST_F(SpecialCharacterControllerTest, RandomPilotsAreThoseThePlayerHas) {
    for (const char* id : {"cat", "dog", "fox"}) enable(id);
    EXPECT_EQ(pilots->randomCharacterID(), "");
    own("dog");
    // Fox is owned in gold alone, so he may appear among the gold pilots but not among the plain
    // ones.
    own("fox_gold");
    for (int i = 0; i < 20; ++i) {
        EXPECT_EQ(pilots->randomCharacterID(), "dog");
        EXPECT_EQ(pilots->randomGoldCharacterID(), "fox_gold");
        EXPECT_NE(pilots->chooseGoldPrizeMachineCharacter(true, 0), "fox_gold");
    }
}

TEST_F(SpecialCharacterControllerTest, WhatHasNoPriceCostsLessThanNothing) {
    CommandDispatch::execute("enableItem\tBoost\t250\tno\t3\t2");
    EXPECT_EQ(pilots->costForItem("BOOST"), 250);
    EXPECT_EQ(pilots->ticketCostForItem("boost"), 2);
    EXPECT_FALSE(pilots->itemShowsAd("boost"));
    // An unknown item gives -1, which cannot be mistaken for a price of 0.
    EXPECT_EQ(pilots->costForItem("other"), -1);
    EXPECT_TRUE(pilots->itemShowsAd("other"));
}

}  // namespace
}  // namespace game
