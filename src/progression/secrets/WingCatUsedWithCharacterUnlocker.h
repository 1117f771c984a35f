#pragma once
#include "progression/secrets/SimpleCharacterUnlocker.h"

namespace game {

/// Fly with a certain wingman.
class WingCatUsedWithCharacterUnlocker : public SimpleCharacterUnlocker {
public:
    std::string wingCatTag = "wingcat_timecat";
    std::string testingAgainstCharacterID;  // the pilot who flies

    void activateUnlocker() override;
    bool shouldActivateForPlayableCharacter(const std::string& pilot) override;

private:
    std::string counterKey() const;
    void wingmanDidJoin(const Value& id);
};

}  // namespace game
