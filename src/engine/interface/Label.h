#pragma once
#include <string>

#include "engine/draw/PaintedText.h"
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
    bool wraps = true;     // goes on in the next line where the rectangle ends
    bool hasTags = true;
    bool bestFit = false;  // takes the largest size that fits, from the least to the greatest
    float leastSize = 10, greatestSize = 40;

    void setText(const std::string& content) { text = content; }  // for calls from content

    /// As it is laid out now. `begin` and `end` are bytes of `text`.
    const std::vector<TextLayout::Line>& lines() const;
    /// What it would take in one line, and at its present width.
    float preferredWidth() const;
    float preferredHeight() const;

    void paint(const WidgetPaint& paint) override;

protected:
    /// How many pixels a unit has for the letters, whatever the canvas shows it at; 0 makes them sharp.
    virtual float letterPixelsPerUnit() const { return 0; }

private:
    TextStyle styleNow() const;
    void lay() const;

    mutable PaintedText painted_;
    mutable std::string laidText_;
    mutable TextStyle laidStyle_;
    mutable Vector2 laidSize_;
};

}  // namespace engine
