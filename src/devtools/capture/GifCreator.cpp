/*
 * Makes the settings of GifCreator and of its ObjectToRender entries known to the engine by name;
 * none of them is acted on here.
 */
#include "devtools/capture/GifCreator.h"

namespace game {

COMPONENT(GifCreator) {
    FIELD(OutputDirectory);
    FIELD(OutputResolution);
    FIELD(ObjectParent);
    FIELD(DeletePngsOnCompletion);
    FIELD(ResizeToFit);
    FIELD(ResizeStartHighScale);
    FIELD(ResizeEmptyBorder);
    FIELD(CenterInFrame);
    FIELD(ApplyAA);
    FIELD(ObjectsToRender);
}

using ObjectToRender = GifCreator::ObjectToRender;
RECORD(ObjectToRender) {
    FIELD(FramesParent);
    FIELD(Frames);
    FIELD(FramesPerSecond);
}

COMPONENT(GifCreatorZoomlySetup) {}

}  // namespace game
