// What a full screen of widgets costs in a frame in which little changes, besides the graphics driver.
#include <chrono>
#include <cstdio>
#include <cstdlib>

#include "Allocations.h"
#include "engine/data/Assets.h"
#include "engine/draw/Painter.h"
#include "engine/interface/Button.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "engine/interface/ListLayout.h"
#include "engine/interface/WidgetRect.h"
#include "engine/interface/Widgets.h"

using namespace engine;

int main() {
    constexpr int kColumns = 10, kRows = 20, kFrames = 2000;
    World world;
    Assets::current().readFolder("content");
    SceneObject& canvas = world.add("Canvas");
    canvas.add<Canvas>();
    Label* counter = nullptr;
    int widgets = 0;
    for (int x = 0; x < kColumns; ++x) {
        SceneObject& column = world.add("Column", &canvas);
        column.add<WidgetRect>().extraSize = {120, 700};
        // The columns stand 128 apart and symmetrically about 0, from -576 for the first to 576
        // for the tenth.
        column.component<WidgetRect>()->position = {float(x) * 128 - 576, 0};
        column.add<ListLayout>().spacing = 3;
        // A button and its text count as two, which makes 400 in all; the columns and the canvas
        // are left out.
        for (int y = 0; y < kRows; ++y, widgets += 2) {
            SceneObject& button = world.add("Button", &column);
            button.add<WidgetRect>().extraSize = {120, 30};
            button.add<Image>().color = {0.2f, 0.4f, 0.8f, 1};
            button.add<Button>();
            SceneObject& text = world.add("Text", &button);
            text.add<WidgetRect>().extraSize = {120, 30};
            // Overwritten on each pass, so after the loops it points to the last label, the one
            // text that changes.
            counter = &text.add<Label>();
            counter->text = "Button " + std::to_string(x * kRows + y);
            counter->fontSize = 16;
        }
    }
    Painter painter;
    Widgets& all = Widgets::current();
    const auto frame = [&](int number) {
        char score[16];
        // The number has six digits in every frame, so it fits the buffer and the text keeps its
        // length.
        std::snprintf(score, sizeof score, "%d", 100000 + number % 1000);
        counter->text = score;
        // World::frame is not called here, so the frame number has to be moved on by hand.
        ++Time::frame;
        painter.begin({1280, 720}, 1);
        all.paintScreen(painter);
    };
    // A thousand frames show each of the 1000 different texts once, so whatever is made on first
    // sight is made before the counter is cleared.
    for (int i = 0; i < 1000; ++i) frame(i);
    allocations = 0;
    const auto start = std::chrono::steady_clock::now();
    for (int i = 0; i < kFrames; ++i) frame(i);
    const double time =
        std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count() / kFrames;
    std::printf("%d widgets, one text changing: %.3f ms a frame, %.2f allocations\n", widgets, time,
                double(allocations) / kFrames);
    // The time is a mean, so slow frames weigh in. Allocations are printed but do not affect the
    // result.
    return time < 1 ? 0 : 1;
}
