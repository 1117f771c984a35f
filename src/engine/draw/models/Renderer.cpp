/*
 * Enters a renderer in the current Drawing while it is enabled, and lets it paint with shared
 * materials or with a copy of its own.
 */
#include "engine/draw/models/Renderer.h"

#include "engine/draw/CameraView.h"
#include "engine/draw/Drawing.h"

namespace engine {

COMPONENT(Renderer) { FIELD(materials); }

void Renderer::enabled() { Drawing::current().add(*this); }
void Renderer::disabled() { Drawing::current().remove(*this); }
void Renderer::show(CameraView& view) { view.addPainted(*this); }

void Renderer::setMaterial(Material* material) {
    if (materials.empty()) materials.emplace_back();
    materials[0] = material;
}

Material& Renderer::ownMaterial() {
    // After another material was set the two differ, so that one is copied anew.
    if (!own_ || material() != own_) {
        own_ = Drawing::current().copyForScene(material().get());
        setMaterial(own_);
    }
    return *own_;
}

}  // namespace engine
