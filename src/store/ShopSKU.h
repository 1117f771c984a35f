#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/data/Enum.h"

namespace engine {
class Texture;
}

namespace game {

ENUM(ShopButtonColor, Purple, Orange, Red);

struct ShopItem {
    std::string itemID;
    int count = 0;
};

/// An entry of the shop: what it gives and how it looks. Its name in content is its id.
class ShopSKU : public Asset {
public:
    using ButtonColor = ShopButtonColor;
    using Item = ShopItem;

    Ref<Texture> icon;
    ButtonColor buttonColor = ButtonColor::Purple;
    std::vector<Item> items;
    bool consumable = true;       // may be taken again
    bool isCoinShopItem = false;  // else it belongs to the golden-ticket shop

    bool allItemsUnlocked() const;
    std::string localizedNameKey() const { return "shop_sku_name_" + name; }
    std::string localizedDescriptionKey() const { return "shop_sku_desc_" + name; }
};

}  // namespace game
