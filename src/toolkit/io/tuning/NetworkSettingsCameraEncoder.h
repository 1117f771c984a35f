#pragma once
#include "engine/draw/Camera.h"
#include "toolkit/io/tuning/NetworkSettingsNode.h"

namespace Tessera {

/// Tunes the camera on its object.
class NetworkSettingsCameraEncoder : public NetworkSettingsNode {
public:
    std::string EncoderType() const override { return "Camera"; }
    NodeTable Encode() override;
    void Decode(const NodeTable& table) override;
    bool HasUpdated() const override;

private:
    struct Values {
        float aspect = 0, depth = 0, farClipPlane = 0, fieldOfView = 0, nearClipPlane = 0, orthographicSize = 0;
        Color backgroundColor = Color::clear;
        EnumValue clearFlags{};
        unsigned cullingMask = 0;  // a change of it is noticed, but it is not sent
        bool orthographic = false;
        Rect pixelRect;
        // Our cameras have none of these. They are a part of the table, so they are kept and passed on.
        EnumValue depthTextureMode{}, transparencySortMode{};
        bool hdr = false, useOcclusionCulling = false;

        void forEachEntry(auto visit);
    };

    Values current() const;

    Values last_;
};

}  // namespace Tessera
