#pragma once
#include <optional>
#include <string>

#include "engine/draw/text/FontFace.h"

namespace engine {

/// The face of a family that the machine has and that comes closest to a weight: 400 is regular, 700 bold. Where a
/// family has files for several scripts, the one that can write `language` ("ar"). None when the family is missing.
std::optional<FontSource> findInstalledFont(const std::string& family, int weight, const std::string& language);

}  // namespace engine
