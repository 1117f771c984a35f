#pragma once
#include <string>

#include "engine/draw/text/PaintedText.h"
#include "engine/interface/Graphic.h"

namespace engine {

/// A text in its rectangle. Tags in it change colour, size and style: see MarkedText.
class Label : public Graphic {
public:
    std::string text;
    Ref<Font> font;  // none is the standard one
    float fontSize = 24;
    TextAnchor anchor = TextAnchor::middleCenter;
    float lineSpacing = 1;
    bool bold = false, italic = false;
    float outlineWidth = 0;  // of a line round the letters, for texts that stand on anything
    Color outlineColor = Color::black;
    bool wraps = true;  // goes on in the next line where the rectangle ends
    bool hasTags = true;
    bool bestFit = false;  // takes the largest size that fits, from the least to the greatest
    float leastSize = 10, greatestSize = 40;

    void setText(const std::string& content) { text = content; }  // for calls from content

    /// As it is laid out now. `begin` and `end` are bytes of `text`.
    const std::vector<TextLayout::Line>& lines();
    /// What it would take in one line, and at its present width.
    float preferredWidth();
    float preferredHeight();

    void paint(const WidgetPaint& paint) override;

protected:
    /// How many pixels a unit has for the letters, whatever the canvas shows it at; 0 makes them sharp.
    virtual float letterPixelsPerUnit() const { return 0; }

private:
    TextStyle style() const;
    void lay();
    Vector2 measured(float width, bool wraps);

    PaintedText painted_;
    std::string laidText_;
    TextStyle laidStyle_;
    Vector2 laidSize_{-1, -1};

    // What was asked for last: lists ask in every frame.
    struct Measure {
        std::string text;
        TextStyle style;
        float width = -1;
        Vector2 result;
    };
    Measure measures_[2];
};

}  // namespace engine
