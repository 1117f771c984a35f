/*
 * Dresses one banner from a feed entry: pictures, headline, colours, link and a tiled background.
 * Initialize does all of it at once except the banner picture, which arrives through a callback.
 * Colours, tile count and rotation are checked or limited before use, because the feed may hold
 * any value. GoToLink later opens the address stored here.
 */
#include "screens/sidepanels/MoreGamesAdBanner.h"

#include <algorithm>
#include <cmath>

#include "config/EnvironmentController.h"
#include "engine/net/Browser.h"
#include "services/feed/GameEntity.h"
#include "store/CloudTime.h"

namespace game {

COMPONENT(MoreGamesAdBanner) {
    FIELD(icon);
    FIELD(bannerImage);
    FIELD(linkImage);
    FIELD(linkIcon);
    FIELD(backgroundImage);
    FIELD(borderImage);
    FIELD(label);
    FIELD(linkText);
    FIELD(contentRect);
    FIELD(backgroundRect);
    FIELD(canvasGroup);
    MESSAGE(GoToLink);
}

namespace {

/// "#rgb", "#rrggbb", either with an opacity behind it, or a name. Anything else leaves the widget its own.
void paintAsInHtml(Graphic& widget, const std::string& text) {
    if (!text.starts_with('#')) {
        const Color named = EnvironmentController::colorWithString(text);
        // White also comes back for names that are not known, so it is believed only when the text
        // says "white".
        if (named != Color::white || text == "white") widget.color = named;
        return;
    }
    const std::string digits = text.substr(1);
    // Up to four digits are read singly, more in pairs: "f80" gives three parts of one digit,
    // "ff800080" four parts of two. Five digits fail the remainder test below.
    const std::size_t width = digits.size() > 4 ? 2 : 1, parts = digits.size() / width;
    if (digits.size() % width != 0 || parts < 3 || parts > 4) return;
    // std::stoi throws on text that is no number, so every digit is checked before it is called.
    if (digits.find_first_not_of("0123456789abcdefABCDEF") != std::string::npos) return;
    const auto part = [&](std::size_t i) {
        // One digit is divided by 15 and two by 255, so "f" and "ff" both give 1. A missing fourth
        // part means full opacity.
        return i < parts ? float(std::stoi(digits.substr(i * width, width), nullptr, 16)) / (width == 2 ? 255 : 15) : 1;
    };
    widget.color = {part(0), part(1), part(2), part(3)};
}

/// What is going on in the game goes before its description.
std::string headlineOf(const GameEntity& game) {
    // The first event under way wins; both ends are exclusive.
    const CloudTime::Time now = CloudTime::UtcTime();
    for (const GameEvent& event : game.events)
        if (event.startDateTime() < now && now < event.endDateTime()) return event.title;
    return game.desc;
}

}  // namespace

void MoreGamesAdBanner::Initialize(const GameEntity& game) {
    icon->picture = game.logo;
    icon->setEnabled(bool(game.logo));
    // The picture may come after the banner is gone, so the callback checks self before touching a
    // widget. The banner turns opaque even if no picture came.
    game.GetBanner([self = Ref(*this)](const Ref<Texture>& picture) {
        if (!self) return;
        self->bannerImage->picture = picture;
        self->bannerImage->setEnabled(bool(picture));
        self->canvasGroup->alpha = 1;
    });
    layBackground(game);
    label->text = headlineOf(game);
    paintAsInHtml(*label, game.descColour);
    paintAsInHtml(*borderImage, game.borderColour);
    linkURL = game.btnLink;
    linkText->text = game.btnText;
    linkIcon->object().setActive(bool(game.btnImg));
    linkIcon->picture = game.btnImg;
    linkIcon->keepsAspect = true;
}

void MoreGamesAdBanner::layBackground(const GameEntity& game) {
    constexpr int kMostTiles = 32;
    backgroundImage->picture = game.bgImg;
    paintAsInHtml(*backgroundImage, game.bgColour);
    // fmod has no use for infinity or NaN, so these become 0; 770 degrees become 50.
    const float turn = std::isfinite(game.bgTileRotation) ? std::fmod(game.bgTileRotation, 360.0f) : 0;
    backgroundRect->object().setLocalEulerAngles({0, 0, turn});
    const float width = contentRect->width();
    // Leaves a plain coloured background, and keeps zero widths out of the divisions below.
    if (!game.bgImg || game.bgImg->width() <= 0 || width <= 0) return;
    // Content 600 wide, a picture 100 wide and 3 tiles give scale 2. The rectangle is then 600
    // wide and appears as 1200, twice the content. A count of 0 is taken as 1, and 32 is the
    // ceiling.
    const float scale = width / float(game.bgImg->width()) / float(std::clamp(game.bgTileCount, 1, kMostTiles));
    backgroundImage->style = ImageStyle::tiled;
    backgroundRect->setSize({2 * width / scale, 2 * width / scale});  // turned any way, it covers the banner
    backgroundRect->object().setLocalScale({scale, scale, scale});
}

/// The browser takes only addresses of the web and of a store.
void MoreGamesAdBanner::GoToLink() { browser().open(linkURL); }

}  // namespace game
