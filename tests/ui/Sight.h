#pragma once
#include <string>

#include "engine/draw/Camera.h"
#include "engine/draw/RenderTexture.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Graphic.h"
#include "engine/interface/WidgetRect.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"
#include "ui/panels/PanelMover.h"

namespace game {

/// With all that is above it. What hardly shows counts as nothing.
inline float opacity(const Graphic& graphic) {
    float alpha = graphic.color.a * graphic.tint.a;
    for (const SceneObject* each = &graphic.object(); each; each = each->parent())
        if (const Ref<CanvasGroup> group = each->component<CanvasGroup>()) alpha *= group->alpha;
    return alpha;
}

/// What a player sees in the place of his plane: stages in front of the flight, and panels that lie over the plane.
/// Nothing is good. What a pilot brings along stays when the screen is cleared, and is meant to be there.
inline std::string coversThePlane() {
    const GameController& game = *GameController::instance();
    const Camera& eye = *game.mainCamera;
    const SceneObject& plane = game.player->object();
    const Vector3 place = eye.worldToScreen(plane.position());
    std::string all;
    if (!plane.isActive() || !eye.pixelRect().contains({place.x, place.y})) all += "(the plane is out of sight) ";
    for (const Camera* each : World::current().findAll<Camera>())
        if (each->isEnabled() && !each->target && each->depth > eye.depth) all += each->object().path() + " ";
    for (const PanelMover* panel : World::current().findAll<PanelMover>())
        for (Graphic* each : panel->object().componentsBelow<Graphic>()) {
            if (panel->sticky || opacity(*each) < 0.1f) continue;
            const Ray sight = Canvas::rootOf(each->object())->rayTo({place.x, place.y});
            if (!each->rect().rect().contains(each->rect().pointOn(sight))) continue;
            all += each->object().path() + " ";
            break;
        }
    return all;
}

}  // namespace game
