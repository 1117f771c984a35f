#pragma once
#include <string_view>

#include "engine/draw/text/Text3D.h"

namespace game::TextMeshExtensions {

/// Cuts the text off so that it fits with the marker behind it; shows nothing when not even that fits.
void SetTextTruncated(engine::Text3D& mesh, std::string_view text, std::string_view marker, float maximumWidth);
/// Words that do not fit on the lines are left out. One that is wider than a line stands on a line alone.
void SetTextLineWrapped(engine::Text3D& mesh, std::string_view text, float maximumWidth, int maximumLines);

}  // namespace game::TextMeshExtensions
