#pragma once
#include <string>

#include "engine/core/Component.h"

namespace engine {

/// A text in a file of its own, in `content/texts`.
class TextAsset : public Asset {
public:
    std::string text;

    void load(const std::string& path) override;
};

}  // namespace engine
