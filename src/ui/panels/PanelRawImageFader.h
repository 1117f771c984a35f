#pragma once
#include "ui/panels/PanelImageFader.h"

namespace game {

/// The same for a picture that a camera draws.
class PanelRawImageFader : public PanelImageFader {};

}  // namespace game
