/*
 * Gives cameras a texture to draw into, whose memory is made when it is first asked for and made
 * anew, empty, once `size` has changed.
 */
#include "engine/draw/RenderTexture.h"

#include "engine/data/Assets.h"
#include "engine/draw/Screen.h"

namespace engine {

ASSET(RenderTexture) {
    BASE(Texture);
    FIELD(size);
}

RenderTexture& RenderTexture::make(int width, int height) {
    RenderTexture& texture = Assets::current().make<RenderTexture>();
    texture.size = {float(width), float(height)};
    return texture;
}

Picture RenderTexture::read() const {
    RenderTarget& drawn = surface();
    drawn.resolve();  // its camera may not be done yet
    return drawn.read();
}

RenderTarget& RenderTexture::surface() const {
    const bool isNew = surface_.width() != width() || surface_.height() != height();
    surface_.shape(width(), height(),
                   isNew ? Screen::antialiasing() : surface_.samples());  // a photo outlives a change of quality
    return surface_;
}

// Goes through `surface`, so a texture that no camera has drawn into yet is made here and shows as
// clear.
void RenderTexture::bindPixels() const { glBindTexture(GL_TEXTURE_2D, surface().texture()); }

}  // namespace engine
