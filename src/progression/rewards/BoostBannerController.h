#pragma once
#include <string>

#include "engine/core/Component.h"

namespace engine {
class Label;
class RawImage;
}  // namespace engine

namespace game {

class HeadDisplayRenderer;

/// Offers one boost after a run, for coins or for a video. The very first one is free.
class BoostBannerController : public Component {
public:
    /// The key under which the player's store remembers the free one.
    static constexpr const char* kHadFreeBoost = "player_has_had_free_boost";

    Ref<RawImage> displayImage;
    Ref<Label> priceLabel, titleLabel;
    Ref<SceneObject> adButton, adButtonGrey, coinButton;
    Ref<SceneObject> coinSign, giftSign;                            // beside the price, and in place of both
    std::string lootTableOfferType = "post_game_boost_offer_type";  // "ads" or "coins"
    std::string chunkedLootTableBoostItem = "quest_gift_boost_item";
    std::string freeBoostLocString = "BOOST_FREE_DOUBLE_GUNS";
    int price = 0;  // below 0: not for sale
    std::string itemID;
    Ref<HeadDisplayRenderer> theHeadDisplay;

    void panelWillMoveIn();
    void panelDidMoveOut();
    void setupOffer(const std::string& rewardType);
    void getBoostWithCoins();
    void getBoostWithAds();
    /// Whether the item can be shown.
    bool chooseHeadToOffer(const Ref<HeadDisplayRenderer>& renderer, const std::string& item);
    void loadCharacterImage(const HeadDisplayRenderer& renderer);

private:
    void offerForVideo();
    void offerForCoins();
    void videoAdDidComplete(bool rewarded);
    void grant();

    bool isTaken_ = false;  // in this showing
};

}  // namespace game
