/*
 * Runs one alpha fade at a time, up to `maxAlpha` when the panel comes and down to 0 when it goes.
 */
#include "ui/panels/PanelImageFader.h"

#include "ui/panels/PanelMover.h"

namespace game {

COMPONENT(PanelImageFader) {
    FIELD(theImage);
    FIELD(maxAlpha);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelWillMoveOut);
}

void PanelImageFader::panelWillMoveIn() { fade(0, maxAlpha); }
// Starts from the present alpha, so a fade-in cut short does not jump.
void PanelImageFader::panelWillMoveOut() { fade(theImage->color.a, 0); }

void PanelImageFader::fade(float from, float to) {
    stopAll();
    theImage->setAlpha(from);
    // The mover's `easeIn` sets the length; without a mover it is 0.35 s.
    const Ref<PanelMover> panel = object().component<PanelMover>();
    AnimationHelper::lerpMe(
        this, panel ? panel->easeIn : 0.35f,
        [this, from, to](float value) { theImage->setAlpha(std::lerp(from, to, value)); },
        [this, to] { theImage->setAlpha(to); });
}

}  // namespace game
