/*
 * Flattens the object trees of all root canvases into one list of graphics in drawing order, each
 * with the opacity, pointer rules and clip that hold for it. Painting runs through the list
 * forwards, so later entries cover earlier ones, and a pointer query runs through it backwards, so
 * it meets the topmost first. Both rely on arrange, which rebuilds list and clips from scratch.
 * Drawing arranges once a frame, a pointer query each time.
 */
#include "engine/interface/Widgets.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/Camera.h"
#include "engine/draw/Drawing.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Graphic.h"
#include "engine/interface/ListLayout.h"
#include "engine/interface/Selectable.h"
#include "engine/interface/WidgetRect.h"

namespace engine {

Widgets::Widgets() {
    Drawing::current().paintScreen(0, [this](Painter& painter) { paintScreen(painter); });
}

// The exchange stores this frame's number and returns the former one, so a second call in the same
// frame does nothing. That lets paintScreen call it again at no cost.
void Widgets::draw() {
    if (std::exchange(arrangedFrame_, Time::frame) != Time::frame) arrange();
}

void Widgets::paintScreen(Painter& painter) {
    draw();
    for (const Canvas* canvas : canvases_)
        if (canvas->place == CanvasPlace::screen) paint(painter, *canvas, nullptr);
}

void Widgets::arrange() {
    // The stable sort keeps canvases of equal order as they were added.
    if (!std::ranges::is_sorted(canvases_, {}, &Canvas::order)) std::ranges::stable_sort(canvases_, {}, &Canvas::order);
    shown_.clear(), clips_.clear();
    for (std::size_t i = 0; i < canvases_.size(); ++i) {
        Canvas& canvas = *canvases_[i];
        const SceneObject* parent = canvas.object().parent();
        if (parent && Canvas::rootOf(*parent)) continue;  // stands on another canvas and is drawn with it
        canvas.fit();
        visit(canvas.object(), {&canvas});
    }
}

// The rules come by value: what a group changes holds for this object and those below, but not for
// its siblings. A group of alpha 0.5 inside another of 0.5 leaves 0.25.
void Widgets::visit(SceneObject& object, Rules rules) {
    if (!object.isActive()) return;
    WidgetRect* rect = nullptr;
    ListLayout* list = nullptr;
    Selectable* selectable = nullptr;
    // Components may stand in any order, so a graphic can come before its rectangle or group. Its
    // entry is completed from here on once all have been seen.
    const std::size_t first = shown_.size();
    for (std::size_t i = 0; i < object.components().size(); ++i) {
        Component& component = *object.components()[i];
        if (!component.isActive()) continue;
        if (auto* found = detail::componentAs<WidgetRect>(&component)) {
            rect = found;
        } else if (auto* graphic = detail::componentAs<Graphic>(&component)) {
            shown_.push_back({graphic, nullptr, {}});
        } else if (auto* control = detail::componentAs<Selectable>(&component)) {
            selectable = control;
        } else if (auto* group = detail::componentAs<CanvasGroup>(&component)) {
            rules.alpha *= group->alpha;
            rules.interactable &= group->interactable;
            rules.catchesPointer &= group->catchesPointer;
        } else if (auto* layout = detail::componentAs<ListLayout>(&component)) {
            list = layout;
        }
    }
    // Before the children are visited, since their places hang on this rectangle.
    if (rect) rect->settle();
    if (list) list->arrange();
    if (selectable) selectable->showState(rules.interactable);
    for (std::size_t i = first; i < shown_.size(); ++i) shown_[i].rect = rect, shown_[i].rules = rules;
    // Only after the object's own graphics have got their rules: a clip cuts what is below it, not
    // itself. The first clip gets number 0 with outer -1, one inside it number 1 with outer 0.
    if (rect && rect->clips) {
        clips_.push_back({rect, rules.clip});
        rules.clip = int(clips_.size()) - 1;
    }
    for (std::size_t i = 0; i < object.children().size(); ++i) visit(*object.children()[i], rules);
}

/// Of what still shows inside a clip and those around it.
std::optional<Rect> Widgets::pixelsOf(int clip, const Camera* seenBy) const {
    // Stays empty for clip -1, which means no clipping at all. A turned rectangle counts as the
    // upright box around its corners.
    std::optional<Rect> seen;
    for (; clip >= 0; clip = clips_[std::size_t(clip)].outer) {
        Vector2 low{INFINITY, INFINITY}, high{-INFINITY, -INFINITY};
        for (Vector3 corner : clips_[std::size_t(clip)].rect->worldCorners()) {
            if (seenBy) corner = seenBy->worldToScreen(corner);
            low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
            high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
        }
        if (seen) {
            low = {std::max(low.x, seen->x), std::max(low.y, seen->y)};
            high = {std::min(high.x, seen->right()), std::min(high.y, seen->top())};
        }
        // Clips from 0 to 100 and from 150 to 200 give low 150 and high 100; the width then
        // becomes 0, not -50, and nothing shows.
        seen = Rect{low.x, low.y, std::max(0.0f, high.x - low.x), std::max(0.0f, high.y - low.y)};
    }
    return seen;
}

void Widgets::paint(Painter& painter, const Canvas& canvas, const Camera* seenBy) const {
    float pixelsPerUnit = 0;
    if (seenBy) {
        // How many pixels one unit upwards covers at the canvas's middle, used for all of its
        // graphics.
        const Vector3 middle = canvas.object().position();
        pixelsPerUnit = distance(seenBy->worldToScreen(middle), seenBy->worldToScreen(middle + canvas.object().up()));
    }
    int clip = -1;
    for (const Shown& shown : shown_) {
        if (shown.rules.canvas != &canvas || !shown.rect) continue;
        Graphic& graphic = *shown.graphic;
        Color color = graphic.color * graphic.tint;
        color.a *= shown.rules.alpha;
        if (!(color.a > 0)) continue;
        // Neighbours mostly share a clip, so the painter is told only when it changes.
        if (clip != shown.rules.clip) painter.setClip(pixelsOf(clip = shown.rules.clip, seenBy));
        const float unit = seenBy ? pixelsPerUnit * graphic.object().worldScale().y : 0;
        World::guarded(&graphic, "painting", [&] {
            graphic.paint({painter, graphic.object().toWorld(), shown.rect->rect(), color, unit});
        });
    }
    // Whoever paints next starts without a clip.
    painter.setClip({});
}

// Unlike painting, this tests the true rectangle of each clip, even a turned one. Opacity plays no
// part, so a fully transparent graphic can still be met.
bool Widgets::isMet(const Shown& shown, const Ray& ray) const {
    if (!shown.rect || !shown.rules.catchesPointer || !shown.graphic->catchesPointer) return false;
    const auto meets = [&](const WidgetRect& rect) { return rect.rect().contains(rect.pointOn(ray)); };
    if (!meets(*shown.rect)) return false;
    for (int clip = shown.rules.clip; clip >= 0; clip = clips_[std::size_t(clip)].outer)
        if (!meets(*clips_[std::size_t(clip)].rect)) return false;
    return true;
}

SceneObject* Widgets::at(Vector2 position) {
    arrange();
    for (const bool onScreen : {true, false}) {  // what stands on the screen covers all that cameras see
        const Canvas* canvas = nullptr;
        Ray ray;
        for (auto shown = shown_.rbegin(); shown != shown_.rend(); ++shown) {
            if ((shown->rules.canvas->place == CanvasPlace::screen) != onScreen) continue;
            // Entries of one canvas stand together, so one ray serves them all.
            if (canvas != shown->rules.canvas) canvas = shown->rules.canvas, ray = canvas->rayTo(position);
            if (isMet(*shown, ray)) return &shown->graphic->object();
        }
    }
    return nullptr;
}

}  // namespace engine
