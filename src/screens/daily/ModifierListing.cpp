/*
 * Spreads a list of modifiers over a fixed set of rows, in the same order. Each row in use takes
 * its symbols, name and colour from the modifier's tags.
 */
#include "screens/daily/ModifierListing.h"

#include "gameflow/daily/GameModifier.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(ModifierListing) {
    FIELD(plusSymbol);
    FIELD(minusSymbol);
    FIELD(modifierName);
}

void ModifierListing::fill(const std::vector<Ref<ModifierListing>>& rows,
                           const std::vector<Ref<GameModifier>>& modifiers, const Colors& colors) {
    for (std::size_t i = 0; i < rows.size(); ++i) {
        // With three rows and five modifiers only the first three are shown; no rows are added.
        rows[i]->object().setActive(i < modifiers.size());
        if (i < modifiers.size()) rows[i]->show(*modifiers[i], colors);
    }
}

void ModifierListing::show(const GameModifier& modifier, const Colors& colors) {
    const bool helps = modifier.hasTag("positive"), hinders = modifier.hasTag("negative");
    plusSymbol->setActive(helps);
    minusSymbol->setActive(hinders);
    modifierName->text = LocalizationController::stringForKey(modifier.localizedNameKey());
    // Positive is asked first, so a modifier with both tags shows both symbols in the positive
    // colour. One with neither is neutral.
    modifierName->color = helps ? colors.positive : hinders ? colors.negative : colors.neutral;
}

}  // namespace game
