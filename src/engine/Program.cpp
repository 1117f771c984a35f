#include "engine/Program.h"

#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <optional>
#include <random>
#include <stdexcept>
#include <thread>

#include "engine/RunOptions.h"
#include "engine/core/EarlierStarts.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/data/Assets.h"
#include "engine/data/DataFolder.h"
#include "engine/data/FolderLock.h"
#include "engine/draw/CaptureRate.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Texture.h"
#include "engine/input/Input.h"
#include "engine/input/InputRecording.h"
#include "engine/interface/Widgets.h"
#include "engine/services/Outside.h"
#include "engine/sound/Sound.h"

namespace engine {
namespace {

/// Seconds. After a stall the game goes on where it was, instead of leaping ahead unseen.
constexpr double kLongestFrame = 0.1;

/// Beside the program or above it, wherever it was built.
std::string contentFolder() {
    const std::filesystem::path program = std::filesystem::canonical("/proc/self/exe");
    for (std::filesystem::path folder = program.parent_path();; folder = folder.parent_path()) {
        if (std::filesystem::is_directory(folder / "content")) return folder / "content";
        if (folder == folder.parent_path())
            throw std::runtime_error("there is no folder \"content\" at or above " + program.string());
    }
}

/// None for a run that keeps nothing.
std::optional<std::filesystem::path> dataFolderOf(const RunOptions& options) {
    if (!options.data.empty()) return options.data;
    return options.isRepeatable() ? std::nullopt : std::optional(usualDataFolder());
}

void openOutside(const RunOptions& options) {
    Outside& outside = Outside::current();
    if (const auto folder = dataFolderOf(options)) outside.keepDataIn(*folder);
    if (!options.isRepeatable()) outside.useThisDevice();
    for (const auto& [key, value] : options.settings) outside.set(key, value);
    Random::seed(options.seed.value_or(options.isRepeatable() ? 1 : std::random_device()()));
}

void openDevices(const RunOptions& options, const std::string& title) {
    SDL_SetHint(SDL_HINT_APP_NAME, title.c_str());  // for the desktop's list of who plays sounds
    PlatformFacts& facts = platformFacts();
    const auto unseen = options.picture.empty() ? Screen::Kind::none : Screen::Kind::picture;
    Screen::open(options.headless ? unseen : Screen::Kind::window, facts.screenWidth, facts.screenHeight, title);
    if (!options.isRepeatable()) {
        const PlatformFacts plain;
        if (facts.graphicsName == plain.graphicsName) facts.graphicsName = Screen::graphicsDevice();
        if (facts.dpi == plain.dpi) SDL_GetDisplayDPI(0, &facts.dpi, nullptr, nullptr);
    }
    if (options.headless) {
        Sound::hearNothing();
    } else {
        Screen::setIcon(Assets::current().get<Texture>("icon")->picture());
        Input::openDevices();
        Sound::openDevice();
    }
}

/// The same moment anew, in a window that was covered or has another size.
void drawAgain() {
    Screen::follow();
    Widgets::current().arrange();
    Drawing::current().draw();
    Drawing::current().frameEnds();
}

/// Gives the seconds that passed.
double runFrames(const RunOptions& options, double limit) {
    using Clock = std::chrono::steady_clock;
    using Seconds = std::chrono::duration<double>;
    World& world = World::current();
    const int rate = options.rate ? options.rate : options.isRepeatable() ? 60 : 0;
    const auto usual = std::chrono::round<Clock::duration>(Seconds(1.0 / (rate ? rate : 60)));
    auto last = Clock::now() - usual;
    while (!world.shouldQuit && (limit == 0 || Time::real < limit - 1e-6)) {
        const auto now = Clock::now();
        const int steadyRate = *captureRate > 0 ? *captureRate : rate;
        world.frame(steadyRate ? 1.0 / steadyRate : std::min(Seconds(now - last).count(), kLongestFrame));
        last = now;
        if (options.headless) continue;
        if (rate) std::this_thread::sleep_until(now + usual);
        if (!Input::playerIsAway()) continue;
        Sound::pauseDevice(true);
        for (; Input::playerIsAway() && !world.shouldQuit; drawAgain()) Input::awaitPlayer();
        Sound::pauseDevice(false);
        last = Clock::now() - usual;  // the time away does not count
    }
    return Time::real;
}

struct Ending {
    int exitCode = 1;
    bool playerHasQuit = false;
    double seconds = 0;
};

/// From the start of the game to where the player quits or the time is over. The recording can go on in the next start.
Ending playOnce(const RunOptions& options, const std::string& title, const std::string& firstScene, double limit,
                std::unique_ptr<InputRecording>& recording) {
    const struct ScreenCloser {
        ~ScreenCloser() { Screen::close(); }
    } closesLast;  // what is in the world may hold on to pictures
    World world;
    openOutside(options);
    Assets::current().readFolder(contentFolder());
    openDevices(options, title);
    Input::setRecording(std::move(recording));
    if (!Assets::current().loadScene(options.scene.empty() ? firstScene : options.scene)) return {};
    const double seconds = runFrames(options, limit);
    if (!options.picture.empty()) {
        Screen::capture(options.picture);
        world.frame(1 / 60.0);
    }
    recording = Input::takeRecording();
    return {world.exitCode, world.shouldQuit, seconds};
}

/// Without a display nobody is there to start the game again, so a player who quits comes back until the time is over.
int play(const RunOptions& options, const std::string& title, const std::string& firstScene) {
    log::takeFirstError();
    std::optional<FolderLock> lock;  // outlives the world, which may write as it goes
    if (const auto folder = dataFolderOf(options)) lock.emplace(*folder);
    std::unique_ptr<InputRecording> recording;
    if (!options.input.empty()) recording = InputRecording::read(options.input);
    if (!options.record.empty()) recording = InputRecording::write(options.record);
    for (;;) {
        const double left = options.seconds - secondsOfEarlierStarts;
        const Ending ending = playOnce(options, title, firstScene, left, recording);
        const bool comesBack = options.headless && ending.playerHasQuit && ending.seconds < left;
        if (!comesBack || ending.exitCode != 0) return ending.exitCode;
        secondsOfEarlierStarts += ending.seconds;
        std::printf("The player quit after %.0f seconds and starts the game again.\n", ending.seconds);
    }
}

}  // namespace

int runProgram(const std::vector<std::string>& arguments, const std::string& title, const std::string& firstScene) {
    std::signal(SIGPIPE, SIG_IGN);  // else a write to a broken connection would end the program
    try {
        const RunOptions options = RunOptions::parse(arguments);
        if (options.help) return std::printf("%s", RunOptions::describe().c_str()), 0;
        const int exitCode = play(options, title, firstScene);
        const std::string error = log::takeFirstError();
        if (!options.headless || error.empty()) return exitCode;
        std::fprintf(stderr, "The run failed: %s\n", error.c_str());
    } catch (const std::exception& error) { std::fprintf(stderr, "%s\n", error.what()); }
    return 1;
}

}  // namespace engine
