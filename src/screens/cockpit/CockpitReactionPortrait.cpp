/*
 * Shows the pilot's face, neutral or alert, and a bubble with an icon for the latest event. Spawns
 * and departures of enemies keep `alertingEnemies` up to date, while `HostileApproach` sets
 * `hostileNear`, which `update` takes back after a while. `CheckState` joins both with the
 * player's death to choose the face. The bubble works apart from this: `ShowIcon` replaces
 * whatever icon is there and hides the new one after a delay.
 */
#include "screens/cockpit/CockpitReactionPortrait.h"

#include <algorithm>

#include "enemies/EnemyController.h"
#include "enemies/EnemyInfo.h"
#include "enemies/EnemyInfoController.h"
#include "engine/core/Text.h"
#include "engine/data/Assets.h"
#include "engine/draw/Texture.h"
#include "engine/interface/Image.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "player/NearMissTrigger.h"
#include "player/PlayerController.h"

namespace game {

COMPONENT(CockpitReactionPortrait) {
    FIELD(neutralImage);
    FIELD(alertImage);
    FIELD(bluePowerUp);
    FIELD(orangePowerUp);
    FIELD(exclamation);
    FIELD(happyFace);
    FIELD(explosion);
    FIELD(boss);
    FIELD(achievement);
    FIELD(trophy);
    FIELD(bubbleIconDuration);
    FIELD(minAlertSwitchInterval);
    FIELD(sprites);
    FIELD_NAMING(matchTags1, "enemy tag");
}

void CockpitReactionPortrait::created() {
    // Pictures are searched for under "portraits/" only if the list was left empty.
    if (sprites.empty())
        for (const std::string& name : Assets::current().fileNames(TypeOf<Texture>::info))
            if (name.starts_with("portraits/")) sprites.push_back(Assets::current().get<Texture>(name));
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "EnemyWasSpawnedNotification", &CockpitReactionPortrait::EnemySpawn);
    // An enemy may be reported gone by more than one of these three. `EnemyLeave` ignores one that
    // is no longer listed, so repeats do no harm.
    server.addObserver(*this, "EnemyWasCulledNotification", &CockpitReactionPortrait::EnemyLeave);
    server.addObserver(*this, "EnemyDidDieNotification", &CockpitReactionPortrait::EnemyLeave);
    server.addObserver(*this, "EnemyWasDestroyedNotification", &CockpitReactionPortrait::EnemyLeave);
    server.addObserver(*this, "FirstPlayerInputNotification", &CockpitReactionPortrait::Reset);
    server.addObserver(*this, "ShowFitoutDidCompleteNotification", &CockpitReactionPortrait::Reset);
    server.addObserver(*this, "GameShouldLoadNotification", &CockpitReactionPortrait::Reset);
    server.addObserver(*this, "PlayerHeadWillChangeNotification", &CockpitReactionPortrait::Reset);
    // Builds a handler bound to one icon. The icon is taken at this moment, so a field changed
    // later has no effect on the handlers below.
    const auto shows = [self = Ref(this)](const Ref<SceneObject>& icon) {
        return [self, icon] {
            if (self) self->ShowIcon(icon);
        };
    };
    server.addObserver(&object(), "PlayerDidDieNotification", shows(explosion));
    server.addObserver(&object(), "QuestCompleted", shows(happyFace));
    server.addObserver(&object(), "DailyMissionWasCompleted", shows(happyFace));
    server.addObserver(&object(), "PlayerTopScoreDidChange", shows(trophy));
    server.addObserver(&object(), "AchievementUnlockedNotification", shows(achievement));
}

// --- The face

void CockpitReactionPortrait::Reset() {
    // Cleared before the face is set, so enemies of the last flight cannot keep the new one alert.
    alertingEnemies.clear();
    setAlert(false);
    showPilot();
}

void CockpitReactionPortrait::refresh() {
    showPilot();
    // The face is worked out from the present state, since the view may have been away while
    // things changed.
    CheckState();
    ShowIcon(nullptr);  // what was on his mind then
}

void CockpitReactionPortrait::showPilot() {
    const std::string pilot = replaced(GameController::instance()->currentCharacterKey, "_gold", "");
    for (const Ref<Texture>& sprite : sprites) {
        // Only the part after the last slash is compared. A name without a slash is used whole,
        // because `npos` + 1 is 0.
        const std::string name = sprite->name.substr(sprite->name.rfind('/') + 1);
        // Golden pilots share the plain pilot's faces, as the suffix was removed above. If no
        // picture matches, the previous one stays.
        if (name == pilot + "_reaction_neutral") neutralImage->picture = sprite;
        if (name == pilot + "_reaction_alert") alertImage->picture = sprite;
    }
}

void CockpitReactionPortrait::setAlert(bool isAlert) {
    neutralImage->object().setActive(!isAlert);
    alertImage->object().setActive(isAlert);
}

void CockpitReactionPortrait::CheckState() {
    // Any one of the three reasons is enough, so the end of one does not calm the face while
    // another lasts.
    setAlert(hostileNear || !alertingEnemies.empty() || GameController::instance()->player->isDead);
}

void CockpitReactionPortrait::HostileApproach() {
    hostileNear = true;
    setAlert(true);
}

void CockpitReactionPortrait::update() {
    // Each new entry moves `lastEnterTime` on and so prolongs the alert. With an interval of 0.5,
    // an entry at 12.0 keeps it until just after 12.5, which stops the face from flickering.
    if (!hostileNear || float(Time::now) <= NearMissTrigger::instance()->lastEnterTime + minAlertSwitchInterval) return;
    hostileNear = false;
    CheckState();
}

void CockpitReactionPortrait::EnemySpawn(const Ref<EnemyController>& enemy) {
    const auto info = enemy ? EnemyInfoController::instance()->infoForEnemy(enemy->enemyID) : nullptr;
    if (!info) return;
    const bool isBoss = info->matchesTag("boss");
    // A boss alerts the pilot even if his tags are not among `matchTags1`. Other enemies need a
    // match.
    if ((isBoss || info->matchesTags(matchTags1)) &&
        std::ranges::find(alertingEnemies, enemy) == alertingEnemies.end()) {
        alertingEnemies.push_back(enemy);
        setAlert(true);
    }
    // The blue gift is tested before the general one, because its ID also begins with the shorter
    // prefix and would otherwise show the orange icon.
    if (isBoss)
        ShowIcon(boss);
    else if (enemy->enemyID.starts_with("enemy_special_destructable_gift_blue"))
        ShowIcon(bluePowerUp);
    else if (enemy->enemyID.starts_with("enemy_special_destructable_gift"))
        ShowIcon(orangePowerUp);
}

void CockpitReactionPortrait::EnemyLeave(const Ref<EnemyController>& enemy) {
    // The face is reconsidered only if the enemy was listed. Others never had a part in the alert.
    if (std::erase(alertingEnemies, enemy) > 0) CheckState();
}

// --- The bubble

void CockpitReactionPortrait::ShowIcon(const Ref<SceneObject>& icon) {
    // At most one icon is on at a time. With null all of them go off, and no timer is started.
    for (const Ref<SceneObject>& each :
         {bluePowerUp, orangePowerUp, exclamation, happyFace, explosion, boss, achievement, trophy})
        each->setActive(each == icon);
    // The old timer must end first. If the same icon came at 0 and 2 seconds with a duration of 3,
    // the first timer would hide it at 3 and not at 5.
    stop(hideIconRoutine);
    if (!icon) return;
    hideIconRoutine = AnimationHelper::playAfterDelay(this, bubbleIconDuration, [icon] { icon->setActive(false); });
}

}  // namespace game
