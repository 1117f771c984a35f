#pragma once
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/PerRun.h"

namespace engine {
class Camera;
class RawImage;
class RenderTexture;
}  // namespace engine

namespace game {

/// Lays what a camera sees over all panels, for as long as it is active. Cameras by themselves draw below them.
class BurstOverlay : public Component {
public:
    Ref<Camera> theCamera;
    Ref<RawImage> image;  // as large as the screen

    void enabled() override;
    void disabled() override;

    /// Gives the camera a texture of the screen's size, unless it has one.
    static Ref<RenderTexture> fitToScreen(Camera& camera);
    /// Makes the first texture ahead of time: a driver may take more than a frame over it, which shows in a flight.
    static void prepareFilm();

private:
    static inline PerRun<std::vector<Ref<RenderTexture>>> spareFilms;  // few bursts show at the same time
};

}  // namespace game
