/*
 * Scrolls the sea by its own speed and by the movement of the ground, either as a texture offset
 * or by shifting a grid of tiles laid on creation. Both use the same offset, so they move alike.
 */
#include "world/sky/BackgroundTileAnimatorOcean.h"

#include <cmath>

#include "engine/core/World.h"
#include "engine/draw/models/Renderer.h"
#include "foundation/NotificationServer.h"
#include "world/sky/TextureScroll.h"

namespace game {

COMPONENT(BackgroundTileAnimatorOcean) {
    FIELD(xSpeed);
    FIELD(ySpeed);
    FIELD(fitOutySpeed);
    FIELD(scenePosition);
    FIELD(ground);
    FIELD(pictureLength);
    FIELD(tile);
    FIELD(tiles);
    MESSAGE(placeAndSize);
}

void BackgroundTileAnimatorOcean::created() {
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "GameShouldRestartNotification", &BackgroundTileAnimatorOcean::hangarBegins);
    server.addObserver(*this, "FirstPlayerInputNotification", &BackgroundTileAnimatorOcean::flightBegins);
    if (tile) layTiles();
}

void BackgroundTileAnimatorOcean::layTiles() {
    laid_ = World::current().add("Tiles", &object());
    // The grid is centred on its parent: 3 columns stand at -1, 0 and 1 picture lengths.
    for (float row = 0; row < tiles.y; ++row)
        for (float column = 0; column < tiles.x; ++column)
            instantiate(*tile, laid_.get())
                .setLocalPosition(Vector3{column - (tiles.x - 1) / 2, 0, row - (tiles.y - 1) / 2} * pictureLength);
}

void BackgroundTileAnimatorOcean::enabled() {
    if (const Ref<Renderer> renderer = object().component<Renderer>()) mat = renderer->material();
}

void BackgroundTileAnimatorOcean::update() {
    uvOffset = scrolled(uvOffset, xSpeed, currentYSpeed);
    Vector2 shown = uvOffset;
    // A ground at z -25 with pictures of 10 adds 0.5 to the offset.
    if (ground && pictureLength > 0) shown.y -= std::fmod(ground->position().z / pictureLength, 1.0f);
    if (mat) mat->textureOffset = shown;
    // Shifts by less than one picture either way; the jump back is hidden because the tiles repeat
    // at that distance.
    if (laid_) laid_->setLocalPosition(Vector3{std::fmod(shown.x, 1.0f), 0, std::fmod(shown.y, 1.0f)} * -pictureLength);
}

}  // namespace game
