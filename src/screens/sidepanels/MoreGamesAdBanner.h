#pragma once
#include <string>

#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "engine/interface/WidgetRect.h"

namespace game {

struct GameEntity;

/// One of the studio's other games. All that it shows comes from outside.
class MoreGamesAdBanner : public Component {
public:
    Ref<Image> icon, bannerImage, linkImage, linkIcon, backgroundImage, borderImage;
    Ref<Label> label, linkText;
    Ref<WidgetRect> contentRect, backgroundRect;
    Ref<CanvasGroup> canvasGroup;
    std::string linkURL;

    void Initialize(const GameEntity& game);
    void GoToLink();

private:
    void layBackground(const GameEntity& game);
};

}  // namespace game
