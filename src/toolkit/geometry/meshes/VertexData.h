#pragma once
#include "foundation/extensions/MathfExtensions.h"

namespace Tessera {

/// All that one corner of a mesh has. Two are the same if they differ in the last bits only.
struct VertexData {
    engine::Vector3 position, normal;
    engine::Vector2 uv;
    engine::Color color;

    bool Approximately(const VertexData& data) const {
        return HasSamePosition(data) && HasSameNormal(data) && HasSameUV(data) && HasSameColor(data);
    }
    bool HasSamePosition(const VertexData& other) const { return approximately(position, other.position); }
    bool HasSameNormal(const VertexData& other) const { return approximately(normal, other.normal); }
    bool HasSameUV(const VertexData& other) const { return game::MathfExtensions::Approximately(uv, other.uv); }
    bool HasSameColor(const VertexData& other) const {
        return game::MathfExtensions::Approximately(color, other.color);
    }
};

}  // namespace Tessera
