#pragma once
#include <string>

namespace engine {

/// A text as a part of an address or of a form, whatever signs it holds.
std::string urlEncoded(const std::string& text);

}  // namespace engine
