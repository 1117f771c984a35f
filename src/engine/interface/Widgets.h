#pragma once
#include <optional>
#include <vector>

#include "engine/core/World.h"

namespace engine {

class Camera;
class Canvas;
class Graphic;
class Painter;
class WidgetRect;

/// All that shows on the canvases. In each frame it puts widgets in their places, then paints them.
class Widgets : public System {
public:
    static Widgets& current() { return World::current().get<Widgets>(); }

    Widgets();
    void add(Canvas& canvas) { canvases_.push_back(&canvas); }
    void remove(Canvas& canvas) { std::erase(canvases_, &canvas); }

    /// Brings everything to where it belongs now.
    void arrange();
    void paintScreen(Painter& painter);
    /// `seenBy` is none for what stands on the screen itself.
    void paint(Painter& painter, const Canvas& canvas, const Camera* seenBy) const;
    /// The topmost widget that a pointer there meets, in pixels of the screen, or none.
    SceneObject* at(Vector2 position);

    /// Arranges them, drawn or not.
    void draw() override;

private:
    /// What holds for all that is below.
    struct Rules {
        const Canvas* canvas;
        float alpha = 1;
        bool interactable = true, catchesPointer = true;
        int clip = -1;  // number of the innermost
    };
    struct Shown {
        Graphic* graphic;
        WidgetRect* rect;
        Rules rules;
    };
    struct Clip {
        WidgetRect* rect;
        int outer;
    };
    void visit(SceneObject& object, Rules rules);
    std::optional<Rect> pixelsOf(int clip, const Camera* seenBy) const;
    bool isMet(const Shown& shown, const Ray& ray) const;

    std::vector<Canvas*> canvases_;  // those that cover others last
    std::vector<Shown> shown_;
    std::vector<Clip> clips_;
    std::int64_t arrangedFrame_ = -1;  // for drawing; what changes after that shows in the next
};

}  // namespace engine
