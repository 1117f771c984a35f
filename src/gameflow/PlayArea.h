#pragma once
#include "engine/core/PerFrame.h"
#include "engine/draw/ViewRegion.h"

namespace game {

/// What the game controller's tests of places measure against. Every bullet asks in every frame, so the camera and the
/// markers of the scene are looked at only once in each.
class PlayArea {
public:
    struct View {
        engine::ViewRegion picture;
        engine::ViewRegion screen;       // on tall screens a little wider than the picture
        engine::ViewRegion firingRange;  // the picture without its lower part
    };
    struct CullingLimits {
        float lower, upper, left, right;
    };

    static const View& view() { return view_.get(); }
    static const CullingLimits& cullingLimits() { return cullingLimits_.get(); }
    /// Without this, a change shows in the next frame.
    static void didChange() { view_.forget(), cullingLimits_.forget(); }

private:
    static View measureView();
    static CullingLimits measureCullingLimits();

    static inline engine::PerFrame<View, measureView> view_;
    static inline engine::PerFrame<CullingLimits, measureCullingLimits> cullingLimits_;
};

}  // namespace game
