/*
 * Builds a small cockpit with two gun slots and drives its gun display by hand. The firing
 * sequence fills the slots with names and colours; firing then marks one slot and moves the cursor
 * to it, until the firing stops or another slot takes over.
 */
#include "screens/cockpit/CockpitGunBattery.h"

#include "engine/interface/Label.h"
#include "player/ShootingRange.h"
#include "player/battery/FiringSequenceItem.h"
#include "player/guns/PlayerGun.h"
#include "screens/cockpit/Cockpit.h"
#include "screens/cockpit/CockpitGunSlot.h"

namespace game {
namespace {

TEST(CockpitGunBattery, ShowsTheRingAndTheSlotThatFires) {
    TestScene scene;
    scene.build(R"(
object Cockpit
    CockpitGunBattery
        gunSlots Left, Right
        cursor Cursor
        firingColor #ff0000
        usedColor #00ff00
        unusedColor #000000
    object Cursor
    object Left
        position 1 0 0
        Label
        CockpitGunSlot
            label .
            background .
            cursorPos .
    object Right
        Label
        CockpitGunSlot
            label .
            background .
            cursorPos .
)");
    // Nothing is handed out while the cockpit is invisible, so callers must expect null.
    EXPECT_FALSE(CockpitGunBattery::shown());
    Cockpit::visible = true;
    const Ref<CockpitGunBattery> cockpit = CockpitGunBattery::shown();
    const Ref<Label> left = cockpit->gunSlots[0]->label, right = cockpit->gunSlots[1]->label;

    const SceneObject& gun = scene.add<PlayerGun>()->object();
    std::vector<FiringSequenceItem> ring(1);
    ring[0].setMainGun(instantiate(gun).component<PlayerGun>());
    // One gun for two slots: the left shows its name in the used colour, the right stays empty in
    // the unused one.
    cockpit->SetFiringSequence(ring);
    EXPECT_EQ(left->text, "PlayerGun");
    EXPECT_EQ(left->color, Color::green);
    EXPECT_EQ(right->text, "");
    EXPECT_EQ(right->color, Color::black);
    cockpit->Fire(ring[0]);
    EXPECT_EQ(left->color, Color::red);
    // Only the left slot stands at x 1, so the cursor must have moved there.
    EXPECT_EQ(cockpit->cursor->position().x, 1);
    cockpit->StopFiring();
    EXPECT_EQ(left->color, Color::green);

    ring.resize(2);
    ring[1].setMainGun(instantiate(gun).component<PlayerGun>());
    cockpit->SetFiringSequence(ring);
    // Going back to the first slot shows that each shot also clears the mark of the one before.
    for (const std::size_t slot : {0, 1, 0}) {
        cockpit->Fire(ring[slot]);
        EXPECT_EQ(left->color == Color::red, slot == 0);
        EXPECT_EQ(right->color == Color::red, slot == 1);
    }
}

}  // namespace
}  // namespace game
