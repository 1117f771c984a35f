#pragma once
#include <cstdint>

#include "engine/core/PerRun.h"

namespace engine {

/// Gives the bits of `Random`, for who lets two runs have the same chance. None: it draws its own.
extern PerRun<std::uint32_t (*)()> otherChance;

}  // namespace engine
