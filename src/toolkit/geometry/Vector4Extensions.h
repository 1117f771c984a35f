#pragma once
#include "toolkit/geometry/VectorExtensions.h"

namespace Tessera {

using Vector4Extensions = VectorExtensions<engine::Vector4>;

}  // namespace Tessera
