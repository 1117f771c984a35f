#pragma once
#include <functional>

#include "engine/core/Component.h"

namespace game {

/// Drifts along its own up axis and comes round again; when told to, it slides out of the picture or back into it.
class Cloud : public Component {
public:
    float speed = -2;
    float minY = -20, maxY = 20;  // the ends of its way, and also how far it slides to the side

    void start() override;
    void update() override;

private:
    void show();
    void hide();
    float anySide() const;
    void slide(float from, float to, float time, std::function<void()> completion);

    float startX = 0;
    RoutineHandle slide_;
};

}  // namespace game
