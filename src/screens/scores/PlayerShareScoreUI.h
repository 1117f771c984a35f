#pragma once
#include "engine/interface/Label.h"

namespace game {

/// The score on the photo that players share.
class PlayerShareScoreUI : public Component {
public:
    bool showsHighScore = false;
    Ref<Label> scoreLabel;

    void start() override;
    void updateScoreLabel();
};

}  // namespace game
