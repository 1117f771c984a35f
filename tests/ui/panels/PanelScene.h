/*
 * Gives the panel tests a canvas with a registry, and panels that note what they are told. panel
 * builds a panel with a diary on it, and the diary gathers a word for each message until read
 * takes them all.
 */
#pragma once
#include "TestScene.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/WidgetRect.h"
#include "foundation/AnimationHelper.h"
#include "foundation/debug/ZDebug.h"
#include "ui/panels/PanelHelper.h"
#include "ui/panels/PanelMover.h"

namespace game {

/// Writes down the messages of the panel it is on.
class PanelDiary : public Component {
public:
    void panelWillMoveIn() {
        heard += "willIn ";
        // Noted first and cancelled afterwards, so that willIn stands before the willOut and
        // didOut that follow from the cancelling.
        if (cancels) object().send("cancelMoveIn");
        if (whenMovingIn) whenMovingIn();
    }
    void panelDidMoveIn() { heard += "didIn "; }
    void panelWillMoveOut() { heard += "willOut "; }
    void panelDidMoveOut() { heard += "didOut "; }
    // Empties the diary, so each reading gives just what came since the last.
    std::string read() { return std::exchange(heard, ""); }

    std::string heard;
    bool cancels = false;
    std::function<void()> whenMovingIn;
};

/// A canvas of 400 x 300 with a panel registry on it.
class PanelScene : public TestScene {
public:
    PanelScene() {
        ZDebug::SetLogLevel(LogLevel::All);
        add<AnimationHelper>();
        Canvas& canvas = *add<Canvas>({{"place", int(CanvasPlace::world)}});
        canvas.rect().extraSize = {400, 300};
        panels = &canvas.object().add<PanelHelper>();
    }

    PanelMover& panel(const std::string& name, SceneObject* parent = nullptr) {
        SceneObject& object = world.add(name, parent ? parent : &panels->object());
        object.add<PanelDiary>();
        return object.add<PanelMover>();
    }
    static PanelDiary& diary(PanelMover& panel) { return *panel.object().component<PanelDiary>(); }

    PanelHelper* panels;
};

}  // namespace game
