/*
 * Puts each picture on the side whose turn it is, shows that side alone and then passes the turn:
 * right, left, right.
 */
#include "screens/hud/MiniPolaroidBanner.h"

#include "engine/draw/Texture.h"

namespace game {

COMPONENT(MiniPolaroidBanner) {
    FIELD(renderTextureImageRight);
    FIELD(renderTextureImageLeft);
    FIELD(rightSide);
    FIELD(leftSide);
    FIELD(showRight);
}

void MiniPolaroidBanner::showPolaroid(const Ref<Texture>& renderedImage) {
    (showRight ? renderTextureImageRight : renderTextureImageLeft)->texture = renderedImage;
    rightSide->setActive(showRight);
    leftSide->setActive(!showRight);
    // Last, because the lines above still need the side of this picture.
    showRight = !showRight;
}

}  // namespace game
