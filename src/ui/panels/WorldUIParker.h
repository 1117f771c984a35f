#pragma once
#include "engine/interface/WidgetRect.h"

namespace game {

/// Takes the part of the interface that stands in the world aside while a screen covers it.
class WorldUIParker : public Component {
public:
    void start() override;
    void park() { moveTo(100000); }
    void show() { moveTo(0); }

private:
    void tutorialWillStart();
    void moveTo(float x);
    WidgetRect& rect();

    float normalWidth = 0;
};

}  // namespace game
