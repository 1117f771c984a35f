/*
 * Turns the registered cameras, renderers and screen painters into one picture a frame. draw
 * shapes the screen's target and gives it to drawScreen, which first collects the painted overlay,
 * then renders the cameras by depth, and last puts the overlay on the resolved picture. In render,
 * view_ gathers what the renderers show and draws it at its end. frameEnds saves the captures,
 * running drawScreen again with a larger target where one is asked for, and then presents. view_
 * and the two painters are shared, so one camera must be finished before the next begins.
 */
#include "engine/draw/Drawing.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/data/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/Screen.h"
#include "engine/draw/effects/DebugLines.h"
#include "engine/draw/models/Renderer.h"
#include "engine/physics/BetweenSteps.h"

namespace engine {

namespace {

/// Whether something waits for this camera to have drawn.
bool isHeard(const Camera& camera) {
    // Looks at the types alone: a listener that is switched off keeps its camera drawing too,
    // though render calls only active ones.
    return std::ranges::any_of(camera.object().components(),
                               [](const Component* each) { return each->type().hooks & kCameraDrew; });
}

/// Nothing that was drawn on the screen before it can be seen.
bool coversScreen(const Camera* camera) {
    // The viewport is in fractions of the target. The background's alpha does not matter, since
    // clearing replaces what was there and does not blend.
    const Rect& part = camera->viewport;
    return camera->drawsOnScreen() && camera->clearing == Clearing::color && part.x <= 0 && part.y <= 0 &&
           part.right() >= 1 && part.top() >= 1;
}

}  // namespace

// The renderer keeps its own index, which makes a second add harmless and lets remove work without
// a search.
void Drawing::add(Renderer& renderer) {
    if (renderer.place_ != Renderer::kNowhere) return;
    renderer.place_ = renderers_.size();
    renderers_.push_back(&renderer);
}

// The last renderer moves into the gap: A, B, C, D without B is A, D, C. place_ is reset at the
// very end because the removed one may itself be the last.
void Drawing::remove(Renderer& renderer) {
    if (renderer.place_ == Renderer::kNowhere) return;
    renderers_.back()->place_ = renderer.place_;
    renderers_[renderer.place_] = renderers_.back();
    renderers_.pop_back();
    renderer.place_ = Renderer::kNowhere;
}

void Drawing::paintScreen(int order, std::function<void(Painter&)> paint) {
    // Goes behind those of the same order, so equals are painted in the order in which they came.
    const auto place = std::ranges::upper_bound(screenPaints_, order, {}, &ScreenPaint::order);
    screenPaints_.insert(place, {order, std::move(paint)});
}

// Without an original it is a newly made material. sceneEnds discards either kind, so nothing may
// use it after the scene.
Material& Drawing::copyForScene(const Material* original) {
    Assets& assets = Assets::current();
    Material& copy = original ? assets.copy(*original) : assets.make<Material>();
    sceneMaterials_.emplace_back(copy);
    return copy;
}

void Drawing::sceneEnds() {
    for (const Ref<Material>& material : sceneMaterials_)
        if (material) Assets::current().discard(*material);
    sceneMaterials_.clear();
}

// Only queued here; frameEnds writes it. A multiple below 1 becomes 1, so save never divides by
// zero.
void Drawing::capture(std::filesystem::path file, int multiple) {
    captures_.push_back({std::move(file), std::max(multiple, 1)});
}

void Drawing::frameBegins() { Screen::follow(); }

void Drawing::draw() {
    if (!GraphicsContext::exists()) return;
    // A capture asked for by now makes this frame a watched one; frameEnds sees to later ones.
    isWatched_ = drawsUnseen || Screen::window() || !captures_.empty();
    screen_.shape(Screen::width(), Screen::height(), Screen::antialiasing());
    drawScreen(screen_, 1);
}

void Drawing::drawScreen(RenderTarget& target, float scale) {
    const BetweenSteps bodiesGlide;
    inOrder_.clear();
    // Sorted anew each time; depths 1, 0, 1 become 0, 1, 1, and equals stay in the order in which
    // they were added.
    for (Camera* camera : cameras_)
        inOrder_.insert(std::ranges::upper_bound(inOrder_, camera->depth, {}, &Camera::depth), camera);
    // What is painted over the cameras' pictures comes first, since it may leave nothing of them to be seen.
    bool isHidden = !isWatched_;
    if (isWatched_) {
        paintScreen(scale);
        isHidden = screenPainter_.coversScreen();
    }
    // If the first and third of three cameras cover the screen, this starts at 2. It is 1 for the
    // first two, which are skipped, and 0 for the third, which is drawn.
    auto covers = std::ranges::count_if(inOrder_, coversScreen);  // those that are still to come
    for (Camera* camera : inOrder_) {
        // Comes before the check for active ones, because the count took those in as well.
        if (coversScreen(camera)) --covers;
        if (!camera->isActive()) continue;  // hidden by what an earlier one set off
        // Cameras that draw into textures, and those with a listener, are drawn even when the
        // screen would not show them.
        if ((isHidden || covers > 0) && camera->drawsOnScreen() && !isHeard(*camera)) continue;
        if (camera->drawsOnScreen())
            World::guarded(camera, "drawing", [&] { render(*camera, target); });
        else if (scale == 1)  // a larger copy of the screen takes the textures as they are
            World::guarded(camera, "drawing", [&] { render(*camera); });
    }
    if (!isWatched_) return;
    target.resolve();
    target.bindResolved();
    // The cameras leave their own viewports behind. Without a depth test the overlay simply goes
    // over everything, in the order of its batches.
    glViewport(0, 0, target.width(), target.height());
    glDisable(GL_DEPTH_TEST);
    screenPainter_.end();
}

void Drawing::paintScreen(float scale) {
    screenPainter_.begin(Screen::size(), scale);
    for (const ScreenPaint& each : screenPaints_) {
        World::guarded(nullptr, "painting the screen", [&] { each.paint(screenPainter_); });
        // What one painter leaves set must not reach the next.
        screenPainter_.setView(nullptr), screenPainter_.setClip({}), screenPainter_.setGlow(false);
    }
}

void Drawing::render(Camera& camera) {
    if (!GraphicsContext::exists()) return;
    if (camera.drawsOnScreen()) {
        screen_.shape(Screen::width(), Screen::height(), Screen::antialiasing());
        return render(camera, screen_);
    }
    if (!camera.target) return;
    RenderTarget& target = camera.target->surface();
    render(camera, target);
    // Resolved at once, so that cameras drawn later can use the texture. The screen is resolved
    // once, after all its cameras.
    target.resolve();
}

void Drawing::render(Camera& camera, RenderTarget& target) {
    const float width = float(target.width()), height = float(target.height());
    // Rounds edges, not sizes, so neighbours meet exactly: halves of a target 101 wide are 0 to 51
    // and 51 to 101.
    const auto edge = [](float place) { return GLint(std::lround(place)); };
    const GLint left = edge(camera.viewport.x * width), bottom = edge(camera.viewport.y * height);
    const GLint right = edge(camera.viewport.right() * width), top = edge(camera.viewport.top() * height);
    // An empty viewport also means that cameraDrew is not called.
    if (right <= left || top <= bottom) return;
    target.bind();
    glViewport(left, bottom, right - left, top - bottom);
    // glClear heeds the scissor but not the viewport.
    glEnable(GL_SCISSOR_TEST);
    glScissor(left, bottom, right - left, top - bottom);
    clear(camera);
    glDisable(GL_SCISSOR_TEST);

    // Begun only after clear, which uses the same painter with another size.
    painter_.begin({width, height}, 1);
    view_.begin(camera);
    for (std::size_t i = 0; i < renderers_.size(); ++i)
        if (camera.layers.has(renderers_[i]->object().layer()))
            World::guarded(renderers_[i], "drawing", [&] { renderers_[i]->show(view_); });
    view_.end(painter_);
    if (camera.isMain && DebugLines::current().areShown) {
        const Matrix4 viewProjection = camera.viewProjection();
        glDisable(GL_DEPTH_TEST);
        painter_.setView(&viewProjection);
        DebugLines::current().paint(painter_, camera);
        painter_.end();
    }
    const std::vector<Component*>& components = camera.object().components();
    // By index, since a listener may add components and so move the list.
    for (std::size_t i = 0; i < components.size(); ++i)
        if (components[i]->isActive() && components[i]->type().hooks & kCameraDrew)
            World::guarded(components[i], "cameraDrew", [&] { components[i]->cameraDrew(); });
}

void Drawing::clear(const Camera& camera) {
    if (camera.clearing == Clearing::nothing) return;
    // Painter::end leaves depth writing off, and then glClear would not touch the depth.
    glDepthMask(GL_TRUE);
    const Color& color = camera.background;
    // Colours are multiplied by their alpha, as Painter's blending expects: red 1 at alpha 0.5 is
    // stored as 0.5.
    glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
    glClear(camera.clearing == Clearing::color ? GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT : GL_DEPTH_BUFFER_BIT);
    if (camera.clearing != Clearing::color || camera.horizon.a == 0) return;

    glDisable(GL_DEPTH_TEST);
    // In a space of 2 by 2 the corners 0 and 2 land on the viewport's edges, whatever its size.
    // The colour runs from the horizon at the bottom to the background at the top.
    painter_.begin({2, 2}, 1);
    const auto corners = painter_.quads(nullptr, 1);
    const Pixel low(camera.horizon), high(color);
    corners[0] = {{0, 0, 0}, {}, low}, corners[1] = {{0, 2, 0}, {}, high};
    corners[2] = {{2, 2, 0}, {}, high}, corners[3] = {{2, 0, 0}, {}, low};
    painter_.end();
}

void Drawing::frameEnds() {
    if (!isWatched_ && !captures_.empty()) draw();  // asked for after the frame was drawn
    // The list is emptied first, so a capture asked for during the saving waits for the next
    // frame.
    for (const Capture& capture : std::exchange(captures_, {}))
        World::guarded(nullptr, "a screen capture", [&] { save(capture); });
    if (GraphicsContext::exists()) Screen::present(screen_);
}

void Drawing::save(const Capture& capture) {
    if (!GraphicsContext::exists())
        throw std::runtime_error(capture.file.string() + " is not written: nothing is drawn in this run");
    if (capture.multiple == 1) return screen_.read().save(capture.file);
    GLint most = 0;
    glGetIntegerv(GL_MAX_RENDERBUFFER_SIZE, &most);
    // Divides, since a product could overflow. With a limit of 16384 and a multiple of 5, sides up
    // to 3276 pass.
    if (std::max(Screen::width(), Screen::height()) > most / capture.multiple)
        throw std::runtime_error(capture.file.string() + " is not written: " + std::to_string(capture.multiple) +
                                 " times the screen is more than this machine can draw");
    RenderTarget large;
    large.shape(Screen::width() * capture.multiple, Screen::height() * capture.multiple, Screen::antialiasing());
    // Draws the cameras again, so their listeners hear cameraDrew once more.
    drawScreen(large, float(capture.multiple));
    large.read().save(capture.file);
}

}  // namespace engine
