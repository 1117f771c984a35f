/*
 * Shows the packs that can earn golden tickets and pays out what the offerwall confirms.
 * bootstrap() has to run first, as it builds the entries that Show() switches on or off and links
 * for keys and controllers. A visit goes from openOfferwall() through offerwallDidClose() to
 * HandleSuccessfulOfferwall(), which credits the tickets at once and shows them half a second
 * later. `offerwallIsOpen_` allows one visit at a time and keeps the shop from closing under it.
 */
#include "progression/rewards/GoldenTicketShop.h"

#include <algorithm>

#include "config/EnvironmentController.h"
#include "engine/core/Text.h"
#include "engine/services/Adverts.h"
#include "foundation/AnimationHelper.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "progression/rewards/BonusCoinExploder.h"
#include "screens/shop/ShopEntry.h"
#include "services/analytics/SegmentController.h"
#include "store/EconomyController.h"
#include "ui/menus/BackButton.h"
#include "ui/menus/MenuController.h"
#include "ui/panels/PanelHelper.h"

namespace game {

COMPONENT(GoldenTicketShop) {
    FIELD(SKUs);
    FIELD(entryParent);
    FIELD(entryBlueprint);
    FIELD(goldenTicketID);
    FIELD(carouselShareButton);
    MESSAGE(Hide);
    MESSAGE(panelWillMoveOut);
}

bool GoldenTicketShop::isInThisBuild() {
    return EnvironmentController::marketplace() != EnvironmentMarketplace::itchio;
}

// Appends one entry for each pack, so a second call would double the rows.
void GoldenTicketShop::bootstrap() {
    for (const Ref<ShopSKU>& pack : SKUs) {
        entries.push_back(instantiate(*entryBlueprint, entryParent).component<ShopEntry>());
        entries.back()->object().name = pack->name;
        entries.back()->SetSKU(pack);
    }
}

// --- Opening and closing

void GoldenTicketShop::Show() {
    if (!isInThisBuild()) return ZDebug::Log("There is no ticket shop in this store's build.");
    // Both have to hold, so a flag left set on an inactive panel does not stop the shop from
    // opening again.
    if (showing && object().isActive()) return ZDebug::Log("Can't show ticket shop; already visible");
    GameController& game = *GameController::instance();
    cameFromFitout = game.interfacePanels->panelIsShowing("FitoutBottomButtons");
    if (cameFromFitout) {
        // These two counters are to stay while the rest leaves. The order matters, as the
        // exemption is for the next move out.
        game.menuController->suppressPanelNextMoveOut("TicketsPanel");
        game.menuController->suppressPanelNextMoveOut("CoinsPanel");
        game.moveOutAllPanels();
    } else {
        game.hidePanelWithName("NotEnoughCurrencyPanel");
    }
    // Set after other panels were sent out, because panelWillMoveOut() clears it.
    showing = true;
    game.showPanelWithName("GoldenTicketShop");
    game.showPanelWithName("PurpleBackdrop2");
    showEntries();
    if (carouselShareButton) {
        // Adds to the old value instead of replacing it. When the shop opens again before
        // panelWillMoveOut() has run, the button is already hidden, and a plain assignment would
        // forget that it has to come back.
        carouselShareButtonWasVisible |= carouselShareButton->activeSelf();
        carouselShareButton->setActive(false);
    }
    SegmentController::openedGoldenTicketScreen();
}

/// Nothing is sold for money, so a pack is only there where tasks can earn it.
void GoldenTicketShop::showEntries() {
    std::vector<Ref<Selectable>> chain{object().componentBelow<BackButton>(true)->button()};
    for (const Ref<ShopEntry>& entry : entries) {
        entry->object().setActive(entry->IsOfferWall() && adverts().hasOfferwall());
        entry->UpdatePriceDisplay();
        chain.push_back(entry->button);
    }
    // Links downwards from the back button through the packs and leaves the links to the left and
    // right alone.
    SetNavigationSequence(chain, false, true);
}

void GoldenTicketShop::Hide() {
    // The offerwall is tested first, so that a refused call leaves `showing` set and a later one
    // can still close the shop. A second call after closing does nothing.
    if (offerwallIsOpen_ || !std::exchange(showing, false)) return;
    GameController& game = *GameController::instance();
    // The fit-out screen was cleared by Show() and is brought back here. The flag is used up, so
    // it can't affect the next visit.
    if (std::exchange(cameFromFitout, false)) return game.showFitOutScreen();
    game.hidePanelWithName("GoldenTicketShop");
    game.hidePanelWithName("PurpleBackdrop2");
}

/// The shop has closed also when what goes on behind it clears the screen.
void GoldenTicketShop::panelWillMoveOut() {
    showing = false;
    // Restored here rather than in Hide(), so it works however the panel leaves. The flag is set
    // only where the button exists, so it needs no test.
    if (std::exchange(carouselShareButtonWasVisible, false)) carouselShareButton->setActive(true);
}

// The first pack that is switched on gets the focus; null when there is none.
Ref<Selectable> GoldenTicketShop::defaultSelectable() {
    const auto first = std::ranges::find_if(entries, [](const auto& each) { return each->object().activeSelf(); });
    if (first == entries.end()) return nullptr;
    return (*first)->button;
}

// --- Packs

Ref<ShopSKU> GoldenTicketShop::SKUWithID(const std::string& id) const {
    const auto found = std::ranges::find_if(SKUs, [&](const Ref<ShopSKU>& pack) { return pack->name == id; });
    return found == SKUs.end() ? nullptr : *found;
}

Ref<ShopEntry> GoldenTicketShop::EntryForSKU(const Ref<ShopSKU>& pack) const {
    const auto found = std::ranges::find_if(entries, [&](const Ref<ShopEntry>& entry) { return entry->sku == pack; });
    return found == entries.end() ? nullptr : *found;
}

void GoldenTicketShop::openOfferwall(const std::string& id) {
    // Set before the service is called, so a second tap does not open another visit.
    if (std::exchange(offerwallIsOpen_, true)) return;
    GameController::instance()->showPanelWithName("darkDropTickets");
    adverts().showOfferwall(id, [self = Ref(*this)](const OfferwallAnswer& answer) {
        // The answer may come after the shop is gone, so the reference is tested first.
        if (self) self->offerwallDidClose(answer.pack, answer.isVerified);
    });
}

void GoldenTicketShop::offerwallDidClose(const std::string& id, bool isVerified) {
    if (!std::exchange(offerwallIsOpen_, false)) return;  // one visit pays once
    GameController::instance()->interfacePanels->withdrawPanelWithName("darkDropTickets");
    // The dark cover goes in either case, but an unverified visit pays nothing.
    if (isVerified) HandleSuccessfulOfferwall(id);
}

void GoldenTicketShop::HandleSuccessfulOfferwall(const std::string& id) {
    const Ref<ShopSKU> pack = SKUWithID(id);
    if (!pack) return ZDebug::Log("The offerwall has granted a pack that the shop does not know: ", id);
    ZDebug::Log("Successfully shop Offerwall: ", id);
    for (const ShopItem& item : pack->items) {
        ZDebug::Log("Offerwall item: ", item.itemID, "; count: ", item.count);
        // Capitals do not matter, so "GoldenTicket" counts too. Other items in the pack are passed
        // over.
        if (lowered(item.itemID) != lowered(goldenTicketID)) continue;
        EconomyController::incrementGoldenTickets(item.count, "offerwall", false);
        // Adds up what the burst has to show: items of 5 and 10 tickets appear as 15 at once. The
        // tickets themselves are credited above and do not depend on the display.
        ticketsToAward += item.count;
    }
    // Relies on bootstrap() having made an entry for this pack.
    EntryForSKU(pack)->UpdatePurchasable();
    // The game hosts it, as the shop may be closed by then.
    AnimationHelper::playAfterDelay(GameController::instance(), 0.5f, [self = Ref(*this)] {
        if (self) self->ShowTicketExplosion();
    });
}

void GoldenTicketShop::ShowTicketExplosion() {
    // Empties the sum as it is shown. When two visits end close together, the first call shows
    // both and the second finds 0.
    if (ticketsToAward > 0) BonusCoinExploder::showTickets(std::exchange(ticketsToAward, 0));
}

// --- Links

void GoldenTicketShop::SetNavigationSequence(const std::vector<Ref<Selectable>>& selectables, bool horizontal,
                                             bool keepCurrent) {
    Ref<Selectable> before;
    for (const Ref<Selectable>& each : selectables) {
        // Old links are dropped before the new ones are made. For A, B, C in a column this gives
        // A.down = B, B.up = A, B.down = C and C.up = B; the ends are not joined.
        SetNavigation(*each, nullptr, nullptr, nullptr, nullptr, keepCurrent);
        if (before) {
            (horizontal ? before->right : before->down) = each;
            (horizontal ? each->left : each->up) = before;
        }
        before = each;
    }
}

void GoldenTicketShop::SetNavigation(Selectable& selectable, Selectable* up, Selectable* down, Selectable* left,
                                     Selectable* right, bool keepCurrent) {
    if (up || !keepCurrent) selectable.up = up;
    if (down || !keepCurrent) selectable.down = down;
    if (left || !keepCurrent) selectable.left = left;
    if (right || !keepCurrent) selectable.right = right;
}

}  // namespace game
