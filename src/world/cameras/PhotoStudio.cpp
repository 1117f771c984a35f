/*
 * Takes a square picture of a stage that stands only while it is drawn. A derived class supplies
 * activateScene, which expose calls with true before rendering and with false after it; showStage
 * is its helper for switching props and camera together.
 */
#include "world/cameras/PhotoStudio.h"

#include "engine/draw/Camera.h"
#include "engine/draw/RenderTexture.h"
#include "engine/interface/Canvas.h"
#include "ui/panels/WorldUIParker.h"

namespace game {

COMPONENT(PhotoStudio) {
    FIELD(shareUI);
    FIELD(deathLogo);
    FIELD(spaceBackgroud);
    FIELD(renderTextureWidth);
    FIELD(renderTextureHeight);
}

void PhotoStudio::showStage(const Ref<Camera>& camera, bool state) {
    if (deathLogo) deathLogo->setActive(state);
    if (shareUI) shareUI->object().setActive(state);
    if (spaceBackgroud) spaceBackgroud->setActive(state);
    // The world's own UI goes the opposite way: away while the stage stands, back afterwards.
    if (worldUI) state ? worldUI->park() : worldUI->show();
    if (camera) camera->setEnabled(state);
}

void PhotoStudio::expose(Camera& camera, const Ref<RenderTexture>& photo) {
    camera.target = photo;  // first: what hangs before the camera takes its size from it
    camera.aspect = 1;
    activateScene(true);
    camera.render();
    camera.target = nullptr;
    activateScene(false);
}

}  // namespace game
