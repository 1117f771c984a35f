/*
 * Translates between the settings of scene objects and keyed data sets, with one class for each
 * kind of thing tuned. Decode takes values from a set and writes them to a component or to the
 * object itself; Encode reads the same keys back into a new set through setOf. The keys are the
 * document's format, so a key changed in one method must change in the other. Components are
 * looked up at each call and must sit on the twiddle's own object.
 */
#include "toolkit/io/tuning/NetworkTwiddle.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Light.h"
#include "engine/draw/models/Material.h"
#include "engine/draw/models/Renderer.h"
#include "toolkit/geometry/shapes/QZBounds.h"

namespace Tessera {

COMPONENT(NetworkTwiddle) { FIELD(identifier); }
COMPONENT(TwiddleCamera) { BASE(NetworkTwiddle); }
COMPONENT(TwiddleLight) { BASE(NetworkTwiddle); }
COMPONENT(TwiddleMaterial) {
    BASE(NetworkTwiddle);
    FIELD(colorName);
}
COMPONENT(TwiddleQZBounds) { BASE(NetworkTwiddle); }
COMPONENT(TwiddleTransform) { BASE(NetworkTwiddle); }

// The list converts each value to QZDataRecord::Data, so one call can mix floats, flags, colours
// and vectors.
std::shared_ptr<QZDataSet> NetworkTwiddle::setOf(
    std::initializer_list<std::pair<const char*, QZDataRecord::Data>> values) {
    const auto set = std::make_shared<QZDataSet>();
    for (const auto& [key, value] : values) set->Add(key, value);
    return set;
}

// Two keys lead to camera.orthographic, and the later read decides: with isOrthoGraphic true and
// orthographic false the camera ends up with false.
void TwiddleCamera::Decode(const QZDataSet& values) {
    Camera& camera = *object().component<Camera>();
    values.Get("fieldOfView", camera.fieldOfView);
    values.Get("backgroundColor", camera.background);
    values.Get("depth", camera.depth);
    values.Get("farClipPlane", camera.farPlane);
    values.Get("hdr", hdr);
    values.Get("isOrthoGraphic", camera.orthographic);
    values.Get("nearClipPlane", camera.nearPlane);
    values.Get("orthographic", camera.orthographic);
    values.Get("orthographicSize", camera.orthographicSize);
}

std::shared_ptr<QZDataSet> TwiddleCamera::Encode() {
    const Camera& camera = *object().component<Camera>();
    return setOf({{"fieldOfView", camera.fieldOfView},
                  {"backgroundColor", camera.background},
                  {"depth", camera.depth},
                  {"farClipPlane", camera.farPlane},
                  {"hdr", hdr},
                  {"isOrthoGraphic", camera.orthographic},
                  {"nearClipPlane", camera.nearPlane},
                  {"orthographic", camera.orthographic},
                  {"orthographicSize", camera.orthographicSize}});
}

// Only color and intensity reach the light. The other four stay in this object; until a Decode
// changes them, Encode gives 10, 0, 1 and 30.
void TwiddleLight::Decode(const QZDataSet& values) {
    Light& light = *object().component<Light>();
    values.Get("color", light.color);
    values.Get("intensity", light.intensity);
    values.Get("range", range);
    values.Get("shadowBias", shadowBias);
    values.Get("shadowStrength", shadowStrength);
    values.Get("spotAngle", spotAngle);
}

std::shared_ptr<QZDataSet> TwiddleLight::Encode() {
    const Light& light = *object().component<Light>();
    return setOf({{"color", light.color},
                  {"intensity", light.intensity},
                  {"range", range},
                  {"shadowBias", shadowBias},
                  {"shadowStrength", shadowStrength},
                  {"spotAngle", spotAngle}});
}

// The key in the set is "color" whatever colorName says; colorName only picks the colour inside
// the material. As the material is shared, other renderers that use it change too.
void TwiddleMaterial::Decode(const QZDataSet& values) {
    object().component<Renderer>()->material()->setColorValue(colorName, values.GetColor("color"));
}

std::shared_ptr<QZDataSet> TwiddleMaterial::Encode() {
    return setOf({{"color", object().component<Renderer>()->material()->colorValue(colorName)}});
}

void TwiddleQZBounds::Decode(const QZDataSet& values) {
    QZBounds& bounds = *object().component<QZBounds>();
    bounds.setCenter(values.GetVector3("center"));
    bounds.setExtents(values.GetVector3("extents"));
}

std::shared_ptr<QZDataSet> TwiddleQZBounds::Encode() {
    const QZBounds& bounds = *object().component<QZBounds>();
    return setOf({{"center", bounds.Center()}, {"extents", bounds.Extents()}});
}

void TwiddleTransform::Decode(const QZDataSet& values) {
    object().setLocalPosition(values.GetVector3("position"));
    object().setLocalScale(values.GetVector3("scale"));
    // The rotation travels as three Euler angles, relative to the parent like the position and
    // scale.
    object().setLocalEulerAngles(values.GetVector3("rotation"));
}

std::shared_ptr<QZDataSet> TwiddleTransform::Encode() {
    return setOf({{"position", object().localPosition()},
                  {"scale", object().localScale()},
                  {"rotation", object().localEulerAngles()}});
}

}  // namespace Tessera
