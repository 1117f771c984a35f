#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/data/Enum.h"
#include "engine/draw/Texture.h"

namespace engine {

/// How a surface answers to light: `lit` by the two fake lights of its material, `plain` in its own colours; `glow`
/// adds its colours to what is behind it.
ENUM(Shading, lit, plain, glow);

/// A value of a material by its name: a number stands in x, a colour in x to w. In content: "_Saturation 1.2" or
/// "_Colour #fff0d0".
struct MaterialValue {
    Name name;
    Vector4 value;
};
template <>
inline constexpr bool isPlainField<MaterialValue> = true;
void parseField(const std::string& text, MaterialValue& value);
std::string printField(const MaterialValue& value);

/// What a surface looks like. Values that shaders know: `_Light01` and `_Light02` (the way towards the lights),
/// `_Colour` and `_ColourFill` (the colours of their light), `_Saturation`, `_Brightness`, `_AlphaLevel` (fades it) and
/// `_Color` (the surface's own). Those never set have values that look right.
class Material : public Asset {
public:
    Shading shading = Shading::lit;
    Ref<Texture> texture;
    Vector2 textureScale{1, 1};
    Vector2 textureOffset;
    bool transparent = false;  // its colours let through what is behind; so does an `_AlphaLevel` below 1
    bool twoSided = false;
    std::vector<MaterialValue> values;

    Color color() const { return colorValue("_Color"); }
    void setColor(const Color& color) { setColorValue("_Color", color); }

    float number(Name name) const { return vector(name).x; }
    Color colorValue(Name name) const;
    const Vector4& vector(Name name) const;
    void setNumber(Name name, float value) { setVector(name, {value, 0, 0, 0}); }
    void setColorValue(Name name, const Color& value) { setVector(name, {value.r, value.g, value.b, value.a}); }
    void setVector(Name name, const Vector4& value);

    /// Whether it lets through what is behind it.
    bool isSeeThrough() const;
};

}  // namespace engine
