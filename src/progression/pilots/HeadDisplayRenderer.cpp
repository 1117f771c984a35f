/*
 * Puts one model at a time under a mount and has a camera draw it into a texture of its own. Each
 * load first destroys what hangs there, then attaches the new model, and only then adjusts its
 * pose and paints it. Loading does not switch the camera on: activateHead does that for the camera
 * and the mount together, and start leaves the mount hidden.
 */
#include "progression/pilots/HeadDisplayRenderer.h"

#include "engine/draw/Camera.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/models/MeshRenderer.h"
#include "foundation/debug/ZDebug.h"
#include "progression/pilots/CharacterHead.h"
#include "progression/pilots/SlotItemController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "store/EconomyController.h"
#include "store/KnownItems.h"
#include "world/flipbooks/ModelSwapAnimation.h"

namespace game {

COMPONENT(HeadDisplayRenderer) {
    FIELD(headCam);
    FIELD(geoMount);
    FIELD(defaultMaterial);
    FIELD(secretPilotMaterial);
    FIELD(goldMaterial);
    FIELD(renderTextureWidth);
    FIELD(renderTextureHeight);
    MESSAGE(activateHead);
}

void HeadDisplayRenderer::start() {
    // Without a camera or a mount no texture is made, and headSpinTexture stays empty.
    if (!headCam || !geoMount) return;
    headCam->target = headSpinTexture = RenderTexture::make(renderTextureWidth, renderTextureHeight);
    headCam->aspect = 1;
    // Remembered before a load can move the mount, since attach returns to this place.
    defaultMountPosition = geoMount->localPosition();
    clearAllObjects();
}

void HeadDisplayRenderer::activateHead(bool doActivate) {
    headCam->setEnabled(doActivate);
    geoMount->setActive(doActivate);
}

void HeadDisplayRenderer::clearAllObjects() { geoMount->setActive(false); }

void HeadDisplayRenderer::emptyMount(const std::string& nextID) {
    displayedHeadID = nextID;
    // Walks over a copy of the children, because destroying one changes the list itself.
    for (SceneObject* old : std::vector(geoMount->children())) World::current().destroyNow(*old);
}

void HeadDisplayRenderer::attach(SceneObject& model) {
    // Mounting resets the model's place, turn and scale, so callers make their own adjustments
    // after attach.
    CharacterHead::mount(model, *geoMount);
    model.setLayerOfAll(geoMount->layer());
    geoMount->setLocalPosition(defaultMountPosition);  // the last one may have been a large pilot
    geoMount->setLocalEulerAngles({0, 255, 0});
}

void HeadDisplayRenderer::loadupHead(const std::string& itemID, bool rotateForIcon, bool useBlackIfLockedSecret,
                                     std::optional<Vector3> mountPosition) {
    // The mount is emptied and the new id noted before the head is looked for, so an unknown id
    // leaves an empty mount under that id.
    emptyMount(itemID);
    const std::string id = CharacterHead::modelKey(itemID);
    const Ref<SceneObject> head = CharacterHead::make(id);
    if (!head) return ZDebug::Log("Could not find head: ", id);
    attach(*head);
    // This turns the head within the mount, which keeps its own 255 degrees.
    if (rotateForIcon) head->setLocalEulerAngles({0, -45, 0});
    if (mountPosition) geoMount->setLocalPosition(*mountPosition);

    const CharacterMeta* pilot = SpecialCharacterController::instance()->getCharacterInfo(id);
    // Black needs all of these: the caller wants it, the pilot is known and secret, and his plain
    // id is not unlocked. It goes before gold.
    const bool isBlack = useBlackIfLockedSecret && pilot && pilot->isSecret() && !EconomyController::itemIsUnlocked(id);
    // Gold is judged by itemID, since modelKey has already taken the suffix from id.
    const Ref<Material> material = isBlack                         ? secretPilotMaterial
                                   : CharacterHead::isGold(itemID) ? goldMaterial
                                                                   : defaultMaterial;
    for (ModelSwapAnimation* flipBook : head->componentsBelow<ModelSwapAnimation>(true))
        CharacterHead::dress(*flipBook, material);
}

bool HeadDisplayRenderer::loadupItem(const std::string& itemID) {
    emptyMount(itemID);
    const Ref<SlotItemController> store = findComponent<SlotItemController>();
    if (!store) ZDebug::Log("Well, we have no SlotItemController");
    const Ref<SceneObject> model = store ? store->grabGeoForID(itemID) : nullptr;
    if (!model) return false;

    SceneObject& copy = instantiate(*model);
    copy.setActive(true);
    // On the shelf the boost may still wear the look of a locked one.
    const bool isGold = itemID != kNoBoost && EconomyController::itemIsPermanentlyUnlocked(itemID);
    if (const Ref<MeshRenderer> look = copy.component<MeshRenderer>())
        look->setMaterial(isGold ? goldMaterial : defaultMaterial);
    attach(copy);
    // Both the lift and the smaller missile must follow attach, which would set them back to zero
    // and full size.
    copy.setLocalPosition({0, 0.05f, 0});
    if (itemID == "item_jetsome_missile") copy.setLocalScale({0.5f, 0.5f, 0.5f});
    return true;
}

}  // namespace game
