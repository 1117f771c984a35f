#pragma once
#include "engine/draw/models/Material.h"

namespace engine {

/// A light from far away that shines where its object looks: the key light of the materials that it names.
class Light : public Component {
public:
    Color color = Color::white;
    float intensity = 1;
    std::vector<Ref<Material>> materials;

    void lateUpdate() override;
};

}  // namespace engine
