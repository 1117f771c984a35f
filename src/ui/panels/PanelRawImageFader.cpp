/*
 * Registers the fader under its own name, with the behaviour of PanelImageFader.
 */
#include "ui/panels/PanelRawImageFader.h"

namespace game {

COMPONENT(PanelRawImageFader) { BASE(PanelImageFader); }

}  // namespace game
