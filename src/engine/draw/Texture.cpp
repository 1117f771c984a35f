#include "engine/draw/Texture.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/Log.h"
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
    size_ = Picture::sizeOf(path);
    file_ = path;
    changed();
}
void Texture::standIn() { set(Picture(32, 32, {205, 205, 215})); }

void Texture::set(Picture picture) {
    file_.clear();
    picture_ = std::move(picture);
    size_ = {picture_.width(), picture_.height()};
    changed();
}

const Picture& Texture::picture() const {
    if (picture_.empty() && !file_.empty()) picture_ = readFile();
    return picture_;
}

Picture& Texture::edit() {
    picture();
    return picture_;
}

Picture Texture::readFile() const {
    try {
        Picture picture = Picture::load(file_);
        if (picture.width() == size_.width && picture.height() == size_.height) return picture;
        throw std::runtime_error(file_ + ": it has got another size since the game began");
    } catch (const std::exception& error) {
        log::error(error.what());
        return Picture(size_.width, size_.height, {205, 205, 215});
    }
}

void Texture::changed(int firstRow, int rows) {
    const bool nothingYet = firstChanged_ == endOfChanged_;
    firstChanged_ = std::max(0, nothingYet ? firstRow : std::min(firstChanged_, firstRow));
    endOfChanged_ = std::min(size_.height, std::max(endOfChanged_, firstRow + rows));
}

void Texture::bind(bool repeats, bool shrinks) const {
    bindPixels();
    for (const GLenum axis : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
        glTexParameteri(GL_TEXTURE_2D, axis, repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER,
                    shrinks && !file_.empty() ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR);
}

void Texture::bindPixels() const {
    if (texture_.renew()) {
        sentWidth_ = sentHeight_ = 0;
        firstChanged_ = 0, endOfChanged_ = size_.height;
    }
    glBindTexture(GL_TEXTURE_2D, texture_);
    if (firstChanged_ < endOfChanged_) upload();
}

void Texture::upload() const {
    const auto [width, height] = size_;
    const bool newSize = width != sentWidth_ || height != sentHeight_;
    if (newSize) firstChanged_ = 0, endOfChanged_ = height;

    // Colours are multiplied with their alpha, so that the edges of shapes blend without a seam.
    const Picture read = picture_.empty() && !file_.empty() ? readFile() : Picture();
    const auto rows =
        (read.empty() ? picture_ : read)
            .pixels()
            .subspan(std::size_t(firstChanged_) * width, std::size_t(endOfChanged_ - firstChanged_) * width);
    std::vector<Pixel> sent(rows.begin(), rows.end());
    isSolid_ = newSize || isSolid_;
    for (Pixel& pixel : sent) {
        const int alpha = opaque ? 255 : pixel.a;
        isSolid_ &= alpha == 255;
        const auto times = [&](int channel) { return std::uint8_t((channel * alpha + 127) / 255); };
        pixel = {times(pixel.b), times(pixel.g), times(pixel.r), std::uint8_t(alpha)};  // see kPixelOrder
    }

    if (newSize)
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, width, height, 0, kPixelOrder, kPixelType, sent.data());
    else
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, firstChanged_, width, endOfChanged_ - firstChanged_, kPixelOrder,
                        kPixelType, sent.data());
    if (!file_.empty()) glGenerateMipmap(GL_TEXTURE_2D);
    sentWidth_ = width, sentHeight_ = height;
    firstChanged_ = endOfChanged_ = 0;
}

}  // namespace engine
