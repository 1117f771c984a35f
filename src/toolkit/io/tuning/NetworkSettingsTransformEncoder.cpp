/*
 * Turns the local position, scale and rotation of its object into ten named floats and back.
 * Encode and Decode share the list from entries(), whose pointers lead into lastPos, lastScale and
 * lastRot; these hold the last encoded or decoded state, and HasUpdated measures against them.
 */
#include "toolkit/io/tuning/NetworkSettingsTransformEncoder.h"

namespace Tessera {

COMPONENT(NetworkSettingsTransformEncoder) { BASE(NetworkSettingsNode); }

std::vector<std::pair<const char*, float*>> NetworkSettingsTransformEncoder::entries() {
    return {{"x", &lastPos.x},    {"y", &lastPos.y},  {"z", &lastPos.z},  {"sx", &lastScale.x}, {"sy", &lastScale.y},
            {"sz", &lastScale.z}, {"rx", &lastRot.x}, {"ry", &lastRot.y}, {"rz", &lastRot.z},   {"rw", &lastRot.w}};
}

NodeTable NetworkSettingsTransformEncoder::Encode() {
    lastPos = object().localPosition();
    lastScale = object().localScale();
    lastRot = object().localRotation();
    NodeTable table;
    for (const auto& [key, value] : entries()) table[key] = *value;
    return table;
}

void NetworkSettingsTransformEncoder::Decode(const NodeTable& table) {
    // All ten are read before the object is touched, so a missing key throws and leaves the object
    // as it was.
    for (const auto& [key, value] : entries()) *value = valueAt<float>(table, key);
    object().setLocalPosition(lastPos);
    object().setLocalScale(lastScale);
    object().setLocalRotation(lastRot);
}

bool NetworkSettingsTransformEncoder::HasUpdated() const {
    // Small steps add up, as the last state stays put between calls: ten moves of 0.0002 along one
    // axis make 0.002 and count.
    constexpr float kUnnoticed = 0.001f;
    return distance(object().localPosition(), lastPos) > kUnnoticed ||
           distance(object().localScale(), lastScale) > kUnnoticed || !isNearlyEqual(object().localRotation(), lastRot);
}

}  // namespace Tessera
