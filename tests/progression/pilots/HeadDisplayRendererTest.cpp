/*
 * Drives the display that shows a pilot's head or a boost as a model, and the icon cache, both in
 * a launched game. The look is judged by the name of the material on the mounted model.
 */
#include "progression/pilots/HeadDisplayRenderer.h"

#include "engine/draw/Camera.h"
#include "engine/draw/models/MeshRenderer.h"
#include "progression/pilots/ItemIconCache.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "ui/WholeGame.h"

namespace game {
namespace {

class HeadDisplay : public WholeGame {
protected:
    static HeadDisplayRenderer& display() { return *findComponent<HeadDisplayRenderer>(); }
    /// The material of the one model that is on the display.
    static std::string look() {
        // Loading must replace the earlier model, so one child is right after any number of loads.
        // No material gives an empty name, which the tests use for the ordinary look.
        EXPECT_EQ(display().geoMount->children().size(), 1u);
        const Ref<Material> material = display().geoMount->componentBelow<MeshRenderer>()->material();
        return material ? material->name : "";
    }
};

TEST_F(HeadDisplay, BlackWinsOverGoldAndOnlyBoostsThatAreOwnedForGoodAreGold) {
    launch();
    SpecialCharacterController::instance()->getCharacterInfo("goodguy_bear")->startingState = "secret";
    display().activateHead(true);
    // The cat is no secret, so hiding changes nothing. The bear was made secret above: his gold
    // shows until secrets are hidden, then the silhouette covers it.
    const struct {
        const char* id;
        bool hidesSecrets;
        const char* look;
    } heads[] = {{"goodguy_cat_zoomly", true, ""},
                 {"goodguy_bear_gold", false, "gold"},
                 {"goodguy_bear_gold", true, "silhouette"}};
    for (const auto& row : heads) {
        display().loadupHead(row.id, false, row.hidesSecrets);
        EXPECT_EQ(display().displayedHeadID, row.id);
        EXPECT_EQ(look(), row.look) << row.id;
    }
    EconomyController::unlockItem("item_laser");
    for (const std::string id : {"item_single_gun", "item_laser", "item_shield"}) {
        ASSERT_TRUE(display().loadupItem(id));
        EXPECT_EQ(look(), id == "item_laser" ? "gold" : "") << id;
    }
    EXPECT_FALSE(display().loadupItem("item_nothing"));
}

TEST_F(HeadDisplay, AnIconIsMadeOnceIfItIsToBeKept) {
    launch();
    const auto icon = [](bool store, bool forceNew) {
        return ItemIconCache::IconForItem("goodguy_cat_zoomly", false, store, forceNew, 64);
    };
    // The passing icon is made first and not stored, so the second call has to make another. Only
    // that one is handed out again, unless forceNew asks for a fresh one.
    const Ref<Texture> passing = icon(false, false), kept = icon(true, false);
    EXPECT_NE(passing, kept);
    EXPECT_EQ(icon(true, false), kept);
    EXPECT_NE(icon(true, true), kept);
    EXPECT_EQ(kept->width(), 64);
    EXPECT_FALSE(display().headCam->isEnabled());
}

}  // namespace
}  // namespace game
