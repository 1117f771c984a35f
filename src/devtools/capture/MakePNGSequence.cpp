/*
 * Renders the main camera once a frame into a texture of its own and saves each result as a PNG.
 * start() sets the capture rate and the time prefix first, since capture() builds its folder name
 * from that prefix. The routine ends by putting the rate to 0.
 */
#include "devtools/capture/MakePNGSequence.h"

#include <cstdio>
#include <filesystem>

#include "engine/core/Log.h"
#include "engine/data/Assets.h"
#include "engine/data/DeviceClock.h"
#include "engine/data/PlatformFacts.h"
#include "engine/draw/Camera.h"
#include "engine/draw/CaptureRate.h"
#include "engine/draw/RenderTexture.h"
#include "store/TimeText.h"

namespace game {

COMPONENT(MakePNGSequence) {
    FIELD(target);
    FIELD(frameCaptureCount);
    FIELD(captureWidth);
    FIELD(frameRate);
    FIELD(frameCount);
}

void MakePNGSequence::start() {
    captureRate = frameRate;
    filePrefix = formattedTime(toLocalTime(deviceClock().now()), "%Y%m%d_%H%M_");
    run(capture());
}

Routine MakePNGSequence::capture() {
    constexpr int kFirstWithTheTarget = 5;
    const Ref<Camera> camera = Camera::main();
    // The height follows the camera: 1920 wide at 16:9 gives 1080.
    const Ref<RenderTexture> film = RenderTexture::make(captureWidth, int(float(captureWidth) / camera->aspectRatio()));
    const std::string folder = Assets::current().folder() + "/../captures/" + filePrefix + target->name + "/";
    target->setActive(false);
    // The last number is included, so 0 to 100 makes 101 pictures.
    for (; frameCount <= frameCaptureCount; ++frameCount) {
        if (frameCount == kFirstWithTheTarget) target->setActive(true);
        co_await endOfFrame();
        // The camera gets the film for this one render and then its usual target back.
        const Ref<RenderTexture> usual = std::exchange(camera->target, film);
        camera->render();
        camera->target = usual;
        char number[16];
        // Zeros in front keep the files in order by name: 7 becomes 00000007.
        std::snprintf(number, sizeof number, "%08d", frameCount);
        const std::filesystem::path file = folder + target->name + number + ".png";
        film->read().save(file);
        log::info("Screenshot Captured! = " + file.lexically_normal().string());
        co_await nextFrame();
    }
    Assets::current().discard(*film);
    captureRate = 0;
    if (platformFacts().editor) Time::scale = 0;  // to look at the last frame
}

}  // namespace game
