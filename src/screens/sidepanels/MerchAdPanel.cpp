/*
 * Collects ads from script lines into a shared map, then draws one by loot table whenever the
 * panel comes in and copies it to the widgets.
 */
#include "screens/sidepanels/MerchAdPanel.h"

#include "config/LootDropTableController.h"
#include "config/SharedCommands.h"
#include "engine/core/Text.h"
#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(MerchAdPanel) {
    FIELD(image);
    FIELD(titleLabel);
    FIELD(descLabel);
    FIELD(priceLabel);
    FIELD(sprites);
    MESSAGE(panelWillMoveIn);
}

const SharedWord adInfoWord("merchadinfo", MerchAdPanel::AddAdInfo);

// Id and picture name are lowered again, as lookups compare them in lower case. A repeated id
// replaces the earlier ad.
void MerchAdPanel::AddAdInfo(Command& line) {
    line.recapitalize();  // as written: visitors read these texts
    (*allAds)[lowered(line[1])] = {line[2], line[3], line[4], lowered(line[5])};
    ZDebug::Log("[KIO Merch Ads] Parsed ad: ", line.joinedArgs(1));
}

void MerchAdPanel::panelWillMoveIn() {
    if (allAds->empty()) return;
    const auto drawn = allAds->find(LootDropTableController::instance().dropLootFromBag("merch_ad_table"));
    // A drawn id without an ad leaves the panel as it was.
    if (drawn == allAds->end()) return;
    const MerchAdInfo& ad = drawn->second;
    titleLabel->text = ad.title;
    descLabel->text = ad.description;
    priceLabel->text = ad.price;
    // Only the last part of the path counts: "merch/Red_Cap" matches "red_cap".
    for (const Ref<Texture>& picture : sprites)
        if (lowered(split(picture->name, '/').back()) == ad.imageName) image->picture = picture;
}

}  // namespace game
