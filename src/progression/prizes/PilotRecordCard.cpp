/*
 * Fills the card on a pilot's page: level, experience and outfit for those who earn levels, a text
 * for the others. panelWillMoveIn() finds the page and the pilot, on whom the other methods rely,
 * and chooses the first tab. From then on part_ holds the open tab, and after a change of tab,
 * outfit or stock showOutfit() draws tabs, price and chooser from it. Meanwhile update() keeps the
 * pilot on the page in line with the window in the card.
 */
#include "progression/prizes/PilotRecordCard.h"

#include <algorithm>

#include "progression/pilots/CharacterHead.h"
#include "progression/pilots/OutfitChooser.h"
#include "progression/pilots/OutfitTab.h"
#include "progression/pilots/SpecialCharacter.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "progression/pilots/VerticalProgressionController.h"
#include "progression/prizes/CharacterDetailController.h"
#include "progression/rewards/NotEnoughCurrencyPanel.h"
#include "screens/carousel/CharacterLevelUI.h"
#include "store/KnownItems.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(PilotRecordCard) {
    FIELD(record);
    FIELD(outfit);
    FIELD(story);
    FIELD(stars);
    FIELD(experience);
    FIELD(tabs);
    FIELD(chooser);
    FIELD(opensLater);
    FIELD(others);
    FIELD(price);
    FIELD(currencyErrorPanel);
    FIELD(window);
    MESSAGE(panelWillMoveIn);
    MESSAGE(outfitDidChange);
    MESSAGE(buyOthers);
}

void PilotRecordCard::panelWillMoveIn() {
    page_ = findComponent<CharacterDetailController>();
    if (!page_) return;
    const VerticalProgressionController& levels = *VerticalProgressionController::instance();
    pilot_ = SpecialCharacterController::instance()->getCharacterInfo(page_->currentItemID);
    // From here on a null pilot_ means no levels: he has no entry, is the random pilot, or levels
    // are switched off altogether. The card then shows the story in place of record and outfit.
    if (pilot_ && (pilot_->characterID == kRandomPilot || !levels.TurnVerticalProgressionOn)) pilot_ = nullptr;
    record->setActive(pilot_);
    outfit->setActive(pilot_);
    story->object().setActive(!pilot_);
    if (!pilot_) return tellStory();

    stars->fillIcons(pilot_->level);
    // A requirement of 0 marks the top level. Otherwise 40 points of 100 read "40/100", followed
    // by the localized shorthand.
    const int needed = levels.xpRequirement(pilot_->level);
    experience->text = needed == 0 ? LocalizationController::stringForKey("PILOT_TOP_LEVEL")
                                   : std::to_string(pilot_->xp) + "/" + std::to_string(needed) +
                                         LocalizationController::stringForKey(levels.xpShorthandKey);
    PilotOutfit(*pilot_).complete();  // the level may have come from another device
    PilotOutfit(*pilot_).newsIsSeen();
    // A level that belongs to no part opens the card on the first ability.
    part_ = PilotOutfit(*pilot_).partOfLevel().value_or(OutfitPart::abilityOne);
    showOutfit();
}

void PilotRecordCard::tellStory() const {
    const std::string& id = page_->currentItemID;
    const auto specials = SpecialCharacterController::instance()->object().componentsBelow<SpecialCharacter>(true);
    const bool isSpecial = std::ranges::count(specials, id, &SpecialCharacter::characterID) > 0;
    // Gold is asked first, so a special pilot who is not gold still gets the text about having no
    // levels.
    story->text = LocalizationController::stringForKey(!CharacterHead::isGold(id) ? "PILOT_NO_LEVELS"
                                                       : isSpecial                ? "PILOT_GOLD_SPECIAL"
                                                                                  : "PILOT_GOLD");
}

void PilotRecordCard::showPart(OutfitPart part) {
    part_ = part;
    showOutfit();
    chooser->pop();
}

// Needs pilot_ to be set; panelWillMoveIn() returns before this call when there is none.
void PilotRecordCard::showOutfit() {
    for (const Ref<OutfitTab>& tab : tabs) {
        tab->show(*pilot_, tab->part == part_);
        if (tab->part == part_) chooser->above = tab->object().component<Selectable>();
    }
    const PilotOutfit outfitOfPilot(*pilot_);
    const bool isOpen = outfitOfPilot.isOpen(part_);
    // The offer and the note about the opening level take turns. Both texts are written below in
    // either case, as the hidden one is not seen.
    others->setActive(isOpen);
    opensLater->object().setActive(!isOpen);
    price->text = std::to_string(outfitOfPilot.priceOfOthers(part_));
    opensLater->text = LocalizationController::stringForKey("OUTFIT_OPENS", outfitOfPilot.openingLevel(part_));
    chooser->show(*pilot_, part_);
}

void PilotRecordCard::outfitDidChange() {
    showOutfit();
    // The card is up to date by now; the page has to replace the plane as well.
    page_->showOutfit();
}

void PilotRecordCard::buyOthers() {
    // Only a purchase that went through starts this wait. After a refusal the next click counts at
    // once and brings the panel again.
    if (Time::now < sellsFrom_) return;
    if (PilotOutfit(*pilot_).buyOthers(part_)) {
        sellsFrom_ = Time::now + 0.5;  // a double click buys once: nobody has seen yet what the first one brought
        showOutfit();
        return chooser->pop();
    }
    // The panel must know which currency is short before it opens.
    currencyErrorPanel->isGoldenTickets = false;
    currencyErrorPanel->showPanels();
}

/// The panel may still be on its way in; the pilot stands where he will be seen.
void PilotRecordCard::update() {
    if (!page_) return;
    const auto own = object().component<WidgetRect>()->worldCorners(), place = window->worldCorners();
    const Vector3 size = own[2] - own[0];
    // The card's own corners stand for the edges of the screen, corner 0 being low left and corner
    // 2 the opposite one. With a card from x = 0 to 10 and a window from 2 to 7, the part starts
    // at 0.2 and is 0.5 wide.
    page_->standIn({(place[0].x - own[0].x) / size.x, (place[0].y - own[0].y) / size.y,
                    (place[2].x - place[0].x) / size.x, (place[2].y - place[0].y) / size.y});
}

}  // namespace game
