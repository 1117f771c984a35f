#pragma once
#include "toolkit/io/tuning/NetworkSettingsNode.h"

namespace Tessera {

/// Tunes the local place, size and turn of its object.
class NetworkSettingsTransformEncoder : public NetworkSettingsNode {
public:
    std::string EncoderType() const override { return "Transform"; }
    NodeTable Encode() override;
    void Decode(const NodeTable& table) override;
    bool HasUpdated() const override;

private:
    std::vector<std::pair<const char*, float*>> entries();

    Vector3 lastPos, lastScale;
    Quaternion lastRot{0, 0, 0, 0};
};

}  // namespace Tessera
