#pragma once
#include <string>

#include "engine/core/Component.h"

namespace game {

/// On a panel's own object: says what the autoplayer does there. It is asked before the autoplayer's own list of
/// screens.
class PanelAutoplayer : public Component {
public:
    /// True when it has done something.
    virtual bool handleAutoPlayer() { return false; }
};

class AutoPlayerPressButton : public PanelAutoplayer {
public:
    bool pressRandom = false;
    std::string buttonName;

    bool handleAutoPlayer() override;
};

class AutoPlayerCharacterSelect : public PanelAutoplayer {
public:
    bool handleAutoPlayer() override;
};

class AutoPlayerDifficultySelect : public PanelAutoplayer {
public:
    bool handleAutoPlayer() override;
};

class UpsellAutoPlayer : public PanelAutoplayer {
public:
    bool handleAutoPlayer() override;
};

}  // namespace game
