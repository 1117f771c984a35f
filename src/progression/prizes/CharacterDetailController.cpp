/*
 * Hangs a pilot's plane and landscape beside his head on the mount point of the base stage, fits
 * the whole into a part of the screen and lets it pop up. show() has present() clear the mount
 * point and put the head there, then adds the outfit and brings the panels back. A later
 * showOutfit() replaces plane and landscape only and leaves the head alone. Going back hides the
 * stage and hands currentItemID to the screen that goBackContext selects.
 */
#include "progression/prizes/CharacterDetailController.h"

#include <algorithm>

#include "engine/core/Text.h"
#include "engine/data/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/draw/models/MeshRenderer.h"
#include "foundation/AnimationHelper.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"
#include "player/ShipMount.h"
#include "progression/pilots/CharacterHead.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "progression/prizes/UnlockDisplayController.h"
#include "screens/carousel/CharacterSelectionController.h"

namespace game {

COMPONENT(CharacterDetailController) { BASE(PilotStage); }

void CharacterDetailController::show(const std::string& pilotId) {
    if (pilotId.empty()) return;
    // The panels have to come after this call, because present() moves all of them out.
    present(pilotId);
    showOutfit();
    for (const char* panel : {"CharacterDetailButtons", "CharacterDetailBackButton", "CoinsPanel"})
        GameController::instance()->showPanelWithName(panel);
}

void CharacterDetailController::showOutfit() {
    for (const Ref<SceneObject>& old : {plane_, landscape_})
        if (old) World::current().destroyNow(*old);
    const CharacterMeta* pilot =
        SpecialCharacterController::instance()->getCharacterInfo(CharacterHead::modelKey(currentItemID));
    // Without an entry for this model key the old plane and landscape are gone already, and the
    // head stays alone without a pop.
    if (!pilot) return;
    // The mount's name is lowered and shipKey is not, so shipKey must be in lower case to match.
    for (const Ref<ShipMount>& mount : GameController::instance()->player->allShipMounts)
        if (lowered(mount->object().name) == pilot->shipKey) plane_ = instantiate(mount->flashMesh->object());
    landscape_ = instantiate("stand_" + pilot->terrainKey);
    if (plane_) place(*plane_, {0, -0.35f, 0}, 1);
    if (landscape_) place(*landscape_, {0, -1.5f, 0}, 0.1f);
    pop();
}

void CharacterDetailController::place(SceneObject& model, const Vector3& position, float scale) const {
    // Mounting comes first, because the local position and scale below count from the mount point.
    CharacterHead::mount(model, *mountPoint);
    model.setLocalPosition(position);
    model.setLocalScale(Vector3::one * scale);
    model.setLayerOfAll(object().layer());
    model.setActive(true);
}

/// He turns to the camera wherever he stands, so that his landscape is always seen from the same height.
void CharacterDetailController::standIn(const Rect& part) {
    constexpr float kDistance = 5.2f, kWidth = 3, kHeight = 3.1f, kMiddle = 0.5f;  // of him with plane and landscape
    constexpr float kViewFromAbove = 17;                                           // degrees
    const Vector3 low = unlockedCamera->viewportToWorld({part.x, part.y, kDistance});
    const Vector3 high = unlockedCamera->viewportToWorld({part.right(), part.top(), kDistance});
    const SceneObject& eye = unlockedCamera->object();
    // The tighter side decides, so nothing sticks out: where the part measures 6 by 3.1 at this
    // distance, the ratios are 2 and 1, and the scale is 1.
    const float scale = std::min(dot(high - low, eye.right()) / kWidth, dot(high - low, eye.up()) / kHeight);
    SceneObject& podium = *mountPoint->parent();
    // The lift grows with the figure: at scale 2 the podium stands 1 above the middle of the part.
    podium.setPosition((low + high) / 2 + eye.up() * (kMiddle * scale));
    // The target is the eye mirrored through the podium, so forward points away from the camera:
    // with the eye at z = 0 and the podium at 5, it looks at 10.
    podium.lookAt(podium.position() * 2 - eye.position(), eye.up());
    // The tilt must follow lookAt(), which sets the rotation anew.
    podium.rotate({-kViewFromAbove, 0, 0});
    // Only the parent is scaled here; pop() scales the mount point below it, so the two do not
    // overwrite each other.
    podium.setLocalScale(Vector3::one * scale);
}

void CharacterDetailController::pop() {
    const auto growing = [this](float from, float to) {
        return [this, from, to](float part) {
            mountPoint->setLocalScale(Vector3::one * AnimationHelper::lerpNoClamp(from, to, part));
        };
    };
    // A pop still running would fight with the new one over the same scale.
    stopAll();
    // Overshoots and settles: from 0.5 to 1.15 in 0.15 seconds, back to 1 in another 0.05, and
    // then exactly 1 whatever the last step gave.
    AnimationHelper::lerpMe(this, 0.15f, growing(0.5f, 1.15f), [this, growing] {
        AnimationHelper::lerpMe(this, 0.05f, growing(1.15f, 1), [this] { mountPoint->setLocalScale(Vector3::one); });
    });
}

void CharacterDetailController::goBackWasPressed() {
    hide();
    const Ref<UnlockDisplayController> reveal = findComponent<UnlockDisplayController>();
    // The other two contexts lead to the carousel, and so does unlockDisplay when no such screen
    // is found.
    if (goBackContext == CharacterDetailBackOptions::unlockDisplay && reveal)
        reveal->show(currentItemID);
    else
        characterSelector->show(currentItemID, false);
}

}  // namespace game
