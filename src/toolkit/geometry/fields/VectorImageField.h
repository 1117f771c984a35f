#pragma once
#include <vector>

#include "toolkit/geometry/fields/VectorField.h"

namespace Tessera {

class QZImageStorage;

/// Directions along the ground, from where a picture grows darker. Its columns lie along x and its rows along z.
class VectorImageField : public VectorField {
public:
    Ref<QZImageStorage> imageStorage;
    Ref<QZImageStorage> hueStorage;
    bool useHue = false;                  // each hue adds a direction of its own
    float crossProductMixPercentage = 0;  // 1 flows along the lines of equal brightness
    bool pointToHighlight = true;         // for all its name: yes leads to the darker side
    bool normaliseToImage = true;         // by the steepest place; else all directions are equally long
    bool moveable = true;                 // it follows its box

    void update() override;
    void SetupField() override;
    void CalculateField() override;

private:
    /// Puts the slopes into the lattice, and gives the steepest along each axis.
    Vector3 findSlopes(const std::vector<float>& luminence);
    Vector3 shaped(Vector3 slope, const Vector3& steepest) const;

    int width = 0, height = 0;  // in pixels
};

}  // namespace Tessera
