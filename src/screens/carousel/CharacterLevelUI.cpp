/*
 * Shows a level by swapping the pictures on a row of icons, and animates the scale of a single
 * icon on request.
 */
#include "screens/carousel/CharacterLevelUI.h"

#include "engine/interface/Image.h"
#include "foundation/AnimationHelper.h"
#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(CharacterLevelUI) {
    FIELD(levelIcons);
    FIELD(scaleCurve);
    FIELD(emptyIcon);
    FIELD(filledIcon);
}

void CharacterLevelUI::fillIcons(int level) {
    const int count = int(levelIcons.size());
    // Only logged: the loop stays within the icons, so level 7 with 5 icons fills all 5. Level 3
    // fills indices 0 to 2, and zero or less empties the row.
    if (level > count) ZDebug::LogError("[CharacterLevelUI] Trying to fill more level icons than are available.");
    for (int i = 0; i < count; ++i)
        levelIcons[std::size_t(i)]->component<Image>()->picture = i < level ? filledIcon : emptyIcon;
}

void CharacterLevelUI::popIcon(int index) {
    // Indices start at 0, so the icon that level 3 adds is index 2.
    if (index < 0 || index >= int(levelIcons.size()))
        return ZDebug::LogError("[CharacterLevelUI] Trying to pop a level icon that isn't available. ");
    AnimationHelper::lerpMe(this, 0.5f, [this, icon = levelIcons[std::size_t(index)]](float part) {
        icon->setLocalScale(Vector3{1, 1, 1} * scaleCurve(part));
    });
}

}  // namespace game
