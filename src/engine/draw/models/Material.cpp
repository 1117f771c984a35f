/*
 * Keeps what a surface looks like as a short list of named vectors, on which its numbers and
 * colours are both built. Reading looks in the material's own list first and then in a shared list
 * of usual values, so a material holds just what was set or read for it. Text from content is
 * turned into such values and back here, too.
 */
#include "engine/draw/models/Material.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/Text.h"

namespace engine {

ASSET(Material) {
    FIELD(shading);
    FIELD(texture);
    FIELD(textureScale);
    FIELD(textureOffset);
    FIELD(transparent);
    FIELD(twoSided);
    FIELD(values);
}

namespace {

// Warm light from above on the left, a cooler one from below on the right.
const std::vector<MaterialValue>& usualValues() {
    static const std::vector<MaterialValue> values = {
        {"_Light01", {-0.45f, 0.8f, -0.4f, 0}}, {"_Light02", {0.7f, -0.1f, -0.6f, 0}},
        {"_Colour", {0.96f, 0.93f, 0.85f, 1}},  {"_ColourFill", {0.34f, 0.4f, 0.54f, 1}},
        {"_Saturation", {1, 0, 0, 0}},          {"_Brightness", {1, 0, 0, 0}},
        {"_AlphaLevel", {1, 0, 0, 0}},          {"_Color", {1, 1, 1, 1}},
    };
    return values;
}

}  // namespace

void parseField(const std::string& text, MaterialValue& value) {
    const std::size_t blank = text.find(' ');
    if (blank == std::string::npos) throw std::invalid_argument("\"" + text + "\" is not a name and its value");
    const std::string written = trimmed(text.substr(blank));
    value = {text.substr(0, blank), {}};
    // One word without # is a number and goes into x: "_Saturation 1.2" gives x = 1.2. Several
    // words or a # are read as a colour.
    if (written[0] != '#' && written.find(' ') == std::string::npos) {
        value.value.x = parseField<float>(written);
    } else {
        const Color color = parseField<Color>(written);
        value.value = {color.r, color.g, color.b, color.a};
    }
}
std::string printField(const MaterialValue& value) { return value.name.text() + " " + printField(value.value); }

// The result may point into `values`, so it holds only until that list changes. A name in neither
// list gives the default vector.
const Vector4& Material::vector(Name name) const {
    static const Vector4 none;
    for (const std::vector<MaterialValue>* list : {&values, &usualValues()})
        for (const MaterialValue& value : *list)
            if (value.name == name) return value.value;
    return none;
}

Color Material::colorValue(Name name) const {
    const Vector4& value = vector(name);
    return {value.x, value.y, value.z, value.w};
}

void Material::setVector(Name name, const Vector4& value) {
    // Replaces a value in place, so that setting a name again adds no second entry.
    const auto known = std::ranges::find(values, name, &MaterialValue::name);
    if (known == values.end())
        values.push_back({name, value});
    else
        known->value = value;
}

bool Material::isSeeThrough() const {
    static const Name alphaLevel("_AlphaLevel"), color("_Color");
    // Glow counts whatever its alpha, as it adds to what lies behind.
    return transparent || shading == Shading::glow || vector(alphaLevel).x < 1 || vector(color).w < 1;
}

}  // namespace engine
