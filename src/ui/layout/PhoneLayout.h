#pragma once
#include <optional>
#include <utility>

#include "engine/core/Component.h"

namespace game {

/// Base of what changes a widget on the screen of a phone that is held upright, where a thumb presses and there is room
/// above and below. A hundred units are some eight and a half millimetres there.
class PhoneLayout : public Component {
public:
    float leastHeight = 1.65f;  // times the width of the screen; 1 is for tablets, too

    void enabled() override { update(); }
    void update() override;

protected:
    virtual void fit(bool isOnPhone) = 0;

private:
    Vector2 screen_;
};

/// Something to press that grows until a thumb hits it. Sides that follow what is above keep their length.
class ThumbSized : public PhoneLayout {
public:
    float least = 106;  // units: nine millimetres

protected:
    void fit(bool isOnPhone) override;

private:
    Vector2 grown_;
};

/// A text that grows until it can be read, as far as its rectangle has room.
class PhoneSizedText : public PhoneLayout {
public:
    float least = 30;  // units: two and a half millimetres

protected:
    void fit(bool isOnPhone) override;

private:
    float usual_ = 0;
};

/// Another place and, unless it is 0 0, another size.
class PhoneRect : public PhoneLayout {
public:
    Vector2 position, extraSize;

protected:
    void fit(bool isOnPhone) override;

private:
    std::optional<std::pair<Vector2, Vector2>> usual_;
};

/// A BannerSlot whose rows a thumb hits.
class PhoneBanner : public PhoneLayout {
public:
    float slotHeight = 114, bannerHeight = 106;  // units

protected:
    void fit(bool isOnPhone) override;

private:
    std::optional<std::pair<float, float>> usual_;
};

/// Rows of a SnappingList that a thumb hits.
class PhoneRows : public PhoneLayout {
public:
    float bannerHeight = 112, focusedHeight = 128;  // units

protected:
    void fit(bool isOnPhone) override;

private:
    std::optional<std::pair<float, float>> usual_;
};

}  // namespace game
