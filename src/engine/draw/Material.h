#pragma once
#include <vector>

#include "engine/core/Component.h"
#include "engine/draw/Texture.h"

namespace engine {

/// How a material answers to light: `lit` by its two fake lights, `plain` in its own colours, `glow` adds them to
/// what is behind.
ENUM(Shading, lit, plain, glow);

/// A value of a material by its name: a number stands in x, a colour in x to w.
struct MaterialValue {
    Name name;
    Vector4 value;
};

/// What a surface looks like. Its values go by name: `_Light01` and `_Light02` (towards the lights), `_Colour` and
/// `_ColourFill` (the lights' colours), `_Saturation`, `_Brightness`, `_AlphaLevel`, `_Color` (the surface's own).
class Material : public Asset {
public:
    Shading shading = Shading::lit;
    Ref<Texture> texture;
    Vector2 textureScale{1, 1};
    Vector2 textureOffset;
    bool transparent = false;  // shows what is behind it; so does one whose `_AlphaLevel` or colour is below 1
    bool twoSided = false;
    std::vector<MaterialValue> values;

    Color color() const { return colorValue("_Color"); }
    void setColor(const Color& color) { setColorValue("_Color", color); }

    /// A value that was never set has a default that looks right.
    float number(Name name) const { return vector(name).x; }
    Color colorValue(Name name) const;
    const Vector4& vector(Name name) const;
    void setNumber(Name name, float value) { setVector(name, {value, 0, 0, 0}); }
    void setColorValue(Name name, const Color& value) { setVector(name, {value.r, value.g, value.b, value.a}); }
    void setVector(Name name, const Vector4& value);
};

}  // namespace engine
