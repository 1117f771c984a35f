#pragma once
#include "engine/draw/Texture.h"
#include "engine/interface/Graphic.h"

namespace engine {

/// How a picture is laid into its rectangle: stretched, with a frame that keeps its width, again and again, or in part.
/// Of a `soft` one, without any edges, a few colours are enough: that is much cheaper for a large one.
ENUM(ImageStyle, simple, framed, tiled, filled, soft);
/// Which way a part of it grows. The round ones turn about the middle and start at the top.
ENUM(FillWay, leftToRight, rightToLeft, bottomToTop, topToBottom, clockwise, counterclockwise);

/// A picture, or a plain rectangle where there is none.
class Image : public Graphic {
public:
    Ref<Texture> picture;
    ImageStyle style = ImageStyle::simple;
    bool keepsAspect = false;  // the picture's own; it shows as large as fits, in the middle
    float frame = 0;           // pixels of the picture that are its frame, on each side
    float unitsPerPixel = 1;   // of frames and tiles
    float fillAmount = 1;
    FillWay fillWay = FillWay::clockwise;

    /// Shown in place of `picture` while it is set: buttons do this.
    Ref<Texture> replacement;
    Ref<Texture> shownPicture() const { return replacement ? replacement : picture; }

    /// What it fills of a rectangle.
    Rect placeIn(const Rect& room) const;

    void paint(const WidgetPaint& paint) override;

private:
    void paintFramed(const WidgetPaint& paint, const Texture& texture, const Rect& place) const;
    void paintTiled(const WidgetPaint& paint, const Texture& texture, const Rect& place) const;
    void paintPart(const WidgetPaint& paint, const Texture* texture, const Rect& place) const;
    void paintSoft(const WidgetPaint& paint, const Texture& texture, const Rect& place);
    void paintSector(const WidgetPaint& paint, const Texture* texture, const Rect& place, float amount) const;

    const Texture* softened_ = nullptr;  // the picture that these colours are taken from
    std::vector<Color> softColors_;
};

}  // namespace engine
