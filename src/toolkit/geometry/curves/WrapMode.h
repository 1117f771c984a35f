#pragma once
#include "engine/data/Enum.h"

namespace Tessera {

/// What a curve does outside its keys; all but `Loop` and `PingPong` hold the end values. The numbers are stored and
/// sent, and `Once` is an older name of `Clamp`.
ENUM(WrapMode, Default = 0, Clamp = 1, Once = 1, Loop = 2, PingPong = 4, ClampForever = 8);

}  // namespace Tessera
