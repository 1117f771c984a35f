#pragma once
#include <vector>

#include "engine/draw/text/TextLayout.h"

namespace engine {

class Painter;

/// A laid out text with its letters drawn for the size at which it shows, so that it is sharp at every size.
class PaintedText {
public:
    TextLayout layout;
    float letterPixelsPerUnit = 0;  // for which the letters are drawn, whatever size they show at; 0 makes them sharp
    float outlineWidth = 0;         // in units of the layout
    Color outlineColor;

    /// After each change of the layout.
    void changed() { size_ = 0; }
    /// Draws the letters for this size, so that the first `paint` need not.
    void prepare(float pixelsPerUnit);
    /// `toPainter` takes the room of the layout to the painter's places. Those are pixels when `pixelsPerUnit` is 0;
    /// in the world it says how large a unit of the layout shows.
    void paint(Painter& painter, const Matrix4& toPainter, const Color& color, float pixelsPerUnit = 0);

private:
    struct Quad {
        Rect place;  // in pixels at `size_`
        Rect uv;
        int style;
    };
    void paintLetters(Painter& painter, const Vector3& start, const Vector3& right, const Vector3& up,
                      const Color& color, bool tagsColor) const;
    void chooseSize(float wanted);
    void placeLetters();

    std::vector<Quad> quads_;
    float size_ = 0;  // pixels per unit for which the letters were drawn
    float lastWanted_ = 0;
    Vector2 lastOrigin_;
    bool wasPainted_ = false;
    int edition_ = 0;
};

}  // namespace engine
