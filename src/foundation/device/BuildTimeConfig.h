#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Component.h"

namespace game {

/// The words the build was made with. A word that begins with "-" is a flag; what follows it, up to the next flag, is
/// its value. A flag that stands twice has its first value.
class BuildTimeConfig : public Component {
public:
    std::vector<std::string> commandLineArgs;

    std::vector<std::string> allFlags() const;
    /// The default is for a flag that is missing or has no value, and for a value that is no number.
    std::string argStringForFlag(std::string_view flag, std::string_view defaultValue = "") const;
    int argIntForFlag(std::string_view flag, int defaultValue) const;
    float argFloatForFlag(std::string_view flag, float defaultValue) const;
    /// Only "yes" is true.
    bool argBoolForFlag(std::string_view flag, bool defaultValue) const;
    /// Reads the words that this program was started with.
    static std::string runTimeArgForFlag(std::string_view flag, std::string_view defaultValue);
};

}  // namespace game
