/*
 * Shows a key in one of two images: the icon if an ability has that key, else the picture loaded
 * from "outfits/" plus the key. An empty key that is no ability hides both.
 */
#include "progression/pilots/OutfitPicture.h"

#include "engine/data/Assets.h"
#include "engine/interface/Image.h"
#include "progression/pilots/VerticalProgressionController.h"

namespace game {

COMPONENT(OutfitPicture) {
    FIELD(picture);
    FIELD(icon);
}

void OutfitPicture::show(const std::string& key) {
    const Ref<PilotAbility> ability = VerticalProgressionController::instance()->getAbilityByKey(key);
    icon->object().setActive(bool(ability));
    picture->object().setActive(!ability && !key.empty());
    if (ability)
        icon->picture = ability->icon;
    else if (!key.empty())
        picture->picture = Assets::current().get<Texture>("outfits/" + key);
}

}  // namespace game
