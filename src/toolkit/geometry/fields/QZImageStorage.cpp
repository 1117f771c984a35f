/*
 * Unpacks a picture into parallel lists, in which the index x + y * width means the same pixel.
 * `ProcessTexture` fetches the picture, `store` fills the lists that are switched on, and
 * `updated` then tells readers that new values are there. The lists keep their contents between
 * pictures of one size, which the slow brightness average depends on.
 */
#include "toolkit/geometry/fields/QZImageStorage.h"

#include <span>
#include <utility>

#include "engine/draw/RenderTexture.h"
#include "engine/draw/Texture.h"
#include "toolkit/geometry/numbers/HSBColor.h"

namespace Tessera {

COMPONENT(QZImageStorage) {
    FIELD(input);
    FIELD(storeColors);
    FIELD(storeRed);
    FIELD(storeGreen);
    FIELD(storeBlue);
    FIELD(storeAlpha);
    FIELD(storeLumen);
    FIELD(storeLumenFast);
    FIELD(storeHueFast);
}

void QZImageStorage::start() {
    if (input) ProcessTexture();
}

void QZImageStorage::ProcessTexture() {
    if (const auto* drawn = dynamic_cast<const RenderTexture*>(input.get()))
        store(drawn->read());
    else
        store(input->picture());
    updated = true;
}

void QZImageStorage::store(const Picture& picture) {
    const std::span<const Pixel> pixels = picture.pixels();
    // After a change of size the old values would belong to other pixels, so the lists start again
    // from zero.
    if (width != picture.width() || height != picture.height()) {
        width = picture.width(), height = picture.height();
        colorRGB.clear();
        for (auto* list : {&red, &green, &blue, &alpha, &luminence, &luminenceFastArray, &hueFastArray})
            list->assign(pixels.size(), 0);
    }
    if (storeColors) colorRGB.assign(pixels.begin(), pixels.end());
    const bool storesChannels = storeRed && storeGreen && storeBlue && storeAlpha;
    for (size_t i = 0; i < pixels.size(); ++i) {
        const Pixel p = pixels[i];
        const Color color = p.color();
        const float light = 0.299f * color.r + 0.587f * color.g + 0.114f * color.b;
        if (storesChannels) red[i] = color.r, green[i] = color.g, blue[i] = color.b, alpha[i] = color.a;
        if (storeLumen) luminence[i] = light;
        // From 0, a steady light of 1 gives 0.1, 0.19 and 0.271 over three pictures.
        if (storeLumenFast) luminenceFastArray[i] += (light - luminenceFastArray[i]) * 0.1f;
        if (storeHueFast) hueFastArray[i] = p.r == p.g || p.r == p.b ? -1 : HSBColor::GetHue(p.r, p.g, p.b);
    }
}

Texture& QZImageStorage::GetTexture() const {
    Picture picture(width, height);
    // Copies no more than both sides hold, as `colorRGB` is empty when colours were not stored.
    std::copy_n(colorRGB.begin(), std::min(colorRGB.size(), picture.pixels().size()), picture.pixels().begin());
    return Texture::make(std::move(picture));
}

void QZImageStorage::RebuildColorFromComponents() {
    colorRGB.clear();
    // `Index(0, height)` is where the row after the last would start, thus the number of pixels.
    for (size_t i = 0; i < Index(0, height); ++i)
        colorRGB.emplace_back(Color{red.at(i), green.at(i), blue.at(i), alpha.at(i)});
}

}  // namespace Tessera
