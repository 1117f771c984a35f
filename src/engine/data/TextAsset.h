#pragma once
#include <string>
#include <string_view>

#include "engine/core/Component.h"

namespace engine {

/// A text in a file of its own, in `content/texts`.
class TextAsset : public Asset {
public:
    std::string text;

    void load(const std::string& path) override;
    /// "content/texts/credits.txt:12: " for the first line that equals `line`; empty without one.
    std::string placeOf(std::string_view line) const;
};

}  // namespace engine
