#pragma once
#include "engine/interface/Label.h"
#include "world/sound/SoundEventType.h"

namespace game {

/// Says on its banner how good the run was.
class GameOverHighScoreDisplay : public Component {
public:
    Ref<Label> highScoreLabel;
    SoundEventType highScoreBannerSound = SoundEventType::none;
    bool showGoodScoreInstead = false;

    void panelWillMoveIn();
    void panelDidMoveIn();
};

}  // namespace game
