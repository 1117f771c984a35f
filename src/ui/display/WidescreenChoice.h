#pragma once
#include "engine/interface/Label.h"

namespace game {

/// The button that changes between a flight over the whole of a wide window and one in a cockpit.
class WidescreenChoice : public Component {
public:
    Ref<Label> label;  // says which is chosen

    void created() override;
    void enabled() override { showChoice(); }
    void toggle();

private:
    void showChoice();

    bool beganWide_ = true;  // the choice counts only when the game starts
};

}  // namespace game
