/*
 * Keeps a picture in memory and its copy with the driver in step. Changes only note rows in
 * changed_; bindPixels() has them sent when the texture is next bound, or the whole picture when
 * the GL texture is new. Pixels of a file are read for the sending and dropped again, unless
 * picture() was asked for them before and keeps them. Drawing works on a const texture, so what it
 * updates is mutable.
 */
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
    // Without a file name, picture() and upload() take picture_ as it is, and no smaller copies
    // are made.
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

// Gives a picture of the size that load() noted, because upload() makes room for just that: a file
// that fails or has another size by now is logged and replaced by a plain one.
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
    const Rows now{std::max(0, firstRow), std::min(size_.height, firstRow + rows)};
    if (now.first >= now.end) return;
    // Ranges that overlap or touch become one: rows 0 to 10 and then 5 more from row 10 are kept
    // as 0 to 15, while 20 to 30 would stand apart. The end is not part of a range.
    for (Rows& known : changed_)
        if (now.first <= known.end && now.end >= known.first) {
            known = {std::min(now.first, known.first), std::max(now.end, known.end)};
            return;
        }
    changed_.push_back(now);
}

void Texture::bind(bool repeats, bool shrinks) const {
    bindPixels();
    for (const GLenum axis : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
        glTexParameteri(GL_TEXTURE_2D, axis, repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE);
    // A filter that needs smaller copies would leave the texture incomplete where upload() has
    // made none, so only files get it.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER,
                    shrinks && !file_.empty() ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR);
}

void Texture::bindPixels() const {
    const bool isNew = texture_.renew();
    glBindTexture(GL_TEXTURE_2D, texture_);
    // With no size sent, upload() makes room anew and sends all rows.
    if (isNew) sentWidth_ = sentHeight_ = 0;
    if (isNew || !changed_.empty()) upload();
}

void Texture::upload() const {
    const auto [width, height] = size_;
    if (width != sentWidth_ || height != sentHeight_) {
        // Said first, else the driver makes room for smaller copies of it.
        if (file_.empty()) glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
        glTexImage2D(GL_TEXTURE_2D, 0, pixelFormat(), width, height, 0, kPixelOrder, kPixelType, nullptr);
        sentWidth_ = width, sentHeight_ = height;
        changed_.assign(1, {0, height});
        // send() turns this off at the first pixel that is not opaque. Sending some rows later
        // cannot turn it on again; only new room does.
        isSolid_ = true;
    }
    const Picture read = picture_.empty() && !file_.empty() ? readFile() : Picture();
    for (const Rows& rows : changed_) send(read.empty() ? picture_ : read, rows);
    changed_.clear();
    if (!file_.empty()) glGenerateMipmap(GL_TEXTURE_2D);
}

void Texture::send(const Picture& picture, Rows rows) const {
    // A few at a time: memory for all of them would be new to the program, which takes longer than the work itself.
    constexpr int kAtOnce = 16384;  // pixels
    // A picture 1024 wide goes 16 rows at a time; one wider than 16384 still goes row by row.
    const int width = picture.width(), most = std::max(1, kAtOnce / std::max(width, 1));
    std::vector<Pixel> sent;
    for (int row = rows.first; row < rows.end; row += most) {
        const int count = std::min(most, rows.end - row);
        const auto pixels = picture.pixels().subspan(std::size_t(row) * width, std::size_t(count) * width);
        sent.assign(pixels.begin(), pixels.end());
        // Colours are multiplied with their alpha, so that the edges of shapes blend without a seam.
        for (Pixel& pixel : sent) {
            const int alpha = opaque ? 255 : pixel.a;
            isSolid_ &= alpha == 255;
            // Adding 127 rounds to the nearest: 200 at alpha 128 gives 25727 / 255 = 100. At alpha
            // 255 a channel stays as it is.
            const auto times = [&](int channel) { return std::uint8_t((channel * alpha + 127) / 255); };
            pixel = {times(pixel.b), times(pixel.g), times(pixel.r), std::uint8_t(alpha)};  // see kPixelOrder
        }
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, row, width, count, kPixelOrder, kPixelType, sent.data());
    }
}

}  // namespace engine
