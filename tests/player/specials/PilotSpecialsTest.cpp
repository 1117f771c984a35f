/*
 * Puts one pilot after another into the plane and checks what each brings along and that it goes
 * when he leaves. Seating saves the choice, tells the running game and posts the update; after a
 * short wait the plane, the missile, the daylight and the ball are read back as one string. All of
 * a case's pilots share one launched game, so anything left behind by one shows up under the next.
 * Panels, stickers and photos are looked for on the screen, before and during flight.
 */
#include <set>

#include "engine/draw/Light.h"
#include "engine/draw/Texture.h"
#include "foundation/NotificationServer.h"
#include "player/ArmedFlight.h"
#include "player/ShipMount.h"
#include "player/bullets/Bullet.h"
#include "player/guns/SaturnMissiles.h"
#include "progression/pilots/CharacterHead.h"
#include "progression/pilots/SpecialCharacter.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "screens/hud/MiniPolaroidBanner.h"
#include "world/terrain/TerrainMachine.h"

namespace game {

namespace {

class PilotSpecials : public ArmedFlight {
protected:
    // Both the saved choice and the running game's key have to be set before the notification,
    // since that is what makes the change happen. The half second lets it finish.
    void seat(const std::string& pilot) {
        EconomyController::unlockItem(pilot);
        EconomyController::setPlayerStringForKey("character selected", pilot);
        game->currentCharacterKey = pilot;
        post("CharacterHeadShouldUpdate");
        scene->seconds(0.5);
    }

    /// All that a pilot can change for as long as he sits in the plane.
    std::string changes() {
        // The last child is the head that was put on most recently. Not every head has a ball, so
        // the result may be null.
        const Ref<SceneObject> ball = game->player->headMount->children().back()->find("Ball");
        // Gives, for example, "plane_lamp player_missile night"; night means that the sun's light
        // has an intensity of 0.
        return game->player->shipMount->object().name + " " +
               game->player->saturnMissiles->bulletBlueprint->object().name +
               (World::current().withTag("TheSun")->component<Light>()->intensity == 0 ? " night" : "") +
               (ball && ball->isActive() ? " ball" : "");
    }
};

TEST_F(PilotSpecials, EachChangesTheFlightAndTakesItAlongWhenHeLeaves) {
    const struct {
        const char *pilot, *changes;
    } rows[] = {
        {"goodguy_horse", "ship_western player_missile"},     {"goodguy_bison", "plane_red player_tow_truck"},
        {"goodguy_dragon", "plane_red player_firework"},      {"goodguy_unicorn", "plane_stunt player_magic_missile"},
        {"goodguy_owl", "plane_lamp player_missile night"},   {"goodguy_pumpkin", "plane_leaf player_firework night"},
        {"goodguy_ghost", "plane_lamp player_missile night"}, {"goodguy_parrot", "plane_floats player_cannonball"},
        {"goodguy_seal", "plane_red player_blowfish"},        {"goodguy_dragon_gold", "plane_red player_firework"}};
    launch();
    // Order matters: three pilots of the night are followed by the parrot, whose row fails if the
    // sun stays dark. No row names a ball, so an active one fails as well.
    for (const auto& row : rows) {
        seat(row.pilot);
        EXPECT_EQ(changes(), row.changes) << row.pilot;
    }
}

TEST_F(PilotSpecials, NobodyLosesHisByTurningToGold) {
    launch();
    std::set<std::string> ids;
    for (const SpecialCharacter* special : game->specials->object().componentsBelow<SpecialCharacter>(true))
        ids.insert(special->characterID);
    // An id passes if it is gold itself or has a golden partner in the set, as goodguy_dragon has
    // goodguy_dragon_gold.
    for (const std::string& id : ids) EXPECT_TRUE(CharacterHead::isGold(id) || ids.contains(id + "_gold")) << id;
}

TEST_F(PilotSpecials, TheSealsWaterIsThereInFlightAndGoesWithHim) {
    launch({{"pilot", "goodguy_seal"}});
    fly();
    EXPECT_TRUE(shows("UnderwaterPanel"));
    seat("goodguy_dog");
    EXPECT_FALSE(shows("UnderwaterPanel"));
}

TEST_F(PilotSpecials, StickersAndSelfiesComeOnlyInFlightAndAlsoTheSecondTime) {
    launch();
    seat("goodguy_unicorn");
    // As long as the plane has not taken off, even a long wait must not bring the stickers.
    scene->seconds(5);
    EXPECT_FALSE(shows("PuffRiot_stickers"));
    fly();
    scene->seconds(3);
    EXPECT_TRUE(shows("PuffRiot_stickers"));
    // The banner changes sides from one visit to the next, right first and then left. The dog
    // takes the seat in between, so that the second visit is a real change of pilot.
    for (const bool onTheRight : {true, false}) {
        seat("goodguy_tabby");
        EXPECT_FALSE(shows("PuffRiot_stickers"));
        scene->seconds(5);
        const Ref<MiniPolaroidBanner> banner = findComponent<MiniPolaroidBanner>();
        ASSERT_TRUE(banner);
        const Ref<RawImage> photo = onTheRight ? banner->renderTextureImageRight : banner->renderTextureImageLeft;
        // An active image alone could be blank, so the photo must have a texture too.
        EXPECT_TRUE(photo->isActive() && photo->texture);
        seat("goodguy_dog");
    }
}

}  // namespace

}  // namespace game
