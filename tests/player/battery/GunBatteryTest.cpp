/*
 * Builds a battery from five toy guns and checks which slots of its firing ring they land in and
 * when those slots fire. The fixture writes the gun blueprints, build() makes a battery that
 * refers to them, and collect() picks up weapons by key. ring() turns the firing sequence into a
 * string that can be compared whole. These helpers share the battery field, so build() comes
 * first, and setGunLevelNormal() fills the ring before anything is collected.
 */
#include "player/battery/GunBattery.h"

#include "config/CommandDispatch.h"
#include "config/DeterministicController.h"
#include "config/SharedCommands.h"
#include "player/ShootingRange.h"
#include "player/battery/UpgradeController.h"
#include "player/guns/PlayerGun.h"

namespace game {
namespace {

/// The ring in short: for each slot its main gun, and after it the side guns.
struct GunBatteryTest : ShootingRange {
    GunBatteryTest() {
        upgrades = scene.add<UpgradeController>();
        const struct {
            const char *name, *fields;
        } guns[] = {{"single", ""},           {"dummy", ""},
                    {"double", "gunLevel 1"}, {"laser", "gunLevel 2"},
                    {"side", "isMainGun no"}, {"wide", "isMainGun no"}};
        for (const auto& [name, fields] : guns)
            scene.content(std::string("blueprint ") + name + "\n    PlayerGun\n        bulletBlueprint @Shot\n" +
                          "        firingTransforms .\n        " + fields + "\n");
    }
    GunBattery* build(const std::string& fields = "") {
        std::string text = "object Battery\n    GunBattery\n        " + fields + "\n        guns\n";
        for (const char* name : {"single", "double", "laser", "side", "wide"})
            text += std::string("            weapon\n                powerupKey Weapon_") + name +
                    "\n                gunBlueprint @" + name + "\n";
        return battery = scene.build(text)->component<GunBattery>();
    }
    std::string ring() const {
        std::string text;
        for (const FiringSequenceItem& slot : battery->firingSequence) {
            // One letter can stand for two guns: s is the single gun before a plus and the side
            // gun after it, and d is the double gun or, under GunNone, the dummy.
            text += slot.mainGun->object().name[0];
            for (const Ref<PlayerGun>& gun : slot.guns) text += "+" + gun->object().name.substr(0, 1);
            text += ' ';
        }
        return text;
    }
    void collect(const char* weapon, int times = 1) {
        for (int i = 0; i < times; ++i) battery->activateGunWithName(weapon);
    }

    UpgradeController* upgrades;
    GunBattery* battery = nullptr;
};

TEST_F(GunBatteryTest, SideGunsGoRoundInStepsOfThree) {
    build();
    battery->setGunLevelNormal();
    EXPECT_EQ(ring(), "s s s s s s s s s s ");
    collect("WEAPON_side", 3);
    collect("weapon_wide", 8);
    collect("weapon_single");  // never by itself
    collect("weapon_banana");
    // Side guns go to slots 3, 6, 9 and then, counted round the ring of ten, to 2, 5, 8, 1, 4, 7,
    // 0 and 3 again. The three side guns take the first three places and the eight wide ones the
    // rest, so slot 3 has both.
    EXPECT_EQ(ring(), "s+w s+w s+w s+s+w s+w s+w s+s s+w s+w s+s ");
    EXPECT_EQ(battery->firingSequence[3].description(), "single(Clone) [side(Clone),wide(Clone)]");
    EXPECT_EQ(battery->firingSequence[0].mainGun->object().name, "single(Clone)");
    battery->setGunLevelNormal();
    EXPECT_EQ(ring(), "s s s s s s s s s s ");
}

TEST_F(GunBatteryTest, MainGunsReplaceThoseThatAreNoBetter) {
    build();
    battery->setGunLevelNormal();
    collect("weapon_laser", 2);
    collect("weapon_double", 7);
    // The lasers hold slots 3 and 6, and seven doubles fill 9, 2, 5, 8, 1, 4 and 7. The eighth
    // takes slot 0 and not a laser's, whose gunLevel of 2 beats its 1.
    EXPECT_EQ(ring(), "s d d l d d l d d d ");
    collect("weapon_double");
    EXPECT_EQ(ring(), "d d d l d d l d d d ");
}

TEST_F(GunBatteryTest, AGunThatNoSlotTakesBecomesASideGunOnce) {
    scene.add<DeterministicController>();
    SharedCommands::registerSharedCommands();
    CommandDispatch::execute(
        std::vector<std::string>{"lootEntry\tsides\tweapon_side\t1", "lootEntry\tmains\tweapon_laser\t1"});
    build();
    battery->setGunLevelNormal();
    collect("weapon_laser", 10);
    EXPECT_EQ(ring(), "l l l l l l l l l l ");
    // This table leads to one more laser, which finds no slot either. It has to end there, as
    // asking the table again would bring the same laser for ever.
    battery->sideAlongAutoUpgradeTable = "mains";
    collect("weapon_laser");
    EXPECT_EQ(ring(), "l l l l l l l l l l ");
    battery->sideAlongAutoUpgradeTable = "sides";
    collect("weapon_laser");
    EXPECT_EQ(ring(), "l l l l+s l l l l l l ");
}

TEST_F(GunBatteryTest, StartsWithTheBaseLoadout) {
    build(R"(startingSequence
            weapon
                gunBlueprint @side
            weapon
                gunBlueprint @laser)");
    battery->setGunLevelNormal();
    EXPECT_EQ(ring(), "s+s l s s s s s s s s ");

    scene.frames(1);
    collect("weapon_wide");
    // While this equals the current frame, the reset leaves the ring as it is and the wide gun
    // stays in slot 3. A frame later the same call clears it away.
    upgrades->lastModifierUpgradeFrame = Time::frame;
    battery->setGunLevelNormal();
    EXPECT_EQ(ring(), "s+s l s s+w s s s s s s ") << "a daily mission has just chosen the guns";

    scene.frames(1);
    scene.content("GameModifier GunNone\n");
    const auto missions = DailyMissionController::instance();
    missions->currentDailyMission = std::make_shared<DailyMission>();
    missions->currentDailyMission->modifiers = {Assets::current().get<GameModifier>("GunNone")};
    battery->dummyGun = instantiate("dummy")->component<PlayerGun>();
    battery->setGunLevelNormal();
    EXPECT_EQ(ring(), "d+s l d d d d d d d d ");
}

TEST_F(GunBatteryTest, FiresOneSlotAfterTheOther) {
    build();
    battery->setGunLevelNormal();
    collect("weapon_side");  // slot 3
    battery->canShoot(true);
    scene.seconds(0.2);
    battery->canShoot(false);
    EXPECT_EQ(shotCount(), 3);
    scene.seconds(1);
    EXPECT_EQ(shotCount(), 3);
    battery->canShoot(true);
    EXPECT_EQ(shotCount(), 5) << "it goes on where it stopped, with the slot of two guns";
    // Ten slots take 10/12 s. From slot 3 round to slot 3 again they fire ten main shots and one
    // side shot, and 5 + 11 = 16.
    scene.seconds(10 / 12.0);
    EXPECT_EQ(shotCount(), 16);
    battery->playerDeath();
    scene.seconds(1);
    EXPECT_EQ(shotCount(), 16);
}

TEST_F(GunBatteryTest, FiresAsOftenOnEveryDisplay) {
    build();
    battery->setGunLevelNormal();
    for (const int rate : {30, 50, 60, 75, 100, 144, 240}) {
        SCOPED_TRACE(rate);
        int fired = 0;
        battery->canShoot(true);
        // Twelve shots a second for two seconds make 24. At 30 frames a second one is due every
        // 2.5 frames; rounding each wait up to 3 would give 20, so the remainder has to be carried
        // over.
        for (int frame = 0; frame < 2 * rate; ++frame) {
            fired += shotCount();
            for (Bullet* shot : shots()) shot->explode({});
            scene.frames(1, 1.0 / rate);
        }
        battery->canShoot(false);
        for (Bullet* shot : shots()) shot->explode({});
        EXPECT_EQ(fired, 24);
    }
}

TEST_F(GunBatteryTest, AShortRingTakesWhatFits) {
    for (const char* length : {"4", "0"}) {
        SCOPED_TRACE(length);
        build(std::string("startingSequenceLength ") + length);
        battery->setGunLevelNormal();
        // In a ring of four the second step goes from 3 to 6, which wraps to slot 2. Four lasers
        // fill the ring and the last two change nothing.
        collect("weapon_side", 2);
        collect("weapon_laser", 6);
        battery->canShoot(true);
        scene.seconds(1);
        EXPECT_EQ(ring(), *length == '4' ? "l l l+s l+s " : "");
    }
}

}  // namespace
}  // namespace game
