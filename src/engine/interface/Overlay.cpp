/*
 * Draws boxes, labels, buttons and text fields that are asked for anew in each frame.
 * frameBegins() has to run first: it resets the count and reads the pointer. The static calls then
 * fill things_ in the order they are made and answer from that pointer state, and paint() later
 * draws the first count_ things. Controls are also noted in controls_, which becomes lastControls_
 * a frame later.
 */
#include "engine/interface/Overlay.h"

#include "engine/draw/Drawing.h"
#include "engine/draw/Screen.h"
#include "engine/draw/text/GlyphAtlas.h"
#include "engine/input/Input.h"

namespace engine {

namespace {

const Color kBox{0, 0, 0, 0.6f}, kButton{0.2f, 0.25f, 0.35f, 0.9f}, kLitButton{0.3f, 0.4f, 0.55f, 0.95f},
    kField{0.05f, 0.05f, 0.1f, 0.9f};

/// From the upper left corner, y down, to the lower left one, y up; and back.
Rect turned(const Rect& place) {
    // On a screen 600 high, y 20 with height 24 becomes 556, and 556 becomes 20 again, so one
    // function serves both ways.
    return {place.x, Screen::size().y - place.y - place.height, place.width, place.height};
}

// A letter may take several bytes in UTF-8, and those after the first look like 10xxxxxx. For the
// two bytes c3 a9 the loop drops a9 and the last line drops c3.
void dropLastLetter(std::string& text) {
    while (!text.empty() && (text.back() & 0xc0) == 0x80) text.pop_back();
    if (!text.empty()) text.pop_back();
}

}  // namespace

Overlay::Overlay() {
    // The callback holds a bare `this`, so the overlay must stay at this address while it can be
    // called.
    Drawing::current().paintScreen(100, [this](Painter& painter) { paint(painter); });
}

void Overlay::frameBegins() {
    count_ = 0;
    // covers() asks the list of the last frame, because this frame's is still being filled while
    // updates run.
    std::swap(controls_, lastControls_);
    controls_.clear();
    // textField() sets the flag again each time it shows the active field. If a whole frame passes
    // without that, the keys are given back.
    if (!std::exchange(typingIsShown_, false)) typingIn_ = {};  // the field went while somebody typed
    wasReleased_ = false;
    pointer_ = Input::mousePosition();
    for (const Touch& touch : Input::touches()) {
        pointer_ = touch.position;
        if (touch.phase == TouchPhase::began) pressedAt_ = touch.position;
        wasReleased_ = touch.phase == TouchPhase::ended;
    }
}

bool Overlay::covers(Vector2 position) {
    const Overlay& overlay = current();
    for (const Rect& control : overlay.lastControls_)
        if (control.contains(position)) return true;
    return false;
}

void Overlay::show(const Rect& place, const Color& color, std::string_view text, float fontSize, TextAnchor anchor) {
    // Things are matched to calls by their order alone. One more call near the start shifts all
    // later ones by a place, and those with other texts are laid out again.
    if (count_ == things_.size()) things_.emplace_back();
    Thing& thing = things_[count_++];
    thing.color = color;
    TextStyle style;
    style.font = &Font::standard();
    style.size = fontSize;
    style.anchor = anchor;
    const Rect room = turned(place);
    // Colour and position aren't compared, since the layout depends on neither.
    const bool isSame = thing.text == text && thing.style == style && thing.place.width == room.width &&
                        thing.place.height == room.height;
    thing.place = room;
    if (isSame) return;
    thing.text = text, thing.style = style;
    // The 8 pixels are a margin of 4 on either side; paint() moves the text in by the left one.
    thing.painted.layout.lay(text, style, {room.width - 8, room.height});
    thing.painted.changed();
}

bool Overlay::wasClicked(const Rect& place) const {
    // Press and release must both be inside, so sliding off a button before letting go cancels the
    // click.
    return wasReleased_ && turned(place).contains(pressedAt_) && turned(place).contains(pointer_);
}

void Overlay::box(const Rect& place, std::string_view text, float fontSize) {
    current().show(place, kBox, text, fontSize, TextAnchor::middleCenter);
}

void Overlay::label(const Rect& place, std::string_view text, float fontSize) {
    current().show(place, Color::clear, text, fontSize, TextAnchor::middleLeft);
}

bool Overlay::button(const Rect& place, std::string_view text, float fontSize) {
    Overlay& overlay = current();
    overlay.controls_.push_back(turned(place));
    const bool isLit = overlay.controls_.back().contains(overlay.pointer_);
    overlay.show(place, isLit ? kLitButton : kButton, text, fontSize, TextAnchor::middleCenter);
    return overlay.wasClicked(place);
}

bool Overlay::textField(const Rect& place, std::string& text, float fontSize) {
    Overlay& overlay = current();
    overlay.controls_.push_back(turned(place));
    // A field gives up typing only if it is still the active one. Otherwise it would undo the
    // choice of another field that was clicked and called before it in this frame.
    if (overlay.wasReleased_) {
        if (overlay.wasClicked(place))
            overlay.typingIn_ = place;
        else if (overlay.typingIn_ == place)
            overlay.typingIn_ = {};
    }
    const bool isTyping = overlay.typingIn_ == place;
    // Compared at the end, so a letter typed and erased in the same frame counts as no change.
    const std::string before = text;
    if (isTyping) {
        overlay.typingIsShown_ = true;
        text += Input::typed();
        if (Input::key(Key::Backspace).wasPressed) dropLastLetter(text);
    }
    overlay.show(place, isTyping ? kLitButton : kField, isTyping ? text + "|" : text, fontSize, TextAnchor::middleLeft);
    return text != before;
}

void Overlay::paint(Painter& painter) {
    for (std::size_t i = 0; i < count_; ++i) {
        Thing& thing = things_[i];
        if (thing.color.a > 0) painter.rectangle(thing.place, Pixel(thing.color));
        Matrix4 corner;
        corner.m[0][3] = thing.place.x + 4, corner.m[1][3] = thing.place.y;
        thing.painted.paint(painter, corner, Color::white);
    }
}

}  // namespace engine
