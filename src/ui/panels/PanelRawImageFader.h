#pragma once
#include "ui/panels/PanelImageFader.h"

namespace game {

/// Fades a picture that a camera draws.
class PanelRawImageFader : public PanelImageFader {};

}  // namespace game
