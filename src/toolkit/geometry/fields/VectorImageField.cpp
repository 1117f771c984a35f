/*
 * Turns the slow brightness average of an image into flat directions, with image x along the
 * lattice's x and image y along its z. A new picture in the storage makes `update` call
 * `CalculateField`. That takes two passes, because `shaped` may divide by the steepest slope of
 * the whole image, which `findSlopes` knows only at its end.
 */
#include "toolkit/geometry/fields/VectorImageField.h"

#include <algorithm>
#include <cmath>
#include <span>

#include "toolkit/geometry/fields/QZImageStorage.h"

namespace Tessera {

COMPONENT(VectorImageField) {
    BASE(VectorField);
    FIELD(imageStorage);
    FIELD(hueStorage);
    FIELD(useHue);
    FIELD(crossProductMixPercentage);
    FIELD(pointToHighlight);
    FIELD(normaliseToImage);
    FIELD(moveable);
}

void VectorImageField::update() {
    if (moveable && directions) directions->UpdateWorldPosition(*qzbounds);
    if (imageStorage && imageStorage->updated) CalculateField();
}

void VectorImageField::SetupField() {
    width = imageStorage->width, height = imageStorage->height;
    // These are highest indices: a single layer in height, and one column and one row beyond the
    // pixels, which stay zero.
    directions.emplace(width, 0, height, *qzbounds);
}

void VectorImageField::CalculateField() {
    if (!directions || width != imageStorage->width || height != imageStorage->height) SetupField();
    crossProductMixPercentage = std::clamp(crossProductMixPercentage, -1.0f, 1.0f);
    const Vector3 steepest = findSlopes(imageStorage->GetLuminenceArray());
    std::span<const float> hues;
    if (useHue) hues = hueStorage->GetHueArray();
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            Vector3& direction = directions->GetAtIndex(x, 0, y);
            direction = shaped(direction, steepest);
            const size_t pixel = size_t(x + y * width);
            // Without `useHue` the list is empty and nothing is taken away; a hue of 0 takes away
            // (0, 0, 1).
            if (pixel < hues.size() && hues[pixel] >= 0)
                direction -= Vector3{std::sin(hues[pixel] / 60), 0, std::cos(hues[pixel] / 60)};
        }
}

Vector3 VectorImageField::findSlopes(const std::vector<float>& luminence) {
    // Zeroes the outer ring too, which the loops leave out because its pixels lack neighbours on
    // one side.
    directions->Reset();
    Vector3 steepest;
    for (int y = 1; y < height - 1; ++y)
        for (int x = 1; x < width - 1; ++x) {
            const auto at = [&](int dx, int dy) { return luminence[size_t(x + dx + (y + dy) * width)]; };
            const auto column = [&](int dx) { return (at(dx, -1) + at(dx, 0) + at(dx, 1)) / 3; };
            const auto row = [&](int dy) { return (at(-1, dy) + at(0, dy) + at(1, dy)) / 3; };
            const Vector3 slope{column(-1) - column(1), 0, row(-1) - row(1)};
            directions->SetAtIndex(slope, x, 0, y);
            steepest = Vector3Extensions::GetMax(steepest, absolute(slope));
        }
    // The largest x and z may come from different pixels; 1 stands in for zero, so that `shaped`
    // can divide for an even image.
    return {steepest.x > 0 ? steepest.x : 1, 1, steepest.z > 0 ? steepest.z : 1};
}

Vector3 VectorImageField::shaped(Vector3 slope, const Vector3& steepest) const {
    slope = normaliseToImage ? Vector3Extensions::Divide(slope, steepest) : slope.normalized();
    // The cross product is the slope turned by a right angle in the plane: (1, 0, 0) at a mix of
    // 0.5 becomes (0.5, 0, 0.5).
    const Vector3 mixed =
        slope * (1 - crossProductMixPercentage) + cross(slope, Vector3::up) * crossProductMixPercentage;
    return pointToHighlight ? mixed : -mixed;
}

}  // namespace Tessera
