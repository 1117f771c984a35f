/*
 * Fills a fixed set of offers with the keys for one outfit part, lays them out in one or two
 * columns and links them for focus movement. A choice goes through PilotOutfit, then show runs
 * again so that the mark moves, and only then is the change told upwards. The layout is made anew
 * by show, and by update when the height calls for another number of columns.
 */
#include "progression/pilots/OutfitChooser.h"

#include <algorithm>

#include "engine/interface/WidgetRect.h"
#include "foundation/AnimationHelper.h"
#include "progression/pilots/OutfitOffer.h"
#include "ui/input/PanelUINavigation.h"

namespace game {

COMPONENT(OutfitChooser) {
    FIELD(offers);
    FIELD(leastRow);
    FIELD(gap);
    FIELD(above);
    FIELD(below);
    FIELD(beside);
}

void OutfitChooser::show(CharacterMeta& pilot, OutfitPart part) {
    pilot_ = &pilot;
    part_ = part;
    const PilotOutfit outfit(pilot);
    const PilotOutfit::Keys keys = outfit.offers(part);
    // Keys beyond the number of offers in the scene are not shown; offers without a key are
    // hidden.
    count_ = std::min(int(keys.size()), int(offers.size()));
    for (int i = 0; i < int(offers.size()); ++i) {
        offers[std::size_t(i)]->object().setActive(i < count_);
        if (i < count_) offers[std::size_t(i)]->show(keys[std::size_t(i)], keys[std::size_t(i)] == outfit.chosen(part));
    }
    arrange();
}

void OutfitChooser::choose(const std::string& key) {
    PilotOutfit(*pilot_).choose(part_, key);
    show(*pilot_, part_);
    object().sendUp("outfitDidChange");
}

void OutfitChooser::pop() {
    AnimationHelper::lerpMe(this, 0.25f, [this](float part) {
        // Grows fast, then slower: 0.75 at the start, about 0.94 halfway, 1 at the end.
        const float size = 1 - 0.25f * (1 - part) * (1 - part);
        for (const Ref<OutfitOffer>& offer : offers) offer->object().setLocalScale({size, size, 1});
    });
}

void OutfitChooser::update() {
    if (count_ > 0 && columns_ != wantedColumns()) arrange();
}

int OutfitChooser::wantedColumns() const {
    // At a least row of 70, four offers need a height of 280 to stay in one column. One or two
    // count as three and need 210.
    return object().component<WidgetRect>()->height() < leastRow * float(std::max(count_, kLeastRows)) ? 2 : 1;
}

/// The offers stand row after row. Those of the last row share its width; one or two do not fill the whole height.
void OutfitChooser::arrange() {
    columns_ = wantedColumns();
    // Five offers in two columns make three rows, and the fifth has the last row to itself. Two in
    // one column still get thirds of the height.
    const int rows = std::max((count_ + columns_ - 1) / columns_, (kLeastRows + columns_ - 1) / columns_);
    for (int i = 0; i < count_; ++i) {
        const int row = i / columns_, column = i % columns_, inRow = std::min(columns_, count_ - row * columns_);
        WidgetRect& rect = *offers[std::size_t(i)]->object().component<WidgetRect>();
        rect.lowerAnchor = {float(column) / float(inRow), 1 - float(row + 1) / float(rows)};
        rect.upperAnchor = {float(column + 1) / float(inRow), 1 - float(row) / float(rows)};
        rect.position = {};
        rect.extraSize = {-gap, -gap};
    }
    link(columns_);
}

void OutfitChooser::link(int columns) {
    const auto button = [this](int i) { return offers[std::size_t(i)]->object().component<Selectable>(); };
    for (int i = 0; i < count_; ++i) {
        const Ref<Selectable> own = button(i);
        const bool isFirst = i % columns == 0, isLast = i % columns == columns - 1 || i == count_ - 1;
        own->up = i < columns ? above : button(i - columns);
        // Held to the last offer, so that a short last row can be reached: of five in two columns,
        // the fourth leads down to the fifth. From the last row the focus goes below.
        const int next = std::min(i + columns, count_ - 1);
        own->down = next / columns > i / columns ? button(next) : below;
        own->left = isFirst ? beside : button(i - 1);
        own->right = isLast ? nullptr : button(i + 1);
    }
    // The neighbours lead back to the first and the last offer, which change with the count.
    if (count_ > 0 && above) above->down = button(0);
    if (count_ > 0 && below) below->up = button(count_ - 1);
    const Ref<PanelUINavigation> navigation = object().componentAbove<PanelUINavigation>();
    if (navigation && navigation->isCurrent()) navigation->refreshNavigation();
}

}  // namespace game
