/*
 * Collects the materials of a list of renderers without repeats and sorts them by name.
 */
#pragma once
#include <algorithm>
#include <vector>

#include "engine/draw/models/Renderer.h"
#include "foundation/collections/SortArray.h"

namespace game::MaterialExtensions {

/// Each material that these renderers show, once, by name.
inline std::vector<engine::Ref<engine::Material>> GetSortedListOfSharedMaterials(
    const std::vector<engine::Ref<engine::Renderer>>& renderers) {
    // Sameness is judged by pointer, so two different materials with equal names both stay. Empty
    // material slots are skipped, but the renderers themselves must not be null.
    std::vector<engine::Ref<engine::Material>> all;
    for (const auto& renderer : renderers)
        for (const auto& material : renderer->materials)
            if (material && std::ranges::find(all, material.get(), [](const auto& m) { return m.get(); }) == all.end())
                all.push_back(material);
    std::ranges::sort(all, Material_SortByName());
    return all;
}

}  // namespace game::MaterialExtensions
