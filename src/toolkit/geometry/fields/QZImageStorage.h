#pragma once
#include <algorithm>
#include <vector>

#include "engine/core/Component.h"
#include "engine/draw/Picture.h"

namespace engine {
class Texture;
}

namespace Tessera {

/// The pixels of a picture as plain lists, row by row from the bottom.
class QZImageStorage : public Component {
public:
    Ref<Texture> input;
    bool storeColors = true;
    bool storeRed = true, storeGreen = true, storeBlue = true, storeAlpha = true;  // all four, or none is kept
    bool storeLumen = true, storeLumenFast = true, storeHueFast = true;

    int width = 0, height = 0;
    std::vector<Pixel> colorRGB;
    std::vector<float> red, green, blue, alpha, luminence;  // 0 to 1
    bool updated = false;                                   // from a new picture until the next late update

    void start() override;
    void lateUpdate() override { updated = false; }

    void ProcessTexture();
    bool IsUpdated() const { return updated; }
    /// A new one, of `colorRGB`; it lives until it is discarded.
    Texture& GetTexture() const;
    void RebuildColorFromComponents();

    // --- Beyond the right and the upper edge the picture begins again.
    Color GetColor(int x, int y) const { return colorRGB.at(wrapped(x, y)).color(); }
    float GetRed(int x, int y) const { return red.at(wrapped(x, y)); }
    float GetGreen(int x, int y) const { return green.at(wrapped(x, y)); }
    float GetBlue(int x, int y) const { return blue.at(wrapped(x, y)); }
    float GetAlpha(int x, int y) const { return alpha.at(wrapped(x, y)); }
    float GetLuminence(int x, int y) const { return luminence.at(wrapped(x, y)); }

    const std::vector<float>& GetLuminence() const { return luminence; }
    /// It goes a tenth of the way towards each new picture.
    const std::vector<float>& GetLuminenceArray() const { return luminenceFastArray; }
    /// In degrees; -1 wherever red equals green or blue.
    const std::vector<float>& GetHueArray() const { return hueFastArray; }

private:
    size_t Index(int x, int y) const { return size_t(x + y * width); }
    size_t wrapped(int x, int y) const { return Index(x % std::max(width, 1), y % std::max(height, 1)); }
    void store(const Picture& picture);

    std::vector<float> luminenceFastArray, hueFastArray;
};

}  // namespace Tessera
