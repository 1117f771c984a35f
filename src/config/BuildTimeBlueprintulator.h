#pragma once
#include <string>

#include "foundation/device/BuildTimeConfig.h"

namespace game {

/// Brings what was said when the game was built, or when it was started, into the settings.
class BuildTimeBlueprintulator : public Component {
public:
    Ref<BuildTimeConfig> buildTimeConfigBlueprint;

    void bootstrap();

private:
    static void store(const std::string& key, const std::string& value);
};

}  // namespace game
