/*
 * Pages through its child objects, one active at a time, and keeps the title, the selection and
 * the view in step. `start` connects the actions to the widget input and shows the first page.
 * `update` answers keys and changes of window size, and `lateUpdate` then puts the focus frame
 * around whatever is selected. Each change of page goes through `turn`, which also selects a
 * widget anew.
 */
#include "devtools/gallery/GalleryPages.h"

#include "engine/core/Log.h"
#include "engine/core/World.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Label.h"
#include "engine/interface/ListLayout.h"
#include "engine/interface/Selectable.h"
#include "engine/interface/WidgetEvents.h"
#include "engine/interface/WidgetInput.h"
#include "engine/interface/WidgetRect.h"
#include "foundation/debug/Gizmos.h"

namespace game {

COMPONENT(GalleryPages) {
    FIELD(input);
    FIELD(title);
    FIELD(focus);
    FIELD(camera);
    FIELD(view);
    MESSAGE(next);
    MESSAGE(previous);
}

void GalleryPages::start() {
    Gizmos::current().showAsUsual();
    input->submitAction = &actions.submit;
    input->cancelAction = &actions.cancel;
    input->moveAction = &actions.move;
    // A turn by no pages shows the current page, hides the others and sets the title.
    turn(0);
}

void GalleryPages::update() {
    if (actions.next.wasPressed) next();
    if (actions.previous.wasPressed) previous();
    // With nothing selected there is no widget to move from, so the first movement selects one.
    if (actions.move.value() != Vector2() && !WidgetEvents::selected()) selectSomething();
    if (Screen::size() != window_) fitWindow();
}

void GalleryPages::lateUpdate() {
    const Ref<SceneObject> selected = WidgetEvents::selected();
    // The selected widget may be gone or hidden along with its page. The frame is then switched
    // off, and the return below keeps the rest from using an empty reference.
    focus->object().setActive(selected && selected->isActive());
    if (!focus->object().activeSelf()) return;
    const auto corners = selected->component<WidgetRect>()->worldCorners();
    // Corners 0 and 2 are opposite each other and in world units; dividing by the scale gives the
    // frame's own units. A width of 2 at a scale of 0.01 makes 200, and the margin makes it 216.
    const Vector3 diagonal = (corners[2] - corners[0]) / focus->object().worldScale().x;
    focus->setSize({diagonal.x + 16, diagonal.y + 16});
    focus->object().setPosition((corners[0] + corners[2]) / 2);
}

void GalleryPages::turn(int pages) {
    const std::vector<SceneObject*>& all = object().children();
    if (all.empty()) return;
    // Adding the count keeps the sum from going below zero on a step back: with 5 pages, page 0
    // leads to (0 - 1 + 5) % 5 = 4.
    page_ = (page_ + pages + int(all.size())) % int(all.size());
    for (SceneObject* page : all) page->setActive(page == all[size_t(page_)]);
    title->text = all[size_t(page_)]->name;
    log::info("Page: " + title->text);
    selectSomething();
}

void GalleryPages::selectSomething() {
    const Ref<Selectable> first = object().componentBelow<Selectable>();
    // When no widget is found the selection is cleared, so that none stays selected from the page
    // before.
    WidgetEvents::select(first ? &first->object() : nullptr);
}

/// In a tall window canvases stand upright, and what lay side by side goes one below the other.
void GalleryPages::fitWindow() {
    window_ = Screen::size();
    const bool isTall = window_.y > window_.x;
    const Vector2 canvasSize = isTall ? Vector2{720, 1280} : Vector2{1280, 720};
    for (Canvas* canvas : object().world().findAll<Canvas>(true)) {
        canvas->referenceSize = canvasSize;
        // Compares the two shapes by cross multiplication. A window of 1600 by 720 is wider than
        // the canvas of 1280 by 720, so the height is matched; a narrower one matches the width.
        canvas->matchHeight = window_.x * canvasSize.y > window_.y * canvasSize.x ? 1 : 0;  // all of it is seen
        if (const Ref<ListLayout> list = canvas->object().component<ListLayout>()) list->vertical = isTall;
    }
    // The height grows when the window is too narrow for the width of `view`. With 11.5 by 7.6, a
    // window of 720 by 1280 needs 11.5 * 1280 / 720, about 20.4, while one of 1280 by 720 needs
    // only 6.5 and keeps 7.6.
    const float height = std::max(view.y, view.x * window_.y / window_.x);
    const float distance = object().position().z - camera->object().position().z;
    // Half the height over the distance is the tangent of half the angle.
    camera->fieldOfView = 2 * std::atan(height / 2 / distance) * kDegrees;
}

}  // namespace game
