/*
 * Redraws the shield on every update as a centred row of ticks in a colour that warns as it
 * shrinks.
 */
#include "player/HealthBar.h"

#include "engine/draw/models/MeshRenderer.h"
#include "player/Health.h"

namespace game {

COMPONENT(HealthBar) {
    FIELD(tickWidth);
    FIELD(healthyColor);
    FIELD(unhealthyColor);
    FIELD(dangerColor);
    FIELD(healthToShow);
}

void HealthBar::update() {
    const float shield = healthToShow->shield;
    const Color& color = shield < 2 ? dangerColor : shield < 3 ? unhealthyColor : healthyColor;
    // Centres the row: a shield of 3 at width 0.034 puts ticks at -0.034, 0 and 0.034.
    float x = -(shield - 1) * tickWidth / 2;
    for (int i = 0; i < int(object().children().size()); ++i) {
        SceneObject& tick = *object().children()[std::size_t(i)];
        // A started point counts: 1.5 lights two ticks.
        tick.setActive(shield > float(i));
        if (!tick.activeSelf()) continue;
        tick.setLocalPosition({x, 0, 0});
        if (const Ref<MeshRenderer> picture = tick.component<MeshRenderer>()) picture->color = color;
        x += tickWidth;
    }
}

}  // namespace game
