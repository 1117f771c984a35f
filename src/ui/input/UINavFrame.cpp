/*
 * Lays a frame around the widget that has the focus and shows it while keys or a controller are in
 * use. bootstrap collects the images and subscribes to changes of the panel and of the input
 * family; those calls and lateUpdate all lead to refresh, which picks the widget, places the
 * frame, renews the legend and switches the images. On a device that is touched the object is
 * switched off before anything is subscribed.
 */
#include "ui/input/UINavFrame.h"

#include "engine/interface/Image.h"
#include "engine/interface/WidgetEvents.h"
#include "engine/interface/WidgetRect.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "screens/carousel/VendingButtonController.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/input/DeviceIsTouched.h"
#include "ui/input/PanelUINavigation.h"

namespace game {

COMPONENT(UINavFrame) {
    MESSAGE(bootstrap);
    FRAME_ORDER(100);  // after the lists have scrolled
}

void UINavFrame::bootstrap() {
    if (deviceIsTouched()) return object().setActive(false);
    // A second call would collect each image twice and register the observers again.
    if (std::exchange(initialised_, true)) return;
    for (Image* image : object().componentsBelow<Image>(true)) images.emplace_back(image);
    const auto panelChanged = [self = Ref(*this)] {
        if (self) self->refresh(ControllerSupportManager::family(), true);
    };
    NotificationServer& server = NotificationServer::instance();
    // A change of panel is answered one frame later, the end of its moving in at once. Both test
    // self when they run, as the frame may be gone by then.
    server.addObserver(&object(), PanelUINavigation::CURRENT_UI_PANEL_CHANGE_NOTIFICATION,
                       [self = Ref(*this), panelChanged] { AnimationHelper::playOnNextFrame(self, panelChanged); });
    server.addObserver(&object(), PanelUINavigation::CURRENT_UI_PANEL_MOVED_IN_NOTIFICATION, panelChanged);
    ControllerSupportManager::instance()->observeInputType(*this, [this](InputType family) { refresh(family); });
    refresh(ControllerSupportManager::family());
}

void UINavFrame::lateUpdate() {
    const InputType family = ControllerSupportManager::family();
    if (initialised_ && family != InputType::MouseOrTouch) refresh(family);
}

void UINavFrame::refresh(InputType family, bool tellsLegendAnyway) {
    const Ref<PanelUINavigation> panel = PanelUINavigation::current();
    const Ref<SceneObject> selected = WidgetEvents::selected();
    // A widget without a WidgetRect is dropped here, which lets surround use the rect untested.
    Ref<Selectable> widget =
        selected && selected->component<WidgetRect>() ? selected->component<Selectable>() : nullptr;
    if (!panel || !panel->contains(widget)) widget = nullptr;
    if (widget) surround(*widget);  // in every frame: it may be scrolling or sliding
    // The legend is renewed when the focus reaches another widget, or when the panel has changed
    // though the widget has not; doing it at each refresh would repeat it in every frame.
    if (widget && (widget != lastSelected || tellsLegendAnyway)) panel->SetButtonGuide();
    lastSelected = widget;

    const bool shows = family != InputType::MouseOrTouch && widget && !VendingButtonController::carouselNavSelected() &&
                       !VendingButtonController::terrainNavSelected();
    // refresh runs in every frame, but the images are touched only when the answer differs from
    // the last one.
    if (std::exchange(imagesWereVisible, shows) == shows) return;
    for (const Ref<Image>& image : images) image->setEnabled(shows);
}

void UINavFrame::surround(const Selectable& widget) {
    const auto corners = widget.object().component<WidgetRect>()->worldCorners();
    const Vector3 low = object().parent()->toLocal(corners[0]), high = object().parent()->toLocal(corners[2]);
    WidgetRect& frame = *object().component<WidgetRect>();
    frame.setSize({high.x - low.x, high.y - low.y});
    frame.settle();
    // The position is that of the pivot, not of a corner: from 10 to 110 with a pivot of 0.5 it is
    // 60.
    object().setLocalPosition({lerp(low.x, high.x, frame.pivot.x), lerp(low.y, high.y, frame.pivot.y), 0});
}

}  // namespace game
