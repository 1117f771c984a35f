/*
 * Turns a widget's place on the screen into fractions of the screen and passes them to the base
 * class, so that the target of a burst follows a counter of the interface.
 */
#include "progression/rewards/AimsAtWidget.h"

#include "engine/core/World.h"
#include "engine/draw/Screen.h"
#include "gameflow/GameController.h"
#include "ui/panels/PanelHelper.h"
#include "ui/panels/PanelMover.h"

namespace game {

COMPONENT(AimsAtWidget) {
    BASE(FrustrumFollowerAtADistance);
    FIELD_NAMING(panel, "panel");
    FIELD(widget);
}

void AimsAtWidget::update() {
    // Tried again in each update until the panel and its widget are found; after that the
    // reference is kept.
    if (!widget_ && !panel.empty())
        if (const Ref<PanelMover> found = GameController::instance()->interfacePanels->panelWithName(panel))
            widget_ = found->object().find(widget);
    if (widget_ && widget_->isActive())
        viewportPosition = {widget_->position().x / Screen::size().x, widget_->position().y / Screen::size().y};
    // Also runs while the widget is missing or inactive, and then uses the last viewportPosition.
    setFrustrumPosition();
}

}  // namespace game
