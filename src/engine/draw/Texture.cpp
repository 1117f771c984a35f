#include "engine/draw/Texture.h"

#include <algorithm>

#include "engine/data/Assets.h"

namespace engine {

ASSET(Texture) {
    FIELD(opaque);
    FROM_FILES("pictures", ".png .jpg .jpeg");
}

Texture& Texture::make(Picture picture) {
    Texture& texture = Assets::current().make<Texture>();
    texture.set(std::move(picture));
    return texture;
}

void Texture::load(const std::string& path) {
    set(Picture::load(path));
    fromFile_ = true;
}
void Texture::standIn() { set(Picture(32, 32, {205, 205, 215})); }

void Texture::set(Picture picture) {
    picture_ = std::move(picture);
    changed();
}

void Texture::changed(int firstRow, int rows) {
    const bool nothingYet = firstChanged_ == endOfChanged_;
    firstChanged_ = std::max(0, nothingYet ? firstRow : std::min(firstChanged_, firstRow));
    endOfChanged_ = std::min(picture_.height(), std::max(endOfChanged_, firstRow + rows));
}

void Texture::bind(bool repeats) const {
    bindPixels();
    for (const GLenum axis : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
        glTexParameteri(GL_TEXTURE_2D, axis, repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE);
}

void Texture::bindPixels() const {
    if (texture_.renew()) {
        sentWidth_ = sentHeight_ = 0;
        firstChanged_ = 0, endOfChanged_ = picture_.height();
    }
    glBindTexture(GL_TEXTURE_2D, texture_);
    if (firstChanged_ < endOfChanged_) upload();
}

void Texture::upload() const {
    const int width = picture_.width(), height = picture_.height();
    const bool newSize = width != sentWidth_ || height != sentHeight_;
    if (newSize) firstChanged_ = 0, endOfChanged_ = height;

    // Colours are multiplied with their alpha, so that the edges of shapes blend without a seam.
    const auto rows = picture_.pixels().subspan(std::size_t(firstChanged_) * width,
                                                std::size_t(endOfChanged_ - firstChanged_) * width);
    std::vector<Pixel> sent(rows.begin(), rows.end());
    for (Pixel& pixel : sent) {
        if (opaque) pixel.a = 255;
        if (pixel.a == 255) continue;
        const auto times = [&](int channel) { return std::uint8_t((channel * pixel.a + 127) / 255); };
        pixel = {times(pixel.r), times(pixel.g), times(pixel.b), pixel.a};
    }

    if (newSize) {
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, sent.data());
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, fromFile_ ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR);
    } else {
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, firstChanged_, width, endOfChanged_ - firstChanged_, GL_RGBA,
                        GL_UNSIGNED_BYTE, sent.data());
    }
    if (fromFile_) glGenerateMipmap(GL_TEXTURE_2D);
    sentWidth_ = width, sentHeight_ = height;
    firstChanged_ = endOfChanged_ = 0;
}

}  // namespace engine
