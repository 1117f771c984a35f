#pragma once
#include "progression/prizes/PilotStage.h"
#include "world/sound/SoundEventType.h"

namespace game {

/// Draws a prize and reveals it on a stage. The carousel of pilots does the same in its own way: a scene whose carousel
/// listens too gives two pilots for one payment.
class UnlockDisplayController : public PilotStage {
public:
    SoundEventType newCharacterUnlockSound = SoundEventType::none, sameCharacterUnlockSound = SoundEventType::none;

    bool currentIsDuplicate = false;  // the player already had the pilot who is shown

    void bootstrap() override;
    void unlockItem();
    /// Whether the player had the pilot already. That is made up for with experience.
    bool tryUnlock(const std::string& pilotId);
    static int xpAmountForItem(const std::string& pilotId);
    void show(const std::string& pilotId);

    void characterNameButtonWasPressed();
    void showAnotherPrizeWasPressed();

private:
    void unlockCharacterNotification();
    void unlockSecretCharacterNotification(const Value& pilotId);
    void unlockNewCharacterNotification();
    void reveal(const std::string& pilotId);
};

}  // namespace game
