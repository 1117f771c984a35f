/*
 * Carries a camera's settings to and from a table of named values. last_ holds the values last
 * encoded or decoded: Encode() refreshes it from the camera and writes the table, Decode() fills
 * it from a table and sets the camera, and HasUpdated() compares it with the camera as it is now.
 */
#include "toolkit/io/tuning/NetworkSettingsCameraEncoder.h"

namespace Tessera {

COMPONENT(NetworkSettingsCameraEncoder) { BASE(NetworkSettingsNode); }

// The one list of keys for both directions, so an entry added here is both sent and required on
// arrival. If the camera has such a value, current() and Decode() need a line for it as well.
void NetworkSettingsCameraEncoder::Values::forEachEntry(auto visit) {
    visit("aspect", aspect);
    visit("backgroundColor.r", backgroundColor.r);
    visit("backgroundColor.g", backgroundColor.g);
    visit("backgroundColor.b", backgroundColor.b);
    visit("backgroundColor.a", backgroundColor.a);
    visit("clearFlags", clearFlags);
    visit("depth", depth);
    visit("depthTextureMode", depthTextureMode);
    visit("farClipPlane", farClipPlane);
    visit("fieldOfView", fieldOfView);
    visit("hdr", hdr);
    visit("nearClipPlane", nearClipPlane);
    visit("orthographic", orthographic);
    visit("orthographicSize", orthographicSize);
    visit("pixelRect.x", pixelRect.x);
    visit("pixelRect.y", pixelRect.y);
    visit("pixelRect.width", pixelRect.width);
    visit("pixelRect.height", pixelRect.height);
    visit("transparencySortMode", transparencySortMode);
    visit("useOcclusionCulling", useOcclusionCulling);
}

NetworkSettingsCameraEncoder::Values NetworkSettingsCameraEncoder::current() const {
    const Camera& camera = *object().component<Camera>();
    // Starting from last_ keeps the entries that are not read from the camera, such as hdr, as the
    // last table gave them.
    Values now = last_;
    now.aspect = camera.aspectRatio();
    now.backgroundColor = camera.background;
    now.clearFlags = EnumValue(camera.clearing);
    now.cullingMask = camera.layers.bits;
    now.depth = camera.depth;
    now.farClipPlane = camera.farPlane;
    now.fieldOfView = camera.fieldOfView;
    now.nearClipPlane = camera.nearPlane;
    now.orthographic = camera.orthographic;
    now.orthographicSize = camera.orthographicSize;
    now.pixelRect = camera.pixelRect();
    return now;
}

NodeTable NetworkSettingsCameraEncoder::Encode() {
    last_ = current();
    NodeTable table;
    last_.forEachEntry([&](const char* key, auto value) { table[key] = value; });
    return table;
}

void NetworkSettingsCameraEncoder::Decode(const NodeTable& table) {
    // All values are read before the camera is touched, so a table that throws here leaves the
    // camera as it was.
    last_.forEachEntry([&]<class T>(const char* key, T& value) { value = valueAt<T>(table, key); });
    Camera& camera = *object().component<Camera>();
    camera.aspect = last_.aspect;
    camera.background = last_.backgroundColor;
    camera.clearing = Clearing(last_.clearFlags);
    camera.depth = last_.depth;
    camera.farPlane = last_.farClipPlane;
    camera.fieldOfView = last_.fieldOfView;
    camera.nearPlane = last_.nearClipPlane;
    camera.orthographic = last_.orthographic;
    camera.orthographicSize = last_.orthographicSize;
    camera.setPixelRect(last_.pixelRect);
}

// Before the first Encode() or Decode(), last_ holds its defaults, so a camera with a field of
// view of 60 differs from 0 and counts as changed.
bool NetworkSettingsCameraEncoder::HasUpdated() const {
    const Values now = current();
    for (const auto number : {&Values::aspect, &Values::depth, &Values::farClipPlane, &Values::fieldOfView,
                              &Values::nearClipPlane, &Values::orthographicSize})
        if (!approximately(now.*number, last_.*number)) return true;
    return now.backgroundColor != last_.backgroundColor || now.clearFlags != last_.clearFlags ||
           now.cullingMask != last_.cullingMask || now.orthographic != last_.orthographic ||
           now.pixelRect != last_.pixelRect;
}

}  // namespace Tessera
