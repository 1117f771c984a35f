#pragma once
#include <string>
#include <vector>

#include "engine/interface/Selectable.h"
#include "foundation/SingletonNode.h"
#include "store/ShopSKU.h"
#include "ui/input/IVariableDefaultSelectable.h"

namespace game {

class ShopEntry;

/// Where golden tickets come from: play, and the packs that this device can offer.
class GoldenTicketShop : public SingletonNode<GoldenTicketShop>, public IVariableDefaultSelectable {
public:
    std::vector<Ref<ShopSKU>> SKUs;
    Ref<SceneObject> entryParent, entryBlueprint;
    std::string goldenTicketID = "goldenTicket";  // the item of a pack that means tickets
    Ref<SceneObject> carouselShareButton;         // hidden while it shows

    /// One store does not allow such a shop.
    static bool isInThisBuild();

    void bootstrap();
    void Show();
    void Hide();
    void panelWillMoveOut();
    Ref<Selectable> defaultSelectable() override;

    Ref<ShopSKU> SKUWithID(const std::string& id) const;
    Ref<ShopEntry> EntryForSKU(const Ref<ShopSKU>& pack) const;
    /// Sends the player to the service that has the tasks for this pack.
    void openOfferwall(const std::string& id);

    /// Links each with the next, for keys and controllers. Without `keepCurrent` they lose all other links.
    static void SetNavigationSequence(const std::vector<Ref<Selectable>>& selectables, bool horizontal,
                                      bool keepCurrent);
    /// With `keepCurrent`, none leaves a link as it is.
    static void SetNavigation(Selectable& selectable, Selectable* up, Selectable* down, Selectable* left,
                              Selectable* right, bool keepCurrent);

private:
    void showEntries();
    void offerwallDidClose(const std::string& id, bool isVerified);
    void HandleSuccessfulOfferwall(const std::string& id);
    void ShowTicketExplosion();

    std::vector<Ref<ShopEntry>> entries;
    bool showing = false, carouselShareButtonWasVisible = false, cameFromFitout = false;
    bool offerwallIsOpen_ = false;
    int ticketsToAward = 0;  // credited, and not yet shown
};

}  // namespace game
