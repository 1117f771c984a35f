/*
 * Fills in the pilot's name when the page's panel moves in, and hands the back and play presses on
 * to the detail controller. Without a controller they do nothing.
 */
#include "screens/carousel/CharacterDetailButtons.h"

#include "engine/core/World.h"
#include "progression/pilots/CharacterHead.h"
#include "progression/prizes/CharacterDetailController.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(CharacterDetailButtons) {
    FIELD(characterName);
    MESSAGE(panelWillMoveIn);
    MESSAGE(goBack);
    MESSAGE(playButtonWasPressed);
}

Ref<CharacterDetailController> CharacterDetailButtons::page() {
    // Looked up on first use and then kept; a failed search is tried again at the next call.
    if (!controller) controller = findComponent<CharacterDetailController>();
    return controller;
}

void CharacterDetailButtons::panelWillMoveIn() {
    if (!page() || !characterName) return;
    const std::string& id = page()->currentItemID;
    const std::string name = LocalizationController::stringForKey(CharacterHead::modelKey(id));
    // The name is looked up by model key, while the gold colour depends on the full id.
    characterName->text = CharacterHead::isGold(id) ? "<color=#FEEA00FF>" + name + "</color>" : name;
}

void CharacterDetailButtons::goBack() {
    if (page()) page()->goBackWasPressed();
}

void CharacterDetailButtons::playButtonWasPressed() {
    if (page()) page()->playButtonWasPressed();
}

}  // namespace game
