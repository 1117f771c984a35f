#include "world/sky/BackgroundTileAnimatorOcean.h"

#include <cmath>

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
    MESSAGE(placeAndSize);
}

void BackgroundTileAnimatorOcean::created() {
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "GameShouldRestartNotification", &BackgroundTileAnimatorOcean::hangarBegins);
    server.addObserver(*this, "FirstPlayerInputNotification", &BackgroundTileAnimatorOcean::flightBegins);
}

void BackgroundTileAnimatorOcean::enabled() {
    if (const Ref<Renderer> renderer = object().component<Renderer>()) mat = renderer->material();
}

void BackgroundTileAnimatorOcean::update() {
    if (!mat) return;
    mat->textureOffset = uvOffset = scrolled(uvOffset, xSpeed, currentYSpeed);
    if (ground && pictureLength > 0) mat->textureOffset.y -= std::fmod(ground->position().z / pictureLength, 1.0f);
}

}  // namespace game
