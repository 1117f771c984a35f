/*
 * Picks the offers that follow a run and hands them to the menus. calculateOffers() has the offers
 * make up their minds through reset(), tries the strongest wish first and falls back to weaker
 * ones, leaving its choice in offersToShow. checkForWinAPrize() may add to that list, and
 * showOffers() and hideOffers() read it, so they belong after the choice.
 */
#include "progression/offers/OfferController.h"

#include <algorithm>
#include <iterator>

#include "config/LootDropTableController.h"
#include "engine/core/Random.h"
#include "engine/core/Text.h"
#include "foundation/debug/ZDebug.h"
#include "progression/offers/WinPrizeOffer.h"
#include "ui/menus/MenuController.h"

namespace game {

COMPONENT(OfferController) {}

void OfferController::calculateOffers() {
    using enum OfferPanelShowState;
    ZDebug::Log("CALCULATING OFFERS!");
    // Removal waits until here because an offer can deregister itself inside decide(), while the
    // loop below is still walking allOffers.
    for (const Ref<OfferPanel>& gone : std::exchange(offersToDeregister, {})) std::erase(allOffers, gone);
    offersToShow.clear();
    if (tutorialOffers) {
        tutorialOffers->reset();
        // The other offers are not reset in this case, so their countdowns stand still during the
        // tutorial.
        if (tutorialOffers->panelShowState() == mustShow) return offersToShow.push_back(tutorialOffers);
    }
    for (const Ref<OfferPanel>& offer : allOffers) offer->reset();
    if (choose(offersThat(mustShow), false)) return ZDebug::Log("GOT A MUST SHOW!");
    if (choose(offersThat(needsToShow), false)) return ZDebug::Log("GOT A NEEDS TO SHOW!");
    // This may leave the list empty, when nobody asks for a place or chance passes over those who
    // do.
    choose(candidates(), true);
}

OfferController::Offers OfferController::offersThat(OfferPanelShowState wish) const {
    Offers offers;
    std::ranges::copy_if(allOffers, std::back_inserter(offers),
                         [wish](const Ref<OfferPanel>& offer) { return offer->panelShowState() == wish; });
    return offers;
}

/// The one from the bag comes whatever it wishes.
OfferController::Offers OfferController::candidates() const {
    // Stronger wishes go first, since only the first three are shown.
    Offers offers = offersThat(OfferPanelShowState::wantsToShow);
    std::ranges::copy(offersThat(OfferPanelShowState::canShow), std::back_inserter(offers));
    const std::string drawn = lowered(LootDropTableController::instance().dropLootFromBag("gameover_offers"));
    for (const Ref<OfferPanel>& offer : allOffers)
        if (lowered(offer->object().name) == drawn && offer->isPossible() && std::ranges::count(offers, offer) == 0)
            offers.push_back(offer);
    return offers;
}

bool OfferController::choose(const Offers& offers, bool byChance) {
    for (const Ref<OfferPanel>& offer : offers) {
        // Offers that can share pile up; one that must be alone replaces them and ends the walk.
        // By chance it is passed over about half of the time, and the walk goes on without it.
        if (!offer->mustBeAlone()) {
            offersToShow.push_back(offer);
        } else if (!byChance || Random::value() <= 0.5f) {
            offersToShow = {offer};
            break;
        }
    }
    return hasOffersToShow();
}

void OfferController::checkForWinAPrize() {
    const auto isPrize = [](const Ref<OfferPanel>& offer) { return offer->type().is(TypeOf<WinPrizeOffer>::info); };
    // Three is the most that showOffers() brings up, so a full list gets no prize.
    if (offersToShow.size() > 2 || std::ranges::any_of(offersToShow, isPrize)) return;
    std::ranges::copy_if(allOffers, std::back_inserter(offersToShow),
                         [&](const Ref<OfferPanel>& offer) { return isPrize(offer) && offer->isPossible(); });
}

void OfferController::showOffers(MenuController& menus) {
    const int count = shownOffers();
    for (int i = 0; i < count; ++i) {
        // Centres the row about 0: two offers get -0.5 and 0.5, three get -1, 0 and 1.
        const float slot = float(i) - float(count - 1) / 2;
        menus.showOfferPanel(*offersToShow[std::size_t(i)], 0.1f, slot);
        // Offers beyond the third are not told, so their countdowns are not restarted.
        offersToShow[std::size_t(i)]->offerWasShown();
    }
}

void OfferController::hideOffers(MenuController& menus) {
    for (int i = 0; i < shownOffers(); ++i) menus.hideOfferPanel(*offersToShow[std::size_t(i)]);
}

}  // namespace game
