#pragma once
#include "toolkit/geometry/numbers/VectorExtensions.h"

namespace Tessera {

using Vector4Extensions = VectorExtensions<engine::Vector4>;

}  // namespace Tessera
