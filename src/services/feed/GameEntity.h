#pragma once
#include <chrono>
#include <functional>
#include <string>
#include <vector>

#include "engine/draw/Texture.h"

namespace game {

/// Something that is going on in a promoted game. Its times are Unix seconds, as texts.
struct GameEvent {
    using Time = std::chrono::system_clock::time_point;

    std::string title, start, end;

    /// 1 for what is no such number.
    static int unixSeconds(const std::string& text);
    int startUnixTimestamp() const { return unixSeconds(start); }
    int endUnixTimestamp() const { return unixSeconds(end); }
    Time startDateTime() const { return Time(std::chrono::seconds(startUnixTimestamp())); }
    Time endDateTime() const { return Time(std::chrono::seconds(endUnixTimestamp())); }
};

/// One of the studio's other games, as the feed tells of it. A picture that could not be read is none.
struct GameEntity {
    using PictureCallback = std::function<void(Ref<Texture>)>;

    std::string appID, adType, title, desc, hide;
    std::string descColour, bgColour, borderColour;  // as in HTML
    Ref<Texture> logo, bgImg, mgButton, btnImg;
    int bgTileCount = 0;
    float bgTileRotation = 0;  // degrees
    std::string btnLink, btnText;
    std::vector<GameEvent> events;
    std::string lastUpdate;    // Unix seconds
    std::string bannerString;  // the name of its large picture

    int lastUpdateUnixTimestamp() const { return GameEvent::unixSeconds(lastUpdate); }
    GameEvent::Time lastUpdateDateTime() const {
        return GameEvent::Time(std::chrono::seconds(lastUpdateUnixTimestamp()));
    }
    /// The large picture is read only for those who ask.
    void GetBanner(const PictureCallback& callback) const;
};

}  // namespace game
