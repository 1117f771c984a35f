#pragma once
#include "engine/core/Component.h"

namespace game {

/// On iOS, after a reward, asks whether the player wants to be reminded of the next, until he has said yes or no.
class LocalNotificationController : public Component {
public:
    void bootstrap();

    void userPromptYes() { savePrefs(true); }
    void userPromptNo() { savePrefs(false); }
    void userPromptLater() { hidePrompt(); }

private:
    void freeGiftDidComplete();
    void dailyRewardDidComplete() { promptIfUnanswered(); }
    static void promptIfUnanswered();
    static void savePrefs(bool userAgreedToNotifications);
    static void hidePrompt();
};

}  // namespace game
