/*
 * Reads a shop pack from content text and checks its settings, its name key and how it judges
 * whether the player owns its contents.
 */
#include "store/ShopSKU.h"

#include "store/EconomyScene.h"

namespace game {
namespace {

class ShopSKUTest : public EconomyScene {};

TEST_F(ShopSKUTest, KnowsWhetherThePlayerHasAllOfIt) {
    scene->content(R"(
ShopSKU starter_pack
    buttonColor Orange
    consumable no
    items
        -
            itemID item_shield
            count 1
        -
            itemID goodguy_cat
            count 1
)");
    const Ref<ShopSKU> pack = Assets::current().get<ShopSKU>("starter_pack");
    EXPECT_EQ(pack->buttonColor, ShopSKU::ButtonColor::Orange);
    EXPECT_FALSE(pack->consumable);
    EXPECT_EQ(pack->localizedNameKey(), "shop_sku_name_starter_pack");
    EconomyController::unlockItem("item_shield");
    // One of the two items is not enough: the answer turns true once goodguy_cat is unlocked as
    // well.
    EXPECT_FALSE(pack->allItemsUnlocked());
    EconomyController::unlockItem("goodguy_cat");
    EXPECT_TRUE(pack->allItemsUnlocked());
}

}  // namespace
}  // namespace game
