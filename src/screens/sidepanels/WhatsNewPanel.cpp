/*
 * Shows the news text and picture for the running version, both found by a key made from its
 * digits.
 */
#include "screens/sidepanels/WhatsNewPanel.h"

#include "config/ConfigurationController.h"
#include "engine/data/Assets.h"
#include "ui/language/LocalizationController.h"
#include "ui/language/LocalizedUIText.h"

namespace game {

COMPONENT(WhatsNewPanel) {
    FIELD(image);
    FIELD(text);
    MESSAGE(panelWillMoveIn);
}

// Joins the first and third characters: "4.7" gives "47". For "4" the start is held to the length,
// as substr throws beyond it, and the result is "4".
std::string WhatsNewPanel::digits() {
    const std::string version = ConfigurationController::majorVersion();
    return version.substr(0, 1) + version.substr(std::min<std::size_t>(2, version.size()), 1);
}

bool WhatsNewPanel::hasNews() { return !LocalizationController::stringForKey("whats_new_" + digits()).empty(); }

void WhatsNewPanel::panelWillMoveIn() {
    text->UpdateWithKey("whats_new_" + digits());
    const std::string picture = "whatsnew/v" + digits() + "_WhatsNew";
    Assets& assets = Assets::current();
    // Without a picture for this version the image stays as it is.
    if (assets.has(picture, TypeOf<Texture>::info)) image->picture = assets.get<Texture>(picture);
}

}  // namespace game
