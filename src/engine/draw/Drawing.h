#pragma once
#include <filesystem>
#include <functional>
#include <vector>

#include "engine/core/World.h"
#include "engine/draw/CameraView.h"
#include "engine/draw/Painter.h"
#include "engine/draw/RenderTarget.h"

namespace engine {

class Camera;
class Renderer;

/// Draws each frame: what the cameras see, in the order of their depth, and over it what is painted on the screen.
class Drawing : public System {
public:
    static Drawing& current() { return World::current().get<Drawing>(); }

    /// Called each frame after the cameras, the lowest order first: 0 for widgets, 100 for a developer's overlay.
    void paintScreen(int order, std::function<void(Painter&)> paint);
    /// Draws one camera now.
    void render(Camera& camera);
    /// At the end of the frame the screen goes to a file, at so many times its size.
    void capture(std::filesystem::path file, int multiple);

    void add(Camera& camera) { cameras_.push_back(&camera); }
    void remove(Camera& camera) { std::erase(cameras_, &camera); }
    void add(Renderer& renderer);
    void remove(Renderer& renderer);
    const std::vector<Camera*>& cameras() const { return cameras_; }
    /// A copy that lives as long as the scene.
    Material& copyForScene(const Material* original);

    /// Without a window most frames are never looked at; of those only what the game itself may use is drawn. This
    /// draws them all the same, to measure it.
    bool drawsUnseen = false;
    /// What the last frame that was drawn looks like.
    Picture picture() { return screen_.read(); }

    void frameBegins() override;
    void draw() override;
    void frameEnds() override;
    void sceneEnds() override;

private:
    struct Capture {
        std::filesystem::path file;
        int multiple;
    };
    struct ScreenPaint {
        int order;
        std::function<void(Painter&)> paint;
    };
    void drawScreen(RenderTarget& target, float scale);
    /// Collects what is painted on the screen.
    void paintScreen(float scale);
    void render(Camera& camera, RenderTarget& target);
    void clear(const Camera& camera);
    void save(const Capture& capture);

    std::vector<Camera*> cameras_, inOrder_;
    std::vector<Renderer*> renderers_;
    std::vector<Ref<Material>> sceneMaterials_;
    std::vector<ScreenPaint> screenPaints_;
    std::vector<Capture> captures_;
    CameraView view_;
    Painter painter_, screenPainter_;
    RenderTarget screen_;
    bool isWatched_ = false;  // the frame that is being drawn
};

}  // namespace engine
