/*
 * Gives out icons by drawing an item once through the scene's head display and reading the pixels
 * back. The display is switched on, loaded, photographed and switched off within one call.
 */
#include "progression/pilots/ItemIconCache.h"

#include "engine/data/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/RenderTexture.h"
#include "progression/pilots/HeadDisplayRenderer.h"

namespace game {

namespace {

Picture stillPicture(Camera& camera, int size) {
    // With nothing to draw on, the caller still gets a picture of the size he asked for.
    if (!GraphicsContext::exists()) return Picture(size, size);
    RenderTexture& film = RenderTexture::make(size, size);
    const Ref<RenderTexture> usual = std::exchange(camera.target, Ref(film));
    camera.render();
    // The camera gets its usual target back before the temporary one is discarded.
    camera.target = usual;
    Picture picture = film.read();
    Assets::current().discard(film);
    return picture;
}

}  // namespace

Ref<Texture> ItemIconCache::IconForItem(const std::string& itemID, bool isSlotItem, bool store, bool forceNew,
                                        int size) {
    // The id alone is the key: an icon kept at 64 pixels also answers a request for 128 unless
    // forceNew is set.
    if (const auto known = icons->find(itemID); known != icons->end() && known->second && !forceNew)
        return known->second;
    HeadDisplayRenderer& display = *findComponent<HeadDisplayRenderer>();
    display.activateHead(true);
    if (isSlotItem)
        display.loadupItem(itemID);
    else
        display.loadupHead(itemID, true, false);
    Texture& icon = Texture::make(stillPicture(*display.headCam, size));
    display.activateHead(false);
    icon.name = "ICON_" + itemID;
    if (store) (*icons)[itemID] = icon;
    return icon;
}

}  // namespace game
