#include "screens/records/AchievementDisplay.h"

#include <algorithm>

#include "engine/draw/Screen.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "screens/records/AchievementsPanel.h"
#include "ui/layout/PlaceOnScreen.h"

namespace game {

COMPONENT(AchievementDisplay) {
    FIELD(card);
    FIELD(nameText);
    FIELD(icon);
    FIELD(starParents);
    FIELD(unlockedStars);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelDidMoveIn);
    MESSAGE(panelDidMoveOut);
}

namespace {

/// Whether it shows in a place and beside it, too. A backdrop has no edge that could be covered.
bool sticksOutOf(const Rect& place, const SceneObject& thing) {
    if (!thing.isActive()) return false;
    const Ref<WidgetRect> widget = thing.component<WidgetRect>();
    const Ref<Graphic> graphic = thing.component<Graphic>();
    if (widget && (widget->clips || (graphic && graphic->color.a > 0.1f))) {
        const Rect own = placeOnScreen(*widget);
        const bool isThere =
            own.x < place.right() && own.right() > place.x && own.y < place.top() && own.top() > place.y;
        const bool isHidden =
            own.x >= place.x && own.right() <= place.right() && own.y >= place.y && own.top() <= place.top();
        const bool isBackdrop = own.width >= Screen::size().x && own.height >= Screen::size().y;
        if (isThere && !isHidden && !isBackdrop) return true;
        if (widget->clips) return false;
    }
    return std::ranges::any_of(thing.children(), [&](const SceneObject* each) { return sticksOutOf(place, *each); });
}

}  // namespace

bool AchievementDisplay::hasRoom() const {
    const Rect place = placeOnScreen(*card);
    const std::vector<SceneObject*>& panels = object().parent()->children();
    return std::none_of(panels.begin(), panels.begin() + object().childIndex(),
                        [&](const SceneObject* each) { return sticksOutOf(place, *each); });
}

void AchievementDisplay::panelWillMoveIn() {
    const auto reached = std::exchange(*achievementToShow, std::nullopt);
    if (!reached) return ZDebug::LogError("No achievement data to show!");
    isShowing = true;
    unseen_ = reached;
    ZDebug::Log("showing reward for group: ", reached->group->id);
    nameText->text = reached->group->LocalizedName(reached->level);
    if (icon) icon->picture = reached->group->icon;
    UpdateDots(reached->level, reached->group->levelCount());
}

void AchievementDisplay::UpdateDots(int level, int count) {
    for (std::size_t i = 0; i < unlockedStars.size(); ++i) {
        starParents.at(i)->setActive(int(i) < count);
        unlockedStars[i]->setActive(int(i) < level);
    }
}

void AchievementDisplay::panelDidMoveOut() {
    isShowing = false;
    if (unseen_ && !*AchievementsPanel::isShowing) achievementToShow = unseen_;
    unseen_.reset();
    post("AchievementDisplayFinishedNotification");
}

}  // namespace game
