#pragma once
#include "engine/interface/Label.h"

namespace game {

/// The button that changes between a flight over the whole of a wide window and one in a cockpit.
class WidescreenChoice : public Component {
public:
    Ref<Label> label;  // says which is chosen

    void enabled() override { showChoice(); }
    void toggle();

private:
    void showChoice();
};

}  // namespace game
