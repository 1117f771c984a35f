#pragma once
#include "TestScene.h"
#include "engine/draw/Screen.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/WidgetEvents.h"
#include "engine/interface/WidgetRect.h"

/// A canvas 400 units wide and 200 high on a screen with two pixels to the unit.
struct Stage : TestScene {
    Stage() {
        engine::Screen::open(engine::Screen::Kind::none, 800, 400);
        engine::Assets::current().readFolder("content");
        canvas = TestScene::build("object Canvas\n    Canvas\n        referenceSize 400 200");
    }
    /// Widgets as a scene file describes them, on the canvas.
    engine::SceneObject* build(std::string_view text) {
        engine::SceneObject* built = TestScene::build(text);
        built->setParent(canvas, false);
        return built;
    }
    engine::SceneObject* find(std::string_view path) { return canvas->find(path); }
    engine::WidgetRect* rect(std::string_view path) { return canvas->find(path)->component<engine::WidgetRect>(); }

    /// In pixels.
    static engine::Rect boxOf(engine::WidgetRect& rect) {
        const auto corners = rect.worldCorners();
        return {corners[0].x, corners[0].y, corners[2].x - corners[0].x, corners[2].y - corners[0].y};
    }

    engine::WidgetEvents& events = engine::WidgetEvents::current();
    engine::SceneObject* canvas;
};
