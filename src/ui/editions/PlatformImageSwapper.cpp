/*
 * Gives an image the sprite of the current store each time the component comes into view. The
 * three tests exclude each other, so at most one assignment happens.
 */
#include "ui/editions/PlatformImageSwapper.h"

#include "config/EnvironmentController.h"

namespace game {

COMPONENT(PlatformImageSwapper) {
    FIELD(theImage);
    FIELD(iOSSprite);
    FIELD(googlePlaySprite);
    FIELD(amazonSprite);
}

void PlatformImageSwapper::setImage() {
    if (!theImage) return;
    const EnvironmentMarketplace store = EnvironmentController::marketplace();
    // A sprite left empty is assigned as well and takes the place of the old picture.
    if (store == EnvironmentMarketplace::ios) theImage->picture = iOSSprite;
    if (store == EnvironmentMarketplace::googlePlay) theImage->picture = googlePlaySprite;
    if (store == EnvironmentMarketplace::amazon) theImage->picture = amazonSprite;
}

}  // namespace game
